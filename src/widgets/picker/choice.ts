/** What the pickers have in common beyond their looks. */

const LONGEST = 45;

/** What is chosen stands on one line. */
export const cutName = (name: string): string =>
  name.length > LONGEST ? `${name.slice(0, LONGEST - 3)}...` : name;

/** Codes come from several programs of the office, which differ in blanks and case. */
export const isSameCode = (one: unknown, other: unknown): boolean =>
  String(one ?? '')
    .trim()
    .toLowerCase() ===
  String(other ?? '')
    .trim()
    .toLowerCase();
