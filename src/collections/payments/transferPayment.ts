/*
 * Sends a saved payment, or its cancellation, through the outbox and turns the outcome into a
 * message. The user may leave while the request runs, so watching starts before the send and is
 * read after it. A failed transfer leads to the offer of a next step, which can open the payment
 * or call `transferPayment` again, while a cancellation just reports how it ended.
 */
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { navigate } from '@/navigation/go';
import { tellResult, watchUser } from '@/navigation/watchUser';
import { nameOf } from '@/outbox/kinds';
import { offerNextStep } from '@/outbox/offerNextStep';
import { send } from '@/outbox/send';
import type { CompanyStore } from '@/storage/schema/tables';
import { paymentText } from './paymentTexts';
import { isChangeable } from './savedPayments';

/**
 * Transfers a saved payment with its photos, and reports the result to the user. Resolves with whether it
 * arrived while the user waited.
 */
export const transferPayment = async (
  db: CompanyStore,
  paymentId: string,
  userState = watchUser(),
): Promise<boolean> => {
  // The name is read before sending, because a transferred payment is removed from the device.
  const name = nameOf(db, 'payment', paymentId);
  const outcome = await send(db, 'payment', paymentId);
  const user = userState();
  const { transfer_payment_success, transfer_payment_fail } = currentLanguage.language();
  if (outcome.isTaken) {
    tellResult(user, `${name}\n\n${transfer_payment_success}`, 'good');
    return user === 'waiting';
  }
  const payment = db.get('salesperson_payment', paymentId);
  // Without a changeable payment there is nothing to open, and the advice for a refused one is
  // then left out too.
  const open =
    payment && isChangeable(payment) ? () => navigate('EditPayment', { editPayment: paymentId }) : undefined;
  const advice = { noAnswer: paymentText('no_answer'), refused: open && paymentText('saved') };
  return offerNextStep(
    user,
    { outcome, name, failure: transfer_payment_fail, ...advice },
    { open, again: () => transferPayment(db, paymentId) },
  );
};

/** Deletes a saved payment, on the device and at the back office. */
export const cancelPayment = async (db: CompanyStore, paymentId: string): Promise<void> => {
  const userState = watchUser();
  const name = nameOf(db, 'payment', paymentId);
  const { isTaken, isLater, reason } = await send(db, 'payment', paymentId, 'cancelled');
  const { doc_deleted, delete_payment_failed } = currentLanguage.language();
  // A cancellation that is passed on later already counts as deleted for the user.
  const isGone = isTaken || isLater;
  const more = isLater ? paymentText('told_later') : reason;
  const message = [name, isGone ? doc_deleted : delete_payment_failed, more].filter(Boolean).join('\n\n');
  tellResult(userState(), message, isGone ? 'good' : 'bad');
};
