import type { OrderListObj } from '@/documents/records';
import { savedDocument } from '@/documents/savedDocument';
import { documentKeysOf } from '@/foundation/constants/documentKeys';
import { EDIT_ORDER } from '@/foundation/constants/flags';
import { store } from '@/storage/access/preferenceRows';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';

/** Product entry and the server look under the keys of the edited document for whom it is. */
export const chooseOwnCustomer = (db: CompanyStore, documentId: string): void => {
  const document = savedDocument(db, documentId);
  if (!document?.clear()) return;
  const { cust_id, cust_code, cust_name, branch_id, branch_code, branch_name } = document.customer();
  const values = [cust_id, cust_code, cust_name, branch_id, branch_code, branch_name];
  db.write(() => {
    documentKeysOf(document.type, EDIT_ORDER).forEach((key, at) => {
      store(db, activeSalesperson(), key, values[at] ?? '');
    });
  });
};

/** What the cart is opened with to edit a saved document; its customer is chosen for it. */
export const editSaved = (db: CompanyStore, order: OrderListObj) => {
  chooseOwnCustomer(db, order.order_id);
  return { order, type: EDIT_ORDER };
};
