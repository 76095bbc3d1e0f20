/*
 * Declares purchase requests as a header row that links to its product lines.
 */
import { integer, links, table, text } from '../engine/fields';

/** A request to buy stock. */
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

/**
 * A product line of a purchase request. It has no column for the request's id, so the link in
 * `items` is what ties it to its request. `quantity` is an integer column, unlike the `real`
 * quantities of stock tables.
 */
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
