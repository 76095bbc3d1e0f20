import { ask } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { mayBeFinal } from '@/outbox/entries';
import type { CompanyStore } from '@/storage/schema/tables';
import { requestText } from './requestTexts';

/** Asks before the office is told to stop supplying goods; a mere draft goes without a question. */
export const isCancelMeant = async (db: CompanyStore, id: string): Promise<boolean> => {
  if (!mayBeFinal(db, { kind: 'purchaseRequest', id })) return true;
  const texts = currentLanguage.language();
  return ask(requestText('cancel_there', { id }), { yes: texts.yes_caps, no: texts.cancel_caps });
};
