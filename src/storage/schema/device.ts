import { boolean, date, integer, integers, real, table, text, texts } from '../engine/fields';
import { LOADED } from './loaded';

/** What belongs to this device and its users. */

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

/** When each person downloaded a set of data last. */
export const updateLog = table(
  'table',
  {
    table: text,
    date: text,
    salesperson_id: integer,
  },
  { per: 'salesperson_id' },
);

/** Addresses of pictures that rows show and that have yet to be fetched. */
export const missing_picture = table('address', { address: text });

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
