import { chosenCustomer, keepCustomerUnder } from '@/documents/chosenCustomer';
import { draftOf, noteInDraft } from '@/documents/draft';
import type { SavedHeader } from '@/documents/records';
import { storedCustomer } from '@/documents/savedDocument';
import { bundleKeysOf, documentKeysOf } from '@/foundation/constants/documentKeys';
import { EDIT_BUNDLE, EDIT_ORDER } from '@/foundation/constants/values';
import { stopAutomaticSending } from '@/outbox/outboxTable';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';

/**
 * Product entry and the server functions read the customer from the keys of the edited document. If the app
 * closed before a newly chosen customer was saved, that choice still applies.
 */
const chooseOwnCustomer = (db: CompanyStore, order: SavedHeader): void => {
  const { order_id, doc_type } = order;
  const owner = activeSalesperson();
  const isGoingOn = draftOf(db, doc_type, owner)?.edited_id === order_id;
  if (isGoingOn && chosenCustomer(db, doc_type, EDIT_ORDER, owner).cust_code) return;
  db.write(() => {
    keepCustomerUnder(db, owner, documentKeysOf(doc_type, EDIT_ORDER), storedCustomer(db, order));
    noteInDraft(db, doc_type, owner, { edited_id: order_id });
  });
};

/** Prepares a saved document for editing. Returns the parameters for the cart. */
export const editSaved = (db: CompanyStore, order: SavedHeader) => {
  stopAutomaticSending(db, 'document', order.order_id);
  chooseOwnCustomer(db, order);
  return { order, type: EDIT_ORDER };
};

/** Like `editSaved`, for the cart of bundles. */
export const editBundleOrder = (db: CompanyStore, order: SavedHeader) => {
  stopAutomaticSending(db, 'document', order.order_id);
  keepCustomerUnder(db, activeSalesperson(), bundleKeysOf(EDIT_BUNDLE), storedCustomer(db, order));
  return { edit: EDIT_BUNDLE, order };
};
