import { date, integer, real, table, text } from '../engine/fields';

/** Customers' earlier documents, as downloaded from the back office. */

export const invoice_table = table(
  'invoice_code',
  {
    invoice_id: integer,
    invoice_code: text,
    cust_code: text,
    invoice_date: text.maybe,
    invoice_amount: real.maybe,
    outstanding: real.maybe,
    cancelled: text.maybe,
    updated_at: date,
  },
  { index: ['cust_code'] },
);

/** A sales order line that is not fully delivered. */
export const outstanding_so = table(
  'so_docno',
  {
    so_docno: text,
    so_dockey: text,
    so_product_code: text,
    so_ori_qty: real,
    so_out_qty: real,
    so_trans_qty: real,
    so_doc_date: date,
    so_salesperson_id: integer,
    so_cust_code: text,
    so_branch_code: text.maybe,
    active_status: integer.maybe,
  },
  { per: 'so_salesperson_id', index: ['so_cust_code'] },
);

/** A line of a customer's recent invoice, offered as a template for new documents. */
export const cust_doc_template = table(
  'doc_item_id',
  {
    doc_id: text,
    doc_item_id: integer,
    cust_code: text,
    product_name: text.maybe,
    product_code: text.maybe,
    quantity: real,
    unit_price: real.maybe,
    unit_uom: text,
    discount_1: real.maybe,
    discount_2: real.maybe,
    discount_3: real.maybe,
    sub_total: real,
    date: date.maybe,
    udf_values: text.maybe,
  },
  { index: ['cust_code'] },
);
