/*
 * Asks whether a stock take goes out as final or as a draft, passes it to the outbox and turns a
 * send that wasn't taken into an offer of a next step. Trying again repeats the send with the same
 * id and the same answer, so the user isn't asked twice. A draft that was taken is marked on its
 * saved row.
 */
import { askWhich } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { watchUser } from '@/navigation/watchUser';
import { nameOf } from '@/outbox/kinds';
import { offerNextStep } from '@/outbox/offerNextStep';
import { send } from '@/outbox/send';
import { noAnswerText } from '@/outbox/standing';
import type { CompanyStore } from '@/storage/schema/tables';

const sendStockTake = async (db: CompanyStore, st_id: number, as: 'final' | 'draft'): Promise<boolean> => {
  const id = String(st_id);
  // Started before the send and read after it fails, so the next step can take account of the time
  // in between.
  const userState = watchUser();
  const name = nameOf(db, 'stockTake', id);
  const outcome = await send(db, 'stockTake', id, as);
  if (!outcome.isTaken) {
    return offerNextStep(
      userState(),
      { outcome, name, noAnswer: noAnswerText('stockTake') },
      { again: () => sendStockTake(db, st_id, as) },
    );
  }
  // The list shows the new state.
  if (as === 'draft') db.from('saved_stock_take').where({ st_id }).update({ backoffice_informed: true });
  return true;
};

/** Sends a draft after asking whether to keep it on the phone. */
export const offerToSend = async (db: CompanyStore, st_id: number): Promise<void> => {
  const texts = currentLanguage.language();
  const as = await askWhich<'final' | 'draft' | undefined>('', [
    { text: texts.trans_only, answer: 'final' },
    { text: texts.save_phone, answer: 'draft' },
    { text: texts.cancel, answer: undefined, style: 'cancel' },
  ]);
  // Cancel answers undefined, which ends here without a send.
  if (as) await sendStockTake(db, st_id, as);
};
