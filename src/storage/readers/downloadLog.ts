import { withCompanyDB } from '../files/activeStore';
import { activeSalesperson } from '../files/companyList';
import type { Row } from '../schema/tables';

/** When the salesperson's data were last downloaded, and which upgrades this device went through. */

type Entry = Row<'updateLog'>;

export const getLogRecords = (): Promise<Entry[]> =>
  withCompanyDB((db) => db.from('updateLog').where({ salesperson_id: activeSalesperson() }).all(), []);

export const getUpdateDate = (table: string): Promise<Entry[]> =>
  withCompanyDB((db) => db.from('updateLog').where({ table, salesperson_id: activeSalesperson() }).all(), []);

export const getParticularLog = getUpdateDate;

export const getAppVersions = (): Promise<Row<'app_versions'>[]> =>
  withCompanyDB((db) => db.from('app_versions').all(), []);
