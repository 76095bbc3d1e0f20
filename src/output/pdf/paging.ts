/** Pages of a fixed number of rows. */

const ROWS = 12;

export const rowsOnPage = (setting: unknown): number => Number(setting) || ROWS;

/**
 * Where each page ends, as a count of lines. A line's members stay with it. The first page has as many
 * rows as there may be, the others one more: the office's templates are drawn for that.
 */
export const pageEnds = (rowsOfLines: readonly number[], perPage: number): readonly number[] => {
  const ends: number[] = [];
  let rows = 1;
  rowsOfLines.forEach((count, line) => {
    rows += count;
    if (rows <= perPage) return;
    ends.push(line + 1);
    rows = 0;
  });
  return ends.at(-1) === rowsOfLines.length || rowsOfLines.length === 0
    ? ends
    : [...ends, rowsOfLines.length];
};
