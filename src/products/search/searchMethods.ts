import { PREF_SEARCH_CRITERIA } from '@/foundation/constants/keys';
import { PREF_SEARCH_PCODE } from '@/foundation/constants/preferenceValues';
import { bare } from '@/foundation/helper/search';
import { dquote } from '@/foundation/helper/text';
import { report } from '@/foundation/report';
import { isString } from '@/foundation/TypeChecks';
import { giveWay } from '@/platform/giveWay';
import { fold } from '@/storage/engine/fields';
import { officeFilter } from '@/storage/query/officeFilter';
import { productsFound, searchedFields } from '@/storage/readers/productsFound';
import type { CompanyStore, Product } from '@/storage/schema/tables';
import { foundBy, type Paged } from './found';
import { inCategory, narrowed, narrowedCodes, sortDirection } from './narrowing';
import { readInParts } from './readInParts';
import type { SearchOptions } from './searchOptions';
import type { SearchSettings } from './searchSettings';

/** The ways to find products on this device by the words of a text. */

export type WordSearch<Found = Product> = (words: readonly string[]) => Paged<Found> | Promise<Paged<Found>>;

export const wordsOf = (text: string): string[] => dquote(text).split(' ').filter(Boolean);

interface SearchedTexts {
  readonly product_code: string;
  /** One for each searched field. */
  readonly texts: readonly string[];
}

/** What is left of texts and words when they are compared. */
type Reduce = (value: unknown) => string;

const folded: Reduce = (value) => fold(isString(value) ? value : '');

const textsOf =
  (fields: readonly string[], reduce: Reduce = bare) =>
  (product: Partial<Product>): SearchedTexts => ({
    product_code: product.product_code ?? '',
    texts: fields.map((field) => reduce(product[field as keyof Product])),
  });

/** Keeps the texts in memory, as they are compared: usually without blanks and punctuation. */
const searchIn = (
  db: CompanyStore,
  settings: SearchSettings,
  read: () => SearchedTexts[] | Promise<SearchedTexts[]>,
  reduce: Reduce = bare,
): WordSearch => {
  let prepared: ReturnType<typeof read> | undefined;
  return async (words) => {
    prepared ??= read();
    const sought = words.map(reduce);
    const codes = (await prepared)
      .filter(({ texts }) => texts.some((text) => sought.every((word) => text.includes(word))))
      .map(({ product_code }) => product_code);
    return narrowedCodes(db, codes, settings);
  };
};

const searchAll = (db: CompanyStore, settings: SearchSettings, fields: readonly string[]): WordSearch => {
  const active = inCategory(db.from('product_table').where({ product_status: 1 }), settings);
  const read = [PREF_SEARCH_PCODE, ...fields] as (keyof Product)[];
  return searchIn(db, settings, () => readInParts(active, read, textsOf(fields)));
};

/** The database answers until the texts are in memory, where they are searched several times as fast. */
const searchFields = (db: CompanyStore, settings: SearchSettings): WordSearch => {
  const preference = { pref_name: PREF_SEARCH_CRITERIA, pref_list: settings.fields };
  const allowed = officeFilter('product_table', settings.filter);
  const inDatabase: WordSearch = (words) => {
    const found = inCategory(productsFound(db, words, preference).where(...allowed), settings);
    return foundBy(narrowed(found, settings));
  };
  // Only the database sorts, and knows the stock.
  if (settings.onlyInStock || sortDirection(settings)) return inDatabase;

  let inMemory: WordSearch | undefined;
  const prepare = async () => {
    await giveWay();
    const fields = searchedFields(settings.fields);
    const active = inCategory(db.from('product_table').where({ product_status: 1 }), settings);
    const read = [PREF_SEARCH_PCODE, ...fields] as (keyof Product)[];
    const texts = await readInParts(active.where(...allowed), read, textsOf(fields, folded));
    inMemory = searchIn(db, settings, () => texts, folded);
  };
  let isPrepared = false;
  return (words) => {
    if (!isPrepared) prepare().catch((error) => report(error, 'reading the texts of products'));
    isPrepared = true;
    return (inMemory ?? inDatabase)(words);
  };
};

/** The search that the settings ask for. It keeps what it has read: make a new one when products change. */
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
