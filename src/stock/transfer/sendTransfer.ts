import { ask } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { tellResult, watchUser } from '@/navigation/watchUser';
import { send } from '@/outbox/send';
import { whyNotTaken } from '@/outbox/whyNotTaken';
import type { CompanyStore } from '@/storage/schema/tables';
import { transferText } from './transferTexts';

export const isTransferMeant = (): Promise<boolean> => {
  const texts = currentLanguage.language();
  return ask(texts.transfer_stock_transfer, { yes: texts.transfer, no: texts.cancel });
};

/** Submits a saved transfer and tells the user the result. Returns whether the office accepted it. */
export const sendTransfer = async (db: CompanyStore, id: string): Promise<boolean> => {
  const texts = currentLanguage.language();
  const userState = watchUser();
  const outcome = await send(db, 'stockTransfer', id);
  const why = whyNotTaken(outcome, { noAnswer: transferText('no_answer'), refused: transferText('kept') });
  const message = outcome.isTaken ? [id, texts.success_transfer] : [id, texts.fail_transfer, why];
  tellResult(userState(), message.join('\n\n'), outcome.isTaken ? 'good' : 'bad');
  return outcome.isTaken;
};
