import { documentKeysOf } from '@/foundation/constants/documentKeys';
import { ADD_ORDER, BUNDLE_DRAFT } from '@/foundation/constants/values';
import { removeKeys } from '../access/preferenceRows';
import type { CompanyStore } from '../schema/tables';
import { deleteBundles } from './bundles';

/** Removes what a salesperson has in the cart of this type, and the customer chosen for it. */
export const deleteCart = (db: CompanyStore, doc_type: string, salesperson_id: number): void => {
  const lines = db.from('order_cart_table').where({ doc_type, salesperson_id });
  lines.linked('children').delete();
  lines.delete();
  if (doc_type === BUNDLE_DRAFT) {
    deleteBundles(db.from('bundle_event_cart').where({ is_saved: false, salesperson_id }));
  }
  removeKeys(db, salesperson_id, documentKeysOf(doc_type, ADD_ORDER));
};
