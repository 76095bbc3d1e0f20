import { categorySortOrOrderBy } from '@/foundation/helper/sort';
import { flags, isOn } from '@/foundation/state/flags';
import { inCategory, narrowed, sortDirection } from '@/products/search/narrowing';
import type { Paged } from '@/products/search/pagedProducts';
import { createWordSearch, type WordSearch } from '@/products/search/searchMethods';
import type { SearchSettings } from '@/products/search/searchSettings';
import { officeFilter } from '@/storage/query/officeFilter';
import { activeCategories } from '@/storage/readers/categories';
import { searchIn } from '@/storage/readers/wordSearch';
import type { CompanyStore, Product, Row } from '@/storage/schema/tables';

/** The contents of a category list: categories and products. */

export type Category = Row<'category_table'>;
export type Entry = Product | Category;

export const isProduct = (entry: Entry): entry is Product => 'product_code' in entry;

export const keyOfEntry = (entry: Entry): string =>
  isProduct(entry) ? entry.product_code : `category ${entry.category_id}`;

/** The category id of products without a category. */
const LOOSE = 0;

const categoriesOf = (db: CompanyStore): Category[] => categorySortOrOrderBy(activeCategories(db));

/**
 * Returns the content before a search: the first `count` products of the category. Without a category,
 * returns all categories and the products that have none. A restricted credit note offers only the products
 * that the customer bought.
 */
export const offeredEntries = (db: CompanyStore, settings: SearchSettings, count: number): Entry[] => {
  const { category, returnable, filter } = settings;
  if (returnable) return returnable;
  const active = db.from('product_table').where({ product_status: 1 });
  const products = inCategory(active, { category: category ?? LOOSE }).where(
    ...officeFilter('product_table', filter),
  );
  return [
    ...(category === undefined ? categoriesOf(db) : []),
    ...narrowed(products, settings, 'sequence_no').limit(count).all(),
  ];
};

/** Combines categories and products in one paged list. Pages must be read in order. */
const joined = (products: Paged<Entry>, categories: readonly Category[], areLast: boolean): Paged<Entry> => {
  if (!areLast) {
    return (count, skip) => {
      const first = categories.slice(skip, skip + count);
      return [...first, ...products(count - first.length, Math.max(skip - categories.length, 0))];
    };
  }
  let length = Number.POSITIVE_INFINITY;
  return (count, skip) => {
    const rows = skip < length ? products(count, skip) : [];
    if (rows.length === count) return rows;
    length = Math.min(length, skip + rows.length);
    const from = skip + rows.length - length;
    return [...rows, ...categories.slice(from, from + count - rows.length)];
  };
};

/** Creates the local search. The search by selected fields also finds categories by name. */
export const entrySearch = (db: CompanyStore, settings: SearchSettings): WordSearch<Entry> => {
  const randomSearch = isOn(flags.app_product_random_search);
  const products = createWordSearch(db, settings, { deepSearch: false, randomSearch });
  const hasCategories = settings.category === undefined && !settings.returnable && !randomSearch;
  // Categories have no stock.
  if (!hasCategories || settings.onlyInStock) return products;
  const named = searchIn(categoriesOf(db), ({ category_name }) => [category_name]);
  // Categories lack the sorted field, so they come last in ascending order.
  const areLast = sortDirection(settings) === 'up';
  return async (words) => joined(await products(words), named(words.join(' ')), areLast);
};
