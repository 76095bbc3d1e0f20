import { boolean, date, integer, links, real, table, text } from '../engine/fields';

const now = (): Date => new Date();

/** A collected payment (official receipt). */
export const salesperson_payment = table(
  'payment_id',
  {
    payment_id: text,
    cust_code: text,
    payment_desc: text.maybe,
    payment_remark: text.maybe,
    payment_amount: real.maybe,
    outstanding_amount: real.maybe,
    unapplied_amount: real.maybe,
    cancel_status: integer.maybe,
    salesperson_id: integer.maybe,
    payment_date: date.maybe.or(now),
    payment_dtl: links('salesperson_payment_dtl'),
    payment_doc: links('payment_documents'),
    log: links('salesperson_payment_log'),
    with_doc_id: text.maybe,
    /** The document that an online payment was made for, but which was deleted or got another customer. */
    left_doc_id: text.maybe,
    is_paid: boolean.or(false),
    /** Whether the customer got a link to pay it. */
    has_link: boolean.or(false),
  },
  { index: ['with_doc_id'] },
);

/** How a payment was made. */
export const salesperson_payment_dtl = table('random_id', {
  random_id: text,
  payment_id: text,
  payment_method: text.maybe,
  payment_cheque_date: text.maybe,
  payment_cheque_no: text.maybe,
  payment_received_in: text.maybe,
  payment_attachment: text.maybe,
  cancel_status: integer.maybe,
  updated_at: date.maybe.or(now),
});

/** A document that a payment settles. Payments and log entries don't share rows. */
export const payment_documents = table('own_key', {
  own_key: text,
  doc_code: text.maybe,
  doc_amount: real.maybe,
  doc_outstanding: real.maybe,
  doc_date: text.maybe,
  doc_type: text.maybe,
  is_knockedoff: boolean.maybe,
  knockoff_amount: real.maybe,
  cn_ko_doc: text.maybe.or(''),
});

/** An edit of a saved payment, with the values before and after. */
export const salesperson_payment_log = table('random_id', {
  random_id: text,
  payment_id: text,
  prev_cust: text.maybe,
  new_cust: text.maybe,
  prev_amount: real.maybe,
  new_amount: real.maybe,
  prev_outstanding: real.maybe,
  new_outstanding: real.maybe,
  prev_date: date.maybe,
  new_date: date.maybe,
  prev_dtl: links('salesperson_payment_dtl'),
  new_dtl: links('salesperson_payment_dtl'),
  prev_doc: links('payment_documents'),
  new_doc: links('payment_documents'),
  prev_cheque: text.maybe,
  new_cheque: text.maybe,
  prev_bank: text.maybe,
  new_bank: text.maybe,
  prev_method: text.maybe,
  new_method: text.maybe,
  prev_cheque_date: date.maybe,
  new_cheque_date: date.maybe,
  logged_at: date.maybe.or(now),
});
