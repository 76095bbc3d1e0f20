import { report } from '@/platform/report';
import type { CompanyStore } from '../schema/tables';
import { activeFile, companyDBIfOpen, openCompanyFile } from './activeStore';
import { activeCompany, activeCustomerCode, activeSalesperson } from './companyList';

/**
 * The active company's database for synchronous code. Don't keep the result: a login or a switch of company
 * changes it.
 */

export const companyDB = (): CompanyStore => {
  const db = companyDBIfOpen();
  if (!db) throw new Error('The database of the active company is not open yet');
  return db;
};

export const heldProfile = () => ({
  client: activeCompany(),
  user_id: activeSalesperson(),
  salesperson_id: activeSalesperson(),
  cust_code: activeCustomerCode(),
});

const holder = {
  get: companyDB,
  profile: heldProfile,
  createDB: (): Promise<CompanyStore> => openCompanyFile(activeFile()),
};

export const Singleton = {
  /** Also starts to open the active company's database. */
  createInstance: (): typeof holder => {
    holder.createDB().catch((error) => report(error, 'opening the database'));
    return holder;
  },
};
