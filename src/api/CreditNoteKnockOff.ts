/*
 * Adds to the knock-off functions one that starts from the id of a stored document.
 */
import { from_store } from '@/documents/loadDocument';
import { CreditNoteKnockOff as KnockOff } from '@/documents/transfer/knockOff';
import { CREDIT } from '@/foundation/constants/values';
import type { CompanyStore } from '@/storage/schema/tables';

export const CreditNoteKnockOff = {
  ...KnockOff,
  /** The same for a saved credit note; empty for other documents. */
  from_document: (db: CompanyStore, documentId: string, order_status: number, cancelStatus: number) => {
    const document = from_store(db, documentId);
    // The given status replaces the stored one. A missing document has no `doc_type`, so it also
    // gives an empty list.
    return document?.doc_type === CREDIT
      ? KnockOff.from({ ...document, order_status }, document.OrderItemsList, cancelStatus)
      : [];
  },
};
