import * as customerRecords from './customerRecords';
import * as documentNumbers from './documentNumbers';
import { insertInvoiceList } from './invoices';

/** Writers of customers, logins and warehouses, and the numbers of new documents. */
export const CustSalesperson = { ...customerRecords, ...documentNumbers, insertInvoiceList };
