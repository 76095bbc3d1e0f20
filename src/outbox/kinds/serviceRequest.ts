import { v3api_getCustomerSched } from '@/server/rest/v3api_getStored';
import { v3api_postSched } from '@/server/rest/v3api_post';
import { eq } from '@/storage/engine/conditions';
import { companyDB } from '@/storage/files/companyDB';
import type { CompanyStore } from '@/storage/schema/tables';
import { entryIdOf } from '../entries';
import { type Kind, keptInOutbox } from '../kind';

/**
 * New service jobs. The office gives them their id, so that a repeat makes a second job: after a try
 * without an answer it is asked first.
 */

/** The form of a new job, as it is posted; these fields tell it from others. */
interface JobForm {
  readonly cust_code: string;
  readonly created_by: string | number;
  readonly sched_datetime: string;
  readonly sched_note: string;
}

interface StoredRequest {
  readonly form: JobForm;
  /** Jobs like it that were there before. */
  readonly known: readonly string[];
}

const jobsLike = (db: CompanyStore, { cust_code, created_by, sched_datetime, sched_note }: JobForm) =>
  db
    .from('customer_sched_table')
    .where({ cust_code, created_by: Number(created_by), sched_note })
    // The office has a time of its own for jobs without one.
    .where(...(sched_datetime ? [eq('sched_datetime', sched_datetime)] : []))
    .pick('unique_key')
    .map((job) => job.unique_key ?? '');

/** Keeps a request until it is sent: no other table does. */
export const keepServiceRequest = (
  db: CompanyStore,
  record_id: string,
  salesperson_id: number,
  form: JobForm,
): void => {
  const record: StoredRequest = { form, known: jobsLike(db, form) };
  const kind = 'serviceRequest';
  db.upsert('outbox', {
    entry_id: entryIdOf(kind, record_id),
    kind,
    record_id,
    salesperson_id,
    record: JSON.stringify(record),
  });
};

/** Whether a request without an answer has become a job; nothing when the office can't be asked. */
const hasArrived = async ({ form, known }: StoredRequest): Promise<boolean | undefined> => {
  if ((await v3api_getCustomerSched()) === false) return undefined;
  return jobsLike(companyDB(), form).some((key) => !known.includes(key));
};

const requestIn = (record: string | null): StoredRequest => JSON.parse(record ?? '{}');

/** A request for the same customer that was sent and had no answer: the office may have it. */
export const unansweredRequest = (db: CompanyStore, salesperson_id: number, cust_code: string) => {
  const sent = db
    .from('outbox')
    .where({ kind: 'serviceRequest', salesperson_id, answer: null })
    .all()
    .find(({ sent_at, record }) => sent_at && requestIn(record).form?.cust_code === cust_code);
  if (!sent) return undefined;
  const request = requestIn(sent.record);
  return {
    id: sent.record_id,
    form: request.form,
    hasArrived: () => hasArrived(request),
    /** It is a job by now, and no longer looked for. */
    settle: () => {
      db.from('outbox').where({ entry_id: sent.entry_id }).update({ answer: 'taken', record: null });
    },
  };
};

export const serviceRequest: Kind = {
  ...keptInOutbox('serviceRequest'),
  needsItsCompany: true,
  hasArrived,
  post: async ({ form }: StoredRequest, { client }) => ({
    isTaken: (await v3api_postSched({ ...form }, client)) !== false,
  }),
};
