import { withCompanyDB } from '../files/activeStore';
import { officeFilter } from '../query/officeFilter';
import type { CompanyStore, Product, Row } from '../schema/tables';
import { type Id, wholeNumber } from './wholeNumber';

/** Product categories and what is in them. */

type Category = Row<'category_table'>;

const categoriesBy = (db: CompanyStore, field: 'category_name' | 'sequence_no'): Category[] =>
  db.from('category_table').where({ category_status: 1 }).sort(field).all();

export const activeCategories = (db: CompanyStore): Category[] => categoriesBy(db, 'sequence_no');

export const getProductCategory = (): Promise<Category[]> => withCompanyDB(activeCategories, []);

export const getProductCategory_SelfOrder = (db: CompanyStore, byName: boolean): Category[] =>
  categoriesBy(db, byName ? 'category_name' : 'sequence_no');

/** Category 0 holds the products without one. The filter is the back office's own text. */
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

export const getImagesByProductId = (productId: Id): Promise<Row<'product_image_table'>[]> =>
  withCompanyDB(
    (db) =>
      db
        .from('product_image_table')
        .where({ product_id: wholeNumber(productId), active_status: 1 })
        .all(),
    [],
  );
