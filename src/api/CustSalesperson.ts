import * as customerRecords from './customerRecords';
import * as documentNumbers from './documentNumbers';
import { insertInvoiceList } from './invoices';

/** Writes customers, logins and warehouses, and creates document numbers. */
export const CustSalesperson = { ...customerRecords, ...documentNumbers, insertInvoiceList };
