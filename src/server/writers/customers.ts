/*
 * Writes customers and what belongs to them into a company's database, and answers whether a
 * customer is new. The writers receive the database from their caller, whereas the question about
 * a new customer opens the active one itself.
 */
import { YES } from '@/foundation/constants/values';
import { toLocalDate } from '@/foundation/helper/dates';
import { branchRow, relationRow } from '@/storage/access/rows/customers';
import { storeFullCustomers } from '@/storage/access/rows/storeFullCustomers';
import { storeRecords } from '@/storage/access/storeEach';
import { recordsOf } from '@/storage/access/toRow';
import { among } from '@/storage/engine/conditions';
import { withCompanyDB } from '@/storage/files/activeStore';
import type { CompanyStore } from '@/storage/schema/tables';
import { yesNo } from '../replyFlags';
import { type Writer, writerOf } from './writer';

/** Customers, their branches and salespeople. */

/** `NO` if no customer was stored. */
export const storeCustomers: Writer = (db, list) =>
  yesNo(storeFullCustomers(db, recordsOf(list), 'planned') > 0);

/** Assigns the relations to this salesperson, including those of team members. */
export const storeRelations: Writer = (db, list, salesperson_id) => {
  // Also drops relations whose customer is 0 or empty.
  const relations = recordsOf(list).filter((record) => record.customer_id);
  // `salesperson_id` has to follow the spread, or the record's own salesperson would win.
  storeRecords(db, 'salesperson_customer_table', relations, (record) => ({
    ...relationRow(record),
    salesperson_id,
  }));
  return YES;
};

export const storeBranches = writerOf('customer_salesperson_branch', branchRow, 'branch_id');

export const deleteCustomers = (db: CompanyStore, ids: readonly (string | number)[]): void => {
  // IDs may come as text; '12' and 12 delete the same rows.
  const numbers = ids.map((id) => Number.parseInt(String(id), 10));
  // One write for both tables, so that no relation outlives its customer.
  db.write(() => {
    db.from('customer_table').where(among('cust_id', numbers)).delete();
    db.from('salesperson_customer_table').where(among('customer_id', numbers)).delete();
  });
};

/** Whether the customer was created on this day or later. */
export const isNewCustomer = (code: string, day: string): Promise<boolean> =>
  withCompanyDB((db) => {
    // An unknown customer or an empty date gives false before any dates are compared.
    const created = db.get('customer_table', code)?.created_date;
    return Boolean(created) && toLocalDate(created ?? '') >= toLocalDate(day);
  }, false);
