/*
 * Drives sending, clearing and paying from the cart page, with the questions and messages in
 * between. Sending first settles a payment that may have arrived, then renews prices, and only
 * then goes on to online payment, approval by signature or direct placing. The actions run through
 * `alone`, which gives them one busy state and one progress text. Setting `payment` hands over to
 * the payment page, and `onPaymentClosed` takes over from there.
 */
import { useState } from 'react';
import type { OnlinePayment } from '@/cart/payment/PaymentGateway';
import { chosenBranch } from '@/documents/selfOrder/chosenBranch';
import { customerOrder } from '@/documents/selfOrder/customerOrder';
import { notePresentPrices, pricesStoredAt, renewPrices } from '@/documents/selfOrder/renewPrices';
import { withoutSign } from '@/foundation/helper/moneyTexts';
import { once } from '@/foundation/helper/once';
import { askToRemove, tell, tellMissing } from '@/foundation/messages';
import { navigate } from '@/navigation/go';
import { useIsConnected } from '@/navigation/useIsConnected';
import { useOnAppearing } from '@/navigation/useScreen';
import { watchUser } from '@/navigation/watchUser';
import { isSet } from '@/server/replyFlags';
import { DownloadManager } from '@/server/sync/DownloadManager';
import { watchWork } from '@/server/watchWork';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';
import { ownCustomer } from '@/storage/readers/ownCustomer';
import { cartText } from './cartTexts';
import { chargeOf } from './deliveryCharge';
import { askHow, leadToSigning, tellFailure, tellPlaced } from './orderDialogs';
import { placeIfPaid, sendPaid } from './paidEarlier';
import { announcePayment, cancelOrder, placeOrder, requestApproval } from './placement';
import { missingEntry, paysOnline, type Requirement, requirements } from './requirements';

/**
 * Places the order in the way that the company requires. Only one attempt runs at a time. `open` shows a
 * missing entry.
 */
export const usePlacement = (open: (missing: Requirement) => void) => {
  const isConnected = useIsConnected();
  const [isBusy, setBusy] = useState(false);
  const [progress, setProgress] = useState('');
  const [payment, setPayment] = useState<OnlinePayment>();

  const alone = (work: () => Promise<unknown>): Promise<void> =>
    // Keyed by user, so that the next one needn't wait for an earlier user's order.
    once(`order of ${activeSalesperson()}`, async () => {
      setBusy(true);
      // Questions and messages are awaited as part of `work`, so the page stays busy while they
      // are open. The state is reset even if `work` throws, or the page would stay busy for good.
      try {
        await work();
      } finally {
        setBusy(false);
        setProgress('');
      }
    });

  /**
   * Whether all prices, the branch and the delivery charge still hold. Otherwise the customer must see what changed
   * first.
   */
  const hasPresentPrices = async (): Promise<boolean> => {
    // The order itself says that there is no connection.
    if (!isConnected) return true;
    // Must start before the download, to notice if the work ends while waiting.
    const isStillAtWork = watchWork();
    // Taken before the request, since prices may change at the back office while the reply is on
    // its way.
    const asked = new Date();
    // Branch and charge are remembered from before the update, to be compared with what is read
    // after `renewPrices`.
    const branch = chosenBranch(companyDB());
    const charge = chargeOf(companyDB());
    const answer = await DownloadManager.updatePrices(pricesStoredAt(companyDB()));
    // Ends silently: the cart that is open now may belong to someone else, and its prices mustn't
    // be touched for this order.
    if (!isStillAtWork()) return false;
    if (isSet(answer)) notePresentPrices(companyDB(), asked);
    const { repriced, removed } = renewPrices(companyDB());
    const present = chosenBranch(companyDB());
    const presentCharge = chargeOf(companyDB());
    // Either can change. An id that isn't a number is replaced by a new one each time.
    const isSameBranch =
      present?.branch_code === branch?.branch_code || present?.branch_id === branch?.branch_id;
    // Each check gives a text or `false`, and `filter` drops the latter. A charge that went from
    // 10 to 25 is reported as 25, while one that can no longer be computed isn't reported at all.
    const changes = [
      repriced.length > 0 && cartText('repriced', { products: repriced.join(', ') }),
      removed.length > 0 && cartText('not_sold', { products: removed.join(', ') }),
      !isSameBranch && cartText('delivered', { branch: present?.branch_name ?? '–' }),
      presentCharge !== undefined &&
        presentCharge !== charge &&
        cartText('charged', { charge: withoutSign(presentCharge) }),
    ].filter(Boolean);
    if (changes.length > 0) await tell([...changes, cartText('see_total')].join('\n\n'));
    // A single change ends this attempt. When the customer sends again, the comparison starts from
    // the renewed values.
    return changes.length === 0;
  };

  const isComplete = async (): Promise<boolean> => {
    const order = customerOrder(companyDB());
    const missing = missingEntry({ photos: order.photoCount(), note: order.note(), date: order.date() });
    // Filling in the entry from here doesn't resume the order: the result stays false, and the
    // customer has to send again.
    if (missing) await tellMissing(cartText(missing), () => open(missing));
    return !missing;
  };

  // A function, so that the charge is computed when the order is sent, after prices were renewed
  // and questions answered. With three photos, the second is announced with `sent` 1 as uploading
  // and then with 2 as uploaded.
  const order = () => ({
    deliveryCharge: chargeOf(companyDB()),
    onPhoto: (sent: number, all: number, isDone: boolean) =>
      setProgress(cartText(isDone ? 'uploaded' : 'uploading', { sent, all })),
  });

  const pay = async (): Promise<void> => {
    if (!(await isComplete())) return;
    // Watched from before the sending, as the customer may leave during a long upload. The payment
    // page opens only if the state is still 'waiting'.
    const userState = watchUser();
    const announced = await announcePayment(companyDB(), order());
    if (announced.step === 'failed') await tellFailure(announced, userState);
    else if (userState() === 'waiting') setPayment(announced.payment);
  };

  const approve = async (): Promise<void> => {
    const userState = watchUser();
    const asked = await requestApproval(companyDB(), order());
    if (asked.step === 'failed') return tellFailure(asked, userState);
    const { document } = asked;
    if (!document) return;
    // 'signature' can be in the company's list, but `missingEntry` skips it because nothing in the
    // cart can fulfil it. It takes effect here, by the kind of PDF.
    const pdf_type = requirements().includes('signature') ? 'selforder_req' : 'selforder';
    leadToSigning(userState(), document.order_id, () =>
      navigate('OrderPDF', { passedOrder: document, selforder: true, pdf_type, shareSignature: true }),
    );
  };

  const place = async (): Promise<void> => {
    if (!isConnected) return tell(cartText('offline'), 'danger');
    const how = await askHow();
    if (!how || !(await isComplete())) return;
    if (how === 'approve') return approve();
    const userState = watchUser();
    const placed = await placeOrder(companyDB(), order());
    if (placed.step === 'failed') await tellFailure(placed, userState);
    else await tellPlaced(userState());
  };

  const clear = async (): Promise<void> => {
    const confirm = (text: string) => askToRemove(text, { yes: cartText('clear_yes'), no: cartText('no') });
    if (!(await confirm(cartText('clear_ask')))) return;
    const order = customerOrder(companyDB());
    // Read before the back office is asked, so that whatever is entered while waiting isn't part
    // of `former` and survives the clearing.
    const former = order.content();
    // Comes before the cancellation, because an order that turns out to be paid must not be
    // cancelled.
    if (!(await placeIfPaid(true))) return;
    const isStillAtWork = watchWork();
    const outcome = await cancelOrder(companyDB(), former);
    // Goes on only if the back office didn't take the cancellation. The customer may then still
    // empty the cart on this device.
    if (!outcome || outcome.isTaken || outcome.isLater || !isStillAtWork()) return;
    const text = cartText('not_cancelled', { reason: outcome.reason ?? '' });
    if (await confirm(text)) order.clear(former);
  };

  // The customer may have paid by a link in the meantime. The payment page asks by itself.
  useOnAppearing(() => payment || alone(placeIfPaid));

  return {
    isBusy,
    progress,
    payment,
    send: () =>
      alone(async () => {
        // The payment is checked first: renewing prices could change an order that has already
        // been paid.
        if (!(await placeIfPaid(true)) || !(await hasPresentPrices())) return;
        await (paysOnline(ownCustomer(companyDB())) ? pay() : place());
      }),
    clear: () => alone(clear),
    sendPaid: (number: string) => alone(() => sendPaid(number)),
    onPaymentClosed: (isPaid: boolean) => {
      // Closes the payment page. `payment` below still holds the value of this render, so its id
      // remains available to `sendPaid`.
      setPayment(undefined);
      return alone(async () => {
        if (isPaid && payment) await sendPaid(payment.payment_id);
        // Without a connection the customer may have paid, too.
        else if (await placeIfPaid(true)) await tell(cartText('pay_first'));
      });
    },
  };
};
