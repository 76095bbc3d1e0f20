import { among } from '../engine/conditions';
import type { Query } from '../engine/Query';
import { withCompanyDB } from '../files/activeStore';
import type { CompanyStore, Row, Tables } from '../schema/tables';

/** What a customer bought before, offered as a template for a new document. */

type Line = Row<'cust_doc_template'>;

const linesFor = (db: CompanyStore, cust_code: string): Query<Tables, 'cust_doc_template'> =>
  db.from('cust_doc_template').where({ cust_code });

export const getCustDocTemplate = (custCode: string): Promise<Line[]> =>
  withCompanyDB((db) => linesFor(db, custCode).sort('date', 'down').all(), []);

/** The lines of one document, whoever its customer is; without an id all of the customer's. */
export const getLatestCustDocTemplate = (custCode: string, doc_id: string): Promise<Line[]> =>
  doc_id === ''
    ? getCustDocTemplate(custCode)
    : withCompanyDB((db) => db.from('cust_doc_template').where({ doc_id }).all(), []);

export const getDocTemplateItemCountForCustomer = (custCode: string): Promise<number> =>
  withCompanyDB((db) => linesFor(db, custCode).count(), 0);

/** The products among them that are still sold. */
export const templateProducts = (db: CompanyStore, custCode: string): Query<Tables, 'product_table'> => {
  const lines = linesFor(db, custCode).pick('product_code');
  const codes = lines.flatMap((line) => line.product_code ?? []);
  return db.from('product_table').where({ product_status: 1 }).where(among('product_code', codes));
};

export const getCustDocTemplateItems = (custCode: string): Promise<Row<'product_table'>[]> =>
  withCompanyDB((db) => templateProducts(db, custCode).all(), []);
