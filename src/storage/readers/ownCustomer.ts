import { activeCustomerCode } from '../files/companyList';
import type { CompanyStore, Customer, Row } from '../schema/tables';

/** The customer who orders for himself here, with his branches. */

export type Branch = Row<'customer_salesperson_branch'>;

/** Nothing before his data has come. */
export const ownCustomer = (db: CompanyStore): Customer | undefined =>
  db.get('customer_table', activeCustomerCode());

/** Only his: the phone may know those of everybody whom a salesperson serves. */
export const ownBranches = (db: CompanyStore): Branch[] => {
  const cust_id = ownCustomer(db)?.cust_id;
  if (!cust_id) return [];
  return db.from('customer_salesperson_branch').where({ cust_id, branch_active: 1 }).all();
};
