import { deviceStore } from '@/platform/deviceStore';
import type { CompanyStore } from '../schema/tables';
import { activeFile, openCompanyFile } from './activeStore';

let companies = 0;

/** For tests: opens a new company with salesperson 7 logged in. */
export const openEmptyCompany = (): Promise<CompanyStore> => {
  companies += 1;
  deviceStore.clear();
  deviceStore.set('api', `company${companies}-${process.pid}`);
  deviceStore.set('salesperson_id', '7');
  return openCompanyFile(activeFile());
};
