import { offerToRemoveEmptyLines } from '@/documents/lines/emptyLines';
import type { BACK } from '@/foundation/constants/values';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import type { CompanyStore } from '@/storage/schema/tables';
import type { CartContent } from './cartContent';
import { cartFault } from './cartFault';
import { tellFault } from './tellFault';

/** Saves the document in the cart and returns its number. If that isn't possible, the user is told why. */
export const saveCart = async (
  db: CompanyStore,
  cart: CartContent,
  action?: typeof BACK,
): Promise<string | undefined> => {
  const texts = currentLanguage.language();
  const wrong = cartFault(cart, texts, action);
  const saved = wrong ? undefined : await cart.document.save();
  if (saved) await offerToRemoveEmptyLines(db, saved);
  else void tellFault(wrong ?? { text: texts.order_save_fail }, cart.document);
  return saved;
};
