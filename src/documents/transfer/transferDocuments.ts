import { DELETED, NO, NOT_DELETED, SALES, TRANSFER_ORDER, YES } from '@/foundation/constants/flags';
import { showAlert } from '@/foundation/helper/alerts';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { uploadImagesTakenBySalesperson } from '@/server/action/uploads';
import { countNumberOfOrders } from '@/storage/access/savedCounts';
import { deleteDocument } from '@/storage/delete/documents';
import { withActiveDB } from '@/storage/files/activeStore';
import type { CompanyStore } from '@/storage/schema/tables';
import { loadDocument } from '../loadDocument';
import { documentsMadeFrom } from '../referenceDocuments';
import { uploadsOf } from '../uploads/binding';
import { creditNoteOf, forgetCreditNumber } from './creditNumber';
import { noteAnswer } from './officeAnswer';
import { sendDocument } from './sendDocument';

/** Sends saved documents for good. Each leaves this device when the office has it, and not before. */

interface Reports {
  readonly onProgress?: (text: string) => void;
  /** Hears why a document was not taken; left out, the user is told at once. */
  readonly onRefused?: (reason: string) => void;
}

/** All that would be lost with these documents, as it is now. */
const contentOf = (db: CompanyStore, documentIds: readonly string[]): string =>
  JSON.stringify(
    documentIds.map((id) => [
      db.get('order_table', id),
      db.get('branch_order', id),
      uploadsOf(db, id).pick('upload_filename'),
    ]),
  );

const remove = (db: CompanyStore, order_id: string): void => {
  deleteDocument(db, order_id);
  db.from('branch_order').where({ order_id }).delete();
  uploadsOf(db, order_id).delete();
  forgetCreditNumber(db, order_id);
};

const sendPhotos = async (
  documentIds: readonly string[],
  onProgress: Reports['onProgress'],
): Promise<boolean> => {
  for (const id of documentIds) {
    if ((await uploadImagesTakenBySalesperson(id, onProgress)) !== YES) return false;
  }
  return true;
};

/** A document and its credit note go together and leave together. */
const transferOne = async (
  db: CompanyStore,
  documentId: string,
  cancelStatus: number,
  { onProgress, onRefused }: Reports,
): Promise<boolean> => {
  const stored = db.get('order_table', documentId);
  // It went with another one.
  if (!stored) return true;
  const creditNote = creditNoteOf(db, documentId);
  const going = [documentId, ...(creditNote ? [creditNote.order_id] : [])];
  const sent = contentOf(db, going);
  if (cancelStatus !== DELETED && !(await sendPhotos(going, onProgress))) {
    const reason = currentLanguage.language().img_fail;
    noteAnswer(db, documentId, { sent: 'final', at: Date.now(), isTaken: false, reason });
    (onRefused ?? showAlert)(reason);
    return false;
  }

  const document = { ...loadDocument(db, stored), order_status: TRANSFER_ORDER };
  const type = document.doc_type || SALES;
  const lines = document.OrderItemsList;
  const outcome = await sendDocument(db, { document, lines, type, cancelStatus, onRefused });
  if (outcome !== documentId && outcome !== YES) return false;

  // What was changed on the way has yet to be sent.
  if (contentOf(db, going) !== sent) return false;
  db.write(() => {
    for (const id of going) remove(db, id);
  });
  return true;
};

const underWay = new Map<string, Promise<boolean>>();

/** Who asks again meanwhile gets the same answer. */
const transferOnce = (...[db, documentId, cancelStatus, reports]: Parameters<typeof transferOne>) => {
  const key = `${cancelStatus} ${documentId}`;
  const known = underWay.get(key);
  if (known) return known;
  const transfer = transferOne(db, documentId, cancelStatus, reports).finally(() => underWay.delete(key));
  underWay.set(key, transfer);
  return transfer;
};

/** One after the other; a refused one doesn't hold up the rest. True when the office has them all. */
const transferAll = async (
  db: CompanyStore,
  documentIds: readonly string[],
  cancelStatus: number,
  reports: Reports = {},
): Promise<boolean> => {
  let areTaken = true;
  for (const id of documentIds) areTaken = (await transferOnce(db, id, cancelStatus, reports)) && areTaken;
  await countNumberOfOrders();
  return areTaken;
};

/** The documents made from it go first, so that it stays in view until all is done. */
const withMadeFrom = (db: CompanyStore, documentId: string): string[] => {
  const creditNote = creditNoteOf(db, documentId)?.order_id;
  return [...documentsMadeFrom(db, documentId).filter((id) => id !== creditNote), documentId];
};

/**
 * Sends a saved document, its photos and the documents made from it for good, or cancels them with
 * `DELETED`. `YES` when the office has them all.
 */
export const transferOrderAndRelatedDocuments = (
  documentId: string,
  cancelStatus: number = NOT_DELETED,
  onProgress?: Reports['onProgress'],
  onRefused?: Reports['onRefused'],
): Promise<typeof YES | typeof NO> =>
  withActiveDB<typeof YES | typeof NO>(async (db) => {
    if (!db.get('order_table', documentId)) return NO;
    const isDone = await transferAll(db, withMadeFrom(db, documentId), cancelStatus, {
      onProgress,
      onRefused,
    });
    return isDone ? YES : NO;
  }, NO);

/** Sends the documents of a visit for good, as far as they are still here. True when the office has them all. */
export const makeOrderObjectBasedOnCheckin = (documentIds: readonly string[]): Promise<boolean> =>
  withActiveDB((db) => {
    const here = documentIds.filter((id) => db.get('order_table', id));
    return transferAll(db, [...new Set(here.flatMap((id) => withMadeFrom(db, id)))], NOT_DELETED);
  }, false);
