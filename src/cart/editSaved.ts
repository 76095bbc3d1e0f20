import { editedDocument, noteEdited } from '@/documents/draft';
import type { OrderListObj } from '@/documents/records';
import { savedDocument } from '@/documents/savedDocument';
import { documentKeysOf } from '@/foundation/constants/documentKeys';
import { EDIT_ORDER } from '@/foundation/constants/values';
import { takeInHand } from '@/outbox/entries';
import { prefRow, store } from '@/storage/access/preferenceRows';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';

/**
 * Product entry and the server look under the keys of the edited document for whom it is. Another customer
 * who was chosen for this same document, but not saved before the app ended, still holds.
 */
const chooseOwnCustomer = (db: CompanyStore, documentId: string): void => {
  const document = savedDocument(db, documentId);
  if (!document) return;
  const owner = activeSalesperson();
  const keys = documentKeysOf(document.type, EDIT_ORDER);
  const isGoingOn = editedDocument(db, document.type, owner) === documentId;
  if (isGoingOn && prefRow(db, owner, keys[1])?.pref_name) return;
  document.clear();
  const { cust_id, cust_code, cust_name, branch_id, branch_code, branch_name } = document.customer();
  const values = [cust_id, cust_code, cust_name, branch_id, branch_code, branch_name];
  db.write(() => {
    keys.forEach((key, at) => {
      store(db, owner, key, values[at] ?? '');
    });
    noteEdited(db, document.type, owner, documentId);
  });
};

/** What the cart is opened with to edit a saved document; its customer is chosen for it. */
export const editSaved = (db: CompanyStore, order: OrderListObj) => {
  takeInHand(db, 'document', order.order_id);
  chooseOwnCustomer(db, order.order_id);
  return { order, type: EDIT_ORDER };
};
