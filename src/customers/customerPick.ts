import { EMPTY, NOT_EXIST } from '@/foundation/constants/flags';
import { prefRow, removeKeys, store } from '@/storage/access/preferenceRows';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import type { Caller } from './callers';
import type { ListedCustomer } from './customerList';

export type Branch = Row<'customer_salesperson_branch'>;
export type Schedule = Row<'customer_sched_table'>;

export interface CustomerPick {
  readonly customer: ListedCustomer;
  readonly branch?: Branch;
  /** What the customer is visited for. */
  readonly schedule?: Schedule;
}

/**
 * Keeps a pick where its caller looks for it, and only there. Nothing of the pick before it stays: a branch
 * or schedule of another customer would go out with this one's document.
 */
export const keepPick = (
  db: CompanyStore,
  { keys, scheduleKey }: Caller,
  { customer, branch, schedule }: CustomerPick,
): void => {
  if (!keys) return;
  const [custId, custCode, custName, branchId, branchCode, branchName] = keys();
  const owner = activeSalesperson();
  db.write(() => {
    store(db, owner, custId, String(customer.cust_id));
    store(db, owner, custCode, customer.cust_code);
    store(db, owner, custName, customer.cust_company_name ?? EMPTY);
    if (branch) {
      store(db, owner, branchId, String(branch.branch_id));
      store(db, owner, branchCode, branch.branch_code);
      store(db, owner, branchName, branch.branch_name);
    } else {
      removeKeys(db, owner, [branchId, branchCode, branchName]);
    }
    if (!scheduleKey) return;
    // A schedule is for one branch: choosing another by hand drops it.
    const isKept = schedule && (!branch || branch.branch_code === schedule.branch_code);
    if (isKept) store(db, owner, scheduleKey(), JSON.stringify(schedule));
    else if (prefRow(db, owner, scheduleKey())) store(db, owner, scheduleKey(), NOT_EXIST);
  });
};
