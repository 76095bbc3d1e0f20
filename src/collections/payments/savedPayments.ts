import { isDocumentHere } from '@/documents/payments/documentPayment';
import { type Standing, withStanding } from '@/outbox/standing';
import { customerNames } from '@/storage/readers/customerNames';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/** A payment in the list of saved payments. */
export interface SavedPaymentEntry {
  readonly payment_id: string;
  /** "" when the customer is no longer stored. */
  readonly cust_company_name: string;
  readonly payment_date: Date | null;
  readonly payment_amount: number;
  /** The document that it was taken with; "" if there is none. */
  readonly with_doc_id: string;
  /** Whether that document is still on this device, and will be sent together with the payment. */
  readonly goesWithIt: boolean;
  /** Whether it was paid online. */
  readonly is_paid: boolean;
  readonly standing: Standing | undefined;
}

/** Payments that were taken with a document or made online can't be changed. */
export const isChangeable = ({
  with_doc_id,
  is_paid,
}: Pick<Row<'salesperson_payment'>, 'with_doc_id' | 'is_paid'>): boolean => !with_doc_id && !is_paid;

export const savedPayments = (db: CompanyStore, salesperson_id: number): SavedPaymentEntry[] => {
  const payments = db
    .from('salesperson_payment')
    .where({ salesperson_id, cancel_status: 0 })
    .pick('payment_id', 'cust_code', 'payment_date', 'payment_amount', 'with_doc_id', 'is_paid');
  const names = customerNames(
    db,
    payments.map(({ cust_code }) => cust_code),
  );
  const listed = payments.map(({ cust_code, ...payment }) => ({
    ...payment,
    cust_company_name: names.get(cust_code) ?? '',
    payment_amount: payment.payment_amount ?? 0,
    with_doc_id: payment.with_doc_id ?? '',
    goesWithIt: isDocumentHere(db, payment.with_doc_id ?? ''),
  }));
  return withStanding(db, 'payment', listed, ({ payment_id }) => payment_id);
};
