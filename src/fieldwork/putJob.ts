import { inTurn } from '@/outbox/inTurn';
import type { RestFields } from '@/server/rest/client';
import { v3api_putSched } from '@/server/rest/v3api_put';
import { activeCompany } from '@/storage/files/companyList';

/**
 * Changes a job at the office; answers whether it did. Those of one queue go one after the other, each to the
 * company where it was entered: another one may have a job of the same number.
 */
export const putJob = (queue: string, fields: RestFields): Promise<boolean> => {
  const company = activeCompany();
  return inTurn(`${company} ${queue}`, async () => (await v3api_putSched(fields, company)) !== false);
};
