import type { DraftOf, RowOf } from '../engine/fields';
import type { Store } from '../engine/Store';
import * as customers from './customers';
import * as device from './device';
import * as documents from './documents';
import * as outbox from './outbox';
import * as payments from './payments';
import * as products from './products';
import * as stock from './stock';
import * as warehouse from './warehouse';

/** Every table of a company's database, under its stored name. */
export const tables = {
  ...documents,
  ...outbox,
  ...customers,
  ...products,
  ...payments,
  ...device,
  ...warehouse,
  ...stock,
};

export type Tables = typeof tables;
export type TableName = keyof Tables;
export type FieldOf<T extends TableName> = keyof Tables[T]['fields'] & string;
/** A row as it is read. */
export type Row<T extends TableName> = RowOf<Tables, T>;
/** What is written of a row: any of its fields. */
export type Draft<T extends TableName> = DraftOf<Tables, T>;
export type CompanyStore = Store<Tables>;

export type Product = Row<'product_table'>;
export type Customer = Row<'customer_table'>;
