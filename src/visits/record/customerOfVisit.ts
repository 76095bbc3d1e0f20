import type { ChosenCustomer } from '@/documents/workingDocument';
import { EMPTY } from '@/foundation/constants/values';
import type { CompanyStore, Row } from '@/storage/schema/tables';

/** The customer of a stored visit. The branch is left out if it no longer exists. */
export const customerOfVisit = (db: CompanyStore, visit: Row<'check_in_table'>): ChosenCustomer => {
  const branch = visit.branch_code ? db.get('customer_salesperson_branch', visit.branch_code) : undefined;
  return {
    cust_id: String(visit.cust_id),
    cust_code: visit.cust_code ?? EMPTY,
    cust_name: visit.cust_name,
    branch_id: String(branch?.branch_id ?? EMPTY),
    branch_code: branch?.branch_code ?? EMPTY,
    branch_name: branch?.branch_name ?? EMPTY,
  };
};
