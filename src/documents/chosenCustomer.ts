import { documentKeysOf } from '@/foundation/constants/documentKeys';
import { EMPTY, NOT_EXIST } from '@/foundation/constants/flags';
import { prefValues, rowsOf } from '@/storage/access/preferenceRows';
import { among } from '@/storage/engine/conditions';
import type { CompanyStore } from '@/storage/schema/tables';
import type { ChosenCustomer } from './workingDocument';

/** The customer and branch that a salesperson chose for a document. */

export const chosenCustomer = (
  db: CompanyStore,
  type: string,
  mode: string,
  salesperson: number,
): ChosenCustomer => {
  const keys = documentKeysOf(type, mode);
  const values = prefValues(db, salesperson, keys);
  const [cust_id, cust_code, cust_name, branch_id, branch_code, branch_name] = keys.map((key) => {
    const value = values[key] ?? EMPTY;
    return value === NOT_EXIST ? EMPTY : value;
  }) as [string, string, string, string, string, string];
  return { cust_id, cust_code, cust_name, branch_id, branch_code, branch_name };
};

/** Only that of this type and mode. */
export const forgetChosenCustomer = (
  db: CompanyStore,
  type: string,
  mode: string,
  salesperson: number,
): void => {
  rowsOf(db, salesperson)
    .where(among('pref_key', documentKeysOf(type, mode)))
    .delete();
};
