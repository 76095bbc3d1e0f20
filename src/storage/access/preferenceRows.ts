import { EVENT_NETWORK_LISTENER } from '@/foundation/constants/events';
import * as keys from '@/foundation/constants/keys';
import { NOT_EXIST } from '@/foundation/constants/values';
import { among, ne } from '../engine/conditions';
import type { Query } from '../engine/Query';
import type { CompanyStore, Draft, Row, Tables } from '../schema/tables';
import { storeEach } from './storeEach';

/** The preference rows of one database. Each person has his own row for a key, and sees no other. */

export type Preference = Row<'preference_user'>;

const table = 'preference_user';

/**
 * Who works in this database, and on what network. These keys have one row for all: whoever writes it
 * last owns it, and some read it without asking for the owner.
 */
const SHARED: readonly string[] = [
  keys.KEY_SALESPERSON_ID,
  keys.KEY_CLIENT,
  keys.KEY_USERNAME,
  keys.KEY_BOOL_SALESPERSON,
  keys.KEY_ROLE_ID,
  keys.KEY_CUST_CODE,
  keys.KEY_CUST_NAME,
  EVENT_NETWORK_LISTENER,
];

export const rowsOf = (db: CompanyStore, owner: number): Query<Tables, typeof table> =>
  db.from(table).where({ pref_salesperson: owner });

export const prefRow = (db: CompanyStore, owner: number, key: string): Preference | undefined =>
  rowsOf(db, owner).where({ pref_key: key }).first();

/** `undefined` for an empty text and for "-1", which earlier versions stored for none. */
export const prefText = (db: CompanyStore, owner: number, key: string): string | undefined => {
  const text = prefRow(db, owner, key)?.pref_name;
  return text && text !== NOT_EXIST ? text : undefined;
};

/** The same for several keys, by key. */
export const prefTexts = (
  db: CompanyStore,
  owner: number,
  keys: readonly string[],
): Readonly<Partial<Record<string, string>>> =>
  Object.fromEntries(
    rowsAmong(db, owner, keys).flatMap(({ pref_key, pref_name: text }) =>
      text && text !== NOT_EXIST ? [[pref_key, text]] : [],
    ),
  );

export const rowsAmong = (db: CompanyStore, owner: number, keys: readonly string[]): Preference[] =>
  rowsOf(db, owner).where(among('pref_key', keys)).all();

/** Stores rows of one person; those that are refused are passed over. Answers whether there were none. */
export const storeRows = (
  db: CompanyStore,
  owner: number,
  rows: readonly (Draft<typeof table> & { readonly pref_key: string })[],
): boolean =>
  db.write(() => {
    const shared = rows.map((row) => row.pref_key).filter((key) => SHARED.includes(key));
    if (shared.length > 0) {
      db.from(table).where(among('pref_key', shared)).where(ne('pref_salesperson', owner)).delete();
    }
    return storeEach(
      db,
      table,
      rows.map((row) => ({ ...row, pref_salesperson: owner })),
    );
  });

export const store = (db: CompanyStore, owner: number, key: string, value: string): void => {
  storeRows(db, owner, [{ pref_key: key, pref_name: value }]);
};

export const removeKeys = (db: CompanyStore, owner: number, removed: readonly string[]): void => {
  rowsOf(db, owner).where(among('pref_key', removed)).delete();
};
