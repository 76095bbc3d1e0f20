import { strcmp } from '@/foundation/helper/sort';
import { listOf } from '@/foundation/state/flags';
import { among, any, eq } from '@/storage/engine/conditions';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { jobText } from '../schedules/jobTexts';

/** The service jobs that involve the user. */

export type Job = Row<'customer_sched_table'>;

/** A job with its display values. */
export interface JobView extends Job {
  /** The person responsible, who assigns the job. */
  readonly upline: string;
  readonly fulltimestring: string;
  readonly color: string;
  /** The person who does the job, "" while it is unassigned. */
  readonly assigned: string;
  readonly cust_company_name: string;
}

export const DONE = 1;

export type NameOf = (loginId: number | null) => string | undefined;

/** Names by login id, `undefined` for people unknown to the phone. */
export const namesOfStaff = (db: CompanyStore): NameOf => {
  const names = new Map(
    db
      .from('login_table')
      .pick('loginId', 'name')
      .map(({ loginId, name }) => [loginId, name]),
  );
  return (loginId) => names.get(loginId ?? 0);
};

const SHADES = ['#9ecbff', '#a8d8ea', '#b3d4fc', '#9fd3e6', '#bcdcff', '#a5c8f0', '#b5e0f0', '#c2d6ff'];

/** Grouped by customer. */
export const readJobs = (db: CompanyStore, me: number): readonly JobView[] => {
  const jobs = db
    .from('customer_sched_table')
    .where({ active_status: 1 })
    .where(any(eq('created_by', me), eq('tech_assigned', me), eq('tech_assignee', me)))
    .all();
  const customers = new Map(
    db
      .from('customer_table')
      .where({ customer_status: 1 })
      .where(among('cust_code', [...new Set(jobs.map(({ cust_code }) => cust_code ?? ''))]))
      .pick('cust_code', 'cust_company_name')
      .map(({ cust_code, cust_company_name }) => [cust_code, cust_company_name ?? '']),
  );
  const nameOf = namesOfStaff(db);
  return jobs
    .flatMap((job): JobView[] => {
      const cust_company_name = customers.get(job.cust_code ?? '');
      if (cust_company_name === undefined) return [];
      return [
        {
          ...job,
          upline: nameOf(job.tech_assignee) ?? jobText('admin'),
          fulltimestring: job.sched_datetime ?? '',
          // Derived from the id, so that the colour stays the same after each read.
          color: SHADES[(job.id ?? 0) % SHADES.length] ?? '',
          assigned: nameOf(job.tech_assigned) ?? '',
          cust_company_name,
        },
      ];
    })
    .sort((one, other) => strcmp(one.cust_company_name, other.cust_company_name));
};

const NO_PERIOD = 2000;

/** Jobs with a period are listed separately. */
const isOngoing = ({ period_start, period_end }: Job): boolean =>
  period_start !== null && period_end !== null && period_start.getFullYear() !== NO_PERIOD;

type Field = keyof JobView;

/** Sorts by these fields in order of priority. Empty values come last. */
const by =
  (...fields: readonly Field[]) =>
  (one: JobView, other: JobView): number => {
    for (const field of fields) {
      const order = compare(one[field], other[field]);
      if (order !== 0) return order;
    }
    return 0;
  };

const isMissing = (value: unknown): boolean => value === null || value === undefined || value === '';

const compare = (one: unknown, other: unknown): number => {
  if (isMissing(one) || isMissing(other)) return Number(isMissing(one)) - Number(isMissing(other));
  const areNumbers = typeof one !== 'string' && typeof other !== 'string';
  return areNumbers ? Number(one) - Number(other) : strcmp(String(one), String(other));
};

export interface JobLists {
  readonly ongoing: readonly JobView[];
  /** Keys look like "2026-03-05". */
  readonly days: ReadonlyMap<string, readonly JobView[]>;
  readonly toComplete: readonly JobView[];
  readonly toAssign: readonly JobView[];
}

/** Sorts the jobs into lists. Jobs that span several days are in no other list. */
export const listJobs = (jobs: readonly JobView[]): JobLists => {
  const single = jobs.filter((job) => !isOngoing(job));
  const days = new Map<string, JobView[]>();
  for (const job of [...single].sort(by('upline', 'fulltimestring'))) {
    const day = job.fulltimestring.slice(0, 10);
    const others = days.get(day);
    if (others) others.push(job);
    else days.set(day, [job]);
  }
  const waiting = single.filter(({ in_progress }) => !in_progress);
  return {
    ongoing: jobs.filter(isOngoing),
    days,
    toComplete: waiting.filter((job) => job.tech_assigned).sort(by('tech_assigned', 'sched_datetime')),
    toAssign: waiting.filter((job) => !job.tech_assigned).sort(by('tech_assignee', 'sched_datetime')),
  };
};

const fieldsIn = (list: unknown): Field[] => listOf(list).map((field) => field as Field);

/** Sorts the jobs of a day by the company's fields. The last field has the highest priority. */
export const sortUsingConfig = (jobs: readonly JobView[], config: unknown): readonly JobView[] => {
  if (typeof config !== 'object' || config === null) return jobs;
  const { sort_udf, sort } = config as { readonly sort_udf?: unknown; readonly sort?: unknown };
  const fields = [...fieldsIn(sort_udf), ...fieldsIn(sort)];
  return fields.length > 0 ? [...jobs].sort(by(...fields.reverse())) : jobs;
};

/** Whether the user may change and delete a job. */
export const mayChange = (job: Job, me: number): boolean =>
  [job.created_by, job.salesperson_id, job.tech_assignee].includes(me) &&
  job.sched_status !== DONE &&
  Boolean(job.created_by) &&
  job.salesperson_id !== job.tech_assigned &&
  Boolean(job.tech_assignee);
