import { boolean, date, integer, links, real, table, text, texts } from '../engine/fields';
import { LOADED } from './loaded';

/** Payments, visits and uploads. */

const now = (): Date => new Date();

/** A collected payment (an official receipt), saved on the device and sent to the server. */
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
    is_paid: boolean.or(false),
  },
  { index: ['with_doc_id'] },
);

/** The method line of a payment: how it was paid. */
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

/** A document knocked off by a payment. Each payment, and each side of a log entry, has rows of its own. */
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

/** One edit of a saved payment: the values before and after. */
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

/** A customer visit. */
export const check_in_table = table('check_in_id', {
  random_id: text,
  check_in_id: text,
  check_in_date: date.or(LOADED),
  check_out_date: date.or(LOADED),
  check_in_update_date: date.or(LOADED),
  cust_id: integer,
  cust_code: text.maybe,
  cust_name: text,
  branch_code: text.maybe,
  branch_name: text.maybe,
  person_meet: text.maybe,
  remark1: text.maybe,
  remark2: text.maybe,
  remark3: text.maybe,
  check_in_location: text.maybe,
  check_out_location: text.maybe,
  latitude: real.maybe,
  longtitude: real.maybe,
  checkout_latitude: real.maybe,
  checkout_longtitude: real.maybe,
  salesperson_id: integer,
  status: integer.maybe,
  schedule: text.maybe,
  documents: texts,
  service_rating: text.maybe,
});

/** The last visit per customer: the person met and the time. */
export const lastcheckin = table(
  'cust_code',
  {
    counter: integer.or(Math.floor(LOADED.getTime() / 1000)),
    cust_code: text,
    meeting_person: text,
    updated_at: date.maybe.or(LOADED),
  },
  { index: ['counter'] },
);

const upload = {
  upload_filename: text,
  upload_image: text,
  upload_type_name: text,
  upload_remark: text.maybe,
  upload_salesperson_id: integer,
  upload_location: text.maybe,
  upload_bind_id: text,
  upload_bind_type: text,
  taken_date: date,
};

/** A photo or file that belongs to a document, payment or visit. It is deleted once the office has it. */
export const salesperson_upload_v2 = table('upload_filename', upload, { index: ['upload_bind_id'] });

/** The older form: a file was known by its content. */
export const salesperson_upload = table('upload_image', upload);

/** An attachment type offered when a photo or file is added, from the upload-type download. */
export const salesperson_upload_type = table('type_name', {
  type_name: text,
  type_status: integer,
});
