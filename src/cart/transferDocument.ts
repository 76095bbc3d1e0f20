/*
 * Sends a stored document, then either reports success or offers what can be done next. The name
 * and the arrival text are prepared before the send, while the user's state is read after it.
 * Trying again calls the function anew.
 */
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { tellResult, watchUser } from '@/navigation/watchUser';
import { nameOf } from '@/outbox/kinds';
import { offerNextStep } from '@/outbox/offerNextStep';
import { send } from '@/outbox/send';
import type { CompanyStore } from '@/storage/schema/tables';
import { arrivedWith } from './arrivedWith';
import { deleteDocument } from './deleteDocument';
import { documentText } from './documentTexts';
import { openSavedAnywhere } from './saved/openSaved';

/**
 * Transfers a saved document and reports the result. Another user gets no message. Resolves with whether it
 * arrived while the user waited.
 */
export const transferDocument = async (
  db: CompanyStore,
  documentId: string,
  userState = watchUser(),
): Promise<boolean> => {
  const name = nameOf(db, 'document', documentId);
  const arrived = arrivedWith(db, documentId);
  const outcome = await send(db, 'document', documentId);
  // Read only after the wait, since the user may have left or begun another document meanwhile.
  // That decides how the result is told and what is returned.
  const user = userState();
  const { order_tran_success } = currentLanguage.language();
  if (outcome.isTaken) {
    tellResult(user, `${arrived()}\n\n${order_tran_success}`, 'good');
    return user === 'waiting';
  }

  const advice = { noAnswer: documentText('no_answer'), refused: documentText('refused') };
  // Offered as a further step only if `outcome.isUnsent` is false.
  const deletion = {
    text: documentText('cancel_there'),
    answer: () => deleteDocument(db, documentId),
    style: 'destructive',
  } as const;
  return offerNextStep(
    user,
    { outcome, name, failure: currentLanguage.language().order_tran_fail, ...advice },
    {
      open: () => openSavedAnywhere(db, documentId),
      // `userState` is left out, so the new attempt starts a watch of its own.
      again: () => transferDocument(db, documentId),
      others: outcome.isUnsent ? [] : [deletion],
    },
  );
};
