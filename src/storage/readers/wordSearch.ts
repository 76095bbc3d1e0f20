import { dquote } from '@/foundation/helper/text';
import { fold } from '../engine/fields';

/** A test whether a text holds every word, each as it is typed; letter case doesn't matter. */
export const holdsAll = (words: readonly string[]): ((text: string | null) => boolean) => {
  const sought = words.map((word) => fold(dquote(word)));
  return (text) => {
    const within = fold(text ?? '');
    return sought.every((word) => within.includes(word));
  };
};

/** The words of a search text. */
export const wordsOf = (text: string): string[] => text.split(' ').filter((word) => word !== '');

/**
 * A search in these rows, for each key that is typed: it folds their texts once. A row is found when one of
 * its texts holds every word; without a word all are.
 */
export const searchIn = <Row>(
  rows: readonly Row[],
  textsOf: (row: Row) => readonly (string | null)[],
): ((text: string) => readonly Row[]) => {
  let folded: (readonly string[])[] | undefined;
  return (text) => {
    const words = wordsOf(text).map((word) => fold(dquote(word)));
    if (words.length === 0) return rows;
    folded ??= rows.map((row) => textsOf(row).map((own) => fold(own ?? '')));
    const texts = folded;
    return rows.filter((_, at) => texts[at]?.some((own) => words.every((word) => own.includes(word))));
  };
};
