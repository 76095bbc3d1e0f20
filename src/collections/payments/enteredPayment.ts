import type { PaymentEntry } from '@/documents/payments/storePayment';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { trimTrailingDecimal } from '@/foundation/helper/moneyTexts';
import type { Texts } from '@/foundation/texts/UiTexts';
import type { Row } from '@/storage/schema/tables';
import { appliedTotal, type KnockOff, settledDocuments } from './knockOff';

/** The details that a salesperson enters for a payment, apart from the documents that it settles. */

export const CASH = 'CASH';
export const CHEQUE = 'CHEQUE';

export interface Cheque {
  readonly cheque_no: string;
  /** "YYYY-MM-DD" */
  readonly chosenDate: string;
  /** "-" when none was chosen. */
  readonly chosenBank: string;
}

export interface EnteredPayment {
  /** "" until a customer is chosen. */
  readonly cust_code: string;
  readonly cust_name: string;
  readonly amount: number;
  readonly remark: string;
  /** `CASH`, or `CHEQUE` for both cheques and transfers; "" until one is chosen. */
  readonly method: string;
  readonly cheque?: Cheque;
  /** Defaults to the time of saving. */
  readonly date?: Date;
  /** The day on which the date was chosen. */
  readonly dateChosen?: string;
}

export const NOTHING_ENTERED: EnteredPayment = {
  cust_code: '',
  cust_name: '',
  amount: 0,
  remark: '',
  method: '',
};

/** The date for the next customer's payment. One chosen for earlier payments isn't meant for the next day. */
export const dateForNext = ({
  cust_code,
  date,
  dateChosen,
}: EnteredPayment): Pick<EnteredPayment, 'date' | 'dateChosen'> =>
  cust_code !== '' || dateChosen === getFormattedDate()
    ? { date, dateChosen }
    : { date: undefined, dateChosen: undefined };

/** The chosen day with the current time, or at noon if that time belongs to another day in UTC, as offices read it. */
export const timeOn = (day: Date, now = new Date()): Date => {
  const time = new Date(day);
  time.setHours(now.getHours(), now.getMinutes(), 0, 0);
  if (time.getUTCDate() !== day.getDate()) time.setHours(12, 0);
  return time;
};

export const storedEntry = (payment: Row<'salesperson_payment'>, cust_name: string): EnteredPayment => {
  const [line] = payment.payment_dtl;
  return {
    cust_code: payment.cust_code,
    cust_name,
    amount: payment.payment_amount ?? 0,
    remark: payment.payment_desc ?? '',
    method: line?.payment_method ?? '',
    date: payment.payment_date ?? undefined,
    cheque: line && {
      cheque_no: line.payment_cheque_no ?? '',
      chosenDate: line.payment_cheque_date ?? '',
      chosenBank: line.payment_received_in ?? '',
    },
  };
};

interface Fault {
  readonly text: string;
  readonly lacks?: 'customer' | 'amount' | 'method';
}

/** Why the payment can't be saved; `undefined` when it can. */
export const paymentFault = (
  { cust_code, amount, method, cheque }: EnteredPayment,
  knockOff: KnockOff,
  hasChequePhoto: boolean,
  texts: Texts,
): Fault | undefined => {
  const checks: readonly (readonly [boolean, string, Fault['lacks']?])[] = [
    [appliedTotal(knockOff) > amount, texts.wrong_applied_amount, 'amount'],
    [cust_code === '', texts.plz_sel_cust, 'customer'],
    [amount <= 0, texts.no_zero_payment, 'amount'],
    [method === '', texts.select_payment_type, 'method'],
    [method === CHEQUE && !cheque?.cheque_no && !hasChequePhoto, texts.check_payment, 'method'],
  ];
  const fault = checks.find(([isWrong]) => isWrong);
  return fault && { text: fault[1], lacks: fault[2] };
};

interface PaymentContext extends Pick<PaymentEntry, 'payment_id' | 'salesperson_id' | 'payment_remark'> {
  /** The photo of the cheque. */
  readonly attachment: string;
}

/** The record to store. */
export const paymentRecord = (
  { cust_code, amount, remark, method, cheque, date }: EnteredPayment,
  knockOff: KnockOff,
  { attachment, ...context }: PaymentContext,
): PaymentEntry => ({
  ...context,
  cust_code,
  payment_desc: remark,
  payment_amount: amount,
  // A saved payment doesn't load the customer's other debts, so its stored total must not be overwritten.
  ...(!knockOff.isStored && { outstanding_amount: knockOff.shownOutstanding }),
  unapplied_amount: trimTrailingDecimal(amount - appliedTotal(knockOff)),
  payment_date: date ?? new Date(),
  line: {
    payment_method: method,
    payment_attachment: method === CASH ? '' : attachment,
    ...(cheque && {
      payment_cheque_no: cheque.cheque_no,
      payment_cheque_date: cheque.chosenDate,
      payment_received_in: cheque.chosenBank,
    }),
  },
  documents: settledDocuments(knockOff),
});
