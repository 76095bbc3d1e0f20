import { flags, isOn } from '@/foundation/state/flags';
import { activeSalesperson } from '../files/companyList';
import type { CompanyStore, Draft } from '../schema/tables';
import { intoHeldDB } from './intoHeldDB';
import { whole } from './rows/columns';
import { branchRow, customerRow, relationRow } from './rows/customers';
import { storeFullCustomers } from './rows/storeFullCustomers';
import { storeNews } from './storeNews';
import { recordsOf, type ServerRecord } from './toRow';

/** Customers of REST replies, stored at once. What is no list stores nothing. */

/** Customers with their branches, visits, files and appointments. */
export const v3db_inserCustomer = (customers: unknown): void => {
  intoHeldDB((db) => storeFullCustomers(db, recordsOf(customers), 'whole'), 0);
};

const relationOf = (
  db: CompanyStore,
  customer_id: number,
  salesperson_id: number,
): Draft<'salesperson_customer_table'> => {
  const key = String(customer_id * salesperson_id);
  const own = { salesperson_customer_id: key, salesperson_id };
  const stored = db.from('salesperson_customer_table').where(own).first();
  // The server may have given the number to quite another relation.
  const isTaken = stored && stored.customer_id !== customer_id;
  return {
    salesperson_customer_id: isTaken ? `${customer_id}-${salesperson_id}` : key,
    customer_id,
    salesperson_id,
    active_status: 1,
  };
};

/** Makes the customers those of the salesperson, who has a visit to them. */
export const v3db_insertSchedCustSalesperson = (customers: unknown): void =>
  intoHeldDB((db) => {
    const salesperson = activeSalesperson();
    db.write(() => {
      for (const customer of recordsOf(customers)) {
        const customerId = whole(customer, 'cust_id');
        if (customerId) db.upsert('salesperson_customer_table', relationOf(db, customerId, salesperson));
      }
    });
  }, undefined);

/** A customer with his branches; answers whether they are stored. */
export const v3db_insertCurrentCustomer = (customer: ServerRecord, branches: unknown): boolean =>
  intoHeldDB(
    (db) =>
      db.write(() => {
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

/** A customer that the back office has just made, and whose he is. All others stay as they are. */
export const v3db_insertNewCustomer = ({ cms_customer, cms_customer_salesperson }: NewCustomer): void =>
  intoHeldDB((db) => {
    db.write(() => {
      if (cms_customer) db.upsert('customer_table', customerRow(cms_customer));
      if (cms_customer_salesperson) {
        db.upsert('salesperson_customer_table', relationRow(cms_customer_salesperson));
      }
    });
  }, undefined);

export const v3db_insertMinimalCustomers = (customers: unknown): void => {
  intoHeldDB((db) => storeNews(db, 'customer_table', 'cust_code', recordsOf(customers), customerRow), false);
};

/** A company that keeps its customers online has only those on the device that were asked for last. */
export const v3db_insertCustomerSalesperson = (relations: unknown): void => {
  if (!Array.isArray(relations)) return;
  intoHeldDB(
    (db) =>
      db.write(() => {
        if (isOn(flags.app_cust_online_only)) {
          db.from('salesperson_customer_table').where({ salesperson_id: activeSalesperson() }).delete();
        }
        const records = recordsOf(relations);
        return storeNews(db, 'salesperson_customer_table', 'salesperson_customer_id', records, relationRow);
      }),
    false,
  );
};
