import { boolean, date, integer, integers, links, real, table, text, texts } from '../engine/fields';
import { LOADED } from './loaded';

/** Settings, preferences, logs and what belongs to this device. */

/** One back-office feature switch per module name. */
export const setting_table = table('module', {
  module: text,
  setting: integer,
  switch: text,
});

/** The preference rows of the company database: a key with a text value, and ordered preference entries (UserPrefObj) with a sequence, a list and an active flag. Each person has a row of his own for a key; `preferenceRows` knows which keys have one row for all. */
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

/** The time of the last download per data set, used by the incremental downloads of subsystem 3 (a data set without a row is downloaded in full). */
export const updateLog = table('table', {
  table: text,
  date: text,
  salesperson_id: integer,
});

/** The company's general information: one row with id 0, written by the general-information download, which maps the server's fields (newupdate_info, userguide_info, termsconditions_info, aboutus_info, generalinfo_lastupdate, product_lastupdate, logo_URL, PO_header_URL, PO_footer_URL) onto the fields below and links the extra PDF templates. */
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

/** A PDF header and footer with HTML template parts for one document type (and parent document type), optionally for one salesperson or one customer; the PDF output picks the row that matches the document and fills the template parts. */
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

/** Recently searched products of each self-order user: written with the product name shortened to at most 24 characters; the reader takes the five rows last in stored order, newest first. */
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

/** A promotion alert from the back office with its validity dates (from "YYYY-MM-DD HH:mm:ss" server texts). */
export const user_promo_alert = table('alert_name', {
  alert_name: text,
  content: text.maybe,
  date_from: date.maybe,
  date_to: date.maybe,
  active_status: integer.maybe,
});

/** A promotion banner (an image link) with its validity dates and display order. */
export const user_promo_banner = table('banner_link', {
  banner_link: text,
  date_from: date.maybe,
  date_to: date.maybe,
  sequence_no: integer.maybe,
  active_status: integer.maybe,
});
