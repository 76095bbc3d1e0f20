import { updateBranchOrderWithId } from '@/documents/branchOrders';
import { forgetCreditNumber, keptCreditNumber } from '@/documents/transfer/creditNumber';
import { getDataOfCustomerAndProduct } from '@/documents/transfer/sendDocument';
import { transferOrderAndRelatedDocuments } from '@/documents/transfer/transferDocuments';
import { updateImageBindId } from '@/documents/uploads/binding';
import type { WorkingDocument } from '@/documents/workingDocument';
import {
  ADD_ORDER,
  BIND_TYPE_SO,
  DELETED,
  NOT_DELETED,
  TRANSFER_ORDER,
  YES,
} from '@/foundation/constants/flags';
import { showAlert } from '@/foundation/helper/alerts';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { flush } from '@/platform/sqlite';
import { transferPaymentToAPI } from '@/server/action/transfers';
import { uploadImagesTakenBySalesperson } from '@/server/action/uploads';
import { prefRow, store } from '@/storage/access/preferenceRows';
import { inactivePaymentByDocId } from '@/storage/delete/payments';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { completeHeader } from './completeHeader';
import { chooseOwnCustomer } from './editSaved';

/** Sends the document in the cart for good. */

type Report = (progress: string) => void;

const sentKey = (type: string): string => `sent:${type}:${activeSalesperson()}`;

/** From before the first try to send it, the office may have a new document, whatever was answered. */
const noteSent = (db: CompanyStore, { type, number }: WorkingDocument): void =>
  store(db, activeSalesperson(), sentKey(type), number());

const maybeSent = (db: CompanyStore, { type, number }: WorkingDocument): boolean =>
  prefRow(db, activeSalesperson(), sentKey(type))?.pref_name === number() ||
  keptCreditNumber(db, number()) !== undefined;

const contentOf = (document: WorkingDocument): string =>
  JSON.stringify([document.number(), document.customer(), document.header(), document.lines()]);

const finalRecord = (db: CompanyStore, document: WorkingDocument) =>
  document.record(completeHeader(db, document.header()), TRANSFER_ORDER);

const transferNew = async (db: CompanyStore, document: WorkingDocument, report: Report): Promise<boolean> => {
  const number = document.number();
  const branchId = Number(document.customer().branch_id) || 0;
  await updateBranchOrderWithId(true, BIND_TYPE_SO, number, branchId);
  await updateImageBindId(true, number, BIND_TYPE_SO);
  if ((await uploadImagesTakenBySalesperson(number, report)) !== YES) {
    showAlert(currentLanguage.language().img_fail);
    return false;
  }
  const sent = contentOf(document);
  const record = finalRecord(db, document);
  noteSent(db, document);
  await flush();
  const outcome = await getDataOfCustomerAndProduct(record.document, record.lines);
  // What was entered on the way has yet to be sent.
  if (outcome !== number || contentOf(document) !== sent) return false;
  db.write(() => {
    document.clear(true);
    forgetCreditNumber(db, number);
  });
  await flush();
  return true;
};

/** With what was changed. */
const transferSaved = async (
  db: CompanyStore,
  document: WorkingDocument,
  report: Report,
): Promise<boolean> => {
  const saved = await document.save(completeHeader(db, document.header()));
  if (!saved) return false;
  if ((await transferOrderAndRelatedDocuments(saved, NOT_DELETED, report)) === YES) return true;
  chooseOwnCustomer(db, saved);
  return false;
};

/** True when the office has the document, which is then gone from here. Otherwise all of it stays. */
export const transferCart = (
  db: CompanyStore,
  document: WorkingDocument,
  report: Report,
): Promise<boolean> =>
  document.mode === ADD_ORDER ? transferNew(db, document, report) : transferSaved(db, document, report);

/**
 * Gives a new document up, at the office too if it may have arrived there. False: the office could not be
 * told, so it stays.
 */
export const clearCart = async (db: CompanyStore, document: WorkingDocument): Promise<boolean> => {
  const number = document.number();
  const isCancelled = maybeSent(db, document)
    ? (await getDataOfCustomerAndProduct(finalRecord(db, document).document, [], DELETED)) === number
    : await inactivePaymentByDocId(number, transferPaymentToAPI);
  if (isCancelled) forgetCreditNumber(db, number);
  return isCancelled && document.clear();
};
