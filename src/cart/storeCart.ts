import { currentLanguage } from '@/foundation/state/currentLanguage';
import { MessageBox } from '@/foundation/state/MessageBox';
import { sendAndTell } from '@/outbox/send';
import type { CompanyStore } from '@/storage/schema/tables';
import type { CartContent } from './cartContent';
import { saveCart } from './saveCart';
import { whatIsWrong } from './whatIsWrong';

/** Saves a document that is right; else the user is told why not. */
export const saveIfRight = async (db: CompanyStore, cart: CartContent): Promise<string | undefined> => {
  const texts = currentLanguage.language();
  const wrong = whatIsWrong(cart, texts);
  const saved = wrong ? undefined : await saveCart(db, cart.document);
  if (!saved) MessageBox.show(wrong ?? texts.order_save_fail, 'danger');
  return saved;
};

/** The office sees it at once, as one that can still change. */
export const storeCart = async (db: CompanyStore, cart: CartContent): Promise<string | undefined> => {
  const saved = await saveIfRight(db, cart);
  if (saved) void sendAndTell(db, { kind: 'document', id: saved, as: 'draft' });
  return saved;
};
