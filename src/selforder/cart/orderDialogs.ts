import { tellResult, type watchUser } from '@/cart/watchUser';
import { customAlert, showAlert } from '@/foundation/helper/alerts';
import { notify } from '@/foundation/state/notices';
import { navigate } from '@/shell/navigation/go';
import { heldDB } from '@/storage/files/heldStore';
import { cartTexts } from './cartTexts';
import { offerToRemove } from './outOfStock';
import type { Failure } from './placement';
import { requirements } from './requirements';

/** What a customer is asked and told when he orders. */

const OUT_OF_STOCK = 5;
const UNAPPROVED = 4;

type User = ReturnType<ReturnType<typeof watchUser>>;

export const explain = ({ reason, refusal, isPhoto }: Failure): string => {
  const texts = cartTexts();
  if (isPhoto) return texts.photo_failed;
  if (reason === undefined) return texts.no_answer;
  if (refusal === OUT_OF_STOCK) return reason;
  return [refusal === UNAPPROVED ? texts.unapproved : texts.failed, reason].filter(Boolean).join('\n\n');
};

export const tellPlaced = async (user: User): Promise<void> => {
  const texts = cartTexts();
  if (user === 'busy') notify({ tone: 'good', text: texts.placed });
  if (user !== 'waiting') return;
  const wantsToSee = await customAlert<boolean>(texts.placed, [
    { text: texts.ok, answer: false, style: 'cancel' },
    { text: texts.view, answer: true },
  ]);
  if (wantsToSee) navigate('UserConfirmedOrders');
};

/** How the customer wants his order placed; nothing when he thinks better of it. */
export const askHow = (): Promise<'place' | 'approve' | undefined> => {
  const texts = cartTexts();
  return requirements().includes('signature')
    ? customAlert<'place' | 'approve' | undefined>(texts.confirmation, [
        { text: texts.cancel, answer: undefined, style: 'cancel' },
        { text: texts.place, answer: 'place' },
        { text: texts.approval, answer: 'approve' },
      ])
    : customAlert<'place' | undefined>(texts.confirm, [
        { text: texts.no, answer: undefined, style: 'cancel' },
        { text: texts.yes, answer: 'place' },
      ]);
};

export const tellFailure = async (failure: Failure, userState: () => User): Promise<void> => {
  const user = userState();
  const isShort = failure.refusal === OUT_OF_STOCK;
  if (user === 'waiting') await showAlert(explain(failure));
  else tellResult(user, explain(failure), 'danger');
  if (user === 'waiting' && isShort) await offerToRemove(heldDB());
};
