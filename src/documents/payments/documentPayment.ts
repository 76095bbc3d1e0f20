import { NOT_DELETED } from '@/foundation/constants/values';
import { knockOffPaymentId } from '@/foundation/helper/ids';
import { trimTrailingDecimal } from '@/foundation/helper/moneyTexts';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { amountToPay } from '../totals';

/** The money that is taken with a document. */

export const paymentOf = (db: CompanyStore, documentId: string): Row<'salesperson_payment'> | undefined =>
  db.from('salesperson_payment').where({ with_doc_id: documentId, cancel_status: NOT_DELETED }).first();

/** Saved or still being entered. */
export const isDocumentHere = (db: CompanyStore, order_id: string): boolean =>
  db.from('order_table').where({ order_id }).exists() ||
  db.from('document_draft').where({ order_id }).exists();

/** Also by one that was sent and is gone from here. */
const isTaken = (db: CompanyStore, payment_id: string): boolean =>
  db.from('salesperson_payment').where({ payment_id }).exists() ||
  db.from('outbox').where({ kind: 'payment', record_id: payment_id }).exists();

/**
 * The number of a document's payment: it keeps the one that it has. Documents that were converted can lead
 * to the same number as another one's.
 */
export const paymentNumber = (db: CompanyStore, documentId: string, documentType: string): string => {
  const known = paymentOf(db, documentId)?.payment_id;
  if (known) return known;
  const number = knockOffPaymentId(documentId, documentType);
  let free = number;
  for (let copy = 2; isTaken(db, free); copy += 1) free = `${number}-${copy}`;
  return free;
};

/** Whoever gets the document gets its payment; what is still open follows from its lines. */
export const alignPayment = (db: CompanyStore, order_id: string): void => {
  const document = db.from('order_table').where({ order_id });
  const payment = db.from('salesperson_payment').where({ with_doc_id: order_id });
  const [header] = document.pick('cust_code', 'grand_total', 'grand_total_tax');
  const [paid] = payment.pick('payment_id', 'payment_amount');
  // A customer pays for his own order at once, in full.
  if (!header || !paid || paid.payment_id === order_id) return;
  payment.update({
    cust_code: header.cust_code ?? '',
    outstanding_amount: trimTrailingDecimal(amountToPay(header) - (paid.payment_amount ?? 0)),
  });
};
