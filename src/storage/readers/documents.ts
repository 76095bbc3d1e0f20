import { currentDocument } from '@/foundation/state/currentDocument';
import { withActiveDB } from '../files/activeStore';
import type { CompanyStore, Row } from '../schema/tables';
import { type Id, wholeNumber } from './wholeNumber';

/** Saved documents. */

type Document = Row<'order_table'>;

export const savedDocumentsOf = (db: CompanyStore, salesperson_id: number, doc_type: string): Document[] =>
  db.from('order_table').where({ salesperson_id, doc_type }).all();

/** The salesperson's documents of the current type. */
export const getOrderListBySalespersonId = (salespersonId: Id): Promise<Document[]> =>
  withActiveDB((db) => savedDocumentsOf(db, wholeNumber(salespersonId), currentDocument.doc() ?? ''), []);
