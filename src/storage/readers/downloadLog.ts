import { withCompanyDB } from '../files/activeStore';
import { activeSalesperson } from '../files/companyList';
import type { Row } from '../schema/tables';

/** When the salesperson's data were last downloaded, and which upgrades this device went through. */

type Entry = Row<'updateLog'>;

export const getUpdateDate = (table: string): Promise<Entry[]> =>
  withCompanyDB((db) => db.from('updateLog').where({ table, salesperson_id: activeSalesperson() }).all(), []);
