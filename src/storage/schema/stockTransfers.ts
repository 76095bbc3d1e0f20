/*
 * Declares the tables for stock transfers: the transfer with its lines, and a separate cart for
 * lines still being entered. `details` links a transfer to `stock_transfer_dtl`, where lines carry
 * the `st_id` of their transfer.
 */
import { date, integer, links, real, table, text } from '../engine/fields';

export const stock_transfer = table('st_id', {
  st_id: text,
  st_date: date.maybe,
  cust_code: text.maybe,
  from_location: text.maybe,
  to_location: text.maybe,
  salesperson_id: integer.or(0),
  details: links('stock_transfer_dtl'),
});

/**
 * Cart lines have neither `st_id` nor `cancel_status`; both exist only here. The index on `st_id`
 * serves finding the lines of one transfer.
 */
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
