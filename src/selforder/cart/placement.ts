import type { OnlinePayment } from '@/cart/payment/PaymentGateway';
import { from_store } from '@/documents/loadDocument';
import { paymentOf } from '@/documents/payments/documentPayment';
import { isPaidOnline } from '@/documents/payments/paidOnline';
import { storePayment } from '@/documents/payments/storePayment';
import type { OrderListObj } from '@/documents/records';
import { customerOrder } from '@/documents/selfOrder/customerOrder';
import { finishOrder, takeFromCart } from '@/documents/selfOrder/finishOrder';
import { forgetOrder } from '@/documents/selfOrder/forgetOrder';
import type { Outcome } from '@/outbox/kind';
import { send, sendUntilAnswered } from '@/outbox/send';
import { uploadsOf } from '@/storage/access/uploadBindings';
import { activeCustomerCode, activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';

/**
 * Sends customers' orders to the back office. A refused order can't be paid. Once paid, an order is removed
 * from the cart, and sent unchanged until the back office replies.
 */

/** Without a reason there was no reply: the back office may have the order, unless `isUnsent` is set. */
export type Failure = Pick<Outcome, 'reason' | 'refusal' | 'isUnsent'> & {
  readonly step: 'failed';
  readonly isPhoto?: boolean;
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
 * devices, and would pay for a different order.
 */
const cancelPayment = async (db: CompanyStore, number: string, amount?: number): Promise<void> => {
  const announced = paymentOf(db, number);
  if (announced && announced.payment_amount !== amount) await send(db, 'payment', number, 'cancelled');
};

type Sent = Failure | { readonly step: 'sent'; readonly number: string };

const sendOrder = async (
  db: CompanyStore,
  { deliveryCharge, onPhoto }: Order,
  as: 'draft' | 'final',
  toPay?: number,
): Promise<Sent> => {
  // Must come first, because another user may have the phone when a reply arrives.
  const number = finishOrder(db, deliveryCharge);
  if (!number) return { step: 'failed', reason: '' };
  await cancelPayment(db, number, toPay);
  if (!(await sendPhotos(db, number, onPhoto))) return { step: 'failed', isPhoto: true };
  const outcome = await send(db, 'document', number, as);
  return outcome.isTaken ? { step: 'sent', number } : failure(outcome);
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
  const payment = { cust_code: activeCustomerCode(), payment_amount: customerOrder(db).total() };
  const salesperson_id = activeSalesperson();
  const sent = await sendOrder(db, order, 'draft', payment.payment_amount);
  if (sent.step === 'failed') return sent;
  const { number } = sent;
  storePayment(db, {
    ...payment,
    salesperson_id,
    payment_id: number,
    with_doc_id: number,
    payment_desc: number,
    payment_remark: `Payment for document ${number}`,
    outstanding_amount: 0,
    unapplied_amount: 0,
    line: { payment_method: 'Wire payment', payment_received_in: 'ONLINE PAYMENT' },
  });
  const outcome = await send(db, 'payment', number, 'draft');
  return outcome.isTaken ? { step: 'pay', payment: { ...payment, payment_id: number } } : failure(outcome);
};

/** Removes the paid items from the cart at once, so that anything added later belongs to a new order. */
export const placePaid = (db: CompanyStore, number: string): Promise<Outcome> => {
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
  const payment = number ? paymentOf(db, number) : undefined;
  if (!number || !payment) return undefined;
  return { number, isPaid: payment.is_paid || (await isPaidOnline(db, number)) };
};

/** Empties the cart. If the back office may have the order, it is cancelled there first. */
export const cancelOrder = async (db: CompanyStore): Promise<Outcome | undefined> => {
  const order = customerOrder(db);
  const number = order.knownNumber();
  const isSent = number !== undefined && db.get('order_table', number) !== undefined;
  const outcome = isSent ? await send(db, 'document', number, 'cancelled') : undefined;
  if (!outcome || outcome.isTaken || outcome.isLater) order.clear();
  return outcome;
};
