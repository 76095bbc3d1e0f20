import { offerToRemoveEmptyLines } from '@/documents/lines/emptyLines';
import type { BACK } from '@/foundation/constants/values';
import { tell } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import type { CompanyStore } from '@/storage/schema/tables';
import type { CartContent } from './cartContent';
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
  else tell(wrong ?? texts.order_save_fail, 'danger');
  return saved;
};
