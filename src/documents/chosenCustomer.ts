/*
 * Reads, stores and clears the customer and branch that a salesperson has chosen, as preference
 * rows under a given list of keys. The order of that list matters: id, code and name of the
 * customer, then the same for the branch. Storing a different customer can also take the order
 * number from the salesperson's draft.
 */
import { type DocumentKeys, documentKeysOf } from '@/foundation/constants/documentKeys';
import { ADD_ORDER, EMPTY } from '@/foundation/constants/values';
import { prefTexts, removeKeys, storeRows } from '@/storage/access/preferenceRows';
import type { CompanyStore } from '@/storage/schema/tables';
import type { ChosenCustomer } from './workingDocument';

/** The customer and branch chosen under these keys, usually for a document. */

export const customerUnder = (db: CompanyStore, salesperson: number, keys: DocumentKeys): ChosenCustomer => {
  const texts = prefTexts(db, salesperson, keys);
  // Values are matched to fields by position. A key without a stored text gives EMPTY.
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

/** The server may have a final document with this number, so a different customer needs a new number. */
const leaveSentNumber = (db: CompanyStore, salesperson_id: number, keys: DocumentKeys): void => {
  const drafts = db.from('document_draft').where({ salesperson_id });
  // A draft belongs to these keys if its type has the same first key in ADD_ORDER mode. Keys of
  // another kind find no draft, and no number is changed.
  const draft = drafts.all().find(({ doc_type }) => documentKeysOf(doc_type, ADD_ORDER)[0] === keys[0]);
  if (!draft?.order_id) return;
  const sent = db.from('outbox').where({ kind: 'document', record_id: draft.order_id, sent_as: 'final' });
  if (sent.exists()) drafts.where({ draft_id: draft.draft_id }).update({ order_id: null });
};

/** Also removes the previous branch, which would otherwise be sent with the new customer's document. */
export const keepCustomerUnder = (
  db: CompanyStore,
  salesperson: number,
  keys: DocumentKeys,
  { cust_id, cust_code, cust_name, branch_id, branch_code, branch_name }: ChosenCustomer,
): void =>
  db.write(() => {
    // This must come before storeRows, which overwrites the former code that is compared here. A
    // change of branch alone keeps the number.
    if (customerUnder(db, salesperson, keys).cust_code !== cust_code) leaveSentNumber(db, salesperson, keys);
    const values = [cust_id, cust_code, cust_name, branch_id, branch_code, branch_name];
    const hasBranch = branch_id !== EMPTY;
    // The first three keys are the customer's. Without a branch the other keys are left out here
    // and removed below.
    const kept = hasBranch ? keys : keys.slice(0, 3);
    storeRows(
      db,
      salesperson,
      kept.map((pref_key, place) => ({ pref_key, pref_name: values[place] })),
    );
    if (!hasBranch) removeKeys(db, salesperson, keys.slice(3));
  });

export const forgetChosenCustomer = (
  db: CompanyStore,
  type: string,
  mode: string,
  salesperson: number,
): void => removeKeys(db, salesperson, documentKeysOf(type, mode));
