/*
 * Loads a document's header and opens the cart that fits it: the bundle cart if it has event
 * items, the ordinary one otherwise. One function moves on within the current screens, the other
 * starts the navigation afresh.
 */
import { savedHeader } from '@/documents/loadDocument';
import { setDocumentType } from '@/foundation/state/currentDocumentType';
import { navigate, restart } from '@/navigation/go';
import type { CompanyStore } from '@/storage/schema/tables';
import { documentKind } from '../documentKinds';
import { editBundleOrder, editSaved } from '../editSaved';

/** Opens a saved document for editing; does nothing if it was just deleted. */
export const openSaved = (db: CompanyStore, documentId: string): void => {
  const order = savedHeader(db, documentId);
  if (!order) return;
  if (order.has_event_items) navigate('BundleEventCart', editBundleOrder(db, order));
  else navigate('EditCart', editSaved(db, order));
};

/** Like `openSaved`, from any other screen. */
export const openSavedAnywhere = (db: CompanyStore, documentId: string): void => {
  const order = savedHeader(db, documentId);
  if (!order) return;
  // `openSaved` leaves the current document type alone; coming from elsewhere, it may differ from
  // this document's, so it is set before the cart opens.
  setDocumentType(order.doc_type);
  if (order.has_event_items) {
    restart('OrdersList', 'BundleEventCart', { ...editBundleOrder(db, order), loadingExisting: true });
  } else {
    const params = { ...editSaved(db, order), loadingExisting: true };
    restart(documentKind(order.doc_type).stacks.saved, 'EditCart', params);
  }
};
