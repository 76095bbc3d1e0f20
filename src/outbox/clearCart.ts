import { companionsOf, isTied } from '@/documents/companions';
import { releasePayments } from '@/documents/companionTies';
import type { WorkingDocument } from '@/documents/workingDocument';
import type { CompanyStore } from '@/storage/schema/tables';
import { entryOf } from './outboxTable';
import { sendAndTell } from './send';

/** Discards a new document and everything taken with it. Returns false if that failed. */
export const clearCart = async (db: CompanyStore, document: WorkingDocument): Promise<boolean> => {
  const number = document.number();
  // Earlier versions sent documents without saving them. One whose reply was lost must be cancelled.
  if (entryOf(db, { kind: 'document', id: number })?.sent_as) {
    const saved = await document.save();
    if (saved) void sendAndTell(db, { kind: 'document', id: saved, as: 'cancelled' });
    return saved !== undefined;
  }
  const companions = companionsOf(db, number).filter(isTied);
  releasePayments(db, number);
  if (!document.clear()) return false;
  for (const { kind, id } of companions) void sendAndTell(db, { kind, id, as: 'cancelled' });
  return true;
};
