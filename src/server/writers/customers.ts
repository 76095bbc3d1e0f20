import { YES } from '@/foundation/constants/values';
import { toLocalDate } from '@/foundation/helper/dates';
import { branchRow, relationRow } from '@/storage/access/rows/customers';
import { storeFullCustomers } from '@/storage/access/rows/storeFullCustomers';
import { storeRecords } from '@/storage/access/storeEach';
import { recordsOf } from '@/storage/access/toRow';
import { among } from '@/storage/engine/conditions';
import { withCompanyDB } from '@/storage/files/activeStore';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { yesNo } from '../verdicts';
import { intoActiveDB, resultOf, type Writer, writerOf } from './writer';

/** Customers, their branches and whose customers they are. */

/** `NO` when none came. */
export const storeCustomers: Writer = (db, list) =>
  yesNo(storeFullCustomers(db, recordsOf(list), 'planned') > 0);

/** The relations become the salesperson's own, also those of somebody he leads. */
export const storeRelations: Writer = (db, list, salesperson_id) => {
  const relations = recordsOf(list).filter((record) => record.customer_id);
  storeRecords(db, 'salesperson_customer_table', relations, (record) => ({
    ...relationRow(record),
    salesperson_id,
  }));
  return YES;
};

export const storeBranches = writerOf('customer_salesperson_branch', branchRow, 'branch_id');

export const insertCustomerList = intoActiveDB(storeCustomers, resultOf);
export const insertSalespersonCustomerRelationalList = intoActiveDB(storeRelations, resultOf);
export const insertSalespersonCustomerBranch = intoActiveDB(storeBranches);

export const deleteCustomers = (db: CompanyStore, ids: readonly (string | number)[]): void => {
  const numbers = ids.map((id) => Number.parseInt(String(id), 10));
  db.write(() => {
    db.from('customer_table').where(among('cust_id', numbers)).delete();
    db.from('salesperson_customer_table').where(among('customer_id', numbers)).delete();
  });
};

export const findAndDeleteCustomers = (ids: readonly (string | number)[]): Promise<void> =>
  withCompanyDB((db) => deleteCustomers(db, ids), undefined);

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

/** The billing address in one line, with a blank after each part. */
export const getAddress = (customer: Partial<Row<'customer_table'>>): string =>
  ADDRESS.flatMap((field) => customer[field] ?? [])
    .map((part) => `${part} `)
    .join('');

/** Whether the customer was made on this day or later. */
export const isNewCustomer = (code: string, day: string): Promise<boolean> =>
  withCompanyDB((db) => {
    const created = db.get('customer_table', code)?.created_date;
    return Boolean(created) && toLocalDate(created ?? '') >= toLocalDate(day);
  }, false);
