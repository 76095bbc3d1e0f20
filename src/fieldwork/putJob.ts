import { inTurn } from '@/outbox/inTurn';
import type { RestFields } from '@/server/rest/client';
import { v3api_putSched } from '@/server/rest/v3api_put';
import { activeCompany } from '@/storage/files/companyList';

/**
 * Changes a job at the office and returns whether that succeeded. Changes in one queue are sent in order. The
 * company is part of the queue, because job ids are only unique within a company.
 */
export const putJob = (queue: string, fields: RestFields): Promise<boolean> => {
  const company = activeCompany();
  return inTurn(`${company} ${queue}`, async () => (await v3api_putSched(fields, company)) !== false);
};
