import { whole } from '@/storage/access/rows/recordColumns';
import type { ServerRecord } from '@/storage/access/toRow';
import type { CompanyStore } from '@/storage/schema/tables';
import { storeRelations } from '../../writers/customers';
import type { Work } from '../work';

/**
 * Assigns customers to the salesperson. `through` is the id of the salesperson or team member they came from.
 */
export const relate = (work: Work, list: readonly ServerRecord[], through: number): void => {
  const relations = list.map((customer) => {
    const customer_id = whole(customer, 'cust_id');
    const salesperson_customer_id = `${customer_id}-${through}`;
    return { salesperson_customer_id, customer_id, active_status: customer.active_status };
  });
  storeRelations(work.db, relations, work.salesperson);
};

/** Ids of the salesperson's customers, without those of team members. */
export const ownCustomerIds = (db: CompanyStore, salesperson_id: number): number[] =>
  db
    .from('salesperson_customer_table')
    .where({ salesperson_id, active_status: 1 })
    .pick('salesperson_customer_id', 'customer_id')
    .filter(({ salesperson_customer_id: id, customer_id }) => {
      const isThroughSomebody = id.startsWith(`${customer_id}-`);
      return !isThroughSomebody || id === `${customer_id}-${salesperson_id}`;
    })
    .map(({ customer_id }) => customer_id);
