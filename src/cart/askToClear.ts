/*
 * Asks whether the new document may be discarded and resolves to the user's answer; the discarding
 * is left to the caller.
 */
import { companionsOf } from '@/documents/companions';
import { whatGoesToo } from '@/documents/companionTexts';
import { notePaidOnline } from '@/documents/payments/paidOnline';
import { askToRemove } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import type { CompanyStore } from '@/storage/schema/tables';
import { aboutCart } from './aboutCart';
import type { CartContent } from './cartContent';

/** Asks for confirmation, naming everything that is deleted with the new document. */
export const askToClear = async (db: CompanyStore, cart: CartContent): Promise<boolean> => {
  await notePaidOnline(db, cart.number);
  const texts = currentLanguage.language();
  // The companions are read from the store again, because cart.companions can contain a credit
  // note that only saving would create, and that one can't be deleted.
  const about = aboutCart({ ...cart, companions: companionsOf(db, cart.number) }, whatGoesToo);
  const answers = { yes: texts.clear, no: texts.cancel_caps };
  return askToRemove([texts.clear_cart, about].join('\n'), answers, `#${cart.number}`);
};
