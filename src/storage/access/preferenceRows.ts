import { EVENT_NETWORK_LISTENER } from '@/foundation/constants/events';
import * as keys from '@/foundation/constants/keys';
import { NOT_EXIST } from '@/foundation/constants/values';
import { among, ne } from '../engine/conditions';
import type { Query } from '../engine/Query';
import type { CompanyStore, Draft, Row, Tables } from '../schema/tables';
import { storeEach } from './storeEach';

/** Preference rows of a database. Each user has their own row for a key. */

export type Preference = Row<'preference_user'>;

const table = 'preference_user';

/**
 * The current user and network state. These keys have a single row, which belongs to whoever wrote it last,
 * because some code reads it regardless of the owner.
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

/**
 * `undefined` also for an empty text and for "-1", which earlier versions stored instead of deleting the row.
 */
export const prefText = (db: CompanyStore, owner: number, key: string): string | undefined => {
  const text = prefRow(db, owner, key)?.pref_name;
  return text && text !== NOT_EXIST ? text : undefined;
};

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

/** Stores rows of one user and skips invalid ones. Returns whether all were stored. */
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
