import { keepCustomerUnder } from '@/documents/chosenCustomer';
import type { SavedHeader } from '@/documents/records';
import { storedCustomer } from '@/documents/savedDocument';
import { bundleKeysOf, documentKeysOf } from '@/foundation/constants/documentKeys';
import { EDIT_BUNDLE, EDIT_ORDER } from '@/foundation/constants/values';
import { stopAutomaticSending } from '@/outbox/outboxTable';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';

/** Prepares a saved document for editing. Returns the parameters for the cart. */
export const editSaved = (db: CompanyStore, order: SavedHeader) => {
  stopAutomaticSending(db, 'document', order.order_id);
  // The product search and outside callers find the customer under these keys.
  const keys = documentKeysOf(order.doc_type, EDIT_ORDER);
  keepCustomerUnder(db, activeSalesperson(), keys, storedCustomer(db, order));
  return { order, type: EDIT_ORDER };
};

/** Like `editSaved`, for the cart of bundles. */
export const editBundleOrder = (db: CompanyStore, order: SavedHeader) => {
  stopAutomaticSending(db, 'document', order.order_id);
  keepCustomerUnder(db, activeSalesperson(), bundleKeysOf(EDIT_BUNDLE), storedCustomer(db, order));
  return { edit: EDIT_BUNDLE, order };
};
