import { keepCustomerUnder } from '@/documents/chosenCustomer';
import type { OrderListObj } from '@/documents/records';
import { storedCustomer } from '@/documents/savedDocument';
import { bundleKeysOf } from '@/foundation/constants/documentKeys';
import { EDIT_BUNDLE } from '@/foundation/constants/values';
import { takeInHand } from '@/outbox/entries';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';

/** What the cart of bundles is opened with to edit a saved order; its customer is chosen for it. */
export const editBundleOrder = (db: CompanyStore, order: OrderListObj) => {
  takeInHand(db, 'document', order.order_id);
  keepCustomerUnder(db, activeSalesperson(), bundleKeysOf(EDIT_BUNDLE), storedCustomer(db, order));
  return { edit: EDIT_BUNDLE, order };
};
