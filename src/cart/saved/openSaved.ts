import { from_store } from '@/documents/loadDocument';
import { navigate } from '@/shell/navigation/go';
import type { CompanyStore } from '@/storage/schema/tables';
import { editBundleOrder } from '../editBundleOrder';
import { editSaved } from '../editSaved';

/** Opens a saved document to be changed; one that has just gone stays closed. */
export const openSaved = (db: CompanyStore, documentId: string): void => {
  const order = from_store(db, documentId);
  if (!order) return;
  if (order.has_event_items) navigate('BundleEventCart', editBundleOrder(db, order));
  else navigate('EditCart', editSaved(db, order));
};
