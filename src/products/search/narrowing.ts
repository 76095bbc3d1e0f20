import {
  PREF_SEARCH_SORT_AVBL_STK,
  PREF_SEARCH_SORT_CODE,
  PREF_SEARCH_SORT_NAME,
  PREF_SEARCH_SORT_READY_STK,
} from '@/foundation/constants/preferenceValues';
import { among, any, gt } from '@/storage/engine/conditions';
import type { CompanyStore, FieldOf } from '@/storage/schema/tables';
import { foundCodes, type PagedProducts, type Products } from './found';
import type { SearchSettings } from './searchSettings';

/** What is left of any search's results, and in which order. */

export type Narrowing = Pick<SearchSettings, 'onlyInStock' | 'warehouse' | 'sort'> &
  Partial<Pick<SearchSettings, 'category'>>;

const SORTS: Readonly<Record<string, 'up' | 'down'>> = {
  [PREF_SEARCH_SORT_NAME]: 'up',
  [PREF_SEARCH_SORT_CODE]: 'up',
  [PREF_SEARCH_SORT_AVBL_STK]: 'down',
  [PREF_SEARCH_SORT_READY_STK]: 'down',
};

/** Without a default warehouse no product is in stock there. */
const inStockAt = (query: Products, wh_code: string): Products =>
  query.having(
    'wh_stock',
    { wh_code, active_status: 1 },
    any(...(wh_code ? [gt('available_st_qty', 0), gt('ready_st_qty', 0)] : [])),
  );

/** Which way the user has results sorted; nothing when they keep their order. */
export const sortDirection = ({ sort }: Pick<Narrowing, 'sort'>): 'up' | 'down' | undefined => SORTS[sort];

/** Unless the user has them sorted, the rows are in the order of the `usual` field, or as they are stored. */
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

/** Where no category is given, products of all. */
export const inCategory = (query: Products, { category }: Pick<Narrowing, 'category'>): Products =>
  category === undefined ? query : query.where({ category_id: category });

/** The products of these codes. Unless they are to be sorted they keep the order of the codes. */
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
