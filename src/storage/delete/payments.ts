import type { PlainCopy } from '@/foundation/helper/records';
import { withActiveDB } from '../files/activeStore';
import { withoutOwnKeys } from '../schema/ownKey';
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
type SendPayment = (payment: Payment) => Promise<string | undefined>;

/**
 * Sends the payment that was taken with a document. It is removed here only when the server has answered
 * with its id; false: it is still here.
 */
export const transferPaymentByDocId = (
  documentId: string,
  transferPaymentToAPI: SendPayment,
  change: Partial<Payment> = {},
): Promise<boolean> =>
  withActiveDB(async (db) => {
    const stored = db.from('salesperson_payment').where({ with_doc_id: documentId }).first();
    if (!stored) return true;
    const { payment_id } = stored;
    if ((await transferPaymentToAPI({ ...withoutOwnKeys(stored), ...change })) !== payment_id) return false;
    return db.from('salesperson_payment').where({ payment_id }).delete() > 0;
  }, false);

/** Cancels it at the server. */
export const inactivePaymentByDocId = (
  documentId: string,
  transferPaymentToAPI: SendPayment,
): Promise<boolean> => transferPaymentByDocId(documentId, transferPaymentToAPI, { cancel_status: 1 });
