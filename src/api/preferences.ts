import { NO, NOT_EXIST, YES, type YesNo } from '@/foundation/constants/values';
import { JString } from '@/foundation/JString';
import { recentSearches } from '@/storage/access/deviceWritersProducts';
import type { UserPrefObj } from '@/storage/access/preferenceLists';
import * as preferenceLists from '@/storage/access/preferenceLists';
import {
  type Preference,
  prefRow,
  removeKeys,
  rowsAmong,
  rowsOf,
  store,
  storeRows,
} from '@/storage/access/preferenceRows';
import { companyDBIfOpen, openCompanyFile, withCompanyDB } from '@/storage/files/activeStore';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/** Preferences and other data of the device and its user. */

export { getLastLocation, insertAppVersions } from '@/storage/access/deviceWriters';
export { insertFavoriteItem, insertRecentSearches } from '@/storage/access/deviceWritersProducts';
export { v3db_getNetworkStatus } from '@/storage/access/networkStatus';
export { getCurrentUserPreference } from '@/storage/access/preferenceLists';

/** Stores one or more entries; with `onlyNew`, only if the user has no list of that name yet. */
export const insertUserPreference = (
  entries: UserPrefObj | readonly UserPrefObj[],
  _isList = false,
  onlyNew = false,
): Promise<YesNo> => preferenceLists.insertUserPreference(entries, onlyNew);

/** `null` if the row has no value, "-1" if there is no row. */
const prefValue = (db: CompanyStore, owner: number, key: string): string | null => {
  const row = prefRow(db, owner, key);
  return row ? row.pref_name : NOT_EXIST;
};

/** Returns all keys; those without a row have the value "". */
const prefValues = (
  db: CompanyStore,
  owner: number,
  keys: readonly string[],
): Record<string, string | null> => {
  const rows = new Map(rowsAmong(db, owner, keys).map((row) => [row.pref_key, row.pref_name]));
  return Object.fromEntries(keys.map((key) => [key, rows.has(key) ? (rows.get(key) ?? null) : '']));
};

interface KeyValue {
  readonly key: string;
  readonly value: string;
}

export const getPref = (key: string): Promise<string | null> =>
  withCompanyDB((db) => prefValue(db, activeSalesperson(), key), NOT_EXIST);

export function getPrefByMultiKeys(
  keys: readonly string[],
  asMap: true,
): Promise<Record<string, string | null>>;
export function getPrefByMultiKeys(keys: readonly string[], asMap?: false): Promise<Preference[]>;
export function getPrefByMultiKeys(keys: readonly string[], asMap = false): Promise<unknown> {
  if (!asMap) return withCompanyDB((db) => rowsAmong(db, activeSalesperson(), keys), []);
  const none = Object.fromEntries(keys.map((key) => [key, '']));
  return withCompanyDB((db) => prefValues(db, activeSalesperson(), keys), none);
}

/** Returns the value after it was stored. */
export const storePref = (key: string, value: string): Promise<string | undefined> =>
  withCompanyDB<string | undefined>((db) => {
    store(db, activeSalesperson(), key, value);
    return value;
  }, undefined);

export const storePrefByArray = (entries: readonly KeyValue[]): Promise<void> =>
  withCompanyDB((db) => {
    const rows = entries.map(({ key, value }) => ({ pref_key: key, pref_name: value }));
    storeRows(db, activeSalesperson(), rows);
  }, undefined);

const isReplaced = (stored: Preference | undefined, condition: string | number | undefined): boolean => {
  if (!stored) return true;
  if (typeof condition === 'number') return Number(stored.pref_name) === condition;
  return condition !== undefined && stored.pref_name === condition;
};

/** Keeps existing values unless they match the entry's condition. Blank values are skipped. */
export const storePrefByArrayIfNotExists = (
  entries: readonly (KeyValue & { readonly condition?: string | number })[],
): Promise<void> =>
  withCompanyDB(
    (db) =>
      db.write(() => {
        const owner = activeSalesperson();
        for (const { key, value, condition } of entries) {
          if (typeof value !== 'string' || value.trim() === '') continue;
          if (isReplaced(prefRow(db, owner, key), condition)) store(db, owner, key, value);
        }
      }),
    undefined,
  );

/** Deletes the current user's values for these keys. */
export const removePrefKey = (keys: string | readonly string[]): Promise<void> =>
  withCompanyDB((db) => {
    removeKeys(db, activeSalesperson(), typeof keys === 'string' ? [keys] : keys);
  }, undefined);

const parsed = (value: unknown): unknown => {
  const text = typeof value === 'string' ? new JString(value) : undefined;
  return text?.isJson() ? text.json : NOT_EXIST;
};

/**
 * Returns the value synchronously: "" if no database is open, "-1" if there is no value. Can also read
 * another salesperson's value, parse JSON or return the row's list.
 */
export function v3db_getPref(key: string, salesperson?: number): string | null;
export function v3db_getPref(key: string, salesperson: number, asJson: boolean, asList?: boolean): unknown;
export function v3db_getPref(key: string, salesperson = 0, asJson = false, asList = false): unknown {
  const db = companyDBIfOpen();
  if (!db) return '';
  const row = prefRow(db, salesperson || activeSalesperson(), key);
  if (!row) return NOT_EXIST;
  const value = asList ? row.pref_list : row.pref_name;
  return asJson ? parsed(value) : value;
}

export const v3db_getPrefByKeys = (keys: readonly string[]): Record<string, string | null> =>
  prefValues(companyDB(), activeSalesperson(), keys);

/** Does nothing if no database is open. */
export const v3db_insertPref = (key: string, value: string): void => {
  const db = companyDBIfOpen();
  if (db) store(db, activeSalesperson(), key, value);
};

/** Returns the stored value, or stores and returns the default. */
export const v3db_getPrefOrInsert = (key: string, otherwise: string): string => {
  const value = v3db_getPref(key);
  if (value !== null && value !== NOT_EXIST) return value;
  v3db_insertPref(key, otherwise);
  return otherwise;
};

export const deleteUserPreferenceByName = (name: string): Promise<YesNo> =>
  withCompanyDB<YesNo>((db) => {
    rowsOf(db, activeSalesperson()).where({ pref_name: name }).delete();
    return YES;
  }, NO);

export const getPrefAsync = getPref;

export const getMultiPref = (): Promise<Preference[]> =>
  withCompanyDB((db) => rowsOf(db, activeSalesperson()).all(), []);

export const getRecentSearches = (): Promise<Row<'user_fav_search'>[]> => withCompanyDB(recentSearches, []);

/** Opens a database and upgrades its schema. */
export const getCurrentDB = openCompanyFile;

/**
 * Upgrades the schema of the active company's database before its first use. Other databases are upgraded
 * when they are opened.
 */
export const MigrateDB = (): Promise<void> => withCompanyDB(() => {}, undefined);
