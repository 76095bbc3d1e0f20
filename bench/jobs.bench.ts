/*
 * Adds one service job for each of 5,000 customers of the large demo company, then times reading
 * the jobs and sorting them into those to complete and those to assign.
 */
import { expect, it } from 'vitest';
import { listJobs, readJobs } from '@/visits/service/jobs';
import { openLargeCompany } from './largeCompany';
import { middleTime, report } from './measure';

const CUSTOMERS = 5000;
const ME = 2;

it('measures the service jobs of the large demo company', async () => {
  const db = await openLargeCompany();
  const customers = db
    .from('customer_table')
    .where({ customer_status: 1 })
    .limit(CUSTOMERS)
    .pick('cust_code');
  // The remainder spreads the jobs over 28 days: place 27 falls on 2026-03-28 and place 28 on
  // 2026-03-01 again. `tech_assigned` cycles through 0, 1 and 2, so every third job has the number
  // of `ME`.
  db.upsert(
    'customer_sched_table',
    customers.map(({ cust_code }, place) => ({
      ...{
        unique_key: `JOB-${place}`,
        id: place,
        cust_code,
        active_status: 1,
        sched_status: 0,
        in_progress: 0,
      },
      ...{ created_by: ME, tech_assignee: 1, tech_assigned: place % 3 },
      sched_datetime: `2026-03-${String(1 + (place % 28)).padStart(2, '0')} 09:30:00`,
      sched_note: 'Chiller does not cool',
    })),
  );
  const open = () => {
    // Together, both lists must hold all the jobs, so none may be missing.
    const { toComplete, toAssign } = listJobs(readJobs(db, ME));
    expect(toComplete.length + toAssign.length).toBe(CUSTOMERS);
  };
  report(`the jobs of ${CUSTOMERS} customers`, await middleTime(15, open), 'ms', 200);
}, 120_000);
