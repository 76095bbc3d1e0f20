import * as customerRecords from './customerRecords';
import * as documentNumbers from './documentNumbers';

/** Writers of customers, logins and warehouses, and the numbers of new documents. */
export const CustSalesperson = { ...customerRecords, ...documentNumbers };
