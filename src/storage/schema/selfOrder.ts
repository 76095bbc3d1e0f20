/*
 * Declares what the self-ordering screens keep: favourites, searches, item history, promotions and
 * banners. Where `listed_date` isn't given it becomes `LOADED`, which is set once at app start, so
 * rows added hours apart in one run get the same time. Pass a date if their order matters.
 */
import { date, integer, real, table, text } from '../engine/fields';
import { LOADED } from './loaded';

/** Data for customers who order for themselves. */

export const user_fav_items = table(
  'product_code',
  { product_code: text, listed_date: date.maybe.or(LOADED), salesperson_id: integer.or(0) },
  { per: 'salesperson_id' },
);

/** Recently searched products. */
export const user_fav_search = table(
  'product_code',
  {
    product_code: text,
    product_name: text.maybe,
    listed_date: date.maybe.or(LOADED),
    salesperson_id: integer.or(0),
  },
  { per: 'salesperson_id' },
);

/**
 * One row per product for the whole store, as there is no salesperson column here, unlike in the
 * two tables above.
 */
export const user_item_history = table('product_code', {
  product_code: text,
  product_uom: text.maybe,
  quantity: real.maybe,
  listed_date: date.maybe.or(LOADED),
});

/** A promotion shown to customers. */
export const user_promo_alert = table('alert_name', {
  alert_name: text,
  content: text.maybe,
  date_from: date.maybe,
  date_to: date.maybe,
  active_status: integer.maybe,
});

/** A picture on the customers' home screen. */
export const user_promo_banner = table('banner_link', {
  banner_link: text,
  date_from: date.maybe,
  date_to: date.maybe,
  sequence_no: integer.maybe,
  active_status: integer.maybe,
});
