/*
 * Reads details for lines: open projects by description, a product's active batches with the
 * highest id first, and its active serial numbers without a set order.
 */
import type { CompanyStore, Row } from '../schema/tables';

export const openProjects = (db: CompanyStore): Row<'project_info'>[] =>
  db.from('project_info').where({ project_status: 1 }).sort('project_desc').all();

export const batchesOf = (db: CompanyStore, product_code: string): Row<'batch_info'>[] =>
  db.from('batch_info').where({ product_code, active_status: 1 }).sort('id', 'down').all();

export const serialNumbersOf = (db: CompanyStore, product_code: string): Row<'product_serial_no'>[] =>
  db.from('product_serial_no').where({ product_code, active_status: 1 }).all();
