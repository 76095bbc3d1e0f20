import { v3api_getCustomerSched } from '@/server/rest/v3api_getStored';
import { v3api_postSched } from '@/server/rest/v3api_post';
import { presentCustomerCode } from '@/storage/access/formerCodes';
import { eq } from '@/storage/engine/conditions';
import { companyDB } from '@/storage/files/companyDB';
import type { CompanyStore } from '@/storage/schema/tables';
import { type Kind, keptInOutbox } from '../kind';
import { entryIdOf, entryOf } from '../outboxTable';

/**
 * New service jobs. The server assigns their ids, so sending one twice would create two jobs. After a missing
 * reply, it is asked first whether the job exists.
 */

/** The fields of a new job. The listed ones identify it among others. */
interface JobForm {
  readonly cust_code: string;
  readonly created_by: string | number;
  readonly sched_datetime: string;
  readonly sched_note: string;
}

interface StoredRequest {
  readonly form: JobForm;
  /** Similar jobs that already existed. */
  readonly known: readonly string[];
}

const jobsLike = (db: CompanyStore, { cust_code, created_by, sched_datetime, sched_note }: JobForm) =>
  db
    .from('customer_sched_table')
    .where({ cust_code, created_by: Number(created_by), sched_note })
    // The server sets its own time for jobs without one.
    .where(...(sched_datetime ? [eq('sched_datetime', sched_datetime)] : []))
    .pick('unique_key')
    .map((job) => job.unique_key ?? '');

/** An open form or a stored request can contain a former code of its customer. */
export const withPresentCode = <Form extends Pick<JobForm, 'cust_code'>>(
  db: CompanyStore,
  form: Form,
): Form => ({
  ...form,
  cust_code: presentCustomerCode(db, form.cust_code),
});

/** Stores a request until it is sent; it has no table of its own. */
export const keepServiceRequest = (
  db: CompanyStore,
  record_id: string,
  salesperson_id: number,
  given: JobForm,
): void => {
  const form = withPresentCode(db, given);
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

/** Requests that never left the device are earlier versions of the same form. */
export const dropUnsentRequests = (db: CompanyStore, salesperson_id: number): void => {
  db.from('outbox').where({ kind: 'serviceRequest', salesperson_id, sent_as: null }).delete();
};

/** Whether a request without a reply has become a job; `undefined` if the server can't be asked. */
const hasArrived = async ({ form, known }: StoredRequest): Promise<boolean | undefined> => {
  if ((await v3api_getCustomerSched()) === false) return undefined;
  return jobsLike(companyDB(), form).some((key) => !known.includes(key));
};

const requestIn = (db: CompanyStore, record: string | null | undefined): StoredRequest | undefined => {
  const request: StoredRequest | null = JSON.parse(record ?? 'null');
  return request ? { ...request, form: withPresentCode(db, request.form) } : undefined;
};

/** A request for this customer that got no reply. The server may have it. */
export const unansweredRequest = (db: CompanyStore, salesperson_id: number, cust_code: string) => {
  const sent = db
    .from('outbox')
    .where({ kind: 'serviceRequest', salesperson_id, answer: null })
    .all()
    .find(({ record }) => requestIn(db, record)?.form.cust_code === cust_code);
  const request = requestIn(db, sent?.record);
  if (!sent || !request) return undefined;
  return {
    id: sent.record_id,
    form: request.form,
    hasArrived: () => hasArrived(request),
    /** Marks the request as accepted, so that it isn't looked up again. */
    settle: () => {
      db.from('outbox').where({ entry_id: sent.entry_id }).update({ answer: 'taken', record: null });
    },
  };
};

export const serviceRequest: Kind = {
  ...keptInOutbox('serviceRequest'),
  wireRecord: (db, { id }) => requestIn(db, entryOf(db, { kind: 'serviceRequest', id })?.record),
  needsItsCompany: true,
  hasArrived,
  post: async ({ form }: StoredRequest, { client }) => ({
    isTaken: (await v3api_postSched({ ...form }, client)) !== false,
  }),
};
