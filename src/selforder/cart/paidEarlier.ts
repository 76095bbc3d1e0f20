import { customerOrder } from '@/documents/selfOrder/customerOrder';
import { once } from '@/foundation/helper/once';
import { tell } from '@/foundation/messages';
import { tellResult, watchUser } from '@/navigation/watchUser';
import { watchWork } from '@/server/watchWork';
import { companyDB } from '@/storage/files/companyDB';
import { cartText } from './cartTexts';
import { tellPlaced } from './orderDialogs';
import { earlierPayment, placePaid } from './placement';

/** Sends the paid order and reports the result. If there is no reply, it is sent again automatically. */
export const sendPaid = (number: string): Promise<void> =>
  once(`paid order ${number}`, async () => {
    const userState = watchUser({ place: 'UserCart' });
    const { isTaken, reason } = await placePaid(companyDB(), number);
    if (isTaken) return tellPlaced(userState());
    const text = reason === undefined ? cartText('paid_waits') : cartText('paid_refused', { reason });
    tellResult(userState(), text, reason === undefined ? 'info' : 'bad');
  });

/**
 * Places the order of an earlier attempt if its payment has arrived: the app may have been closed since, or a
 * link was used. Returns whether the order in the cart can be changed. It can't if it was placed, if the state
 * of the payment is unknown, or if another user has the phone by now.
 */
export const placeIfPaid = async (isAsked = false): Promise<boolean> => {
  const isStillAtWork = watchWork();
  const earlier = await earlierPayment(companyDB());
  if (!isStillAtWork()) return false;
  if (!earlier || earlier.isPaid === false) return true;
  // Placed meanwhile from another screen.
  if (earlier.number !== customerOrder(companyDB()).knownNumber()) return false;
  if (earlier.isPaid) await sendPaid(earlier.number);
  else if (isAsked) await tell(cartText('cannot_ask'));
  return false;
};
