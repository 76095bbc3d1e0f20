/** Splits lines into pages with a fixed number of rows. */

const ROWS = 12;

export const rowsOnPage = (setting: unknown): number => Number(setting) || ROWS;

/**
 * The index after the last line of each page. A line and its members stay together. The back office's
 * templates are designed for one row more on all pages but the first.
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
