import { savedDocument } from '@/documents/savedDocument';
import { tellMissing } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { nameOf } from '@/outbox/kinds';
import type { CompanyStore } from '@/storage/schema/tables';
import { readCart } from '../cartContent';
import { cartFault, type Fault } from '../cartFault';

/**
 * Why the cart wouldn't send the saved document. It may have got another type since, or the company another
 * rule. Bundles have no such rules, and documents without items are refused when they are sent.
 */
export const savedFault = (db: CompanyStore, documentId: string): Fault | undefined => {
  const document = savedDocument(db, documentId);
  const cart = document && readCart(db, document);
  return cart && cart.lines.length > 0 ? cartFault(cart, currentLanguage.language()) : undefined;
};

/** Whether all can be sent. Otherwise names the first that can't, and opens it. */
export const areSendable = async (
  db: CompanyStore,
  documentIds: readonly string[],
  open: (documentId: string) => unknown,
): Promise<boolean> => {
  for (const id of documentIds) {
    const fault = savedFault(db, id);
    if (!fault) continue;
    await tellMissing(`${nameOf(db, 'document', id)}\n\n${fault.text}`, () => open(id));
    return false;
  }
  return true;
};
