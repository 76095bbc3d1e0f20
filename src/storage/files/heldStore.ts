import { report } from '@/foundation/report';
import { among } from '../engine/conditions';
import type { CompanyStore } from '../schema/tables';
import { activeFile, openCompanyFile, openedActiveDB } from './activeStore';

/**
 * The active company's database for work that can't wait for an opening. It follows the active
 * company by itself: nothing is kept here that a login or a switch of company could leave behind.
 */

/** Who works in the open database. A person that its rows don't name reads "-1". */
export interface Profile {
  /** Company code. */
  readonly client: string;
  readonly user_id: string | number;
  /** The own customer of somebody who orders for himself. */
  readonly cust_code: string;
  readonly salesperson_id: string | number;
}

const NOBODY: Profile = { client: '', user_id: 0, cust_code: '', salesperson_id: 0 };

export const heldDB = (): CompanyStore => {
  const db = openedActiveDB();
  if (!db) throw new Error('The database of the active company is not open yet');
  return db;
};

export const heldProfile = (): Profile => {
  const db = openedActiveDB();
  if (!db) return NOBODY;
  const rows = db
    .from('preference_user')
    .where(among('pref_key', ['salesperson_id', 'customer_code', 'api']))
    .pick('pref_key', 'pref_name');
  const nameOf = (key: string): string | null | undefined =>
    rows.find((row) => row.pref_key === key)?.pref_name;
  const user = nameOf('salesperson_id') ?? '-1';
  return {
    client: nameOf('api') ?? '',
    user_id: user,
    cust_code: nameOf('customer_code') ?? '-1',
    salesperson_id: user,
  };
};

const holder = {
  get: heldDB,
  profile: heldProfile,
  /** Resolves when the active company's database is open. */
  createDB: (): Promise<CompanyStore> => openCompanyFile(activeFile()),
};

export const Singleton = {
  /** The one holder; it starts opening the active company's database. */
  createInstance: (): typeof holder => {
    holder.createDB().catch((error) => report(error, 'opening the database'));
    return holder;
  },
};
