/*
 * Tells the customer how placing an order went, in a way that depends on where the customer is by
 * then. Somebody who is still `waiting` gets a dialog or is led straight on, and somebody who is
 * `busy` elsewhere gets a notice. `explain` turns a failure into text, and `tellFailure` then
 * offers to remove goods if the stock was the reason.
 */
import { ask, askWhich, notify, tell } from '@/foundation/messages';
import { navigate } from '@/navigation/go';
import { tellResult, type UserState } from '@/navigation/watchUser';
import { companyDB } from '@/storage/files/companyDB';
import { cartText } from './cartTexts';
import { offerToRemove } from './outOfStock';
import type { Failure } from './placement';
import { requirements } from './requirements';

/** Questions and messages while a customer places an order. */

const OUT_OF_STOCK = 5;
const UNAPPROVED = 4;

/**
 * The order of the checks matters: a missing reason means that there was no answer only after
 * failed photos, earlier payments and unsent orders are ruled out. Refusal 5 with "Not enough TEA"
 * shows just that; refusal 4 with "Approve IV-1" shows the text for `unapproved`, a blank line and
 * the reason.
 */
const explain = ({ reason, refusal, part, isUnsent }: Failure): string => {
  if (part === 'photo') return cartText('photo_failed');
  if (part === 'earlierPayment') return cartText('cannot_ask');
  if (isUnsent) return reason ?? cartText('offline');
  if (reason === undefined) return cartText('no_answer');
  if (refusal === OUT_OF_STOCK && reason) return reason;
  return [refusal === UNAPPROVED ? cartText('unapproved') : cartText('failed'), reason]
    .filter(Boolean)
    .join('\n\n');
};

/**
 * In a state other than `busy` and `waiting`, nothing is said about the success.
 */
export const tellPlaced = async (user: UserState): Promise<void> => {
  if (user === 'busy') notify(cartText('placed'));
  if (user !== 'waiting') return;
  const wantsToSee = await ask(cartText('placed'), { yes: cartText('view'), no: cartText('ok') });
  if (wantsToSee) navigate('UserConfirmedOrders');
};

/** `open` shows the order with a link for its signature. */
export const leadToSigning = (user: UserState, number: string, open: () => void): void => {
  if (user === 'waiting') open();
  if (user !== 'busy') return;
  const action = { text: cartText('sign'), onPress: open };
  // Notices with this tone stay until they are closed.
  notify(cartText('unsigned', { number }), { tone: 'bad', action });
};

/** Asks how to place the order. Returns `undefined` when the customer cancels. */
export const askHow = (): Promise<'place' | 'approve' | undefined> =>
  requirements().includes('signature')
    ? askWhich<'place' | 'approve' | undefined>(cartText('confirmation'), [
        { text: cartText('cancel'), answer: undefined, style: 'cancel' },
        { text: cartText('place'), answer: 'place' },
        { text: cartText('approval'), answer: 'approve' },
      ])
    : askWhich<'place' | undefined>(cartText('confirm'), [
        { text: cartText('no'), answer: undefined, style: 'cancel' },
        { text: cartText('yes'), answer: 'place' },
      ]);

export const tellFailure = async (failure: Failure, userState: () => UserState): Promise<void> => {
  // Read once, so that the message and the offer below go by the same state. The offer waits until
  // the message is closed.
  const user = userState();
  const isShort = failure.refusal === OUT_OF_STOCK;
  if (user === 'waiting') await tell(explain(failure));
  else tellResult(user, explain(failure), 'bad');
  if (user === 'waiting' && isShort) await offerToRemove(companyDB());
};
