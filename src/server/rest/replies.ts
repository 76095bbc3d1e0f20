/*
 * Describes the data inside REST replies as shapes, which the calls hand over together with their
 * request. The exported types are derived from the shapes, so changing a field here changes both
 * what is read from a reply and what the callers can use.
 */
import { filesOf, picturesOf } from '../media';
import { amount, byKey, day, givenAmount, listOf, needed, type Shaped, shapeOf, text } from '../shape';

/** Shapes of REST replies. Dates are "YYYY-MM-DD", or "" if missing. */

export const purchaseRequest = shapeOf({
  doc_id: text,
  location: text,
  doc_date: day,
  delivery_date: day,
  doc_remark: text,
  items: listOf(shapeOf({ product_code: text, product_name: text, quantity: amount })),
});

export type PurchaseRequest = Shaped<typeof purchaseRequest>;

export const earlierSale = shapeOf({
  unique_id: text,
  doc_code: text,
  product_code: text,
  product_name: text,
  unit_price: amount,
  unit_uom: text,
  quantity: amount,
  sub_total: amount,
  /** `type` is "%", "$" or "mix" */
  discount: listOf(shapeOf({ type: text, value: text })),
  salesperson_remark: text,
  doc_date: day,
  cust_code: text,
  cust_company_name: text,
});

/**
 * A single sale; the price history calls return a list of these.
 */
export type EarlierSale = Shaped<typeof earlierSale>;

export const outstandingInvoice = shapeOf({
  invoice_code: text,
  invoice_date: day,
  invoice_amount: amount,
  outstanding_amount: amount,
  source: text,
  batch_no: text,
  invoice_details: listOf(
    shapeOf({
      item_code: text,
      item_name: text,
      uom: text,
      item_price: givenAmount,
      quantity: amount,
      ref_no: text,
    }),
  ),
});

export type OutstandingInvoice = Shaped<typeof outstandingInvoice>;

/** By customer code */
export const customerInsight = byKey(
  shapeOf({
    cust_company_name: text,
    credit_limit: amount,
    sales: amount,
    current_balance: amount,
    overdue: amount,
  }),
);

/**
 * The whole reply with all its customers, not the figures of one.
 */
export type CustomerInsight = Shaped<typeof customerInsight>;

/**
 * For the `message` that accompanies the customer insight, not for its data: `searched_customers`
 * arrives there.
 */
export const readInsightSummary = shapeOf({
  searched_customers: amount,
  start_date: day,
  end_date: day,
  result_count: amount,
});

export const termInvoice = shapeOf({
  cust_code: text,
  invoice_code: text,
  cust_company_name: text,
  invoice_date: day,
  invoice_amount: amount,
  outstanding_amount: amount,
});

export type TermInvoice = Shaped<typeof termInvoice>;

/**
 * Also for a `message`: the invoices by term are a plain list, so their totals come beside it.
 */
export const readTermSummary = shapeOf({
  term_option: text,
  result_count: amount,
  total_invoice: amount,
  total_outstanding: amount,
});

export type TermSummary = Shaped<typeof readTermSummary>;

/**
 * Shared by the single visits and the activity as a whole.
 */
const photos = listOf(shapeOf({ upload_image: text }));

/**
 * The check-in and check-out times are plain text, so the date format above doesn't apply to them.
 */
const jobVisit = shapeOf({
  person_met: text,
  remark1: text,
  remark2: text,
  remark3: text,
  checkin_location: text,
  checkin_time: text,
  checkout_time: text,
  location_lat: amount,
  location_lng: amount,
  checkout_lat: amount,
  checkout_lng: amount,
  uploads: photos,
  location_log: listOf(shapeOf({ latitude: amount, longitude: amount })),
});

export type JobVisit = Shaped<typeof jobVisit>;

const reader = shapeOf({ login_id: amount, name: text, time: text });

export type JobReader = Shaped<typeof reader>;

export const checkinActivity = shapeOf({
  visit_report: needed(listOf(jobVisit)),
  seen_log: listOf(reader),
  images: photos,
});

/**
 * `picturesOf` and `filesOf` serve as fields directly, since a shape takes a function that
 * converts the part it is given. The images come out as a list of objects with `image_url`.
 */
export const stockItemInfo = shapeOf({ images: picturesOf, attachments: filesOf });
