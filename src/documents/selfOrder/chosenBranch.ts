import { KEY_SAVED_DEL_ADDR } from '@/foundation/constants/keys';
import { prefValue, store } from '@/storage/access/preferenceRows';
import { activeSalesperson } from '@/storage/files/companyList';
import { type Branch, ownBranches } from '@/storage/readers/ownCustomer';
import type { CompanyStore } from '@/storage/schema/tables';

/** Where the goods of a customer who orders for himself go. */

/** The branch that he chose, for all orders to come; else his first one that has a name. */
export const chosenBranch = (db: CompanyStore): Branch | undefined => {
  const named = ownBranches(db).filter((branch) => branch.branch_name.trim() !== '');
  const chosen = prefValue(db, activeSalesperson(), KEY_SAVED_DEL_ADDR);
  return named.find((branch) => branch.branch_code === chosen) ?? named[0];
};

export const chooseBranch = (db: CompanyStore, { branch_code, branch_name }: Branch): void => {
  if (branch_name.trim() !== '') store(db, activeSalesperson(), KEY_SAVED_DEL_ADDR, branch_code);
};
