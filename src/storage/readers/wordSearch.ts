import { withStraightQuotes } from '@/foundation/helper/text';
import { fold } from '../engine/fields';

/** Returns a test whether a text contains every word, ignoring case and accents. */
export const holdsAll = (words: readonly string[]): ((text: string | null) => boolean) => {
  const sought = words.map((word) => fold(withStraightQuotes(word)));
  return (text) => {
    const within = fold(text ?? '');
    return sought.every((word) => within.includes(word));
  };
};

export const wordsOf = (text: string): string[] => text.split(' ').filter((word) => word !== '');

/**
 * Prepares a search that runs at every keystroke by converting the rows' texts only once. A row matches if
 * one of its texts contains every word; without words, all rows match.
 */
export const searchIn = <Row>(
  rows: readonly Row[],
  textsOf: (row: Row) => readonly (string | null)[],
): ((text: string) => readonly Row[]) => {
  let folded: (readonly string[])[] | undefined;
  return (text) => {
    const words = wordsOf(text).map((word) => fold(withStraightQuotes(word)));
    if (words.length === 0) return rows;
    folded ??= rows.map((row) => textsOf(row).map((own) => fold(own ?? '')));
    const texts = folded;
    return rows.filter((_, at) => texts[at]?.some((own) => words.every((word) => own.includes(word))));
  };
};
