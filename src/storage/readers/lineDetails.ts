import { type PlainCopy, plainCopy } from '@/foundation/helper/records';
import { withCompanyDB } from '../files/activeStore';
import type { CompanyStore, Row } from '../schema/tables';

/** What a line can refer to: projects, batches and serial numbers; the `get` functions give plain records. */

export const openProjects = (db: CompanyStore): Row<'project_info'>[] =>
  db.from('project_info').where({ project_status: 1 }).sort('project_desc').all();

export const batchesOf = (db: CompanyStore, product_code: string): Row<'batch_info'>[] =>
  db.from('batch_info').where({ product_code, active_status: 1 }).sort('id', 'down').all();

export const serialNumbersOf = (db: CompanyStore, product_code: string): Row<'product_serial_no'>[] =>
  db.from('product_serial_no').where({ product_code, active_status: 1 }).all();

export const getProjectInfoList = (): Promise<PlainCopy<Row<'project_info'>>[]> =>
  withCompanyDB((db) => plainCopy(openProjects(db)), []);

export const getBatchInfoList = (product_code: string): Promise<PlainCopy<Row<'batch_info'>>[]> =>
  withCompanyDB((db) => plainCopy(batchesOf(db, product_code)), []);

export const getSerialNoList = (product_code: string): Promise<PlainCopy<Row<'product_serial_no'>>[]> =>
  withCompanyDB((db) => plainCopy(serialNumbersOf(db, product_code)), []);
