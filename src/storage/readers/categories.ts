/*
 * Queries active categories, sorted by name or by sequence number, and the active pictures of one
 * product.
 */
import { withCompanyDB } from '../files/activeStore';
import type { CompanyStore, Row } from '../schema/tables';
import { type Id, wholeNumber } from './wholeNumber';

type Category = Row<'category_table'>;

export const categoriesBy = (db: CompanyStore, field: 'category_name' | 'sequence_no'): Category[] =>
  db.from('category_table').where({ category_status: 1 }).sort(field).all();

export const activeCategories = (db: CompanyStore): Category[] => categoriesBy(db, 'sequence_no');

/**
 * Opens the active company's database itself, whereas the category functions work on a database
 * passed by the caller.
 */
export const getImagesByProductId = (productId: Id): Promise<Row<'product_image_table'>[]> =>
  withCompanyDB(
    (db) =>
      db
        .from('product_image_table')
        .where({ product_id: wholeNumber(productId), active_status: 1 })
        .all(),
    [],
  );
