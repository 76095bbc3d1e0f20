/*
 * Toggles favourites and records searches in the company database, under the active salesperson's
 * number. `recentSearches` filters by the same number and relies on the stored order, as the rows
 * are written without a date.
 */
import { NO, YES, type YesNo } from '@/foundation/constants/values';
import { withCompanyDB } from '../files/activeStore';
import { activeSalesperson } from '../files/companyList';
import type { CompanyStore, Row } from '../schema/tables';

/** Favourites and recently searched products of a customer who orders for themselves. */

/** Toggles a favourite. */
export const insertFavoriteItem = (product: { readonly product_code: string }): Promise<YesNo> =>
  withCompanyDB<YesNo>((db) => {
    const { product_code } = product;
    const favourite = { product_code, salesperson_id: activeSalesperson() };
    // The number of deleted rows tells whether it was a favourite, so no separate query is needed.
    const removed = db.from('user_fav_items').where(favourite).delete();
    if (removed === 0) db.insert('user_fav_items', { ...favourite, listed_date: new Date() });
    return YES;
  }, NO);

/**
 * Includes the three dots: a name of 25 characters becomes 21 and "...", one of 24 stays whole.
 */
const LONGEST_NAME = 24;

export const insertRecentSearches = (product: {
  readonly product_code: string;
  readonly product_name: string | null;
}): Promise<void> =>
  withCompanyDB((db) => {
    const name = product.product_name ?? '';
    // Searching for a product again updates its row instead of adding a second one.
    db.upsert('user_fav_search', {
      salesperson_id: activeSalesperson(),
      product_code: product.product_code,
      product_name: name.length > LONGEST_NAME ? `${name.slice(0, LONGEST_NAME - 3)}...` : name,
    });
  }, undefined);

/** The last five, newest first. A repeated search keeps its original position. */
export const recentSearches = (db: CompanyStore): Row<'user_fav_search'>[] =>
  db.from('user_fav_search').where({ salesperson_id: activeSalesperson() }).backwards().limit(5).all();
