import {
  PREF_SEARCH_SORT_AVBL_STK,
  PREF_SEARCH_SORT_CODE,
  PREF_SEARCH_SORT_NAME,
  PREF_SEARCH_SORT_READY_STK,
} from '@/foundation/constants/preferenceValues';
import { among, any, gt } from '@/storage/engine/conditions';
import type { CompanyStore, FieldOf } from '@/storage/schema/tables';
import { foundCodes, type PagedProducts, type Products } from './pagedProducts';
import type { SearchSettings } from './searchSettings';

/** Filters and sorts the results of all searches. */

export type Narrowing = Pick<SearchSettings, 'onlyInStock' | 'warehouse' | 'sort'> &
  Partial<Pick<SearchSettings, 'category'>>;

const SORTS: Readonly<Record<string, 'up' | 'down'>> = {
  [PREF_SEARCH_SORT_NAME]: 'up',
  [PREF_SEARCH_SORT_CODE]: 'up',
  [PREF_SEARCH_SORT_AVBL_STK]: 'down',
  [PREF_SEARCH_SORT_READY_STK]: 'down',
};

/** Without a default warehouse, nothing matches. */
const inStockAt = (query: Products, wh_code: string): Products =>
  query.having(
    'wh_stock',
    { wh_code, active_status: 1 },
    any(...(wh_code ? [gt('available_st_qty', 0), gt('ready_st_qty', 0)] : [])),
  );

/** The user's sort direction; undefined to keep the order of the results. */
export const sortDirection = ({ sort }: Pick<Narrowing, 'sort'>): 'up' | 'down' | undefined => SORTS[sort];

/** Without a sort direction, the rows are sorted by the field `usual`, or by their stored order. */
export const narrowed = (
  query: Products,
  settings: Narrowing,
  usual?: FieldOf<'product_table'>,
): Products => {
  const left = settings.onlyInStock ? inStockAt(query, settings.warehouse) : query;
  const direction = sortDirection(settings);
  if (direction) return left.sort(settings.sort as FieldOf<'product_table'>, direction);
  return usual ? left.sort(usual) : left;
};

/** Without a category, products of all categories match. */
export const inCategory = (query: Products, { category }: Pick<Narrowing, 'category'>): Products =>
  category === undefined ? query : query.where({ category_id: category });

/** Filters the products with these codes. Keeps the order of the codes unless the user sorts them. */
export const narrowedCodes = (
  db: CompanyStore,
  codes: readonly string[],
  settings: Narrowing,
): PagedProducts => {
  const isSorted = sortDirection(settings) !== undefined;
  if (!isSorted && !settings.onlyInStock) return foundCodes(db, codes);
  const query = db.from('product_table').where(among('product_code', codes));
  const left = narrowed(query, settings)
    .pick('product_code')
    .map((product) => product.product_code);
  if (isSorted) return foundCodes(db, left);
  const isLeft = new Set(left);
  return foundCodes(
    db,
    codes.filter((code) => isLeft.has(code)),
  );
};
