/*
 * Asks the user about deleting a saved document and resolves to whether to go on; the deletion
 * itself is left to the caller. The one change made here is to untie the credit note when the user
 * wants to keep it.
 */
import { companionsOf, creditNoteOf } from '@/documents/companions';
import { showsTotals, whatGoesToo } from '@/documents/companionTexts';
import { separate } from '@/documents/companionTies';
import { notePaidOnline } from '@/documents/payments/paidOnline';
import { askWhich } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { nameOf } from '@/outbox/kinds';
import type { CompanyStore } from '@/storage/schema/tables';
import { documentText } from './documentTexts';

/** Asks for confirmation, naming the document and everything that is deleted with it. */
export const askToDelete = async (
  db: CompanyStore,
  documentId: string,
  question = currentLanguage.language().proceed_del_order,
): Promise<boolean> => {
  await notePaidOnline(db, documentId);
  const texts = currentLanguage.language();
  const document = db.get('order_table', documentId);
  const note = creditNoteOf(db, documentId);
  // A function because it runs twice: for the question, and again after the answer to see whether
  // the companions changed meanwhile.
  const namesOfOthers = () =>
    whatGoesToo(companionsOf(db, documentId), showsTotals(document?.doc_type ?? ''));
  const others = namesOfOthers();
  const answer = await askWhich<'none' | 'all' | 'keep'>(
    [nameOf(db, 'document', documentId), question, ...others].join('\n'),
    [
      { text: texts.cancel, answer: 'none', style: 'cancel' },
      ...(note?.isHere ? [{ text: documentText('keep_note'), answer: 'keep' } as const] : []),
      { text: texts.delete, answer: 'all', style: 'destructive' },
    ],
    texts.del_order,
  );
  // A companion may have been sent or deleted while the question was open.
  if (answer !== 'none' && String(namesOfOthers()) !== String(others)) {
    // Starts over with the present names, and repeats until they are the same before and after the
    // answer. A cancelled question needs no repeat.
    return askToDelete(db, documentId, question);
  }
  // Comes after the comparison, so that nothing is untied for an answer that is about to be asked
  // again.
  if (answer === 'keep' && note) separate(db, documentId, note.id);
  return answer !== 'none';
};
