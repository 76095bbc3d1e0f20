import { KEY_CUST_CODE, KEY_SAVED_DEL_ADDR } from '@/foundation/constants/keys';
import { prefValue, store } from '@/storage/access/preferenceRows';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore, Customer, Row } from '@/storage/schema/tables';

/** The customer who orders for himself here, and where his goods go. */

export type Branch = Row<'customer_salesperson_branch'>;

/** "" while nobody, or one of the staff, is logged in. */
export const ownCustomerCode = (db: CompanyStore): string =>
  db.from('preference_user').where({ pref_key: KEY_CUST_CODE }).first()?.pref_name ?? '';

/** Nothing before his data has come. */
export const ownCustomer = (db: CompanyStore): Customer | undefined =>
  db.get('customer_table', ownCustomerCode(db));

/** Only his: the phone may know those of everybody whom a salesperson serves. */
export const ownBranches = (db: CompanyStore): Branch[] => {
  const cust_id = ownCustomer(db)?.cust_id;
  if (!cust_id) return [];
  return db.from('customer_salesperson_branch').where({ cust_id, branch_active: 1 }).all();
};

/** The branch that he chose, for all orders to come; else his first one that has a name. */
export const chosenBranch = (db: CompanyStore): Branch | undefined => {
  const named = ownBranches(db).filter((branch) => branch.branch_name.trim() !== '');
  const chosen = prefValue(db, activeSalesperson(), KEY_SAVED_DEL_ADDR);
  return named.find((branch) => branch.branch_code === chosen) ?? named[0];
};

export const chooseBranch = (db: CompanyStore, { branch_code, branch_name }: Branch): void => {
  if (branch_name.trim() !== '') store(db, activeSalesperson(), KEY_SAVED_DEL_ADDR, branch_code);
};
