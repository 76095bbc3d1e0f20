import { chosenCustomer, keepCustomerUnder } from '@/documents/chosenCustomer';
import { draftOf, noteInDraft } from '@/documents/draft';
import type { OrderListObj } from '@/documents/records';
import { storedCustomer } from '@/documents/savedDocument';
import { bundleKeysOf, documentKeysOf } from '@/foundation/constants/documentKeys';
import { EDIT_BUNDLE, EDIT_ORDER } from '@/foundation/constants/values';
import { takeInHand } from '@/outbox/entries';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';

/**
 * Product entry and the server look under the keys of the edited document for whom it is. Another customer
 * who was chosen for this same document, but not saved before the app ended, still holds.
 */
const chooseOwnCustomer = (db: CompanyStore, order: OrderListObj): void => {
  const { order_id, doc_type } = order;
  const owner = activeSalesperson();
  const isGoingOn = draftOf(db, doc_type, owner)?.edited_id === order_id;
  if (isGoingOn && chosenCustomer(db, doc_type, EDIT_ORDER, owner).cust_code) return;
  db.write(() => {
    keepCustomerUnder(db, owner, documentKeysOf(doc_type, EDIT_ORDER), storedCustomer(db, order));
    noteInDraft(db, doc_type, owner, { edited_id: order_id });
  });
};

/** What the cart is opened with to edit a saved document; its customer is chosen for it. */
export const editSaved = (db: CompanyStore, order: OrderListObj) => {
  takeInHand(db, 'document', order.order_id);
  chooseOwnCustomer(db, order);
  return { order, type: EDIT_ORDER };
};

/** The same for the cart of bundles. */
export const editBundleOrder = (db: CompanyStore, order: OrderListObj) => {
  takeInHand(db, 'document', order.order_id);
  keepCustomerUnder(db, activeSalesperson(), bundleKeysOf(EDIT_BUNDLE), storedCustomer(db, order));
  return { edit: EDIT_BUNDLE, order };
};
