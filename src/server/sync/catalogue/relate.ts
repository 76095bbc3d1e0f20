import type { ServerRecord } from '@/storage/access/toRow';
import { storeRelations } from '../../writers/customers';
import type { Work } from '../work';

/** Makes customers the salesperson's own; `through` tells by whom he got them. */
export const relate = (work: Work, list: readonly ServerRecord[], through: number): void => {
  const relations = list.map(({ cust_id, active_status }) => ({
    salesperson_customer_id: `${cust_id}-${through}`,
    customer_id: cust_id,
    active_status,
  }));
  storeRelations(work.db, relations, work.salesperson);
};
