import { dquote } from '@/foundation/helper/text';

/** What the user seeks, as a list looks for it. */
export const soughtIn = (typed: string): string => dquote(typed).trim().toLowerCase();

/**
 * The rows that hold what is sought, whole or word by word in any order. `texts` are those of the rows, in
 * small letters.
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
