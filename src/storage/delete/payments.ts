import { type PlainCopy, plainCopy } from '@/foundation/helper/records';
import { withActiveDB } from '../files/activeStore';
import type { CompanyStore, Row } from '../schema/tables';
import { type Answer, remove } from './remove';

/** Collected payments. */

export const deletePaymentById = (paymentId: string): Answer =>
  remove((db) => db.from('salesperson_payment').where({ payment_id: paymentId }).delete());

/** Deletes the first payment that was taken with this document. */
export const deletePaymentOf = (db: CompanyStore, documentId: string): number =>
  db.from('salesperson_payment').where({ with_doc_id: documentId }).limit(1).delete();

export const deletePaymentByDocId = (documentId: string): Answer =>
  remove((db) => deletePaymentOf(db, documentId));

type Payment = PlainCopy<Row<'salesperson_payment'>>;

/**
 * Cancels at the server the payment that was taken with a document. It is removed here only when the
 * server has answered with its id.
 */
export const inactivePaymentByDocId = (
  documentId: string,
  transferPaymentToAPI: (payment: Payment) => Promise<string | undefined>,
): Promise<void> =>
  withActiveDB(async (db) => {
    const stored = db.from('salesperson_payment').where({ with_doc_id: documentId }).first();
    if (!stored) return;
    const payment = { ...plainCopy(stored, true), cancel_status: 1 };
    const taken = await transferPaymentToAPI(payment);
    if (taken === payment.payment_id) {
      db.from('salesperson_payment').where({ payment_id: payment.payment_id }).delete();
    }
  }, undefined);
