/*
 * Looks up the job's active customer and branch in the company's database, begins the visit with
 * them and moves on to the check-in screen. Without such a customer it tells the user and stops.
 */
import { SaveCustomerForCheckin } from '@/fieldwork/SaveCustomerForCheckin';
import { tellMissing } from '@/foundation/messages';
import { restart, show } from '@/navigation/go';
import { companyDB } from '@/storage/files/companyDB';
import { jobText } from '../schedules/jobTexts';
import type { Job } from './jobs';

/** Starts a visit for a job and opens it. */
export const checkInNow = async (job: Job): Promise<void> => {
  const db = companyDB();
  const cust_code = job.cust_code ?? '';
  const customer = db.from('customer_table').where({ cust_code, customer_status: 1 }).first();
  if (!customer) return tellMissing(jobText('no_customer'), () => show('Settings'));
  const branch = job.branch_code
    ? db.from('customer_salesperson_branch').where({ branch_code: job.branch_code, branch_active: 1 }).first()
    : undefined;
  // The branch is spread last, so its values replace the customer's in columns of the same name.
  // Without a branch nothing is added.
  const isBegun = await SaveCustomerForCheckin({ ...customer, ...branch }, { schedule: { ...job } });
  if (isBegun) restart('Checkin', 'Checkin');
};
