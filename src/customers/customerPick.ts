import { keepCustomerUnder } from '@/documents/chosenCustomer';
import { chooseForVisit } from '@/fieldwork/chooseForVisit';
import { EMPTY } from '@/foundation/constants/values';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import type { Caller } from './callers';
import type { ListedCustomer } from './customerList';

export type Branch = Row<'customer_salesperson_branch'>;
export type Schedule = Row<'customer_sched_table'>;

export interface CustomerPick {
  readonly customer: ListedCustomer;
  readonly branch?: Branch;
  /** The schedule that the visit is for. */
  readonly schedule?: Schedule;
}

/** Stores the choice in the caller's preferences. */
export const keepPick = (
  db: CompanyStore,
  { name, keys }: Caller,
  { customer, branch, schedule }: CustomerPick,
): void => {
  if (!keys) return;
  const chosen = {
    cust_id: String(customer.cust_id),
    cust_code: customer.cust_code,
    cust_name: customer.cust_company_name ?? EMPTY,
    branch_id: branch ? String(branch.branch_id) : EMPTY,
    branch_code: branch?.branch_code ?? EMPTY,
    branch_name: branch?.branch_name ?? EMPTY,
  };
  // A schedule belongs to one branch. Choosing another branch discards it.
  const isMeant = !branch || branch.branch_code === schedule?.branch_code;
  if (name === 'visit') chooseForVisit(db, { customer: chosen, job: isMeant ? schedule : undefined });
  else keepCustomerUnder(db, activeSalesperson(), keys(), chosen);
};
