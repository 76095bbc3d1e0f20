/*
 * Reads product categories and the products in them. getProductCategory and
 * getProductsByCategoryId open the active company's database through withCompanyDB, with an empty
 * list as the fallback. The self-order variants take a database that the caller already holds and
 * return their rows synchronously. Both product queries convert the category id with wholeNumber
 * and keep only rows with product_status 1.
 */
import { withCompanyDB } from '@/storage/files/activeStore';
import { officeFilter } from '@/storage/query/officeFilter';
import { activeCategories, categoriesBy } from '@/storage/readers/categories';
import { type Id, wholeNumber } from '@/storage/readers/wholeNumber';
import type { CompanyStore, Product, Row } from '@/storage/schema/tables';

/** Product categories and their products. */

export { getImagesByProductId } from '@/storage/readers/categories';

type Category = Row<'category_table'>;

export const getProductCategory = (): Promise<Category[]> => withCompanyDB(activeCategories, []);

/**
 * True passes category_name to categoriesBy, false passes sequence_no.
 */
export const getProductCategory_SelfOrder = (db: CompanyStore, byName: boolean): Category[] =>
  categoriesBy(db, byName ? 'category_name' : 'sequence_no');

/** Category 0 contains products without a category. `filter` is a condition from the server. */
export const getProductsByCategoryId = (categoryId: Id, filter = ''): Promise<Product[]> =>
  withCompanyDB(
    (db) =>
      db
        .from('product_table')
        .where({ category_id: wholeNumber(categoryId), product_status: 1 })
        .where(...officeFilter('product_table', filter))
        .sort('sequence_no')
        .all(),
    [],
  );

/**
 * Orders by search_price instead of sequence_no, highest first when descending is true, and
 * applies no condition from the server.
 */
export const getProductsByCategoryId_selfOrder = (
  db: CompanyStore,
  descending: boolean,
  categoryId: Id,
): Product[] =>
  db
    .from('product_table')
    .where({ category_id: wholeNumber(categoryId), product_status: 1 })
    .sort('search_price', descending ? 'down' : 'up')
    .all();
