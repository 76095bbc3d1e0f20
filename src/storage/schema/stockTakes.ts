/*
 * Declares stock takes from entry to saving, and the templates they can start with. The product
 * rows of all three stages, `stock_take`, `stock_take_cart` and `saved_stocktake_items`, link to
 * the same `stocktakeshelf` table, so a change to its columns affects each stage. A saved stock
 * take reaches its shelf entries in two steps, through `st_items` and then `uom_list`.
 */
import { boolean, date, integer, links, real, table, text, texts } from '../engine/fields';
import { LOADED } from './loaded';

/** A product in the stock take being entered. */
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

/** The products that a salesperson has collected for a stock take. */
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

/** A shelf entry of a product. The server identifies it by `random_id`. */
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

/**
 * A stock take after saving. `updated_at` is required and falls back to the start time of the app,
 * not to the moment of saving, so pass a date when the real time matters. `deleted` is a flag on
 * the row, and it starts as false, as does `backoffice_informed`.
 */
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

/**
 * A product line of a saved stock take. The same product can occur in many stock takes, so its
 * code can't be the key: for P1 in stock takes 7 and 8, `ownKey` gives 7:P1 and 8:P1.
 */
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

/** Products that a stock take or transfer can start with. */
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

/**
 * An entry of a template, linked from `details`. Its key has no owner prefix, so ids must be
 * unique across all templates.
 */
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
