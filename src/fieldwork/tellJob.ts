import { writeDate } from '@/foundation/helper/datePatterns';
import type { RestFields } from '@/server/rest/client';
import { activeSalesperson } from '@/storage/files/companyList';
import { putJob } from './putJob';

/** Tells the office that somebody is at work on a job, or no longer. A visit without a job names none. */

type JobId = string | number | undefined;

/** One after the other: a job that is begun and reset at once must not be left as running. */
const tell = (fields: RestFields): void => {
  void putJob('jobs in progress', fields);
};

export const tellStarted = (id: JobId): void =>
  tell({
    id,
    in_progress: 1,
    checkedin_by: String(activeSalesperson()),
    checkedin_at: writeDate(new Date(), 'YYYY-MM-DD HH:mm:ss'),
  });

export const tellReset = (id: JobId): void =>
  tell({ id, in_progress: 0, checkedin_by: 0, checkedin_at: 'NULL' });
