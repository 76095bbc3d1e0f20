import { PREF_SEARCH_CRITERIA } from '@/foundation/constants/keys';
import { dquote, replaceSpecialChar } from './text';

type Fields = Readonly<Record<string, unknown>>;

/** The text without what a search passes over. */
export const bare = (value: unknown): string => replaceSpecialChar(value).toLowerCase();

/**
 * A test whether a text holds every word; letter case, blanks and punctuation don't matter. Make it
 * once for a search and use it on every row. Without words nothing matches.
 */
export const holdsWords = (words: readonly string[]): ((text: unknown) => boolean) => {
  const sought = words.map(bare);
  return (text) => {
    if (sought.length === 0) return false;
    const within = bare(text);
    return sought.every((word) => within.includes(word));
  };
};

export const findAnyway = (text: string | null | undefined, words: readonly string[]): boolean =>
  holdsWords(words)(text);

/** The records in which one of the fields holds every word. */
export const findUsingCreditnoteMethod = <T extends object>(
  fields: readonly string[],
  records: readonly T[],
  words: readonly string[],
): T[] => {
  const matches = holdsWords(words);
  return records.filter((record) => fields.some((field) => matches((record as Fields)[field])));
};

/** The record when one of the fields holds every word. Without fields: whether its product code does. */
export const ifKeywordFoundInField = <T extends object>(
  fields: readonly string[] | null | undefined,
  record: T,
  words: readonly string[],
): T | boolean => {
  if (!fields?.length) return holdsWords(words)((record as Fields).product_code);
  return findUsingCreditnoteMethod(fields, [record], words)[0] ?? false;
};

export interface SearchPreference {
  readonly pref_name: string | null;
  readonly pref_list: readonly string[];
}

interface Predicate {
  readonly predicate: string;
  readonly args: string[];
}

/** The condition that one of the fields contains every word; the words travel as numbered parameters. */
const anyFieldContains = (fields: readonly string[], words: readonly string[]): Predicate => {
  const groups = fields.map((field, place) =>
    words.map((_, index) => `${field} CONTAINS[c] $${place * words.length + index}`).join(' AND '),
  );
  return {
    predicate: words.length === 0 ? '' : groups.map((group) => `(${group})`).join(' OR '),
    args: fields.flatMap(() => words.map(dquote)),
  };
};

/** The product search by words, in the fields that the user searches or else in the name. */
export const predicate_product = (
  preference: SearchPreference | null | undefined,
  words: readonly string[],
): Predicate => {
  if (!preference) return anyFieldContains(['product_name'], words);
  return anyFieldContains(preference.pref_name === PREF_SEARCH_CRITERIA ? preference.pref_list : [], words);
};
