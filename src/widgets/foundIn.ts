import { withStraightQuotes } from '@/foundation/helper/text';

/** Normalises the search text for `foundIn`. */
export const soughtIn = (typed: string): string => withStraightQuotes(typed).trim().toLowerCase();

/**
 * Filters rows by the whole search text or by its words in any order. `texts` are the rows' texts in lower
 * case.
 */
export const foundIn = <Row>(
  rows: readonly Row[],
  texts: readonly string[],
  sought: string,
  byWords: boolean,
): readonly Row[] => {
  if (sought === '') return rows;
  const parts = byWords ? sought.split(' ') : [sought];
  return rows.filter((_, place) => parts.every((part) => texts[place]?.includes(part)));
};
