/*
 * Checks how jobs are read from a company's database and sorted into lists, how a day is ordered
 * by configured fields, and who may change a job. The `job` helper builds rows that differ from a
 * common default in the fields a case is about, and `keys` reduces lists to their keys for
 * comparison.
 */
import { expect, it } from 'vitest';
import { openCompanyFile } from '@/storage/files/activeStore';
import { type JobView, listJobs, mayChange, readJobs, sortUsingConfig } from './jobs';

const ME = 6;
const LEADER = 1;
/**
 * The year 2000 is what `listJobs` takes as "no period", so the default job counts as a single
 * one.
 */
const NO_PERIOD = new Date(2000, 10, 10);

/**
 * By default the user merely carries out the job: the leader created it, is its salesperson and
 * assigns it.
 */
const job = (unique_key: string, change: Partial<JobView> = {}) => ({
  ...{ unique_key, id: 1, cust_code: 'B', active_status: 1, sched_status: 0, in_progress: 0 },
  ...{ created_by: LEADER, tech_assignee: LEADER, tech_assigned: ME, salesperson_id: LEADER },
  ...{ sched_datetime: '2026-03-05 09:30:00', period_start: NO_PERIOD, period_end: NO_PERIOD },
  ...change,
});

const keys = (jobs: readonly JobView[] = []) => jobs.map(({ unique_key }) => unique_key);

it('puts each job of the user into the right lists', async () => {
  const db = await openCompanyFile('jobs.realm');
  db.upsert('login_table', { loginId: LEADER, name: 'Rosnah', username: 'r', password: '' });
  db.upsert('customer_table', [
    { cust_id: 1, cust_code: 'A', cust_company_name: 'Zainal', customer_status: 1 },
    { cust_id: 2, cust_code: 'B', cust_company_name: 'Ah Seng', customer_status: 1 },
    { cust_id: 3, cust_code: 'C', cust_company_name: 'Gone', customer_status: 0 },
  ]);
  // Three rows must vanish on reading: "deleted" is inactive, "lost customer" belongs to an
  // inactive customer, and "others" names the user just as salesperson, which `readJobs` does not
  // look for.
  db.upsert('customer_sched_table', [
    job('mine', { cust_code: 'A', sched_datetime: '2026-03-05 08:00:00' }),
    job('done', { sched_status: 1 }),
    job('running', { in_progress: 1 }),
    job('nobody', { tech_assigned: 0, tech_assignee: ME, sched_datetime: '' }),
    job('deleted', { active_status: 0 }),
    job('others', { tech_assigned: 7, salesperson_id: ME }),
    job('lost customer', { cust_code: 'C' }),
    job('week', { period_start: new Date(2026, 2, 1), period_end: new Date(2026, 2, 7) }),
  ]);
  const jobs = readJobs(db, ME);
  const { days, toComplete, toAssign, ongoing } = listJobs(jobs);
  // "mine" leads because it starts at 08:00 and the others at 09:30, all under the same upline.
  expect(keys(days.get('2026-03-05'))).toEqual(['mine', 'done', 'running']);
  // "running" is missing from the jobs to complete because it is in progress, whereas "done" stays
  // there despite its status.
  expect([toComplete, toAssign, ongoing].map(keys)).toEqual([['mine', 'done'], ['nobody'], ['week']]);
  // Jobs are grouped by customer name, so Zainal's comes last. `assigned` is empty because login 6
  // has no row in the table.
  expect(jobs.at(-1)).toMatchObject({ upline: 'Rosnah', assigned: '', cust_company_name: 'Zainal' });
});

it("sorts a day by the company's fields, the last one first", () => {
  const view = (unique_key: string, sched_note: string | null, cust_company_name: string) =>
    ({ unique_key, sched_note, cust_company_name }) as JobView;
  const day = [view('1', null, 'B'), view('2', 'x', 'B'), view('3', 'y', 'A'), view('4', 'a', 'B')];
  // The company name is the last field and decides first: A puts "3" in front, then the notes a, x
  // and null order the rest.
  expect(keys(sortUsingConfig(day, { sort: { 1: 'sched_note', 2: 'cust_company_name' } }))).toEqual([
    '3',
    '4',
    '2',
    '1',
  ]);
  // `sort` follows `sort_udf`, so here the note decides first: a, x, y, null.
  expect(keys(sortUsingConfig(day, { sort_udf: ['cust_company_name'], sort: ['sched_note'] }))).toEqual([
    '4',
    '2',
    '3',
    '1',
  ]);
  for (const config of ['0', undefined, {}]) expect(sortUsingConfig(day, config)).toEqual(day);
});

// The last case fails because salesperson and assigned person are both 6, although the user
// created the job.
it.each([
  ["the user's own job", { created_by: ME, salesperson_id: ME, tech_assigned: 7 }, true],
  ['a job that the user assigns', { tech_assignee: ME, tech_assigned: 0 }, true],
  ['a job assigned to the user', {}, false],
  ['a completed job', { created_by: ME, sched_status: 1 }, false],
  ["the office's job", { created_by: 0, tech_assignee: ME }, false],
  ['a job that the user assigned to themselves', { created_by: ME, salesperson_id: ME }, false],
])('permission to change %s: %s', (_case, change, may) => {
  expect(mayChange(job('1', change) as JobView, ME)).toBe(may);
});
