/*
 * Finds a customer's template lines and, through their product codes, the active products they
 * name.
 */
import { among } from '../engine/conditions';
import type { Query } from '../engine/Query';
import type { CompanyStore, Tables } from '../schema/tables';

/** Lines of a customer's earlier documents, offered as a template for new ones. */

export const linesFor = (db: CompanyStore, cust_code: string): Query<Tables, 'cust_doc_template'> =>
  db.from('cust_doc_template').where({ cust_code });

export const templateProducts = (db: CompanyStore, custCode: string): Query<Tables, 'product_table'> => {
  const lines = linesFor(db, custCode).pick('product_code');
  // Lines without a code are dropped, because flatMap flattens the empty list that replaces null.
  const codes = lines.flatMap((line) => line.product_code ?? []);
  return db.from('product_table').where({ product_status: 1 }).where(among('product_code', codes));
};
