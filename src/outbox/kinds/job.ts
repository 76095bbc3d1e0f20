import { INVALID } from '@/foundation/constants/endpoints';
import { updateVisitSchedStatus } from '@/server/pages/visits';
import type { RestFields } from '@/server/rest/client';
import { reportSched } from '@/server/rest/v3api_put';
import type { CompanyStore } from '@/storage/schema/tables';
import { type Item, type Kind, keptInOutbox } from '../kind';
import { noteSending } from '../outboxTable';

/**
 * Reports to the server about service jobs: that work has started or stopped, and that a visit has ended.
 * Only the latest report of each kind counts. Refusals are ignored because the user can't resolve them.
 */

type JobId = string | number;
type Report = { readonly progress: RestFields } | { readonly ended: JobId };

/** Stores a report in the current transaction; it is then sent in the background. */
const noteReport = (db: CompanyStore, owner: number, id: string, record: Report): Item => {
  const item: Item = { kind: 'job', id, as: 'final' };
  noteSending(db, item, { owner, record, waits: true });
  return item;
};

/** For a visit without a job, the id is empty. */
export const noteJobProgress = (db: CompanyStore, owner: number, progress: RestFields): Item =>
  noteReport(db, owner, String(progress.id ?? ''), { progress });

export const noteJobEnded = (db: CompanyStore, owner: number, job: JobId): Item =>
  noteReport(db, owner, `${job} ended`, { ended: job });

const ENDED = 2;

export const job: Kind = {
  ...keptInOutbox('job'),
  post: async (report: Report, { client }) => {
    const answer =
      'ended' in report
        ? await updateVisitSchedStatus(report.ended, ENDED, client)
        : await reportSched(report.progress, client);
    return { isTaken: answer !== null && answer !== INVALID };
  },
};
