import { boolean, date, integer, integers, real, table, text, texts } from '../engine/fields';
import { LOADED } from './loaded';

/** Data of this device and its users. */

/**
 * Preferences: single values by key, and the entries of ordered lists. See `preferenceRows` for the keys that
 * all users share.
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

/** Time of the last download of each data set by each user. */
export const updateLog = table(
  'table',
  {
    table: text,
    date: text,
    salesperson_id: integer,
  },
  { per: 'salesperson_id', about: 'table' },
);

/** Addresses of pictures that still have to be downloaded. */
export const missing_picture = table('address', { address: text });

/** Completed upgrade steps of the app. */
export const app_versions = table('version_random', {
  version_random: integer.maybe,
  version_list: integers,
});

/** Notification types with their "remind me later" and "checked" flags. */
export const user_notifications = table('nt_type', {
  nt_type: text,
  nt_title: text.maybe,
  nt_body: text.maybe,
  nt_actions: text.maybe,
  remind_later: boolean.maybe,
  checked: boolean.maybe,
});

/** Positions of the user that were sent to the server. */
export const userlocation = table('location', {
  location: text,
  latitude: real.maybe,
  longitude: real.maybe,
  salesperson_id: integer.maybe,
  updated_at: date.maybe.or(LOADED),
});

/** A named layout for Bluetooth receipts. */
export const btprinterlayout = table('layout_name', {
  layout_name: text,
  layout_content: text,
  created_date: date.or(LOADED),
});
