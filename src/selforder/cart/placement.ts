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
 * The ways of a customer's order to the office. An order that was refused is never paid, and what was paid for
 * is sent as it was: it leaves the cart, and goes until the office answers.
 */

/** Without a reason no answer came: the office may have the order, unless it is unsent. */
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

/** Hears how many photos of how many are there, before each one and after it. */
type OnPhoto = (sent: number, all: number, isDone: boolean) => void;

/** Before the order: it can't be paid or approved without them. They stay here as long as it does. */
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
 * Cancels the payment that an earlier try announced, unless it is for the same amount: its link still works on
 * the customer's other devices, and would pay for another order.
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
  // First of all: somebody else may have the phone by the time of an answer.
  const number = finishOrder(db, deliveryCharge);
  if (!number) return { step: 'failed', reason: '' };
  await cancelPayment(db, number, toPay);
  if (!(await sendPhotos(db, number, onPhoto))) return { step: 'failed', isPhoto: true };
  const outcome = await send(db, 'document', number, as);
  return outcome.isTaken ? { step: 'sent', number } : failure(outcome);
};

export const placeOrder = (db: CompanyStore, order: Order): Promise<Sent> => sendOrder(db, order, 'final');

/** The order waits at the office until the customer has signed it. */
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

/** Announces order and payment; only then may the customer pay. */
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

/** What was paid for leaves the cart at once: whatever is added there from now on is another order. */
export const placePaid = (db: CompanyStore, number: string): Promise<Outcome> => {
  takeFromCart(db, number);
  return sendUntilAnswered(db, 'document', number);
};

/**
 * Whether the money of an earlier try has come: the customer may have paid by a link, or left the page a moment
 * early. Nothing when the office can't be asked.
 */
export const earlierPayment = async (
  db: CompanyStore,
): Promise<{ readonly number: string; readonly isPaid: boolean | undefined } | undefined> => {
  const number = customerOrder(db).knownNumber();
  const payment = number ? paymentOf(db, number) : undefined;
  if (!number || !payment) return undefined;
  return { number, isPaid: payment.is_paid || (await isPaidOnline(db, number)) };
};

/** Empties the cart. An order that the office may have is cancelled there first. */
export const cancelOrder = async (db: CompanyStore): Promise<Outcome | undefined> => {
  const order = customerOrder(db);
  const number = order.knownNumber();
  const isSent = number !== undefined && db.get('order_table', number) !== undefined;
  const outcome = isSent ? await send(db, 'document', number, 'cancelled') : undefined;
  if (!outcome || outcome.isTaken || outcome.isLater) order.clear();
  return outcome;
};
