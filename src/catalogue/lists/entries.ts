import { categorySortOrOrderBy } from '@/foundation/helper/sort';
import { flags, isOn } from '@/foundation/state/flags';
import type { Paged } from '@/products/search/found';
import { inCategory, narrowed, sortDirection } from '@/products/search/narrowing';
import { createWordSearch, type WordSearch } from '@/products/search/searchMethods';
import type { SearchSettings } from '@/products/search/searchSettings';
import { officeFilter } from '@/storage/query/officeFilter';
import { activeCategories } from '@/storage/readers/categories';
import { searchIn } from '@/storage/readers/wordSearch';
import type { CompanyStore, Product, Row } from '@/storage/schema/tables';

/** What stands in the list of categories, and in that of one category's products. */

export type Category = Row<'category_table'>;
export type Entry = Product | Category;

export const isProduct = (entry: Entry): entry is Product => 'product_code' in entry;

export const keyOfEntry = (entry: Entry): string =>
  isProduct(entry) ? entry.product_code : `category ${entry.category_id}`;

/** Products without a category are in this one. */
const LOOSE = 0;

const categoriesOf = (db: CompanyStore): Category[] => categorySortOrOrderBy(activeCategories(db));

/**
 * What there is to see before anything is searched for, with the first `count` products: those of the
 * category, or else all categories and the products without one. A credit note may hold only what the
 * customer bought.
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

/** One paged list of both. Pages are read in order from the first. */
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

/** The search of this device. Only the one by the chosen fields finds categories, too, by their names. */
export const entrySearch = (db: CompanyStore, settings: SearchSettings): WordSearch<Entry> => {
  const randomSearch = isOn(flags.app_product_random_search);
  const products = createWordSearch(db, settings, { deepSearch: false, randomSearch });
  const hasCategories = settings.category === undefined && !settings.returnable && !randomSearch;
  // No category is in stock.
  if (!hasCategories || settings.onlyInStock) return products;
  const named = searchIn(categoriesOf(db), ({ category_name }) => [category_name]);
  // They have nothing that products are sorted by.
  const areLast = sortDirection(settings) === 'up';
  return async (words) => joined(await products(words), named(words.join(' ')), areLast);
};
