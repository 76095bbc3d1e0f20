import { askWhich, notify } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { tellResult, watchUser } from '@/navigation/watchUser';
import type { Outcome } from '@/outbox/kind';
import { nameOf } from '@/outbox/kinds';
import { send } from '@/outbox/send';
import { whyNotTaken } from '@/outbox/whyNotTaken';
import type { CompanyStore } from '@/storage/schema/tables';
import { companionRowsOf } from './companionTexts';
import { deleteDocument } from './deleteDocument';
import { documentText } from './documentTexts';
import { openSavedAnywhere } from './saved/openSaved';

/** Explains why the back office didn't accept the document, and offers the next step. */
const offerNextStep = async (
  db: CompanyStore,
  documentId: string,
  name: string,
  outcome: Outcome,
): Promise<void> => {
  const why = whyNotTaken(outcome, { noAnswer: documentText('no_answer'), refused: documentText('refused') });
  const next = await askWhich<(() => unknown) | undefined>(
    [currentLanguage.language().order_tran_fail, why].join('\n\n'),
    [
      { text: documentText('open'), answer: () => openSavedAnywhere(db, documentId) },
      { text: documentText('again'), answer: () => transferDocument(db, documentId) },
      ...(outcome.isUnsent
        ? []
        : [{ text: documentText('cancel_there'), answer: () => deleteDocument(db, documentId) }]),
      { text: documentText('later'), answer: undefined, style: 'cancel' },
    ],
    name,
  );
  next?.();
};

/**
 * Transfers a saved document and reports the result: in a dialog if the user is still waiting, otherwise in a
 * notification that doesn't interrupt their work. Another user gets no message. Resolves with whether it
 * arrived while the user waited.
 */
export const transferDocument = async (
  db: CompanyStore,
  documentId: string,
  userState = watchUser(),
): Promise<boolean> => {
  const name = nameOf(db, 'document', documentId);
  const companions = companionRowsOf(db, documentId);
  const outcome = await send(db, 'document', documentId);
  const user = userState();
  const { order_tran_success } = currentLanguage.language();
  if (outcome.isTaken) {
    const sent = [name, ...companions].join('\n');
    tellResult(user, `${sent}\n\n${order_tran_success}`, 'good');
    return user === 'waiting';
  }

  const offer = () => offerNextStep(db, documentId, name, outcome);
  if (user === 'waiting') await offer();
  else if (user !== 'gone')
    notify([name, whyNotTaken(outcome, { noAnswer: documentText('no_answer') })].join('\n'), {
      tone: 'bad',
      action: { text: documentText('see'), onPress: offer },
    });
  return false;
};
