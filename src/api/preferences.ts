import { NO, YES, type YesNo } from '@/foundation/constants/values';
import { recentSearches } from '@/storage/access/deviceWritersProducts';
import { type Preference, rowsOf } from '@/storage/access/preferenceRows';
import { getPref } from '@/storage/access/preferences';
import { openCompanyFile, withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import type { Row } from '@/storage/schema/tables';

/** Preferences and small data of this device and its user. */

export { getLastLocation, insertAppVersions, insertLocation } from '@/storage/access/deviceWriters';
export { insertFavoriteItem, insertRecentSearches } from '@/storage/access/deviceWritersProducts';
export { getCurrentUserPreference, insertUserPreference } from '@/storage/access/preferenceLists';
export {
  getPref,
  getPrefByMultiKeys,
  removePrefKey,
  storePref,
  storePrefByArray,
  storePrefByArrayIfNotExists,
  v3db_getNetworkStatus,
  v3db_getPref,
  v3db_getPrefByKeys,
  v3db_getPrefOrInsert,
  v3db_insertPref,
} from '@/storage/access/preferences';

export const deleteUserPreferenceByName = (name: string): Promise<YesNo> =>
  withCompanyDB<YesNo>((db) => {
    rowsOf(db, activeSalesperson()).where({ pref_name: name }).delete();
    return YES;
  }, NO);

export const getPrefAsync = getPref;

export const getMultiPref = (): Promise<Preference[]> =>
  withCompanyDB((db) => rowsOf(db, activeSalesperson()).all(), []);

/**
 * Notes that a table is downloaded. The moment is taken before the first request: what changes on the
 * server in the meantime comes with the next download.
 */
export const insertLog = (table: string, moment: string): Promise<void> =>
  withCompanyDB(
    (db) => db.upsert('updateLog', { table, date: moment, salesperson_id: activeSalesperson() }),
    undefined,
  );

export const getRecentSearches = (): Promise<Row<'user_fav_search'>[]> => withCompanyDB(recentSearches, []);

/** The database of this file, at today's version. */
export const getCurrentDB = openCompanyFile;

/**
 * Brings the active company's database to today's version ahead of its first use. The others follow
 * when they are opened.
 */
export const MigrateDB = (): Promise<void> => withCompanyDB(() => {}, undefined);
