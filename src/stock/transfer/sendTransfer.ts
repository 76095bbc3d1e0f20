/*
 * Asks the user to confirm a transfer and submits a saved one. Before sending, corrections are
 * taken over into the saved transfer. A failed attempt leads to an offer to try again, which runs
 * the whole submission once more.
 */
import { ask } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { tellResult, watchUser } from '@/navigation/watchUser';
import { offerNextStep } from '@/outbox/offerNextStep';
import { send } from '@/outbox/send';
import type { CompanyStore } from '@/storage/schema/tables';
import { type Places, takeCorrections } from './transferData';
import { transferText } from './transferTexts';

/** `count` is the number of lines. */
export const isTransferMeant = ({ from, to }: Places, count: number): Promise<boolean> => {
  const texts = currentLanguage.language();
  // A missing place appears as a dash, so a transfer to "VAN" without a source starts with "- →
  // VAN".
  const facts = `${from || '-'} → ${to || '-'}\n${transferText('lines', { count })}`;
  return ask(`${texts.transfer_stock_transfer}\n\n${facts}`, { yes: texts.transfer, no: texts.cancel });
};

/** Submits a saved transfer and tells the user the result. Returns whether the office accepted it. */
export const sendTransfer = async (db: CompanyStore, id: string): Promise<boolean> => {
  const texts = currentLanguage.language();
  // Started before sending, but evaluated only once the outcome is known, so the message can
  // depend on what the user did in the meantime.
  const userState = watchUser();
  // Has to come before `send`, otherwise the office would get the lines without the latest
  // corrections.
  takeCorrections(db, id);
  const outcome = await send(db, 'stockTransfer', id);
  if (!outcome.isTaken) {
    const advice = { noAnswer: transferText('no_answer'), refused: transferText('kept') };
    // Calls this function and not just `send`, so corrections made after the failure are included
    // in the next attempt.
    const again = () => sendTransfer(db, id);
    return offerNextStep(
      userState(),
      { outcome, name: id, failure: texts.fail_transfer, ...advice },
      { again },
    );
  }
  tellResult(userState(), `${id}\n\n${texts.success_transfer}`, 'good');
  return true;
};
