import { boolean, date, integer, links, real, table, text } from '../engine/fields';

/** Offers of promotional bundles, and the bundles in carts and documents. */

export const bundle_events = table('e_code', {
  e_code: text,
  e_name: text.maybe,
  e_desc: text.maybe,
  e_date_from: date.maybe,
  e_date_to: date.maybe,
  e_image: text.maybe,
  created_at: date.maybe,
  active_status: integer.maybe,
  dtl: links('bundle_event_dtl'),
});

/** A segment of an offer: its price or discount, the number of products it requires, and free items. */
export const bundle_event_dtl = table('d_code', {
  d_code: text,
  d_name: text.maybe,
  d_desc: text.maybe,
  d_remark: text.maybe,
  d_price: real.maybe,
  d_discount: real.maybe,
  d_min_item: integer.maybe,
  d_max_foc_item: integer.maybe,
  d_condition: text.maybe,
  d_extra_condition: text.maybe,
  d_ind_price: real.maybe,
  d_image: text.maybe,
  d_created_at: date.maybe,
  d_sameitem_foc: integer.maybe,
  d_lowest_foc: integer.maybe,
  active_status: integer.maybe,
  e_code: text.maybe,
  subdtl: links('bundle_event_subdtl'),
});

/** A rule that selects the products of a segment. */
export const bundle_event_subdtl = table('s_code', {
  s_code: text,
  s_desc: text.maybe,
  s_pr_code: text.maybe,
  s_quantity: real.maybe,
  s_is_foc: integer.maybe,
  s_is_parent: integer.maybe,
  s_parent_id: integer.maybe,
  s_condition: text.maybe,
  d_code: text.maybe,
  created_at: date.maybe,
  active_status: integer.maybe,
});

/** A bundle in a cart or saved document: a copy of the offer with the chosen segment. */
export const bundle_event_cart = table('random_id', {
  random_id: text,
  e_code: text.maybe,
  e_name: text.maybe,
  e_desc: text.maybe,
  e_date_from: date.maybe,
  e_date_to: date.maybe,
  e_image: text.maybe,
  created_at: date.maybe,
  is_saved: boolean.maybe.or(false),
  dtl: links('bundle_event_cart_dtl'),
  cust_code: text.maybe,
  salesperson_id: integer.maybe,
  salesperson_remark: text.maybe,
  order_id: text.maybe,
});

/** A copy of the chosen segment with the selected products. */
export const bundle_event_cart_dtl = table('random_id', {
  random_id: text,
  d_name: text.maybe,
  d_desc: text.maybe,
  d_remark: text.maybe,
  d_price: real.maybe,
  d_discount: real.maybe,
  d_min_item: integer.maybe,
  d_max_foc_item: integer.maybe,
  d_condition: text.maybe,
  d_extra_condition: text.maybe,
  d_ind_price: real.maybe,
  d_image: text.maybe,
  d_created_at: date.maybe,
  d_sameitem_foc: integer.maybe,
  d_lowest_foc: integer.maybe,
  subdtl: links('bundle_event_cart_subdtl'),
  sub_total: real.maybe,
});

export const bundle_event_cart_subdtl = table('random_id', {
  random_id: text,
  s_code: text.maybe,
  s_desc: text.maybe,
  s_pr_code: text.maybe,
  s_quantity: real.maybe,
  s_is_foc: integer.maybe,
  s_is_parent: integer.maybe,
  s_parent_id: integer.maybe,
  s_condition: text.maybe,
  quantity: real.maybe,
  unit_price: real.maybe,
  unit_uom: text.maybe,
  disc_1: real.maybe,
  disc_2: real.maybe,
  disc_3: real.maybe,
  sub_total: real.maybe,
});
