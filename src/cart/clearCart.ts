import { keepPaidOnline } from '@/documents/payments/documentPayment';
import { notePaidOnline } from '@/documents/payments/paidOnline';
import type { WorkingDocument } from '@/documents/workingDocument';
import { entryOf } from '@/outbox/entries';
import { sendAndTell } from '@/outbox/send';
import type { CompanyStore } from '@/storage/schema/tables';

/** Gives a new document up. False: it is still there. */
export const clearCart = async (db: CompanyStore, document: WorkingDocument): Promise<boolean> => {
  const number = document.number();
  // Earlier versions sent documents out of the cart: one without an answer has to be cancelled.
  if (entryOf(db, { kind: 'document', id: number })?.sent_as) {
    const saved = await document.save();
    if (saved) void sendAndTell(db, { kind: 'document', id: saved, as: 'cancelled' });
    return saved !== undefined;
  }
  await notePaidOnline(db, number);
  keepPaidOnline(db, number);
  const payments = db.from('salesperson_payment').where({ with_doc_id: number }).pick('payment_id');
  if (!document.clear()) return false;
  for (const { payment_id } of payments) {
    void sendAndTell(db, { kind: 'payment', id: payment_id, as: 'cancelled' });
  }
  return true;
};
