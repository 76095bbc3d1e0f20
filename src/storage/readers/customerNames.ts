import { among } from '../engine/conditions';
import type { CompanyStore } from '../schema/tables';

/** Names by customer code. */
export const customerNames = (db: CompanyStore, codes: readonly string[]) =>
  new Map(
    db
      .from('customer_table')
      .where(among('cust_code', codes))
      .pick('cust_code', 'cust_company_name')
      .map((customer) => [customer.cust_code, customer.cust_company_name]),
  );
