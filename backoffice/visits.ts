/*
 * Keeps planned jobs in step with the visits the app sends, and builds the job, visit and customer
 * answers from both. Changes to a job run through changeJob, which also touches the customer so
 * that the next download includes it. A received visit is tied to its job by the id inside its
 * `schedule` JSON, and its pictures are tied to the visit by bind_id. The reading functions join
 * these records at the time of the call and store nothing.
 */
import { officeTime } from './data/clock';
import type { Company } from './data/company';
import { type Row, same } from './data/table';
import { branchesOf, customersOf, fullCustomers } from './lookups';
import { type Office, receivedObjects } from './office';

/** Planned visits and service jobs, with their results. */

/**
 * Changes a planned visit or job. The customer counts as changed too, because jobs are downloaded with
 * customers.
 */
export function changeJob(company: Company, id: unknown, fields: Row): Row | undefined {
  const { schedules, customers } = company.tables;
  // `change` adds a row when the id is new, so an unknown id must be turned away here. The
  // undefined result also tells receiveVisit that the id isn't a job.
  if (!schedules.get(id)) return undefined;
  const job = schedules.change(id, { ...fields, updated_at: officeTime() });
  // The empty set of fields alters no customer data and only marks the row as changed.
  customers.change(job.cust_code, {});
  return job;
}

/** Marks a job as done when its visit ends. */
export const endJob = (company: Company, id: unknown) =>
  changeJob(company, id, { sched_status: 1, in_progress: 0 });

/** What the visit was for: a job, a planned visit or an appointment. */
const purposeOf = ({ schedule }: Row): unknown => (JSON.parse(String(schedule || 'null')) as Row | null)?.id;

/**
 * The visit list in the web views compares with the same number for its final standing, so the two
 * must stay equal.
 */
const ENDED = 2;

/**
 * Tries the id as a job first. Only when endJob finds none is it looked up among the appointments,
 * whose customer is then marked as changed as well. Visits without a purpose, and those that
 * haven't ended, change nothing.
 */
export function receiveVisit(company: Company, visit: Row): void {
  const id = purposeOf(visit);
  if (!id || Number(visit.status) !== ENDED || endJob(company, id)) return;
  const { appointments, customers } = company.tables;
  if (appointments.get(id)) customers.change(appointments.change(id, { appmnt_status: 1 }).cust_code, {});
}

/**
 * A job belongs to a salesperson when at least one of these fields holds their id.
 */
const PEOPLE = ['salesperson_id', 'created_by', 'tech_assigned', 'tech_assignee'];

/**
 * The id follows from the number of rows: with 12 jobs the next is 3013, with the key "JOB-3013".
 * The row must exist before changeJob runs, because that refuses unknown ids. The given fields are
 * applied second and so override the defaults.
 */
export function createJob(company: Company, fields: Row) {
  const id = 3001 + company.tables.schedules.rows.length;
  const fresh = { unique_key: `JOB-${id}`, sched_status: 0, active_status: 1, in_progress: 0 };
  company.tables.schedules.change(id, fresh);
  return changeJob(company, id, fields);
}

/** The customers with jobs of a salesperson, or the customer of a single job. */
export function customersWithJobs(company: Company, salesperson: unknown, job: unknown) {
  // A job of 0, or a missing one, isn't a selection and falls back to the salesperson's jobs.
  const jobs = company.tables.schedules.rows.filter((row) =>
    Number(job) ? same(row.id, job) : PEOPLE.some((field) => same(row[field], salesperson)),
  );
  // The set makes a customer with several jobs appear once.
  const codes = new Set(jobs.map(({ cust_code }) => cust_code));
  const customers = company.tables.customers.rows.filter(({ cust_code }) => codes.has(cust_code));
  const branches = branchesOf(company, salesperson);
  return fullCustomers(company, customers).map((customer) => ({
    ...customer,
    branch_list: branches.filter(({ cust_id }) => same(cust_id, customer.cust_id)),
  }));
}

/** Formats a date as "YYYY-MM-DD HH:mm" in the office's time zone. */
const minuteOf = (date: unknown): string => {
  // A visit that is still open has no valid end date. It gets '' here, since formatting NaN as a
  // time would not work.
  const moment = Date.parse(String(date));
  return Number.isNaN(moment) ? '' : officeTime(moment).slice(0, 16);
};

/** The visits received for a job. */
export function visitsOfJob(office: Office, company: Company, id: unknown) {
  const job = company.tables.schedules.get(id);
  const visits = receivedObjects(office, company.code, 'transfer_check_in').filter((visit) =>
    same(purposeOf(visit), id),
  );
  const seen = receivedObjects(office, company.code, 'checkin/schedlog').filter((log) =>
    same(log.sched_id, id),
  );
  // Names such as `longtitude` are spelled as the app sends them, so correcting them here would
  // lose the values.
  return {
    visit_report: visits.map((visit) => ({
      person_met: visit.person_meet,
      remark1: visit.remark1,
      remark2: visit.remark2,
      remark3: visit.remark3,
      checkin_location: visit.check_in_location,
      checkin_time: minuteOf(visit.check_in_date),
      checkout_time: minuteOf(visit.check_out_date),
      location_lat: visit.latitude,
      location_lng: visit.longtitude,
      checkout_lat: visit.checkout_latitude,
      checkout_lng: visit.checkout_longtitude,
      uploads: receivedObjects(office, company.code, 'uploadSalespersonImage')
        .filter(({ bind_id }) => same(bind_id, visit.check_in_id))
        .map(({ base64data }) => ({ upload_image: base64data })),
      location_log: [],
    })),
    seen_log: seen.map(({ sched_seen_by, at }) => ({
      login_id: sched_seen_by,
      name: company.tables.logins.get(sched_seen_by)?.name,
      time: at,
    })),
    images: (JSON.parse(String(job?.image_list || '[]')) as Row[]).map((image) => ({
      ...image,
      upload_image: image.upload_image ?? image.base64data,
    })),
  };
}

/** The last person met at each customer. */
export function lastVisits(office: Office, company: Company, salesperson: unknown) {
  const sent = receivedObjects(office, company.code, 'transfer_check_in').map(
    ({ cust_code, person_meet }) => ({
      cust_code,
      meeting_person: person_meet,
      updated_at: officeTime(),
    }),
  );
  // Fills the list with up to 12 customers at three-day steps: the first was met 3 days ago, the
  // twelfth 36 days ago.
  const earlier = customersOf(company, salesperson)
    .slice(0, 12)
    .map(({ cust_code, cust_incharge_person }, place) => ({
      cust_code,
      meeting_person: cust_incharge_person,
      updated_at: officeTime(Date.now() - (place + 1) * 86_400_000 * 3),
    }));
  // A received visit takes the place of the generated entry for the same customer.
  const newer = new Set(sent.map(({ cust_code }) => cust_code));
  return [...sent, ...earlier.filter(({ cust_code }) => !newer.has(cust_code))];
}
