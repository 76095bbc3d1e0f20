import { noteSentApart } from '@/documents/companionTies';
import { convertPaymentDetails } from '@/documents/payments/convertPaymentDetails';
import { isDocumentHere, isOfOwnOrder } from '@/documents/payments/documentPayment';
import { NOT_DELETED } from '@/foundation/constants/values';
import { transferPaymentToAPI } from '@/server/action/transfers';
import { removePayment } from '@/storage/delete/payments';
import { among } from '@/storage/engine/conditions';
import { withoutOwnKeys } from '@/storage/schema/ownKey';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { type Item, type Kind, replyTo, storedIn } from '../kind';

/** Collected payments, including those for documents. */

type Stored = Row<'salesperson_payment'>;

/**
 * A payment that is sent after its document has the same status, so none is sent. Cancellations don't have
 * one either. Payments for customers' own orders have the order's number and determine its status.
 */
const saysStatus = (db: CompanyStore, payment: Stored, as: Item['as']): boolean =>
  !payment.with_doc_id ||
  isOfOwnOrder(db, payment) ||
  (as !== 'cancelled' && isDocumentHere(db, payment.with_doc_id));

const wireRecord = (db: CompanyStore, { id, as }: Item) => {
  const stored = db.get('salesperson_payment', id);
  if (!stored) return undefined;
  const { has_link, left_doc_id, ...payment } = convertPaymentDetails(withoutOwnKeys(stored));
  return {
    ...payment,
    cancel_status: as === 'cancelled' ? 1 : payment.cancel_status,
    // Paid by the customer, not collected by a salesperson.
    ...(isOfOwnOrder(db, stored) && { salesperson_id: 0 }),
    ...(saysStatus(db, stored, as) && { status: as === 'final' ? 1 : 0 }),
  };
};

/** Leaves out the log and the picture, which are large and never change alone. */
const contents: Kind['contents'] = (db, ids) =>
  new Map(
    db
      .from('salesperson_payment')
      .where(among('payment_id', ids))
      .pick(
        'payment_id',
        'cust_code',
        'payment_desc',
        'payment_remark',
        'payment_amount',
        'outstanding_amount',
        'unapplied_amount',
        'payment_date',
        'is_paid',
      )
      .map((row) => {
        const own = db.from('salesperson_payment').where({ payment_id: row.payment_id });
        const lines = own
          .linked('payment_dtl')
          .pick(
            'random_id',
            'payment_method',
            'payment_cheque_date',
            'payment_cheque_no',
            'payment_received_in',
          );
        return [row.payment_id, { ...row, lines, documents: own.linked('payment_doc').all() }];
      }),
  );

const nameOf = (db: CompanyStore, id: string): string => {
  const [payment] = db.from('salesperson_payment').where({ payment_id: id }).pick('cust_code');
  const customer = db.get('customer_table', payment?.cust_code ?? '');
  return [id, customer?.cust_company_name ?? payment?.cust_code].filter(Boolean).join(' · ');
};

export const payment: Kind = {
  ...storedIn('salesperson_payment', 'payment_id', 'salesperson_id'),
  contents,
  nameOf,
  onTaken: (db, { id, as }) => as === 'final' && noteSentApart(db, 'payment', id),
  remove: removePayment,
  wireRecord,
  kept: (record: object, isFinal) => ({ ...record, cancel_status: NOT_DELETED, status: isFinal ? 1 : 0 }),
  post: (record: Pick<Stored, 'payment_id'>, options) =>
    replyTo(record.payment_id, (onRefused) => transferPaymentToAPI(record, { ...options, onRefused })),
};
