import type { Purpose } from '@/fieldwork/choice';
import { asText } from '@/storage/access/toRow';
import { useStored } from '@/storage/useStored';

/** The job as the office has it now; as it was chosen, where the phone no longer knows it. */
export const useJob = (job: Purpose | undefined): Purpose | undefined => {
  const key = asText(job?.unique_key);
  const stored = useStored((db) => (key ? db.get('customer_sched_table', key) : undefined));
  return stored ?? job;
};
