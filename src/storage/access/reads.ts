import { NOT_EXIST } from '@/foundation/constants/values';
import { jstring } from '@/foundation/JString';
import type { Plain } from '../engine/conditions';
import { companyDB, heldProfile } from '../files/companyDB';
import { activeCustomerCode, activeSalesperson } from '../files/companyList';
import { readPredicate } from '../query/predicate';
import { servedCustomers } from '../readers/servedCustomers';
import { type Id, wholeNumber } from '../readers/wholeNumber';
import type { CompanyStore, Row, TableName } from '../schema/tables';

/** Look-ups that answer at once, from the active company's open database. */

export const v3db_getDatabase = (): CompanyStore => companyDB();

export const v3db_profile = heldProfile;

/** The rows that a condition written as text lets through, with `$0`, `$1` … standing for the values. */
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

/** The customer who orders for himself; nothing when staff is logged in. */
export const v3db_selforderCustomer = (): Row<'customer_table'> | undefined =>
  v3db_getCustomer(activeCustomerCode());

export const v3db_getProduct = (code: string): Row<'product_table'> | undefined =>
  companyDB().get('product_table', code);

/** The product's units with their list prices. */
export const v3db_getProductStdPrices = (product_code: string): Row<'product_uom_price_table'>[] =>
  companyDB().from('product_uom_price_table').where({ product_code, active_status: 1 }).all();

/** What the back office set for a module: a text, or what its JSON says; "-1" without a setting. */
export const v3db_getSetting = (module: string): unknown => {
  const setting = companyDB().get('setting_table', module);
  if (!setting) return NOT_EXIST;
  const value = jstring(setting.switch);
  return value.isJson() ? value.toJson() : setting.switch;
};

export const v3db_getGeneralInfo = (): Row<'generalInfo_table'> | undefined =>
  companyDB().from('generalInfo_table').first();

export const v3db_getLoginInfo = (): Row<'login_table'> | undefined =>
  companyDB().get('login_table', activeSalesperson());
