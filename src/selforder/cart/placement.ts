import type { OnlinePayment } from '@/cart/payment/PaymentGateway';
import { from_store } from '@/documents/loadDocument';
import { ONLINE_PAYMENT } from '@/documents/payments/documentPayment';
import { isPaidOnline } from '@/documents/payments/paidOnline';
import { storePayment } from '@/documents/payments/storePayment';
import type { OrderListObj } from '@/documents/records';
import { customerOrder } from '@/documents/selfOrder/customerOrder';
import { finishOrder, renewDelivery, takeFromCart } from '@/documents/selfOrder/finishOrder';
import { forgetOrder } from '@/documents/selfOrder/forgetOrder';
import { DELETED, NOT_DELETED } from '@/foundation/constants/values';
import type { Outcome } from '@/outbox/kind';
import { entryOf, mayBeFinal, noteMaybeFinal } from '@/outbox/outboxTable';
import { send, sendUntilAnswered } from '@/outbox/send';
import { watchWork } from '@/server/watchWork';
import { uploadsOf } from '@/storage/access/uploadBindings';
import { removePayment } from '@/storage/delete/payments';
import { activeCustomerCode, activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { chargeOfOrder } from './deliveryCharge';

/**
 * Sends customers' orders to the back office. A refused order can't be paid. Once paid, an order is removed
 * from the cart, and sent unchanged until the back office replies.
 */

/** Without a reason there was no reply: the back office may have the order, unless `isUnsent` is set. */
export type Failure = Pick<Outcome, 'reason' | 'refusal' | 'isUnsent'> & {
  readonly step: 'failed';
  /** What failed, if it wasn't the order itself. */
  readonly part?: 'photo' | 'earlierPayment';
};

const failure = ({ reason, refusal, isUnsent }: Outcome): Failure => ({
  step: 'failed',
  reason,
  refusal,
  isUnsent,
});

/** Called before and after each photo, with the number of photos sent. */
type OnPhoto = (sent: number, all: number, isDone: boolean) => void;

/**
 * Photos are sent before the order, which can't be paid or approved without them. They stay on the device as
 * long as the order does.
 */
const sendPhotos = async (db: CompanyStore, order: string, onPhoto: OnPhoto): Promise<boolean> => {
  const photos = uploadsOf(db, order).pick('upload_filename');
  for (const [sent, { upload_filename }] of photos.entries()) {
    onPhoto(sent, photos.length, false);
    const { isTaken } = await send(db, 'photo', upload_filename, 'draft');
    if (!isTaken) return false;
    onPhoto(sent + 1, photos.length, true);
  }
  return true;
};

interface Order {
  readonly deliveryCharge: number | undefined;
  readonly onPhoto: OnPhoto;
}

/**
 * Cancels the payment of an earlier attempt, unless the amount is the same. Its link still works on other
 * devices, and would pay for a different order. So the payment stays on the device until the back office has
 * cancelled it: it is sent as a cancelled draft, which isn't repeated in the background.
 */
const cancelPayment = async (db: CompanyStore, amount?: number): Promise<Failure | undefined> => {
  const number = customerOrder(db).knownNumber() ?? '';
  const payment = db.from('salesperson_payment').where({ payment_id: number });
  const [announced] = payment.pick('payment_amount');
  if (!announced || announced.payment_amount === amount) return undefined;
  payment.update({ cancel_status: DELETED });
  const outcome = await send(db, 'payment', number, 'draft');
  if (!outcome.isTaken) return { ...failure(outcome), part: 'earlierPayment' };
  removePayment(db, number);
};

/**
 * The order in the cart if the back office may have placed it. `refusal` tells why it wasn't cancelled there; it is
 * missing if the back office didn't reply.
 */
export const orderedAlready = (
  db: CompanyStore,
  number: string,
): { readonly number: string; readonly refusal?: string } | undefined => {
  const order = { kind: 'document', id: number } as const;
  if (mayBeFinal(db, order)) return { number };
  const entry = entryOf(db, order);
  const isKept = entry?.sent_as === 'cancelled' && entry.answer === 'refused' && entry.was_final;
  return isKept ? { number, refusal: entry.reason ?? '' } : undefined;
};

/** Only if the app was closed before the cart could be emptied. */
const isCancelled = (db: CompanyStore, id: string): boolean => {
  const entry = entryOf(db, { kind: 'document', id });
  return entry?.sent_as === 'cancelled' && entry.answer === 'taken';
};

type Sent = Failure | { readonly step: 'sent'; readonly number: string; readonly total: number };

const sendOrder = async (
  db: CompanyStore,
  { deliveryCharge, onPhoto }: Order,
  as: 'draft' | 'final',
  toPay?: number,
): Promise<Sent> => {
  const isStillAtWork = watchWork();
  if (isCancelled(db, customerOrder(db).knownNumber() ?? '')) customerOrder(db).renumber();
  const failed = await cancelPayment(db, toPay);
  if (failed) return failed;
  const total = customerOrder(db).total();
  // Another user may have the phone by now.
  const number = isStillAtWork() ? finishOrder(db, deliveryCharge) : undefined;
  if (!number) return { step: 'failed', reason: '' };
  if (!(await sendPhotos(db, number, onPhoto))) return { step: 'failed', part: 'photo' };
  const earlier = orderedAlready(db, number);
  const outcome = await send(db, 'document', number, as);
  if (outcome.isTaken) return { step: 'sent', number, total };
  if (earlier) noteMaybeFinal(db, { kind: 'document', id: number });
  return failure(outcome);
};

export const placeOrder = (db: CompanyStore, order: Order): Promise<Sent> => sendOrder(db, order, 'final');

/** Sends the order as a draft, which the customer must sign. */
export const requestApproval = async (
  db: CompanyStore,
  order: Order,
): Promise<Failure | { readonly step: 'sign'; readonly document: OrderListObj | null }> => {
  const sent = await sendOrder(db, order, 'draft');
  if (sent.step === 'failed') return sent;
  return db.write(() => {
    const document = from_store(db, sent.number);
    takeFromCart(db, sent.number);
    forgetOrder(db, sent.number);
    return { step: 'sign', document };
  });
};

/** Sends the order and its payment. The customer can only pay after that. */
export const announcePayment = async (
  db: CompanyStore,
  order: Order,
): Promise<Failure | { readonly step: 'pay'; readonly payment: OnlinePayment }> => {
  const cust_code = activeCustomerCode();
  const salesperson_id = activeSalesperson();
  const sent = await sendOrder(db, order, 'draft', customerOrder(db).total());
  if (sent.step === 'failed') return sent;
  const { number } = sent;
  const payment = { cust_code, payment_amount: sent.total };
  storePayment(db, {
    ...payment,
    salesperson_id,
    payment_id: number,
    with_doc_id: number,
    payment_desc: number,
    payment_remark: `Payment for document ${number}`,
    outstanding_amount: 0,
    unapplied_amount: 0,
    line: { payment_method: 'Wire payment', payment_received_in: ONLINE_PAYMENT },
  });
  const outcome = await send(db, 'payment', number, 'draft');
  return outcome.isTaken ? { step: 'pay', payment: { ...payment, payment_id: number } } : failure(outcome);
};

/** Removes the paid items from the cart at once, so that anything added later belongs to a new order. */
export const placePaid = (db: CompanyStore, number: string): Promise<Outcome> => {
  db.from('salesperson_payment').where({ payment_id: number }).update({ cancel_status: NOT_DELETED });
  renewDelivery(db, number, chargeOfOrder(db, number));
  takeFromCart(db, number);
  return sendUntilAnswered(db, 'document', number);
};

/**
 * Whether the payment of an earlier attempt has arrived, since the customer may have used a link or left the
 * page too early. `isPaid` is `undefined` if the back office can't be reached.
 */
export const earlierPayment = async (
  db: CompanyStore,
): Promise<{ readonly number: string; readonly isPaid: boolean | undefined } | undefined> => {
  const number = customerOrder(db).knownNumber();
  // Also asks about one that the back office may have cancelled.
  const payment = number ? db.get('salesperson_payment', number) : undefined;
  if (!number || !payment) return undefined;
  return { number, isPaid: payment.is_paid || (await isPaidOnline(db, number)) };
};

/**
 * Empties the cart. If the back office may have the order, it is cancelled there first. What is entered meanwhile, or
 * was after `former` was read, stays for the next order.
 */
export const cancelOrder = async (
  db: CompanyStore,
  former = customerOrder(db).content(),
): Promise<Outcome | undefined> => {
  const order = customerOrder(db);
  const number = order.knownNumber() ?? '';
  const isSent = db.get('order_table', number) !== undefined;
  // Includes a payment of which the cancellation may not have arrived.
  db.from('salesperson_payment').where({ payment_id: number }).update({ cancel_status: NOT_DELETED });
  const outcome = isSent ? await send(db, 'document', number, 'cancelled') : undefined;
  if (!outcome || outcome.isTaken || outcome.isLater) order.clear(former);
  return outcome;
};
