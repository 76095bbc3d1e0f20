/*
 * Finds a salesperson's customers in two steps: active assignments give the customer ids, and the
 * returned query, which callers can refine, matches them against cust_id.
 */
import { among } from '../engine/conditions';
import type { Query } from '../engine/Query';
import type { CompanyStore, Tables } from '../schema/tables';

export const servedCustomers = (
  db: CompanyStore,
  salesperson_id: number,
): Query<Tables, 'customer_table'> => {
  const served = db
    .from('salesperson_customer_table')
    .where({ salesperson_id, active_status: 1 })
    .valuesOf('customer_id');
  return db.from('customer_table').where({ customer_status: 1 }).where(among('cust_id', served));
};
