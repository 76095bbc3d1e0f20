/** Shared by all pickers. */

const LONGEST = 45;

/** Shortens a name to one line. */
export const cutName = (name: string): string =>
  name.length > LONGEST ? `${name.slice(0, LONGEST - 3)}...` : name;

/** Codes come from several systems of the back office, which differ in spaces and case. */
export const isSameCode = (one: unknown, other: unknown): boolean =>
  String(one ?? '')
    .trim()
    .toLowerCase() ===
  String(other ?? '')
    .trim()
    .toLowerCase();
