/** Rows that say what they said before stay the same objects, so that lists draw only what changed. */
export const keepSame = <Row>(
  rows: readonly Row[],
  before: readonly Row[] | undefined,
  keyOf: (row: Row) => string | number,
): readonly Row[] => {
  if (!before) return rows;
  const known = new Map(before.map((row) => [keyOf(row), row]));
  return rows.map((row) => {
    const same = known.get(keyOf(row));
    return same && JSON.stringify(same) === JSON.stringify(row) ? same : row;
  });
};
