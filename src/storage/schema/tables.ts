/*
 * Merges the exports of the schema modules into one `tables` object and derives the storage types
 * from it. An export's name is the table's stored name, so renaming an export renames the table.
 * If two modules exported the same name, the later spread would win. The version list also starts
 * from these keys: a table that no version there adds counts as present in every version.
 */
import type { DraftOf, RowOf } from '../engine/fields';
import type { Store } from '../engine/Store';
import * as bundles from './bundles';
import * as company from './company';
import * as consignments from './consignments';
import * as customers from './customers';
import * as device from './device';
import * as documents from './documents';
import * as earlierSales from './earlierSales';
import * as formerCodes from './formerCodes';
import * as outbox from './outbox';
import * as packages from './packages';
import * as payments from './payments';
import * as prices from './prices';
import * as products from './products';
import * as purchaseRequests from './purchaseRequests';
import * as selfOrder from './selfOrder';
import * as stockTakes from './stockTakes';
import * as stockTransfers from './stockTransfers';
import * as uploads from './uploads';
import * as visits from './visits';
import * as warehouses from './warehouses';

/** All tables of a company's database by their stored name. */
export const tables = {
  ...bundles,
  ...company,
  ...consignments,
  ...customers,
  ...device,
  ...documents,
  ...earlierSales,
  ...formerCodes,
  ...outbox,
  ...packages,
  ...payments,
  ...prices,
  ...products,
  ...purchaseRequests,
  ...selfOrder,
  ...stockTakes,
  ...stockTransfers,
  ...uploads,
  ...visits,
  ...warehouses,
};

export type Tables = typeof tables;
export type TableName = keyof Tables;
export type FieldOf<T extends TableName> = keyof Tables[T]['fields'] & string;
/**
 * Derived from the field declarations, so changing a field in its table changes this type wherever
 * rows are used.
 */
export type Row<T extends TableName> = RowOf<Tables, T>;
/** Some fields of a row, to be written. */
export type Draft<T extends TableName> = DraftOf<Tables, T>;
export type CompanyStore = Store<Tables>;

export type Product = Row<'product_table'>;
export type Customer = Row<'customer_table'>;
