/*
 * Finds active products by words in two ways: through the search fields of a preference, or
 * through three fixed text fields for self-order customers. The self-order searches share one
 * query and differ only in whether and how they sort it.
 */
import type { SearchPreference } from '@/foundation/helper/search';
import { dquote } from '@/foundation/helper/text';
import { all, any, contains } from '../engine/conditions';
import type { Query } from '../engine/Query';
import { withCompanyDB } from '../files/activeStore';
import type { CompanyStore, Product, Tables } from '../schema/tables';
import { productsFound } from './productsFound';

/** Active products found by words. */

type Products = Query<Tables, 'product_table'>;

export const searchProductInObj = (
  words: readonly string[],
  preference?: SearchPreference,
): Promise<Product[]> => withCompanyDB((db) => productsFound(db, words, preference).all(), []);

const SELF_ORDER_FIELDS = ['product_name', 'product_desc', 'product_remark'] as const;

const selfOrderProducts = (db: CompanyStore, words: readonly string[]): Products => {
  // All words must occur in the same field. "red cup" matches a name with both words, but not a
  // product with "red" in its name and "cup" in its description.
  const holdsAll = (field: (typeof SELF_ORDER_FIELDS)[number]) =>
    all(...words.map((word) => contains(field, dquote(word))));
  return db
    .from('product_table')
    .where({ product_status: 1 })
    .where(any(...SELF_ORDER_FIELDS.map(holdsAll)));
};

export const searchProductInLumoSearch_SelfOrder = (db: CompanyStore, words: readonly string[]): Product[] =>
  selfOrderProducts(db, words).all();

/**
 * Without byName the products follow their sequence numbers.
 */
export const searchProductInViewWithSort = (
  db: CompanyStore,
  byName: boolean,
  words: readonly string[],
): Product[] =>
  selfOrderProducts(db, words)
    .sort(byName ? 'product_name' : 'sequence_no')
    .all();
