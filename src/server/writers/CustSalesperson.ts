import * as documentNumbers from '@/storage/access/documentNumbers';
import * as customers from './customers';
import * as logins from './logins';
import * as salesRecords from './salesRecords';
import * as warehouses from './warehouses';

/** Customers, logins, warehouses and document numbers, for screens. */
export const CustSalesperson = {
  ...customers,
  ...salesRecords,
  ...logins,
  ...warehouses,
  ...documentNumbers,
};
