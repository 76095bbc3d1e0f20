import { type DocumentKeys, documentKeysOf } from '@/foundation/constants/documentKeys';
import { EMPTY } from '@/foundation/constants/values';
import { prefTexts, removeKeys, rowsOf, storeRows } from '@/storage/access/preferenceRows';
import { among } from '@/storage/engine/conditions';
import type { CompanyStore } from '@/storage/schema/tables';
import type { ChosenCustomer } from './workingDocument';

/** The customer and branch that a salesperson chose for a document, or for whatever else has such keys. */

export const customerUnder = (db: CompanyStore, salesperson: number, keys: DocumentKeys): ChosenCustomer => {
  const texts = prefTexts(db, salesperson, keys);
  const [cust_id = EMPTY, cust_code = EMPTY, cust_name = EMPTY, ...branch] = keys.map((key) => texts[key]);
  const [branch_id = EMPTY, branch_code = EMPTY, branch_name = EMPTY] = branch;
  return { cust_id, cust_code, cust_name, branch_id, branch_code, branch_name };
};

export const chosenCustomer = (
  db: CompanyStore,
  type: string,
  mode: string,
  salesperson: number,
): ChosenCustomer => customerUnder(db, salesperson, documentKeysOf(type, mode));

/** Nothing of the choice before it stays: another customer's branch would go out with this one's document. */
export const keepCustomerUnder = (
  db: CompanyStore,
  salesperson: number,
  keys: DocumentKeys,
  { cust_id, cust_code, cust_name, branch_id, branch_code, branch_name }: ChosenCustomer,
): void =>
  db.write(() => {
    const values = [cust_id, cust_code, cust_name, branch_id, branch_code, branch_name];
    const hasBranch = branch_id !== EMPTY;
    const kept = hasBranch ? keys : keys.slice(0, 3);
    storeRows(
      db,
      salesperson,
      kept.map((pref_key, place) => ({ pref_key, pref_name: values[place] })),
    );
    if (!hasBranch) removeKeys(db, salesperson, keys.slice(3));
  });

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
