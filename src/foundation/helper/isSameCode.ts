/** Codes come from several systems of the back office, which differ in spaces and case. */
export const isSameCode = (one: unknown, other: unknown): boolean =>
  String(one ?? '')
    .trim()
    .toLowerCase() ===
  String(other ?? '')
    .trim()
    .toLowerCase();
