import { KEY_SALESPERSON_ID } from '@/foundation/constants/keys';
import { NOT_EXIST } from '@/foundation/constants/values';
import { writeDate } from '@/foundation/helper/datePatterns';
import { deviceStore } from '@/platform/deviceStore';
import type { RestFields } from '@/server/rest/client';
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
    checkedin_by: deviceStore.get(KEY_SALESPERSON_ID) ?? NOT_EXIST,
    checkedin_at: writeDate(new Date(), 'YYYY-MM-DD HH:mm:ss'),
  });

export const tellReset = (id: JobId): void =>
  tell({ id, in_progress: 0, checkedin_by: 0, checkedin_at: 'NULL' });
