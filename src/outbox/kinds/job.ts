import { updateVisitSchedStatus } from '@/server/pages/visits';
import type { RestFields } from '@/server/rest/client';
import { reportSched } from '@/server/rest/v3api_put';
import type { CompanyStore } from '@/storage/schema/tables';
import { noteSending } from '../entries';
import { type Item, type Kind, keptInOutbox } from '../kind';

/**
 * What the office hears of a service job: that somebody is at work on it, or no longer, and that its visit is
 * through. Only the newest report counts. A refusal is an answer, too: nobody here can do anything about it.
 */

type JobId = string | number;
type Report = { readonly progress: RestFields } | { readonly ended: JobId };

/** In the write that is under way; from then on it goes by itself. */
const noteReport = (db: CompanyStore, owner: number, id: string, record: Report): Item => {
  const item: Item = { kind: 'job', id, as: 'final' };
  noteSending(db, item, { owner, record, waits: true });
  return item;
};

/** A visit without a job names none. */
export const noteJobProgress = (db: CompanyStore, owner: number, progress: RestFields): Item =>
  noteReport(db, owner, String(progress.id ?? ''), { progress });

export const noteJobEnded = (db: CompanyStore, owner: number, job: JobId): Item =>
  noteReport(db, owner, `${job} ended`, { ended: job });

const ENDED = 2;

export const job: Kind = {
  ...keptInOutbox('job'),
  post: async (report: Report, { client }) => ({
    isTaken:
      'ended' in report
        ? (await updateVisitSchedStatus(report.ended, ENDED, client)) !== null
        : await reportSched(report.progress, client),
  }),
};
