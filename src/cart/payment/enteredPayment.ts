import { METHODS, type Method } from '@/documents/payments/methods';
import type { PaymentEntry } from '@/documents/payments/storePayment';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { trimTrailingDecimal } from '@/foundation/helper/moneyTexts';
import type { Row } from '@/storage/schema/tables';

/** The payment that a salesperson takes with a document. */

export interface EnteredPayment {
  readonly amount: number;
  readonly method: Method;
  /** "" for none. */
  readonly bank: string;
  readonly reference: string;
  readonly date: Date;
  /** A picture as a data URL; "" for none. */
  readonly attachment: string;
}

const isLike = (text: string | null | undefined, other: string): boolean =>
  text?.trim().toLowerCase() === other.toLowerCase();

export const enteredBefore = (
  payment: Row<'salesperson_payment'>,
  banks: readonly string[],
): EnteredPayment => {
  const [line] = payment.payment_dtl;
  const method = METHODS.find(({ stored }) => isLike(line?.payment_method, stored));
  return {
    amount: payment.payment_amount ?? 0,
    method: method?.stored ?? 'Wire payment',
    bank: banks.find((bank) => isLike(line?.payment_received_in, bank)) ?? '',
    reference: line?.payment_cheque_no ?? '',
    date: payment.payment_date ?? new Date(),
    attachment: line?.payment_attachment ?? '',
  };
};

const FIRST_DATE = Date.UTC(2017, 0, 1);
const LAST_DATE = Date.UTC(2030, 11, 31);

export const isPossibleDate = (date: Date): boolean =>
  date.getTime() >= FIRST_DATE && date.getTime() <= LAST_DATE;

/** Formats a date while it is typed: "3112" becomes "31/12". */
export const dateMask = (typed: string): string =>
  [/^\d{1,2}/, /^\d{2}(\d{1,2})/, /^\d{4}(\d{1,4})/]
    .flatMap((part) => {
      const found = part.exec(typed.replace(/\D/g, ''));
      return found ? [found[1] ?? found[0]] : [];
    })
    .join('/');

/**
 * Parses "DD/MM/YYYY" as midnight UTC, since the office reads dates in UTC. Returns the current time for "", and an
 * invalid date if the day doesn't exist.
 */
export const typedDate = (text: string): Date => {
  if (text === '') return new Date();
  const [day = 0, month = 0, year = 0] = text.split('/').map(Number);
  // West of Greenwich, the form would show midnight UTC as the day before.
  const date = new Date(Math.max(Date.UTC(year, month - 1, day), new Date(year, month - 1, day).getTime()));
  const isReal = year > 999 && date.getUTCMonth() === month - 1 && date.getUTCDate() === day;
  return isReal ? date : new Date(Number.NaN);
};

interface PaymentIdentity {
  readonly payment_id: string;
  readonly documentId: string;
  readonly total: number;
  readonly cust_code: string;
  readonly salesperson_id: number;
}

export const paymentRecord = (
  { amount, method, bank, reference, date, attachment }: EnteredPayment,
  { documentId, total, ...owner }: PaymentIdentity,
): PaymentEntry => ({
  ...owner,
  payment_desc: documentId,
  payment_remark: `Payment for document ${documentId}`,
  payment_amount: amount,
  outstanding_amount: trimTrailingDecimal(total - amount),
  unapplied_amount: 0,
  payment_date: date,
  with_doc_id: documentId,
  line: {
    payment_method: method,
    payment_cheque_date: getFormattedDate(date),
    payment_cheque_no: reference,
    // Cash has no receiving bank.
    payment_received_in: method === 'Cash' ? '' : bank,
    payment_attachment: attachment,
  },
});
