import { report } from '@/platform/report';
import type { CompanyStore } from '../schema/tables';
import { activeFile, companyDBIfOpen, openCompanyFile } from './activeStore';
import { activeCompany, activeCustomerCode, activeSalesperson } from './companyList';

/**
 * The active company's database for work that can't wait for an opening. It follows the active
 * company by itself: nothing is kept here that a login or a switch of company could leave behind.
 */

export const companyDB = (): CompanyStore => {
  const db = companyDBIfOpen();
  if (!db) throw new Error('The database of the active company is not open yet');
  return db;
};

/** Who works in it. */
export const heldProfile = () => ({
  client: activeCompany(),
  user_id: activeSalesperson(),
  salesperson_id: activeSalesperson(),
  cust_code: activeCustomerCode(),
});

const holder = {
  get: companyDB,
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
