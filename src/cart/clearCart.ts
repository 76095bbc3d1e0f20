import { companionsOf, isTied } from '@/documents/companions';
import { releasePayments } from '@/documents/companionTies';
import { notePaidOnline } from '@/documents/payments/paidOnline';
import type { WorkingDocument } from '@/documents/workingDocument';
import { askToRemove } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { entryOf } from '@/outbox/outboxTable';
import { sendAndTell } from '@/outbox/send';
import type { CompanyStore } from '@/storage/schema/tables';
import { aboutCart } from './aboutCart';
import type { CartContent } from './cartContent';
import { whatGoesToo } from './companionTexts';

/** Asks for confirmation, naming everything that is deleted with the new document. */
export const askToClear = async (db: CompanyStore, cart: CartContent): Promise<boolean> => {
  await notePaidOnline(db, cart.number);
  const texts = currentLanguage.language();
  const about = aboutCart({ ...cart, companions: companionsOf(db, cart.number) }, whatGoesToo);
  const answers = { yes: texts.clear, no: texts.cancel_caps };
  return askToRemove([texts.clear_cart, about].join('\n'), answers, `#${cart.number}`);
};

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
