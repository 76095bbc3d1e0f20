import type { WorkingDocument } from '@/documents/workingDocument';
import { tellMissing } from '@/foundation/messages';
import { rulesFor } from '@/foundation/state/documentRules';
import { openCustomers, orderOf } from './cartRoutes';

/**
 * Explains that the document needs a customer and opens the customer list. `leave` closes the current screen
 * first.
 */
export const askForCustomer = (
  text: string,
  document: WorkingDocument,
  leave?: () => void,
): Promise<void> => {
  const order = orderOf(document);
  return tellMissing(text, () => {
    leave?.();
    openCustomers(order, {
      customer: document.customer(),
      restrictions: rulesFor(document.type).restrictions('cart'),
    });
  });
};
