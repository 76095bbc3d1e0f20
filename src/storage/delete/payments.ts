import type { CompanyStore } from '../schema/tables';
import { type Answer, remove } from './remove';

/** Collected payments. */

export const deletePaymentById = (paymentId: string): Answer =>
  remove((db) => db.from('salesperson_payment').where({ payment_id: paymentId }).delete());

/** Deletes the first payment that was taken with this document. */
export const deletePaymentOf = (db: CompanyStore, documentId: string): number =>
  db.from('salesperson_payment').where({ with_doc_id: documentId }).limit(1).delete();

export const deletePaymentByDocId = (documentId: string): Answer =>
  remove((db) => deletePaymentOf(db, documentId));
