import { from_store } from '@/documents/loadDocument';
import { savedDocument } from '@/documents/savedDocument';
import {
  BUNDLE_BRANCHCODE,
  BUNDLE_BRANCHID,
  BUNDLE_BRANCHNAME,
  BUNDLE_CUSTCODE,
  BUNDLE_CUSTID,
  BUNDLE_CUSTNAME,
} from '@/foundation/constants/documentKeys';
import { navigate } from '@/shell/navigation/go';
import { store } from '@/storage/access/preferenceRows';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { editSaved } from '../editSaved';

/** The cart of bundles looks up its customer under keys of its own. */
const chooseCustomerOfBundle = (db: CompanyStore, documentId: string): void => {
  const customer = savedDocument(db, documentId)?.customer();
  if (!customer) return;
  const chosen = {
    [BUNDLE_CUSTID]: customer.cust_id,
    [BUNDLE_CUSTCODE]: customer.cust_code,
    [BUNDLE_CUSTNAME]: customer.cust_name,
    [BUNDLE_BRANCHID]: customer.branch_id,
    [BUNDLE_BRANCHCODE]: customer.branch_code,
    [BUNDLE_BRANCHNAME]: customer.branch_name,
  };
  db.write(() => {
    for (const [key, value] of Object.entries(chosen)) store(db, activeSalesperson(), key, value);
  });
};

/** Opens a saved document to be changed; one that has just gone stays closed. */
export const openSaved = (db: CompanyStore, documentId: string): void => {
  const order = from_store(db, documentId);
  if (!order) return;
  if (order.has_event_items) {
    chooseCustomerOfBundle(db, documentId);
    navigate('BundleEventCart', { edit: 'editbundle', order });
  } else {
    navigate('EditCart', editSaved(db, order));
  }
};
