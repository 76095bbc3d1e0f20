import { boolean, date, integer, links, real, table, text, texts } from '../engine/fields';
import { LOADED } from './loaded';

/** Stock takes, stock transfers and purchase requests. */

/** A product line of the stock take being counted (before it is saved), with its shelf entries. */
export const stock_take = table('cart_id', {
  cart_id: integer,
  cust_code: text.maybe,
  salesperson_id: integer,
  product_name: text.maybe,
  product_code: text.maybe,
  product_remark: text.maybe,
  product_desc: text.maybe,
  uom_list: links('stocktakeshelf'),
});

/** The stock take bag of each person: one row per product with its shelf entries. */
export const stock_take_cart = table(
  'product_code',
  {
    cust_code: text.maybe,
    salesperson_id: integer,
    product_name: text.maybe,
    product_code: text,
    product_remark: text.maybe,
    product_desc: text.maybe,
    uom_list: links('stocktakeshelf'),
  },
  { per: 'salesperson_id' },
);

/** One shelf entry of a stock take line. `random_id` is what the server knows it by. */
export const stocktakeshelf = table('own_key', {
  own_key: text,
  random_id: text,
  shelf_location: text,
  suggested_quantity: real.maybe,
  current_quantity: real.maybe,
  suggest_return: boolean.maybe.or(false),
  suggest_transfer: boolean.maybe.or(false),
  expiry_date: date.maybe.or(LOADED),
  notify_pic: boolean.maybe.or(false),
  salesperson_remark: text.maybe,
  unit_uom: text.maybe,
  foc_qty: real.maybe.or(0),
  req_markdown: boolean.maybe.or(false),
  markdown_price: real.maybe.or(0),
});

/** A saved stock take of a customer (outlet), with its product lines in st_items. */
export const saved_stock_take = table(
  'st_id',
  {
    st_id: integer,
    cust_code: text.maybe,
    cust_company_name: text.maybe,
    salesperson_id: integer,
    created_date: date.maybe,
    st_items: links('saved_stocktake_items'),
    deleted: boolean.maybe.or(false),
    doc_ref_id: text.maybe,
    backoffice_informed: boolean.maybe.or(false),
    updated_at: date.or(LOADED),
  },
  { index: ['doc_ref_id'] },
);

/** A product line of a saved stock take. */
export const saved_stocktake_items = table(
  'own_key',
  {
    own_key: text,
    st_id: integer,
    cust_code: text.maybe,
    salesperson_id: integer,
    product_name: text.maybe,
    product_code: text,
    product_remark: text.maybe,
    product_desc: text.maybe,
    uom_list: links('stocktakeshelf'),
  },
  { index: ['st_id'] },
);

/** A stock take template from the back office (keyed by its id as text). */
export const stocktemplate = table('id', {
  id: text,
  tmplt_name: text.maybe,
  active_status: integer,
  created_at: text.maybe,
  created_by: text.maybe,
  updated_by: text.maybe,
  updated_at: text.maybe,
  details: links('stocktemplatedtl'),
  cust_code: texts,
  salesperson_id: texts,
});

/** A detail line of a stock take template: a code, a name and a type (for example items to count). */
export const stocktemplatedtl = table('id', {
  id: text,
  tmplt_id: text,
  dtl_code: text,
  dtl_name: text,
  dtl_type: text,
  active_status: integer,
  updated_by: text.maybe,
  updated_at: text.maybe,
});

/** A saved stock transfer between two locations (warehouses), with its lines in details. */
export const stock_transfer = table('st_id', {
  st_id: text,
  st_date: date.maybe,
  cust_code: text.maybe,
  from_location: text.maybe,
  to_location: text.maybe,
  salesperson_id: integer.or(0),
  details: links('stock_transfer_dtl'),
});

/** A line of a saved stock transfer. */
export const stock_transfer_dtl = table(
  'random_id',
  {
    random_id: text,
    st_id: text.maybe,
    product_code: text.maybe,
    product_name: text.maybe,
    from_location: text.maybe,
    to_location: text.maybe,
    quantity: real.maybe,
    unit_uom: text.maybe,
    unit_price: real.maybe,
    sub_total: real.maybe,
    note: text.maybe,
    serial_no: text.maybe,
    cancel_status: integer.maybe.or(0),
  },
  { index: ['st_id'] },
);

/** A line of the stock transfer being entered. */
export const stock_transfer_cart = table('random_id', {
  random_id: text,
  product_code: text.maybe,
  product_name: text.maybe,
  from_location: text.maybe,
  to_location: text.maybe,
  quantity: real.maybe,
  unit_uom: text.maybe,
  unit_price: real.maybe,
  sub_total: real.maybe,
  salesperson_id: integer.or(0),
  note: text.maybe,
  serial_no: text.maybe,
});

/** A purchase request (a request to buy stock) with its lines in items. */
export const purchase_request_coll = table('doc_id', {
  doc_id: text,
  doc_date: text.maybe,
  delivery_date: text.maybe,
  doc_remark: text.maybe,
  salesperson_id: integer.maybe,
  shipping_address1: text.maybe,
  shipping_address2: text.maybe,
  shipping_address3: text.maybe,
  shipping_address4: text.maybe,
  shipping_city: text.maybe,
  shipping_state: text.maybe,
  shipping_phone: text.maybe,
  cancel_status: integer.maybe.or(0),
  doc_status: integer.maybe.or(0),
  location: text.maybe,
  items: links('purchase_request_coll_dtl'),
});

/** A line of a purchase request. */
export const purchase_request_coll_dtl = table('random_id', {
  random_id: text,
  product_code: text.maybe,
  product_name: text.maybe,
  product_desc: text.maybe,
  product_remark: text.maybe,
  quantity: integer.maybe,
  unit_uom: text.maybe,
  salesperson_remark: text.maybe,
});
