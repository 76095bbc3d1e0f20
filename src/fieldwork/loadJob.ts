import { v3api_getCustomerSched } from '@/server/rest/v3api_getStored';
import { companyDB } from '@/storage/files/companyDB';
import type { Row } from '@/storage/schema/tables';

/** The job as the office has it now; undefined if it can't be loaded. */
export const loadJob = async (
  id: string | number | null | undefined,
): Promise<Row<'customer_sched_table'> | undefined> => {
  const customers = await v3api_getCustomerSched(id ?? 0);
  if (!customers || customers.length === 0) return undefined;
  return companyDB()
    .from('customer_sched_table')
    .where({ id: Number(id) })
    .first();
};
