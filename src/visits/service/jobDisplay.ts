/*
 * Turns stored job values into text for the screen, mostly with "-" where there is nothing to
 * show. `readJobDisplay` finds a job by its key and puts names in place of login ids and the
 * customer code, while the other functions format single times and remarks.
 */
import { showAs } from '@/foundation/helper/dateTexts';
import { parseJson } from '@/foundation/helper/parseJson';
import { isDate, readDate } from '@/foundation/helper/readDate';
import type { CompanyStore } from '@/storage/schema/tables';
import { jobText } from '../schedules/jobTexts';
import { type Job, namesOfStaff } from './jobs';

/** Formats a job for display. */

/** The office sends local times. Returns "-" without a time. */
export const shownTime = (text: string | null | undefined, pattern = 'DD/MM/YYYY hh:mm A'): string => {
  const time = readDate(text, 'local');
  return isDate(time) ? showAs(time, pattern) : '-';
};

export interface JobDisplay {
  readonly job: Job;
  readonly customer: string;
  readonly created_by: string;
  readonly updated_by: string;
  readonly tech_assignee: string;
  /** `undefined` while the job is unassigned. */
  readonly tech_assigned: string | undefined;
}

/**
 * Returns `undefined` if the phone has no such job. A customer without a stored name is shown by
 * code, or by "-" if the code is null too.
 */
export const readJobDisplay = (db: CompanyStore, unique_key: string): JobDisplay | undefined => {
  const job = db.get('customer_sched_table', unique_key);
  if (!job) return undefined;
  // Reads the staff names once for the four lookups below.
  const nameOf = namesOfStaff(db);
  return {
    job,
    customer: db.get('customer_table', job.cust_code ?? '')?.cust_company_name ?? job.cust_code ?? '-',
    created_by: job.created_by ? (nameOf(job.created_by) ?? '-') : jobText('admin'),
    updated_by: nameOf(job.updated_by) ?? '-',
    tech_assignee: nameOf(job.tech_assignee) ?? jobText('admin'),
    tech_assigned: nameOf(job.tech_assigned),
  };
};

/** Some remarks are JSON with the text in `str`. */
export const shownRemark = (remark: string | null | undefined): string => {
  // A remark {"str":"Wet"} gives "Wet". An object without `str` is shown as its raw text, and an
  // empty result becomes "-".
  const record = parseJson(remark);
  const isRecord = typeof record === 'object' && record !== null && 'str' in record;
  return (isRecord ? String(record.str ?? '') : remark) || '-';
};
