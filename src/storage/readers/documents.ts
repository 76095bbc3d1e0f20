import { loadDocument } from '@/documents/loadDocument';
import type { OrderListObj } from '@/documents/records';
import { ADD_ORDER, TRANSFER_ORDER } from '@/foundation/constants/flags';
import { currentDocument } from '@/foundation/state/currentDocument';
import { prefRow } from '../access/preferenceRows';
import { withActiveDB } from '../files/activeStore';
import { activeSalesperson } from '../files/companyList';
import type { CompanyStore, Row } from '../schema/tables';
import { type Id, wholeNumber } from './wholeNumber';

/** Saved documents. */

type Document = Row<'order_table'>;

export const savedDocumentsOf = (db: CompanyStore, salesperson_id: number, doc_type: string): Document[] =>
  db.from('order_table').where({ salesperson_id, doc_type }).all();

/** The salesperson's documents of the current type. */
export const getOrderListBySalespersonId = (salespersonId: Id): Promise<Document[]> =>
  withActiveDB((db) => savedDocumentsOf(db, wholeNumber(salespersonId), currentDocument.doc() ?? ''), []);

/** The salesperson's document of the current type that was last changed for the customer chosen in the cart. */
export const doWeHaveOrderForThisCustomer = (): Promise<OrderListObj | undefined> =>
  withActiveDB((db) => {
    const doc_type = currentDocument.doc() ?? '';
    const { _cust_code } = currentDocument.customer(ADD_ORDER);
    const salesperson_id = activeSalesperson();
    const cust_code = prefRow(db, salesperson_id, _cust_code)?.pref_name;
    if (!cust_code) return undefined;
    const own = db.from('order_table').where({ salesperson_id, cust_code, doc_type });
    const document = own.sort('updated_at', 'down').first();
    return document && { ...loadDocument(db, document), order_status: TRANSFER_ORDER };
  }, undefined);
