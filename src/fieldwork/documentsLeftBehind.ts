import { newDocument } from '@/documents/newDocument';
import type { ChosenCustomer } from '@/documents/workingDocument';
import { KEY_CHECKIN_ID } from '@/foundation/constants/keys';
import { EMPTY } from '@/foundation/constants/values';
import { prefText } from '@/storage/access/preferenceRows';
import type { CompanyStore } from '@/storage/schema/tables';
import { readVisit } from './visit';
import { visitText } from './visitTexts';

/** The numbers of the customer's saved documents and filled carts that were made during the current visit. */
const documentsOfVisit = (db: CompanyStore, owner: number, cust_code: string): readonly string[] => {
  const check_in_id = prefText(db, owner, KEY_CHECKIN_ID);
  if (!check_in_id) return [];
  const saved = db.get('check_in_table', check_in_id)?.documents ?? [];
  const carts = db.from('document_draft').where({ check_in_id }).all();
  return [
    ...saved.filter((order_id) => db.get('order_table', order_id)?.cust_code === cust_code),
    ...carts
      .map(({ doc_type }) => newDocument(db, doc_type, owner))
      .filter((cart) => cart.customer().cust_code === cust_code && cart.lines().length > 0)
      .map((cart) => cart.number()),
  ];
};

/** Names the documents of the visit that don't follow it to another customer or branch; "" if there are none. */
export const documentsLeftBehind = (
  db: CompanyStore,
  owner: number,
  { cust_code, branch_id }: ChosenCustomer,
): string => {
  const { customer: before } = readVisit(db, owner);
  const isSame = before.cust_code === cust_code && before.branch_id === branch_id;
  const documents = isSame ? [] : documentsOfVisit(db, owner, before.cust_code);
  if (documents.length === 0) return EMPTY;
  const place = (before.cust_code === cust_code && before.branch_name) || before.cust_name;
  return [visitText('left_behind', { place }), ...documents].join('\n');
};
