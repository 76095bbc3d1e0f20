import { offerToRemoveEmptyLines } from '@/documents/lines/emptyLines';
import type { BACK } from '@/foundation/constants/values';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import type { CompanyStore } from '@/storage/schema/tables';
import type { CartContent } from './cartContent';
import { tellFault } from './tellFault';
import { whatIsWrong } from './whatIsWrong';

/** Saves the document in the cart and returns its number. Otherwise the user is told why it can't be saved. */
export const saveCart = async (
  db: CompanyStore,
  cart: CartContent,
  action?: typeof BACK,
): Promise<string | undefined> => {
  const texts = currentLanguage.language();
  const wrong = whatIsWrong(cart, texts, action);
  const saved = wrong ? undefined : await cart.document.save();
  if (saved) await offerToRemoveEmptyLines(db, saved);
  else void tellFault(wrong ?? { text: texts.order_save_fail }, cart.document);
  return saved;
};
