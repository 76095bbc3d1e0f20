/*
 * Reads settings, general information, banners, app versions and download log entries from the
 * company store. The table readers return lists, with an empty list as the default, so a caller
 * that expects a single row has to pick it.
 */
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import { getUpdateDate } from '@/storage/readers/downloadLog';
import { activeBanners } from '@/storage/readers/settings';
import type { Row } from '@/storage/schema/tables';

/** Company settings and the log of downloads. */

export { getUpdateDate } from '@/storage/readers/downloadLog';
export { getMultiSetting } from '@/storage/readers/settings';

type Setting = Row<'setting_table'>;

export const getMobileSettings = (): Promise<Setting[]> =>
  withCompanyDB((db) => db.from('setting_table').all(), []);

export const getParticularSetting = (module: string): Promise<Setting[]> =>
  withCompanyDB((db) => db.from('setting_table').where({ module }).all(), []);

export const getCompanyLogo = (): Promise<Row<'generalInfo_table'>[]> =>
  withCompanyDB((db) => db.from('generalInfo_table').all(), []);

export const getBanners = (): Promise<Row<'user_promo_banner'>[]> => withCompanyDB(activeBanners, []);

type Entry = Row<'updateLog'>;

/**
 * Restricted to the active salesperson, so entries logged for others are left out.
 */
export const getLogRecords = (): Promise<Entry[]> =>
  withCompanyDB((db) => db.from('updateLog').where({ salesperson_id: activeSalesperson() }).all(), []);

/**
 * A second name for the function exported above as getUpdateDate; a change there affects callers
 * of both.
 */
export const getParticularLog = getUpdateDate;

export const getAppVersions = (): Promise<Row<'app_versions'>[]> =>
  withCompanyDB((db) => db.from('app_versions').all(), []);
