import { holdsWords } from '@/foundation/helper/search';

type Fields = Readonly<Record<string, unknown>>;

export const findAnyway = (text: string | null | undefined, words: readonly string[]): boolean =>
  holdsWords(words)(text);

/** Returns the records with a field that contains every word. */
export const findUsingCreditnoteMethod = <T extends object>(
  fields: readonly string[],
  records: readonly T[],
  words: readonly string[],
): T[] => {
  const matches = holdsWords(words);
  return records.filter((record) => fields.some((field) => matches((record as Fields)[field])));
};

/**
 * Returns the record if one of the fields contains every word, else false. Without fields, returns whether
 * its product code does.
 */
export const ifKeywordFoundInField = <T extends object>(
  fields: readonly string[] | null | undefined,
  record: T,
  words: readonly string[],
): T | boolean => {
  if (!fields?.length) return holdsWords(words)((record as Fields).product_code);
  return findUsingCreditnoteMethod(fields, [record], words)[0] ?? false;
};

const english = new Intl.Collator('en', { numeric: true });

/** Compares two records by a field. Numbers in texts are compared by value. */
export const alphaNumericIter =
  (field = '') =>
  (a: Fields, b: Fields): number =>
    english.compare(String(a[field] ?? ''), String(b[field] ?? ''));
