/*
 * Takes a saved visit through the checks before a transfer, sends it and tells the user the
 * result, or cancels it after a question. The visit's documents are read from the store again
 * between steps, because a step can remove some of them. Nothing is sent until empty documents are
 * gone, the others are complete and sendable, and the user has agreed.
 */
import { openSavedAnywhere } from '@/cart/saved/openSaved';
import { areSendable } from '@/cart/saved/savedFault';
import { companionsOf } from '@/documents/companions';
import { showsTotals, whatGoesToo } from '@/documents/companionTexts';
import { incompleteDocuments } from '@/documents/incompleteDocuments';
import { notePaidOnline } from '@/documents/payments/paidOnline';
import { visitText } from '@/fieldwork/visitTexts';
import { ask, askToRemove, tellMissing } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { tellResult, watchUser } from '@/navigation/watchUser';
import { nameOf } from '@/outbox/kinds';
import { offerNextStep } from '@/outbox/offerNextStep';
import { send } from '@/outbox/send';
import type { CompanyStore } from '@/storage/schema/tables';
import { deleteEmptyDocuments } from './emptyDocuments';

/** Transfers or deletes saved visits together with their documents. */

const documentsOf = (db: CompanyStore, check_in_id: string): string[] =>
  [...new Set(db.get('check_in_table', check_in_id)?.documents)].filter((id) => db.get('order_table', id));

/**
 * Puts one document on each line, ready to be joined into a message.
 */
const namesOf = (db: CompanyStore, documentIds: readonly string[]): string =>
  documentIds.map((id) => nameOf(db, 'document', id)).join('\n');

/** If a step fails, whatever has not been transferred stays on the phone. */
const sendVisit = async (db: CompanyStore, id: string): Promise<boolean> => {
  const texts = currentLanguage.language();
  const userState = watchUser();
  const name = nameOf(db, 'visit', id);
  // Noted before sending, so that a refused document can be looked for afterwards in the original
  // order.
  const documents = documentsOf(db, id);
  const outcome = await send(db, 'visit', id);
  if (outcome.isTaken) {
    tellResult(userState(), `${name}\n\n${texts.check_tran_success}`, 'good');
    return true;
  }
  // Reads the documents again to see what is left. If the first of three was accepted and the
  // second refused, two remain and the message speaks of the orders; if none remain, it speaks of
  // the visit.
  const failure = documentsOf(db, id).length > 0 ? texts.tran_order_fail : texts.check_tran_fail;
  const again = () => sendVisit(db, id);
  // Needs a reason and something that was really sent; otherwise no document is singled out and
  // the visit's own name is shown.
  const isRefused = outcome.reason !== undefined && !outcome.isUnsent;
  // Those before it were accepted and removed from the device.
  const refused = documents.find((documentId) => isRefused && db.get('order_table', documentId));
  return offerNextStep(
    userState(),
    { outcome, name: refused ? nameOf(db, 'document', refused) : name, failure },
    { again, ...(refused && { open: () => openSavedAnywhere(db, refused) }) },
  );
};

/**
 * Transfers the documents, then the photos, then the visit. `complete` opens a document that is incomplete.
 */
export const transferVisit = async (
  db: CompanyStore,
  id: string,
  complete: (documentId: string) => void,
): Promise<void> => {
  const texts = currentLanguage.language();
  // Declining to delete an empty document ends the whole transfer.
  if (!(await deleteEmptyDocuments(db, documentsOf(db, id)))) return;
  const lacking = await incompleteDocuments(db, documentsOf(db, id));
  const [first] = lacking;
  if (first) {
    const message = [visitText('incomplete'), '', namesOf(db, lacking)].join('\n');
    // Opens only the first incomplete document, although the message names them all. The transfer
    // ends here, and the caller starts it again once the document is stored.
    return tellMissing(message, () => complete(first));
  }
  const open = (documentId: string) => openSavedAnywhere(db, documentId);
  if (!(await areSendable(db, documentsOf(db, id), open))) return;
  const answers = { yes: texts.ok, no: texts.cancel };
  if (await ask(texts.transfer_checkin_msg, answers, texts.transfer_checkin)) await sendVisit(db, id);
};

/** Also cancels the visit's documents, which the office may already have. */
export const deleteVisit = async (db: CompanyStore, id: string): Promise<void> => {
  const texts = currentLanguage.language();
  const documents = documentsOf(db, id);
  for (const documentId of documents) await notePaidOnline(db, documentId);
  const also = documents.length > 0 ? ['', visitText('also_deleted'), namesOf(db, documents)] : [];
  // Lists what is deleted along with the documents. `every` is true for an empty list, but then
  // there are no companions to describe either.
  const companions = whatGoesToo(
    documents.flatMap((documentId) => companionsOf(db, documentId)),
    documents.every((documentId) => showsTotals(db.get('order_table', documentId)?.doc_type ?? '')),
  );
  const question = [nameOf(db, 'visit', id), texts.delete_checkin_msg, ...also, ...companions].join('\n');
  const buttons = { yes: texts.delete, no: texts.cancel };
  if (!(await askToRemove(question, buttons, texts.delete_checkin))) return;
  const userState = watchUser();
  // A cancellation that is put off until later counts as success here, so only one that is neither
  // taken nor postponed is reported.
  const { isTaken, isLater, reason } = await send(db, 'visit', id, 'cancelled');
  if (!isTaken && !isLater) tellResult(userState(), reason ?? texts.err_msg, 'bad');
};
