import { boolean, date, integer, links, real, table, text, texts } from '../engine/fields';
import { LOADED } from './loaded';

/** Stock takes and their templates. */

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
