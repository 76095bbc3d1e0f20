import { boolean, date, integer, integers, links, real, table, text, texts } from '../engine/fields';
import { LOADED } from './loaded';

/** Settings, preferences, logs and what belongs to this device. */

/** One back-office feature switch per module name. */
export const setting_table = table('module', {
  module: text,
  setting: integer,
  switch: text,
});

/**
 * What people prefer: values by their keys, and the entries of ordered lists. `preferenceRows` knows which
 * keys have one row for everybody.
 */
export const preference_user = table(
  'pref_key',
  {
    pref_key: text,
    pref_name: text.maybe,
    pref_seq: integer.maybe,
    pref_list: texts,
    pref_active: boolean.maybe,
    pref_salesperson: integer.or(0),
  },
  { per: 'pref_salesperson' },
);

/** When each set of data was downloaded last: the next download asks for what has changed since. */
export const updateLog = table('table', {
  table: text,
  date: text,
  salesperson_id: integer,
});

/** What the company says of itself, in one row with the id 0. */
export const generalInfo_table = table('id', {
  id: integer,
  newUpdateInfo: text.maybe,
  userUpdateInfo: text.maybe,
  transactionInfo: text.maybe,
  aboutUs: text.maybe,
  ipadGeneralInfoLastUpdate: text.maybe,
  ipadProductLastUpdate: text.maybe,
  currency: text.maybe,
  color_code: text.maybe,
  logo_path: text.maybe,
  pdf_header: text.maybe,
  pdf_footer: text.maybe,
  noProductImg: text.maybe,
  noCategoryImg: text.maybe,
  extraHeaderFooter: links('pdf_header_footer'),
});

/** The letterhead and the templates for one type of document, perhaps only for one salesperson or customer. */
export const pdf_header_footer = table('id', {
  id: integer,
  pdf_header: text.maybe,
  pdf_footer: text.maybe,
  salesperson_id: integer.maybe,
  cust_code: text.maybe,
  active_status: integer.maybe,
  doc_type: text.maybe,
  parent_doc_type: text.maybe,
  pdf_content: text.maybe,
  pdf_content_row: text.maybe,
  pdf_content_cust: text.maybe,
  pdf_content_branch: text.maybe,
  fixed_content_body: text.maybe,
  fixed_content_top: text.maybe,
  fixed_content_bottom: text.maybe,
  disclaimer_top: text.maybe,
  disclaimer_bottom: text.maybe,
});

/** The in-app upgrade steps already applied: one row under a numeric key with the list of step numbers. */
export const app_versions = table('version_random', {
  version_random: integer.maybe,
  version_list: integers,
});

/** Notifications by type, with remind-later and checked flags. */
export const user_notifications = table('nt_type', {
  nt_type: text,
  nt_title: text.maybe,
  nt_body: text.maybe,
  nt_actions: text.maybe,
  remind_later: boolean.maybe,
  checked: boolean.maybe,
});

/** A position of the user recorded on the device when the location is sent to the server. */
export const userlocation = table('location', {
  location: text,
  latitude: real.maybe,
  longitude: real.maybe,
  salesperson_id: integer.maybe,
  updated_at: date.maybe.or(LOADED),
});

/** A named layout for Bluetooth printing (layout text and creation time). */
export const btprinterlayout = table('layout_name', {
  layout_name: text,
  layout_content: text,
  created_date: date.or(LOADED),
});

/** The favourite products of each self-order user. */
export const user_fav_items = table(
  'product_code',
  { product_code: text, listed_date: date.maybe.or(LOADED), salesperson_id: integer.or(0) },
  { per: 'salesperson_id' },
);

/** What each self-order user searched for. */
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

/** Item history of the user (product, unit, quantity). */
export const user_item_history = table('product_code', {
  product_code: text,
  product_uom: text.maybe,
  quantity: real.maybe,
  listed_date: date.maybe.or(LOADED),
});

/** A promotion of which customers are told. */
export const user_promo_alert = table('alert_name', {
  alert_name: text,
  content: text.maybe,
  date_from: date.maybe,
  date_to: date.maybe,
  active_status: integer.maybe,
});

/** A picture on the customers' start page. */
export const user_promo_banner = table('banner_link', {
  banner_link: text,
  date_from: date.maybe,
  date_to: date.maybe,
  sequence_no: integer.maybe,
  active_status: integer.maybe,
});
