import { writeDate } from '@/foundation/helper/datePatterns';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import type { Item } from '@/outbox/kind';
import { noteJobProgress } from '@/outbox/kinds/job';
import { entryOf } from '@/outbox/outboxTable';
import { sendWaiting } from '@/outbox/sendAll';
import { onError } from '@/server/rest/client';
import type { CompanyStore } from '@/storage/schema/tables';

/** Reports to the office who is working on a job. */

export type JobId = string | number | undefined;

export const noteStarted = (db: CompanyStore, owner: number, id: JobId): Item =>
  noteJobProgress(db, owner, {
    id,
    in_progress: 1,
    checkedin_by: String(owner),
    checkedin_at: writeDate(new Date(), 'YYYY-MM-DD HH:mm:ss'),
  });

export const noteReset = (db: CompanyStore, owner: number, id: JobId): Item =>
  noteJobProgress(db, owner, { id, in_progress: 0, checkedin_by: 0, checkedin_at: 'NULL' });

/** Says so if a job's report has to wait. Reports on visits without a job have no id. */
export const sendReports = async (db: CompanyStore, reports: readonly Item[]): Promise<void> => {
  await sendWaiting(db);
  if (reports.some((report) => report.id && entryOf(db, report)?.waits)) {
    onError('Schedule Info', currentLanguage.language().internet_req);
  }
};
