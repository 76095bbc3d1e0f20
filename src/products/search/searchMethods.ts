/*
 * Turns typed text into words, and words into pages of products. `createWordSearch` picks the way
 * once: a list of returnable products comes first, then deep search, then random search, and
 * otherwise the fields are queried. All but the last share `searchIn`, which matches the words in
 * memory and passes the codes on for stock filter and sorting.
 */
import { PREF_SEARCH_PCODE } from '@/foundation/constants/preferenceValues';
import { bare } from '@/foundation/helper/search';
import { withStraightQuotes } from '@/foundation/helper/text';
import type { CompanyStore, Product } from '@/storage/schema/tables';
import { searchFields } from './fieldSearch';
import { inCategory, narrowedCodes } from './narrowing';
import type { Paged } from './pagedProducts';
import { readInParts } from './readInParts';
import type { SearchOptions } from './searchOptions';
import type { SearchSettings } from './searchSettings';

/** Local searches for products by words. */

export type WordSearch<Found = Product> = (words: readonly string[]) => Paged<Found> | Promise<Paged<Found>>;

/**
 * Repeated spaces leave empty pieces, which are dropped: "milo  tin " gives "milo" and "tin".
 */
export const wordsOf = (text: string): string[] => withStraightQuotes(text).split(' ').filter(Boolean);

interface SearchedTexts {
  readonly product_code: string;
  /** One text per searched field. */
  readonly texts: readonly string[];
}

const textsOf =
  (fields: readonly string[]) =>
  (product: Partial<Product>): SearchedTexts => ({
    product_code: product.product_code ?? '',
    texts: fields.map((field) => bare(product[field as keyof Product])),
  });

/** Ignores spaces and punctuation. Queries can't do that, so the texts are prepared once in memory. */
const searchIn = (
  db: CompanyStore,
  settings: SearchSettings,
  read: () => SearchedTexts[] | Promise<SearchedTexts[]>,
): WordSearch => {
  let prepared: ReturnType<typeof read> | undefined;
  return async (words) => {
    // Keeps the promise rather than its result, so that a search started during the first read
    // shares that read.
    prepared ??= read();
    const sought = words.map(bare);
    // All words must be in the same text of a product. An empty list of words matches every
    // product that has a text.
    const codes = (await prepared)
      .filter(({ texts }) => texts.some((text) => sought.every((word) => text.includes(word))))
      .map(({ product_code }) => product_code);
    // Stock and sorting are looked up at each search; only the texts are cached.
    return narrowedCodes(db, codes, settings);
  };
};

const searchAll = (db: CompanyStore, settings: SearchSettings, fields: readonly string[]): WordSearch => {
  const active = inCategory(db.from('product_table').where({ product_status: 1 }), settings);
  // The code is read to identify a hit, but is searched only if `fields` contains it.
  const read = [PREF_SEARCH_PCODE, ...fields] as (keyof Product)[];
  return searchIn(db, settings, () => readInParts(active, read, textsOf(fields)));
};

/**
 * Creates the search that the settings ask for. It caches the texts: create a new one when products change.
 */
export const createWordSearch = (
  db: CompanyStore,
  settings: SearchSettings,
  { deepSearch, randomSearch }: Pick<SearchOptions, 'deepSearch' | 'randomSearch'>,
): WordSearch => {
  const { fields, returnable } = settings;
  if (returnable) return searchIn(db, settings, () => returnable.map(textsOf(fields)));
  if (deepSearch) return searchAll(db, settings, fields.length > 0 ? fields : [PREF_SEARCH_PCODE]);
  if (randomSearch) return searchAll(db, settings, ['search_free_text']);
  return searchFields(db, settings);
};
