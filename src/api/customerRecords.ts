/*
 * Connects server replies about customers, warehouses and past sales to the writers that store
 * them, with a few reads and deletions beside them. Where a writer needs only the reply,
 * intoActiveDB builds the function, using resultOf if the rows sit under result. Functions whose
 * writers need more, such as a salesperson, call withCompanyDB themselves.
 */
import { NO, type YesNo } from '@/foundation/constants/values';
import { deleteCustomers, storeBranches, storeCustomers, storeRelations } from '@/server/writers/customers';
import { storeLastCheckins } from '@/server/writers/lastCheckins';
import {
  storeConsignRemarks,
  storeDocumentTemplates,
  storeLastSellingPrices,
  storeOutstandingOrders,
} from '@/server/writers/salesRecords';
import { storeWarehouses, warehousesIn } from '@/server/writers/warehouses';
import { intoActiveDB, type Reply } from '@/server/writers/writer';
import { asNumber } from '@/storage/access/toRow';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import type { Row } from '@/storage/schema/tables';

/** Stores customers, logins, warehouses and past sales from the server. */

export { isNewCustomer } from '@/server/writers/customers';
export { insertLoginCredential, updateDeviceToken } from '@/server/writers/logins';
export { migrateWHsettingV1730 } from '@/server/writers/warehouses';

/**
 * storeBranches and storeLastCheckins are wired without this selector.
 */
const resultOf = ({ result }: Reply): unknown => result;

export const insertCustomerList = intoActiveDB(storeCustomers, resultOf);
export const insertSalespersonCustomerRelationalList = intoActiveDB(storeRelations, resultOf);
export const insertSalespersonCustomerBranch = intoActiveDB(storeBranches);

/** All logins of the company. */
export const getSalespersonIds = (): Promise<Row<'login_table'>[]> =>
  withCompanyDB((db) => db.from('login_table').all(), []);

export const findAndDeleteCustomers = (ids: readonly (string | number)[]): Promise<void> =>
  withCompanyDB((db) => deleteCustomers(db, ids), undefined);

/**
 * The deletions have no condition, so they cover the customers of all salespeople.
 */
export const deleteCustomerAndRelated = (): Promise<void> =>
  withCompanyDB((db) => {
    // One write covers both tables, so customers and their links to salespeople go together.
    db.write(() => {
      db.from('customer_table').delete();
      db.from('salesperson_customer_table').delete();
    });
  }, undefined);

/**
 * The order here is the order in the address. The spelling billing_addrress_one must match the
 * column. getAddress skips null and undefined parts, so "A", null, "B" gives "A B ", but an empty
 * string still adds its space.
 */
const ADDRESS = [
  'billing_addrress_one',
  'billing_address_two',
  'billing_address_three',
  'billing_address_four',
  'billing_zipcode',
  'billing_city',
  'billing_state',
  'billing_country',
] as const;

/** The billing address in one line, with a space after each part. */
export const getAddress = (customer: Partial<Row<'customer_table'>>): string =>
  ADDRESS.flatMap((field) => customer[field] ?? [])
    .map((part) => `${part} `)
    .join('');

export const insertLastCheckinFromAPI = intoActiveDB(storeLastCheckins);

export const insertLastSellingPrice = intoActiveDB(storeLastSellingPrices, resultOf);
export const restoreConsignLastRemark = intoActiveDB(storeConsignRemarks, resultOf);

/**
 * The salesperson may come as text; it is made a number and loses any fraction before it is
 * stored.
 */
export const insertOutstandingSOforSalesperson = (
  orders: { readonly outstandingList?: unknown },
  salesperson: string | number,
): Promise<YesNo> =>
  withCompanyDB(
    (db) => storeOutstandingOrders(db, orders.outstandingList, Math.trunc(asNumber(salesperson))),
    NO,
  );

/**
 * Without lines nothing is stored. An empty array is truthy and still reaches
 * storeDocumentTemplates.
 */
export const insertCustDocTemplate = (lines?: readonly unknown[]): Promise<void> =>
  withCompanyDB((db) => lines && storeDocumentTemplates(db, lines), undefined);

export const insertWarehouseList = (reply: Reply, isFirstDownload = false): Promise<YesNo> => {
  // Read before withCompanyDB starts, so the warehouses belong to the salesperson who was active
  // at the time of the call.
  const salesperson = activeSalesperson();
  return withCompanyDB((db) => storeWarehouses(db, warehousesIn(reply), salesperson, isFirstDownload), NO);
};
