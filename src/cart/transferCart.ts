import { updateBranchOrderWithId } from '@/documents/branchOrders';
import { handOnNumber } from '@/documents/draft';
import { forgetCreditNumber, keptCreditNumber } from '@/documents/transfer/creditNumber';
import { sendDocument } from '@/documents/transfer/sendDocument';
import { transferOrderAndRelatedDocuments } from '@/documents/transfer/transferDocuments';
import { updateImageBindId } from '@/documents/uploads/binding';
import type { WorkingDocument } from '@/documents/workingDocument';
import {
  ADD_ORDER,
  BIND_TYPE_SO,
  DELETED,
  EMPTY,
  NOT_DELETED,
  TRANSFER_ORDER,
  YES,
} from '@/foundation/constants/flags';
import { report } from '@/foundation/report';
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
import { saveCart } from './saveCart';

/** Sends the document in the cart for good. */

type Report = (progress: string) => void;

interface Transferred {
  /** The office has the document, which is then gone from here. Otherwise all of it stays. */
  readonly isTaken: boolean;
  /** Why not, in the office's words; nothing when no answer came. */
  readonly reason?: string;
  /** Its number when it lies among the saved documents now. */
  readonly saved?: string;
}

const sentKey = (type: string): string => `sent:${type}:${activeSalesperson()}`;

/** The new document that the office may have, whatever was answered: "" for none. */
const noteSent = (db: CompanyStore, type: string, documentId: string): void =>
  store(db, activeSalesperson(), sentKey(type), documentId);

const mayHaveArrived = (db: CompanyStore, type: string, documentId: string): boolean =>
  prefRow(db, activeSalesperson(), sentKey(type))?.pref_name === documentId ||
  keptCreditNumber(db, documentId) !== undefined;

const contentOf = (document: WorkingDocument): string =>
  JSON.stringify([document.number(), document.customer(), document.header(), document.lines()]);

const finalRecord = (db: CompanyStore, document: WorkingDocument) =>
  document.record(completeHeader(db, document.header()), TRANSFER_ORDER);

const transferNew = async (
  db: CompanyStore,
  document: WorkingDocument,
  report: Report,
): Promise<Transferred> => {
  const { type } = document;
  const number = document.number();
  const branchId = Number(document.customer().branch_id) || 0;
  await updateBranchOrderWithId(true, BIND_TYPE_SO, number, branchId);
  await updateImageBindId(true, number, BIND_TYPE_SO);
  if ((await uploadImagesTakenBySalesperson(number, report)) !== YES) {
    return { isTaken: false, reason: currentLanguage.language().img_fail };
  }
  const sent = contentOf(document);
  const record = finalRecord(db, document);
  const wasSent = mayHaveArrived(db, type, number);
  noteSent(db, type, number);
  await flush();
  let reason: string | undefined;
  const outcome = await sendDocument(db, {
    ...record,
    type,
    cancelStatus: NOT_DELETED,
    onRefused: (heard) => {
      reason = heard;
    },
  });
  if (reason && !wasSent) noteSent(db, type, EMPTY);
  // Of a document of returned goods alone the office has the credit note.
  const isTaken = outcome === number || outcome === YES;
  // What was entered on the way has yet to be sent.
  if (!isTaken || contentOf(document) !== sent) return { isTaken: false, reason };
  db.write(() => {
    document.clear(true);
    forgetCreditNumber(db, number);
  });
  // When the browser can't keep it the window says so; the office has the document all the same.
  await flush().catch(() => {});
  return { isTaken: true };
};

/** Saves it first, with what was changed and what is made from it. */
const transferSaved = async (
  db: CompanyStore,
  document: WorkingDocument,
  report: Report,
): Promise<Transferred> => {
  const saved = await saveCart(db, document);
  if (!saved) return { isTaken: false, reason: currentLanguage.language().order_save_fail };
  const reasons: string[] = [];
  const outcome = await transferOrderAndRelatedDocuments(saved, NOT_DELETED, report, (reason) =>
    reasons.push(reason),
  );
  if (outcome === YES) return { isTaken: true };
  chooseOwnCustomer(db, saved);
  return { isTaken: false, reason: reasons.join('\n'), saved };
};

export const transferCart = async (
  db: CompanyStore,
  document: WorkingDocument,
  onStage: Report,
): Promise<Transferred> => {
  const isNew = document.mode === ADD_ORDER && !document.header().makeDeliveryOrder;
  try {
    return await (isNew ? transferNew : transferSaved)(db, document, onStage);
  } catch (error) {
    report(error, 'transferring a document');
    return { isTaken: false };
  }
};

/**
 * Gives a new document up, at the office too if it may have arrived there. False: the office could not be
 * told, so it stays.
 */
export const clearCart = async (db: CompanyStore, document: WorkingDocument): Promise<boolean> => {
  const { type } = document;
  const number = document.number();
  const isPaid = db.from('salesperson_payment').where({ with_doc_id: number }).exists();
  const isSent = mayHaveArrived(db, type, number);
  const isCancelled = isSent
    ? (await sendDocument(db, { ...finalRecord(db, document), lines: [], type, cancelStatus: DELETED })) ===
      number
    : await inactivePaymentByDocId(number, transferPaymentToAPI);
  if (!isCancelled || !document.clear()) return false;
  forgetCreditNumber(db, number);
  if (!isSent && !isPaid) handOnNumber(db, type, activeSalesperson(), number);
  return true;
};
