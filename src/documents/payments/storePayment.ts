/*
 * Writes a payment with its single detail line and its links to settled documents in one
 * `db.write`. The stored payment is read before and after the upsert, and the two states feed the
 * log entry. Entry fields override the defaults, while the number and status are set last.
 */
import { NOT_DELETED, PAYMENT } from '@/foundation/constants/values';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { randomId } from '@/foundation/helper/ids';
import { documentKey } from '@/server/pages/ageingDocument';
import { takeDocumentId } from '@/storage/access/documentNumbers';
import { ownKey } from '@/storage/schema/ownKey';
import type { CompanyStore, Draft } from '@/storage/schema/tables';
import { paymentLog } from './paymentLog';

/** Payment method and details. */
type PaymentLine = Pick<
  Draft<'salesperson_payment_dtl'>,
  | 'payment_method'
  | 'payment_cheque_date'
  | 'payment_cheque_no'
  | 'payment_received_in'
  | 'payment_attachment'
>;

/** A document that the payment settles in full or in part. */
export type SettledDocument = Omit<Draft<'payment_documents'>, 'own_key' | 'doc_code'> & {
  readonly doc_code: string;
};

export interface PaymentEntry
  extends Omit<Draft<'salesperson_payment'>, 'payment_dtl' | 'payment_doc' | 'log' | 'cancel_status'> {
  /** Defaults to the next number. */
  readonly payment_id?: string;
  readonly cust_code: string;
  readonly salesperson_id: number;
  readonly payment_amount: number;
  readonly line: PaymentLine;
  readonly documents?: readonly SettledDocument[];
}

/**
 * Stores a payment and returns its number. Changes to an existing payment are logged. Call `sendAndTell(db, {
 * kind: 'payment', … })` to send it.
 */
export const storePayment = (db: CompanyStore, { line, documents = [], ...entry }: PaymentEntry): string =>
  db.write(() => {
    // The number is taken inside the write, together with the payment that uses it. An entry that
    // brings its own number takes none from the counter.
    const payment_id = entry.payment_id ?? takeDocumentId(db, entry.salesperson_id, PAYMENT);
    const own = db.from('salesperson_payment').where({ payment_id });
    const before = own.first();
    // Old links go first, so an entry without `documents` leaves the payment with none.
    own.linked('payment_doc').delete();
    db.upsert('salesperson_payment', {
      payment_date: new Date(),
      ...entry,
      payment_id,
      cancel_status: NOT_DELETED,
      payment_dtl: [
        {
          payment_cheque_date: getFormattedDate(),
          payment_cheque_no: '',
          payment_received_in: '',
          payment_attachment: '',
          ...line,
          random_id: before?.payment_dtl[0]?.random_id ?? String(randomId()),
          payment_id,
          cancel_status: NOT_DELETED,
        },
      ],
      payment_doc: documents.map((document) => ({
        ...document,
        own_key: ownKey(payment_id, documentKey(document.doc_type, document.doc_code)),
      })),
    });
    const after = own.first();
    // A new payment has no earlier state and gets no log entry.
    if (before?.payment_dtl[0] && after) {
      // Earlier entries are passed by id alone and the new one is appended. This needs its own
      // upsert because `after` exists only once the first is done.
      const earlier = before.log.map(({ random_id }) => ({ random_id }));
      db.upsert('salesperson_payment', { payment_id, log: [...earlier, paymentLog(before, after)] });
    }
    return payment_id;
  });
