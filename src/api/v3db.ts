import { NOT_AVAILABLE } from '@/foundation/constants/values';
import { v3api_getStockTemplate } from '@/server/rest/v3api_getStored';
import { Heart } from '@/startup/Heart';
import { countPrint, nextPrint } from '@/storage/access/readsForPrinting';
import { readStockTemplates } from '@/storage/access/readsOfStockTemplates';
import { storeMobileModules } from '@/storage/access/writesOfSettings';
import { among, type Plain } from '@/storage/engine/conditions';
import { withCompanyDB } from '@/storage/files/activeStore';
import { companyDB, heldProfile } from '@/storage/files/companyDB';
import { activeCustomerCode, activeSalesperson } from '@/storage/files/companyList';
import { readPredicate } from '@/storage/query/predicate';
import { servedCustomers } from '@/storage/readers/servedCustomers';
import { toUploadRecord, type UploadImageRecord } from '@/storage/readers/uploadRecord';
import { type Id, wholeNumber } from '@/storage/readers/wholeNumber';
import type { CompanyStore, Row, TableName } from '@/storage/schema/tables';

/** Synchronous readers and writers of the active company's database. */

/**
 * Photos and files of one type that belong to a document, payment or visit. With `unbound`, those that don't
 * belong to a saved record yet.
 */
export const v3db_getAttachmentById = (
  bindId: string | null = '',
  typeName = '',
  unbound = false,
): UploadImageRecord[] => {
  const owners = unbound ? [NOT_AVAILABLE, ''] : [bindId?.trim() ? bindId : NOT_AVAILABLE];
  return companyDB()
    .from('salesperson_upload_v2')
    .where({ upload_type_name: typeName })
    .where(among('upload_bind_id', owners))
    .all()
    .map((row) => toUploadRecord(row, activeSalesperson()));
};

export const v3db_getDatabase = (): CompanyStore => companyDB();

export const v3db_profile = heldProfile;

/** Rows that match a condition in text form. `$0`, `$1` … are replaced by the values. */
export const v3db_QueryFrom = <T extends TableName>(
  table: T,
  predicate: string,
  ...values: readonly Plain[]
): Row<T>[] =>
  companyDB()
    .from(table)
    .where(readPredicate(table, predicate, values))
    .all();

export const v3db_getCustomerList = (): Row<'customer_table'>[] =>
  servedCustomers(companyDB(), activeSalesperson()).all();

export const v3db_getCustomer = (code: string): Row<'customer_table'> | undefined =>
  companyDB().get('customer_table', code);

export const v3db_getBranch = (code: string): Row<'customer_salesperson_branch'> | undefined =>
  companyDB().get('customer_salesperson_branch', code);

export const v3db_getBranchesByCustomer = (
  custId: Id | null | undefined,
): Row<'customer_salesperson_branch'>[] =>
  companyDB()
    .from('customer_salesperson_branch')
    .where({ cust_id: wholeNumber(custId ?? 0) })
    .all();

/** The current user's customer for self-ordering; `undefined` for staff. */
export const v3db_selforderCustomer = (): Row<'customer_table'> | undefined =>
  v3db_getCustomer(activeCustomerCode());

export const v3db_getProduct = (code: string): Row<'product_table'> | undefined =>
  companyDB().get('product_table', code);

/** The active units of a product with their list prices. */
export const v3db_getProductStdPrices = (product_code: string): Row<'product_uom_price_table'>[] =>
  companyDB().from('product_uom_price_table').where({ product_code, active_status: 1 }).all();

export const v3db_getGeneralInfo = (): Row<'generalInfo_table'> | undefined =>
  companyDB().from('generalInfo_table').first();

export const v3db_getPrintCountAsync = (documentId: string, printType: string): Promise<number> =>
  withCompanyDB((db) => nextPrint(db, documentId, printType), 1);

export const v3db_incrementPrintCount = (documentId: string, printType: string): void =>
  countPrint(companyDB(), documentId, printType);

/** Returns the stored templates. `onDownload` receives those of the server, unless it can't be reached. */
export const v3db_getStockTemplate = (
  bySalesperson: boolean,
  custCode: string,
  onDownload: Parameters<typeof readStockTemplates>[2] = () => {},
): ReturnType<typeof readStockTemplates> =>
  readStockTemplates(bySalesperson, custCode, onDownload, v3api_getStockTemplate);

/** Resolves after the stored switches were applied. */
export const v3db_insertMobileModule = (modules: unknown): Promise<void> => {
  storeMobileModules(modules);
  return Heart.refresh();
};
