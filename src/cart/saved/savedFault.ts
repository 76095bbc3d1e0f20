import { savedDocument } from '@/documents/savedDocument';
import { currentLanguage } from '@/foundation/state/currentLanguage';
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
