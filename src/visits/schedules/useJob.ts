import type { Purpose } from '@/fieldwork/visitChoice';
import { asText } from '@/storage/access/toRow';
import { useStored } from '@/storage/useStored';

/** The stored job, which is kept up to date, or the given one if it is no longer stored. */
export const useJob = (job: Purpose | undefined): Purpose | undefined => {
  const key = asText(job?.unique_key);
  const stored = useStored((db) => (key ? db.get('customer_sched_table', key) : undefined));
  return stored ?? job;
};
