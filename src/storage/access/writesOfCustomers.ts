import { flags, isOn } from '@/foundation/state/flags';
import { activeSalesperson } from '../files/companyList';
import type { CompanyStore, Draft } from '../schema/tables';
import { withCustomerCodes } from './formerCodes';
import { branchRow, customerRow, relationRow } from './rows/customers';
import { whole } from './rows/recordColumns';
import { storeFullCustomers } from './rows/storeFullCustomers';
import { storeChanged } from './storeChanged';
import { storeReply } from './storeReply';
import { isList, recordsOf, type ServerRecord } from './toRow';

/** Stores customers from REST replies. */

/** Includes their branches, visits, files and appointments. */
export const v3db_inserCustomer = (customers: unknown): void => {
  storeReply((db) => {
    const records = recordsOf(customers);
    const branches = records.flatMap((record) => recordsOf(record.branch_list));
    return withCustomerCodes(db, records, branches, () => storeFullCustomers(db, records, 'whole'));
  }, 0);
};

const relationOf = (
  db: CompanyStore,
  customer_id: number,
  salesperson_id: number,
): Draft<'salesperson_customer_table'> => {
  const key = String(customer_id * salesperson_id);
  const own = { salesperson_customer_id: key, salesperson_id };
  const stored = db.from('salesperson_customer_table').where(own).first();
  // The server may use this number for a different relation.
  const isTaken = stored && stored.customer_id !== customer_id;
  return {
    salesperson_customer_id: isTaken ? `${customer_id}-${salesperson_id}` : key,
    customer_id,
    salesperson_id,
    active_status: 1,
  };
};

/** Assigns the customers to the salesperson, who has visits scheduled with them. */
export const v3db_insertSchedCustSalesperson = (customers: unknown): void =>
  storeReply((db) => {
    const salesperson = activeSalesperson();
    db.write(() => {
      for (const customer of recordsOf(customers)) {
        const customerId = whole(customer, 'cust_id');
        if (customerId) db.upsert('salesperson_customer_table', relationOf(db, customerId, salesperson));
      }
    });
  }, undefined);

/** Returns whether the customer and their branches were stored. */
export const v3db_insertCurrentCustomer = (customer: ServerRecord, branches: unknown): boolean =>
  storeReply(
    (db) =>
      withCustomerCodes(db, [customer], recordsOf(branches), () => {
        db.upsert('customer_salesperson_branch', recordsOf(branches).map(branchRow));
        db.upsert('customer_table', customerRow(customer));
        return true;
      }),
    false,
  );

interface NewCustomer {
  readonly cms_customer?: ServerRecord;
  readonly cms_customer_salesperson?: ServerRecord;
}

/** Stores a customer that the back office has just created, and their salesperson. */
export const v3db_insertNewCustomer = ({ cms_customer, cms_customer_salesperson }: NewCustomer): void =>
  storeReply((db) => {
    db.write(() => {
      if (cms_customer) db.upsert('customer_table', customerRow(cms_customer));
      if (cms_customer_salesperson) {
        db.upsert('salesperson_customer_table', relationRow(cms_customer_salesperson));
      }
    });
  }, undefined);

/** Returns false if the database failed. Invalid records are skipped. */
export const v3db_insertMinimalCustomers = (customers: unknown): boolean =>
  storeReply((db) => {
    storeChanged(db, 'customer_table', 'cust_code', recordsOf(customers), customerRow);
    return true;
  }, false);

/**
 * Companies that keep their customers online store only the latest result on the device. Returns false if the
 * database failed.
 */
export const v3db_insertCustomerSalesperson = (relations: unknown): boolean => {
  if (!isList(relations)) return false;
  return storeReply(
    (db) =>
      db.write(() => {
        if (isOn(flags.app_cust_online_only)) {
          db.from('salesperson_customer_table').where({ salesperson_id: activeSalesperson() }).delete();
        }
        const records = recordsOf(relations);
        storeChanged(db, 'salesperson_customer_table', 'salesperson_customer_id', records, relationRow);
        return true;
      }),
    false,
  );
};
