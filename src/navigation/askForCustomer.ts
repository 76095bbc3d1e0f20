import { from_store } from '@/documents/loadDocument';
import type { WorkingDocument } from '@/documents/workingDocument';
import { ADD_ORDER } from '@/foundation/constants/values';
import { tellMissing } from '@/foundation/messages';
import { rulesFor } from '@/foundation/state/documentRules';
import { companyDB } from '@/storage/files/companyDB';
import { openCustomers } from './cartRoutes';

/**
 * Explains that the document needs a customer and opens the customer list. `leave` closes the current screen
 * first.
 */
export const askForCustomer = (
  text: string,
  document: WorkingDocument,
  leave?: () => void,
): Promise<void> => {
  const isNew = document.mode === ADD_ORDER;
  const order = isNew ? undefined : (from_store(companyDB(), document.number()) ?? undefined);
  return tellMissing(text, () => {
    leave?.();
    openCustomers(order, {
      customer: document.customer(),
      restrictions: rulesFor(document.type).restrictions('cart'),
    });
  });
};
