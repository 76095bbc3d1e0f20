/*
 * Finds stored products by words and reads which fields the user's preferences select. Self-order
 * searches share one query over three fixed text fields; they take an open database and return
 * their rows directly. The other functions open the company database themselves and return
 * promises.
 */
import { PREF_CART_INFO_CRITERIA, PREF_SEARCH_CRITERIA } from '@/foundation/constants/keys';
import type { SearchPreference } from '@/foundation/helper/search';
import { withStraightQuotes } from '@/foundation/helper/text';
import type { Preference } from '@/storage/access/preferenceRows';
import { all, any, contains } from '@/storage/engine/conditions';
import type { Query } from '@/storage/engine/Query';
import { withCompanyDB } from '@/storage/files/activeStore';
import { chosenFields, fieldsIn } from '@/storage/readers/productFields';
import { productsFound } from '@/storage/readers/productsFound';
import type { CompanyStore, Product, Tables } from '@/storage/schema/tables';

/** Searches stored products. */

type Products = Query<Tables, 'product_table'>;

export const searchProductInObj = (
  words: readonly string[],
  preference?: SearchPreference,
): Promise<Product[]> => withCompanyDB((db) => productsFound(db, words, preference).all(), []);

/**
 * `as const` keeps the names as literal types, so `holdsAll` accepts these three fields and no
 * other string.
 */
const SELF_ORDER_FIELDS = ['product_name', 'product_desc', 'product_remark'] as const;

/**
 * `all` is nested inside `any`, so one field has to contain all words by itself. A product named
 * "Teh" with the description "tarik" isn't found by both words together.
 */
const selfOrderProducts = (db: CompanyStore, words: readonly string[]): Products => {
  // Typographic quotes in a word are made straight first, so a word typed with curly quotes can
  // match a text stored with straight ones.
  const holdsAll = (field: (typeof SELF_ORDER_FIELDS)[number]) =>
    all(...words.map((word) => contains(field, withStraightQuotes(word))));
  return db
    .from('product_table')
    .where({ product_status: 1 })
    .where(any(...SELF_ORDER_FIELDS.map(holdsAll)));
};

export const searchProductInLumoSearch_SelfOrder = (db: CompanyStore, words: readonly string[]): Product[] =>
  selfOrderProducts(db, words).all();

/**
 * Uses the same conditions as the unsorted search, so `byName` changes the order but not which
 * products are found.
 */
export const searchProductInViewWithSort = (
  db: CompanyStore,
  byName: boolean,
  words: readonly string[],
): Product[] =>
  selfOrderProducts(db, words)
    .sort(byName ? 'product_name' : 'sequence_no')
    .all();

/**
 * The fallback names one field instead of none, so callers still have something to search or show.
 */
const fieldsOf = (list: string): Promise<string[]> =>
  withCompanyDB((db) => fieldsIn(db, list), ['product_name']);

export const find_fields_for_search = (): Promise<string[]> => fieldsOf(PREF_SEARCH_CRITERIA);
export const find_fields_for_cart = (): Promise<string[]> => fieldsOf(PREF_CART_INFO_CRITERIA);

/** The fields for `searchProductInObj`; `undefined` if none are selected. */
export const getSettingPref = (): Promise<Preference | undefined> =>
  withCompanyDB((db) => chosenFields(db, PREF_SEARCH_CRITERIA), undefined);
