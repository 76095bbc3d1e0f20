import { activeCustomerCode } from '../files/companyList';
import type { CompanyStore, Customer, Row } from '../schema/tables';

/** The customer who is logged in to order, and their branches. */

export type Branch = Row<'customer_salesperson_branch'>;

/** `undefined` until the customer has been downloaded. */
export const ownCustomer = (db: CompanyStore): Customer | undefined =>
  db.get('customer_table', activeCustomerCode());

/** Only the customer's own, as the device may also store those of other customers. */
export const ownBranches = (db: CompanyStore): Branch[] => {
  const cust_id = ownCustomer(db)?.cust_id;
  if (!cust_id) return [];
  return db.from('customer_salesperson_branch').where({ cust_id, branch_active: 1 }).all();
};
