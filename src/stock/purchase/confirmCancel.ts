import { ask } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { mayBeFinal } from '@/outbox/outboxTable';
import type { CompanyStore } from '@/storage/schema/tables';
import { requestText } from './requestTexts';

/** Asks for confirmation before cancelling a request at the office. Drafts that were never sent need none. */
export const confirmCancel = async (db: CompanyStore, id: string): Promise<boolean> => {
  if (!mayBeFinal(db, { kind: 'purchaseRequest', id })) return true;
  const texts = currentLanguage.language();
  return ask(requestText('cancel_there', { id }), { yes: texts.yes_caps, no: texts.cancel_caps });
};
