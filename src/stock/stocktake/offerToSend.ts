import { askWhich } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { tellResult, watchUser } from '@/navigation/watchUser';
import { nameOf } from '@/outbox/kinds';
import { send } from '@/outbox/send';
import { noAnswerText } from '@/outbox/standing';
import { whyNotTaken } from '@/outbox/whyNotTaken';
import type { CompanyStore } from '@/storage/schema/tables';

/** Sends a draft after asking whether to keep it on the phone. */
export const offerToSend = async (db: CompanyStore, st_id: number): Promise<void> => {
  const texts = currentLanguage.language();
  const as = await askWhich<'final' | 'draft' | undefined>('', [
    { text: texts.trans_only, answer: 'final' },
    { text: texts.save_phone, answer: 'draft' },
    { text: texts.cancel, answer: undefined, style: 'cancel' },
  ]);
  if (!as) return;
  const id = String(st_id);
  const userState = watchUser();
  const name = nameOf(db, 'stockTake', id);
  const outcome = await send(db, 'stockTake', id, as);
  // On success, the list shows the new state.
  if (!outcome.isTaken)
    tellResult(
      userState(),
      `${name}\n\n${whyNotTaken(outcome, { noAnswer: noAnswerText('stockTake') })}`,
      'bad',
    );
  else if (as === 'draft') db.from('saved_stock_take').where({ st_id }).update({ backoffice_informed: true });
};
