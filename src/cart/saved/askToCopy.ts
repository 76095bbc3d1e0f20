/*
 * Checks for items and then asks the user to confirm, so the result is true only for a document
 * with items and a "yes".
 */
import { hasLines } from '@/documents/hasLines';
import { askWhich, tell } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { outboxText } from '@/outbox/outboxTexts';
import type { CompanyStore } from '@/storage/schema/tables';

/** Explains it if the document has no items to copy. */
export const askToCopy = async (db: CompanyStore, documentId: string): Promise<boolean> => {
  if (!hasLines(db, documentId)) {
    // Awaited, so the caller gets its `false` after the message has been dealt with.
    await tell(outboxText('no_items'), 'warning');
    return false;
  }
  const { copy_order, yes, no } = currentLanguage.language();
  return askWhich<boolean>(copy_order, [
    { text: yes.toUpperCase(), answer: true },
    { text: no.toUpperCase(), answer: false, style: 'cancel' },
  ]);
};
