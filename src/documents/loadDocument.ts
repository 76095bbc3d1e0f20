/*
 * Builds the objects for a saved document from its `order_table` row. `loadHeader` joins the
 * customer, branch and payment to the row, and `loadedLines` adds product columns to the lines.
 * `loadDocument` combines both for `from_store`, whereas `savedHeader` stops at the header and
 * never reads the lines.
 */
import { EMPTY } from '@/foundation/constants/values';
import { parseJson } from '@/foundation/helper/parseJson';
import { among } from '@/storage/engine/conditions';
import { documentLines } from '@/storage/readers/arrangedLines';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { branchOfDocument } from './branchOrders';
import { bundleLines } from './bundles/bundleLines';
import { ENTERED, enteredHeader } from './enteredHeader';
import type { UdfFields } from './fields/udf';
import { paymentOf } from './payments/documentPayment';
import type { LoadedLine, OrderListObj, SavedHeader } from './records';
import { asOrdered } from './totals';

/** Loads saved documents with all related data for display, printing and sending. */

const loadedLines = (db: CompanyStore, document: Row<'order_table'>): LoadedLine[] => {
  // With `has_event_items` set, the lines are built from the document's row; otherwise they are
  // read by `order_id`.
  const lines = document.has_event_items
    ? bundleLines(document)
    : asOrdered(documentLines(db, document.order_id), document.order_from);
  const codes = lines.flatMap((line) => line.product_code ?? []);
  // One query serves all lines, and lines with the same code share one entry of the map.
  const products = new Map(
    db
      .from('product_table')
      .where(among('product_code', codes))
      .pick('product_code', 'QR_code', 'category_id')
      .map((product) => [product.product_code, product]),
  );
  return lines.map((line) => {
    const product = products.get(line.product_code ?? EMPTY);
    // This writes into the line objects themselves instead of copying them. A line whose product
    // isn't found still gets both fields, with `EMPTY` and 0.
    return Object.assign(line, {
      QR_code: product?.QR_code ?? EMPTY,
      category_id: product?.category_id ?? 0,
    });
  });
};

/** The columns that `loadHeader` reads. */
const HEADER = [
  ...ENTERED,
  'order_id',
  'random_id',
  'order_status',
  'order_reference',
  'discount_method',
  'total_discount',
  'grand_total',
  'grand_total_tax',
  'salesperson_id',
  'cust_code',
  'updated_at',
  'log',
  'has_event_items',
  'event_items',
  'checkin',
  'doc_type',
] as const;

/** The customer's code replaces the name if the customer is no longer stored. */
const loadHeader = (
  db: CompanyStore,
  document: Pick<Row<'order_table'>, (typeof HEADER)[number]>,
): SavedHeader => {
  const { order_id } = document;
  const cust_code = document.cust_code ?? EMPTY;
  const customer = db.get('customer_table', cust_code);
  // Any falsy result becomes `undefined`, so the `?.` reads below can fall back to `EMPTY`.
  const branch = branchOfDocument(db, order_id) || undefined;
  // If `parseJson` gives nothing for `udf_values`, the raw value is passed on, so callers must
  // expect text as well as a list. An empty value becomes an empty list.
  return {
    ...enteredHeader(document),
    random: document.random_id,
    order_id,
    order_status: document.order_status,
    order_reference: document.order_reference,
    discount_method: document.discount_method,
    total_discount: document.total_discount,
    grand_total: document.grand_total,
    grand_total_tax: document.grand_total_tax,
    sales_person_id: document.salesperson_id,
    cust_id: customer?.cust_id ?? 0,
    cust_code,
    cust_name: customer?.cust_company_name ?? cust_code,
    updated_at: document.updated_at,
    branch_name: branch?.branch_name ?? EMPTY,
    branch_code: branch?.branch_code ?? EMPTY,
    udf_fields: (parseJson(document.udf_values) || document.udf_values || []) as UdfFields[] | string,
    warehouse: document.warehouse,
    log: document.log,
    has_event_items: document.has_event_items ?? false,
    event_items: document.event_items,
    // One that is being deleted counts until there is a new one.
    payment:
      paymentOf(db, order_id) ??
      db.from('salesperson_payment').where({ with_doc_id: order_id }).first() ??
      {},
    checkin: document.checkin,
    doc_type: document.doc_type ?? EMPTY,
  };
};

/**
 * The two counts are numbers of lines, not of goods: a single `is_dob` line with a quantity of 5
 * adds 1 to `num_of_dob_items`.
 */
export const loadDocument = (db: CompanyStore, document: Row<'order_table'>): OrderListObj => {
  const lines = loadedLines(db, document);
  return {
    ...loadHeader(db, document),
    OrderItemsList: lines,
    tax_rates: document.tax_rates,
    num_of_dob_items: lines.filter((line) => line.is_dob).length,
    num_of_exchange_items: lines.filter((line) => line.is_exchange).length,
  };
};

/** Much faster than `from_store` for long documents. `null` if there is no such document. */
export const savedHeader = (db: CompanyStore, order_id: string): SavedHeader | null => {
  // Picking `HEADER` leaves the other columns out. A column that `loadHeader` starts to use must
  // be added there first, since its parameter type is derived from that list. For an unknown
  // number the result is empty and `document` is undefined.
  const [document] = db
    .from('order_table')
    .where({ order_id })
    .pick(...HEADER);
  return document ? loadHeader(db, document) : null;
};

/** `null` if there is no such document. */
export const from_store = (db: CompanyStore, documentId: string): OrderListObj | null => {
  const document = db.get('order_table', documentId);
  return document ? loadDocument(db, document) : null;
};
