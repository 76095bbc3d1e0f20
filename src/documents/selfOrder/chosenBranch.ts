import { readPreference, storePreference } from '@/storage/access/userPreferences';
import { type Branch, ownBranches } from '@/storage/readers/ownCustomer';
import type { CompanyStore } from '@/storage/schema/tables';

/** Delivery branch for customers' own orders. */

/** The branch that the customer chose last, or else the first one with a name. */
export const chosenBranch = (db: CompanyStore): Branch | undefined => {
  const named = ownBranches(db).filter((branch) => branch.branch_name.trim() !== '');
  const chosen = readPreference('deliveryBranch', db);
  return named.find((branch) => branch.branch_code === chosen) ?? named[0];
};

export const chooseBranch = (db: CompanyStore, { branch_code, branch_name }: Branch): void => {
  if (branch_name.trim() !== '') storePreference('deliveryBranch', branch_code, db);
};
