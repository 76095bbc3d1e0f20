/*
 * Reads the updateLog entries of one table for the active salesperson, leaving out those of other
 * salespeople.
 */
import { withCompanyDB } from '../files/activeStore';
import { activeSalesperson } from '../files/companyList';
import type { Row } from '../schema/tables';

type Entry = Row<'updateLog'>;

export const getUpdateDate = (table: string): Promise<Entry[]> =>
  withCompanyDB((db) => db.from('updateLog').where({ table, salesperson_id: activeSalesperson() }).all(), []);
