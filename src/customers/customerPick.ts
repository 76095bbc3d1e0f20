import type { ChangeCustomer, Unfit } from '@/documents/changeCustomer';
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

/** A schedule belongs to one branch. Choosing another branch discards it. */
export const chosenSchedule = ({ branch, schedule }: Omit<CustomerPick, 'customer'>): Schedule | undefined =>
  !branch || branch.branch_code === schedule?.branch_code ? schedule : undefined;

/**
 * Stores the choice in the document that is being edited, otherwise in the caller's preferences. Returns what
 * the document lost.
 */
export const keepPick = (
  db: CompanyStore,
  { name, keys }: Caller,
  { customer, branch, schedule }: CustomerPick,
  changeCustomer?: ChangeCustomer,
): Unfit | undefined => {
  if (!keys) return undefined;
  const chosen = {
    cust_id: String(customer.cust_id),
    cust_code: customer.cust_code,
    cust_name: customer.cust_company_name ?? EMPTY,
    branch_id: branch ? String(branch.branch_id) : EMPTY,
    branch_code: branch?.branch_code ?? EMPTY,
    branch_name: branch?.branch_name ?? EMPTY,
  };
  if (changeCustomer) return changeCustomer(chosen);
  if (name === 'visit') chooseForVisit(db, { customer: chosen, job: chosenSchedule({ branch, schedule }) });
  else keepCustomerUnder(db, activeSalesperson(), keys(), chosen);
  return undefined;
};
