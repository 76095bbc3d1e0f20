import { SaveCustomerForCheckin } from '@/fieldwork/SaveCustomerForCheckin';
import { tell } from '@/foundation/messages';
import { restart } from '@/navigation/go';
import { companyDB } from '@/storage/files/companyDB';
import { jobText } from '../schedules/jobTexts';
import type { Job } from './jobs';

/** Begins a visit for a job, and shows it. */
export const checkInNow = async (job: Job): Promise<void> => {
  const db = companyDB();
  const cust_code = job.cust_code ?? '';
  const customer = db.from('customer_table').where({ cust_code, customer_status: 1 }).first();
  if (!customer) return tell(jobText('no_customer'), 'danger');
  const branch = job.branch_code
    ? db.from('customer_salesperson_branch').where({ branch_code: job.branch_code, branch_active: 1 }).first()
    : undefined;
  const isBegun = await SaveCustomerForCheckin({ ...customer, ...branch }, { schedule: { ...job } });
  if (isBegun) restart('Checkin', 'Checkin');
};
