/*
 * Declares the tables for consignments: the lines being entered, the saved consignments with their
 * items, and the last remarks. A consignment reaches its lines through its items link, and each
 * line also carries the consign_id.
 */
import { date, integer, links, real, table, text } from '../engine/fields';

/** A line of the consignment being entered. */
export const consignment_cart = table('cart_id', {
  cart_id: integer,
  random_id: integer,
  salesperson_id: integer,
  salesperson_remark: text.maybe,
  product_name: text.maybe,
  product_code: text.maybe,
  product_remark: text.maybe,
  product_desc: text.maybe,
  quantity: real,
  unit_price: real,
  unit_uom: text.maybe,
  discount_method: text.maybe,
  discount_1: real.maybe,
  sub_total: real,
});

/**
 * The consignment and delivery dates are text, whereas updated_at is a real date, so they can't be
 * compared without conversion.
 */
export const consignments = table('consign_id', {
  consign_id: text,
  consign_date: text,
  delivery_date: text,
  total_discount: real.maybe,
  discount_method: text.maybe,
  tax: real.maybe,
  shipping_fee: real.maybe,
  grand_total: real,
  cust_code: text.maybe,
  salesperson_id: integer,
  consign_status: integer,
  consign_remark: text.maybe,
  consign_reference: text.maybe,
  consign_type: integer,
  items: links('consignment_items'),
  updated_at: date,
});

/**
 * Differs from a cart line in what may be empty: unit_uom is required here but optional in the
 * cart, and unit_price the reverse. A cart line without a unit therefore needs one before it can
 * become an item. Only saved items have a second and third discount.
 */
export const consignment_items = table('consign_item_id', {
  consign_item_id: integer,
  consign_id: text,
  product_name: text.maybe,
  product_code: text.maybe,
  product_remark: text.maybe,
  product_desc: text.maybe,
  salesperson_remark: text.maybe,
  quantity: real,
  unit_price: real.maybe,
  unit_uom: text,
  discount_method: text.maybe,
  discount_1: real.maybe,
  discount_2: real.maybe,
  discount_3: real.maybe,
  sub_total: real,
  sequence_no: integer.maybe,
  random: text,
});

/** The salesperson's last remark on a product in a customer's consignment. */
export const consignment_last_remark = table('remark_id', {
  remark_id: text,
  salesperson_id: integer,
  cust_id: integer,
  product_id: integer,
  remark: text,
  updated_at: date,
});
