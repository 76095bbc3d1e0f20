import { NOT_DELETED } from '@/foundation/constants/values';
import { knockOffPaymentId } from '@/foundation/helper/ids';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/** Payments collected with a document. */

/** What payments for customers' own orders say of the receiving bank. */
export const ONLINE_PAYMENT = 'ONLINE PAYMENT';

/**
 * Customers pay their own orders under the order's number. Collected payments can have their document's number,
 * too: it depends on the company's prefixes.
 */
export const isOfOwnOrder = (
  db: CompanyStore,
  { payment_id, with_doc_id }: Pick<Row<'salesperson_payment'>, 'payment_id' | 'with_doc_id'>,
): boolean =>
  with_doc_id === payment_id &&
  db.from('salesperson_payment_dtl').where({ payment_id, payment_received_in: ONLINE_PAYMENT }).exists();

const isBeingDeleted = (db: CompanyStore, payment_id: string): boolean =>
  db
    .from('outbox')
    .where({ kind: 'payment', record_id: payment_id, sent_as: 'cancelled', waits: true })
    .exists();

export const paymentOf = (db: CompanyStore, documentId: string): Row<'salesperson_payment'> | undefined =>
  db
    .from('salesperson_payment')
    .where({ with_doc_id: documentId, cancel_status: NOT_DELETED })
    .all()
    .find(({ payment_id }) => !isBeingDeleted(db, payment_id));

/** Whether the document is saved or still being entered. */
export const isDocumentHere = (db: CompanyStore, order_id: string): boolean =>
  db.from('order_table').where({ order_id }).exists() ||
  db.from('document_draft').where({ order_id }).exists();

/** Includes payments that were sent and removed from the device. */
const isTaken = (db: CompanyStore, payment_id: string): boolean =>
  db.from('salesperson_payment').where({ payment_id }).exists() ||
  db.from('outbox').where({ kind: 'payment', record_id: payment_id }).exists();

/**
 * Returns the number of the document's payment and keeps an existing one. After a conversion, two documents
 * can lead to the same number, so a suffix is added.
 */
export const paymentNumber = (db: CompanyStore, documentId: string, documentType: string): string => {
  const known = paymentOf(db, documentId)?.payment_id;
  if (known) return known;
  const number = knockOffPaymentId(documentId, documentType);
  let free = number;
  for (let copy = 2; isTaken(db, free); copy += 1) free = `${number}-${copy}`;
  return free;
};
