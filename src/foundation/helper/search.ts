import { PREF_SEARCH_CRITERIA } from '@/foundation/constants/keys';
import { replaceSpecialChar, withStraightQuotes } from './text';

/** Normalises a text for searching. */
export const bare = (value: unknown): string => replaceSpecialChar(value).toLowerCase();

/**
 * Returns a test whether a text contains every word, ignoring case, spaces and punctuation. Create it once
 * per search. Without words, nothing matches.
 */
export const holdsWords = (words: readonly string[]): ((text: unknown) => boolean) => {
  const sought = words.map(bare);
  return (text) => {
    if (sought.length === 0) return false;
    const within = bare(text);
    return sought.every((word) => within.includes(word));
  };
};

export interface SearchPreference {
  readonly pref_name: string | null;
  readonly pref_list: readonly string[];
}

interface Predicate {
  readonly predicate: string;
  readonly args: string[];
}

/** Matches if one of the fields contains every word. Words are passed as numbered parameters. */
const anyFieldContains = (fields: readonly string[], words: readonly string[]): Predicate => {
  const groups = fields.map((field, place) =>
    words.map((_, index) => `${field} CONTAINS[c] $${place * words.length + index}`).join(' AND '),
  );
  return {
    predicate: words.length === 0 ? '' : groups.map((group) => `(${group})`).join(' OR '),
    args: fields.flatMap(() => words.map(withStraightQuotes)),
  };
};

/** Searches the user's search fields, or the name. */
export const predicate_product = (
  preference: SearchPreference | null | undefined,
  words: readonly string[],
): Predicate => {
  if (!preference) return anyFieldContains(['product_name'], words);
  return anyFieldContains(preference.pref_name === PREF_SEARCH_CRITERIA ? preference.pref_list : [], words);
};
