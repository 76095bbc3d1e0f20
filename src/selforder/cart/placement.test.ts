/*
 * Runs the placing, paying and cancelling of orders against a test office that can be told to
 * misbehave. Before each test, the phone's tables are cleared and the cart gets 2 TEA at 10 each.
 * A test then typically announces a fault, tries an order, changes the cart and tries again.
 * Results are checked on both sides: what is left on the phone, and what the office has received.
 * The lists from the office are compared in full length, so a duplicate order or payment makes a
 * test fail.
 */
import { afterAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { deviceStore } from '@/platform/deviceStore';
import { openTestOffice, workFor } from '@/server/testOffice';
import { companyDB } from '@/storage/files/companyDB';
import type { Branch } from '@/storage/readers/ownCustomer';
import type { Fault } from '../../../backoffice/faults';

const office = await openTestOffice();
/**
 * Imported here and not at the top, because static imports are evaluated before the office is
 * opened.
 */
const { chooseBranch } = await import('@/documents/selfOrder/chosenBranch');
const { customerOrder } = await import('@/documents/selfOrder/customerOrder');
const { sendAllWaiting } = await import('@/outbox/keepSending');
const { send } = await import('@/outbox/send');
const { sendWaiting } = await import('@/outbox/sendAll');
const {
  announcePayment,
  cancelOrder,
  earlierPayment,
  orderedAlready,
  placeOrder,
  placePaid,
  requestApproval,
} = await import('./placement');

// All failures in this test are intended, and logged.
vi.spyOn(console, 'warn').mockImplementation(() => {});

afterAll(office.close);

const SHOP = '902';
/**
 * With a price of 10 for everything, a total is ten times the number of pieces: 2 TEA and 1 MILK
 * make 30.
 */
const goods = (product_code: string, quantity: number) => ({
  product_code,
  product_name: product_code,
  product_desc: '',
  product_remark: '',
  salesperson_remark: '',
  unit_uom: 'PCS',
  unit_price: 10,
  quantity,
});
/**
 * The id is taken from the code, so `B2` gets 2. The cast is needed because only some fields of a
 * branch are filled in.
 */
const branch = (branch_code: string, shipping_state: string) =>
  ({
    ...{ branch_id: Number(branch_code.slice(1)), branch_code, branch_name: branch_code, shipping_state },
    ...{ cust_id: 7, salesperson_id: 902, branch_active: 1 },
  }) as Branch;
const ORDER = { deliveryCharge: 5, onPhoto: () => {} };
const orders = () => office.received('transfer_order');
const payments = () => office.received('transfer_payment');
/**
 * Lets the money arrive at the office without telling the phone, which finds out through
 * `earlierPayment`.
 */
const pay = (number: string) => fetch(`${office.url}/paid/${number}`, { method: 'POST' });
/**
 * Ties the photo to the number that the order in the cart has at this moment, so it matters when a
 * test calls this.
 */
const attachPhoto = () =>
  companyDB().upsert('salesperson_upload_v2', {
    ...{ upload_filename: 'shelf.png', upload_image: 'data:,', upload_type_name: 'Shelf' },
    ...{ upload_salesperson_id: Number(SHOP), upload_bind_id: customerOrder(companyDB()).number() },
    ...{ upload_bind_type: 'SO', taken_date: new Date() },
  });
const photosLeft = () => companyDB().from('salesperson_upload_v2').count();
const cart = () =>
  customerOrder(companyDB())
    .lines()
    .map((line) => `${line.quantity} ${line.product_code}`);

beforeEach(async () => {
  await office.reset();
  await workFor('serimaju', SHOP, '300-L001');
  const db = companyDB();
  for (const table of [
    'order_table',
    'order_cart_table',
    'document_draft',
    'outbox',
    'salesperson_payment',
  ] as const) {
    db.from(table).delete();
  }
  db.upsert('customer_table', { cust_id: 7, cust_code: '300-L001', cust_company_name: 'Lucky Star' });
  db.upsert('customer_salesperson_branch', [branch('B1', 'Selangor'), branch('B2', 'Sabah')]);
  // For a branch in Sabah, the charge depends on the pieces ordered: 2 TEA cost 20 + 2 = 22. The
  // formulas are stored as JSON text.
  const address_base = 'shipping_state == "Sabah" ? 20 + totalQuantity : ""';
  const formulas = { module: 'app_delivery_charge', setting: 1, switch: JSON.stringify({ address_base }) };
  db.upsert('setting_table', formulas);
  customerOrder(db).put(goods('TEA', 2));
});

/**
 * Those with `refuse` give a key and a message, which the app reports as `refusal` and `reason`.
 * The others leave both undefined, as the customer then has no answer from the office.
 */
const FAULTS: readonly Omit<Fault, 'match'>[] = [
  { do: 'dropBefore' },
  { do: 'dropAfter' },
  { do: 'refuse', key: 5, message: 'Not enough TEA' },
  { do: 'refuse', key: 4, message: 'Approve IV-1' },
  { do: 'refuse', key: 0, message: 'Closed' },
  { do: 'wrongId' },
  { do: 'invalidJson' },
];

/**
 * The key tells the refusals apart in the test names. `??` keeps the key 0, which gives "refuse
 * 0".
 */
const named = FAULTS.map((fault) => [`${fault.do} ${fault.key ?? ''}`, fault] as const);

it.each(named)(
  '%s: the order stays in the cart, and the office has it once after the next try',
  async (_, fault) => {
    const db = companyDB();
    attachPhoto();
    await office.misbehave({ match: 'transfer_order', ...fault });
    const failed = await placeOrder(db, ORDER);
    expect(failed).toMatchObject({ step: 'failed', reason: fault.message, refusal: fault.key });
    expect(cart()).toEqual(['2 TEA']);
    // Changed between the attempts, so the office must end up with the later version: 3 pieces,
    // thus 30, in a single order.
    customerOrder(db).put(goods('MILK', 1));
    expect(await placeOrder(db, ORDER)).toMatchObject({ step: 'sent' });
    // Checks two things at once: a line left in the cart would stand before the 0, and a photo
    // left on the phone would change it.
    expect([...cart(), photosLeft()]).toEqual([0]);
    expect(await orders()).toMatchObject([
      { object: { order_status: '1', grand_total: 30, shippingfee: 5 } },
    ]);
  },
);

describe('an order that is paid online', () => {
  // The order has to reach the office before its payment is registered. After a fault with the
  // order there must be no payment that the customer could make.
  it.each(named)('%s: what was refused is never paid', async (_, fault) => {
    await office.misbehave({ match: 'transfer_order', ...fault });
    expect(await announcePayment(companyDB(), ORDER)).toMatchObject({ step: 'failed' });
    expect(await payments()).toEqual([]);
  });

  it.each(named)('%s when the money is there: it is sent as it was paid, once', async (_, fault) => {
    const db = companyDB();
    attachPhoto();
    const announced = await announcePayment(db, ORDER);
    // The check of `step` is needed for the types; the expectation below fails if there is nothing
    // to pay.
    const number = announced.step === 'pay' ? announced.payment.payment_id : '';
    expect(announced).toMatchObject({ payment: { payment_amount: 20, cust_code: '300-L001' } });
    expect(await payments()).toMatchObject([{ id: number, object: { status: 0, salesperson_id: 0 } }]);
    expect(await orders()).toMatchObject([{ id: number, object: { order_status: '0' } }]);

    // Added after the payment of 20 was announced, so it isn't part of what is paid. It has to
    // stay in the cart and out of the order.
    customerOrder(db).put(goods('MILK', 1));
    expect(await earlierPayment(db)).toEqual({ number, isPaid: false });
    await pay(number);
    expect(await earlierPayment(db)).toEqual({ number, isPaid: true });
    await office.misbehave({ match: 'transfer_order', ...fault });
    expect(await placePaid(db, number)).toMatchObject({ isTaken: false });
    // The paid goods leave the cart even though the office hasn't taken the order. That is also
    // why `earlierPayment` finds nothing any more.
    expect(cart()).toEqual(['1 MILK']);
    expect(await earlierPayment(db)).toBeUndefined();

    // A refused order is sent again explicitly, as with the button in `PaidOrder`; one without a
    // usable answer is left to the outbox.
    if (fault.do === 'refuse') await placePaid(db, number);
    else await sendWaiting(db);
    // Another round must change nothing: there is still one order and one payment, both over 20.
    await sendWaiting(db);
    expect(await orders()).toMatchObject([{ id: number, object: { order_status: '1', grand_total: 20 } }]);
    expect(await payments()).toMatchObject([{ id: number, object: { status: 1, payment_amount: 20 } }]);
    expect(cart()).toEqual(['1 MILK']);
    // Counts can't be negative, so a sum of 0 means that payments, orders and photos are all gone
    // from the phone.
    expect(db.from('salesperson_payment').count() + db.from('order_table').count() + photosLeft()).toBe(0);
  });

  it('is sent as it was paid, even if another user has the phone by then', async () => {
    deviceStore.set('username', 'lucky');
    await announcePayment(companyDB(), ORDER);
    const number = customerOrder(companyDB()).number();
    await pay(number);
    await office.misbehave({ match: 'transfer_order', do: 'dropBefore' });
    expect(await placePaid(companyDB(), number)).toMatchObject({ isTaken: false });
    // Switches the phone to another company and user. The waiting order must still go out for
    // `serimaju` and with the name `lucky`, which is why `sendAllWaiting` is used and not
    // `sendWaiting` with one store.
    await workFor('KinabaluHW', '2');
    deviceStore.set('username', 'somebody');
    await sendAllWaiting();
    const placed = { order_status: '1', grand_total: 20, cust_incharge_person: 'lucky' };
    expect(await orders()).toMatchObject([{ id: number, client: 'serimaju', object: placed }]);
    expect(await payments()).toMatchObject([{ id: number, object: { status: 1 } }]);
  });

  it("can't be paid by an old link if it was increased and refused", async () => {
    const db = companyDB();
    await announcePayment(db, ORDER);
    const number = customerOrder(db).number();
    // Raises the total from 20 to 520. The payment of 20 must be cancelled even though the office
    // then refuses the bigger order, or the old link would pay for an order that has changed.
    customerOrder(db).put(goods('MILK', 50));
    await office.misbehave({ match: 'transfer_order', do: 'refuse', key: 5, message: 'Not enough MILK' });
    expect(await announcePayment(db, ORDER)).toMatchObject({ step: 'failed' });
    expect(await payments()).toMatchObject([
      { id: number, object: { payment_amount: 20, cancel_status: 1 } },
    ]);
    await pay(number);
    expect(await earlierPayment(db)).toBeUndefined();

    // Empties the lists of the office, while the cart on the phone stays. The next payment is
    // therefore the only one listed, with 52 × 10 = 520.
    await office.reset();
    expect(await announcePayment(db, ORDER)).toMatchObject({ payment: { payment_amount: 520 } });
    expect(await payments()).toMatchObject([
      { object: { payment_amount: 520, cancel_status: 0, status: 0 } },
    ]);
  });

  it.each(['dropBefore', 'dropAfter'] as const)(
    '%s: is placed as it was paid if goods were added while its payment could not be cancelled',
    async (fault) => {
      const db = companyDB();
      await announcePayment(db, ORDER);
      const number = customerOrder(db).number();
      customerOrder(db).put(goods('MILK', 5));
      await office.misbehave({ match: 'transfer_payment', do: fault });
      // As long as the earlier payment might still be made, the changed order isn't announced, and
      // `part` tells that this was the obstacle.
      expect(await announcePayment(db, ORDER)).toMatchObject({ part: 'earlierPayment' });
      customerOrder(db).enter({ note: 'Ring', date: '2099-03-09' });
      chooseBranch(db, branch('B2', 'Sabah'));
      await pay(number);
      expect(await earlierPayment(db)).toEqual({ number, isPaid: true });
      await placePaid(db, number);
      // The goods stay as paid, with a total of 20, but note, date and branch are the latest. The
      // charge follows the new branch and the 2 paid TEA: 20 + 2 = 22, without the 5 MILK that are
      // still in the cart.
      const delivery = { branch_code: 'B2', shippingfee: 22 };
      const latest = { order_delivery_note: 'Ring', delivery_date: '2099-03-09', ...delivery };
      expect(await orders()).toMatchObject([{ object: { order_status: '1', grand_total: 20, ...latest } }]);
      expect(await payments()).toMatchObject([
        { object: { payment_amount: 20, cancel_status: 0, status: 1 } },
      ]);
      expect(cart()).toEqual(['5 MILK']);
    },
  );

  it("can't be paid any more once the cart was emptied, even if its payment could not be cancelled before", async () => {
    const db = companyDB();
    await announcePayment(db, ORDER);
    customerOrder(db).put(goods('MILK', 1));
    await office.misbehave({ match: 'transfer_payment', do: 'dropBefore' });
    expect(await announcePayment(db, ORDER)).toMatchObject({ part: 'earlierPayment' });
    // Emptying the cart must also cancel the payment that was left open by the failed attempt.
    expect(await cancelOrder(db)).toMatchObject({ isTaken: true });
    expect(await payments()).toMatchObject([{ object: { cancel_status: 1 } }]);
  });

  it('is known not to be at the back office when there was no connection', async () => {
    // `isUnsent` separates this from a lost reply: the order can't have arrived, so the customer
    // is told about the connection and not that there was no answer.
    vi.stubGlobal('navigator', { onLine: false });
    expect(await announcePayment(companyDB(), ORDER)).toMatchObject({ step: 'failed', isUnsent: true });
    vi.unstubAllGlobals();
  });

  it("can later be placed without payment, and doesn't arrive as paid", async () => {
    const db = companyDB();
    await announcePayment(db, ORDER);
    // Placing the order without payment has to cancel the announced one, or the customer could
    // still pay for it.
    expect(await placeOrder(db, ORDER)).toMatchObject({ step: 'sent' });
    expect(await payments()).toMatchObject([{ object: { cancel_status: 1 } }]);
  });
});

it('waits for approval at the back office, and the next order gets a new number', async () => {
  const db = companyDB();
  // The cart is emptied as soon as approval is requested, so the MILK below starts an order of its
  // own. The office then has two orders: the first with status 0, the second with status 1.
  const asked = await requestApproval(db, ORDER);
  expect(asked).toMatchObject({ step: 'sign', document: { cust_code: '300-L001', grand_total: 20 } });
  expect(cart()).toEqual([]);
  customerOrder(db).put(goods('MILK', 1));
  await placeOrder(db, ORDER);
  expect(await orders()).toMatchObject([
    { object: { order_status: '0' } },
    { object: { order_status: '1' } },
  ]);
});

it.each([
  ['delay', {}, ''],
  ['dropAfter', { note: 'Knock' }, 'Knock'],
] as const)(
  '%s: what is entered while the order is cancelled stays for the next order',
  async (fault, entered, note) => {
    const db = companyDB();
    customerOrder(db).put(goods('RICE', 1));
    customerOrder(db).enter({ note: 'Ring' });
    await office.misbehave({ match: 'transfer_order', do: 'dropAfter' });
    await placeOrder(db, ORDER);
    await office.misbehave({ match: 'transfer_order', do: fault, ms: 50 });
    // Deliberately not awaited, so that the entries below are made while the cancellation is under
    // way.
    const cancelling = cancelOrder(db);
    customerOrder(db).put(goods('TEA', 3));
    customerOrder(db).put(goods('MILK', 1));
    customerOrder(db).enter(entered);
    await cancelling;
    // RICE wasn't touched in the meantime and goes with the cancelled order; what was entered
    // since stays. That makes 4 pieces, hence the 40 below.
    expect(cart()).toEqual(['3 TEA', '1 MILK']);
    await sendWaiting(db);
    await placeOrder(db, ORDER);
    expect(await orders()).toMatchObject([
      { object: { cancel_status: '1' } },
      { object: { cancel_status: '0', grand_total: 40, order_delivery_note: note } },
    ]);
  },
);

// The attempts are functions, so they run inside the test, when `beforeEach` has prepared the
// store.
it.each([
  ['the next version', [() => placeOrder(companyDB(), ORDER)]],
  ['the next version, which is to be signed,', [() => requestApproval(companyDB(), ORDER)]],
  ['to cancel and to change it', [() => cancelOrder(companyDB()), () => placeOrder(companyDB(), ORDER)]],
])('may still have been placed if the office refuses %s', async (_, attempts) => {
  // There is one refusal for each attempt, after the first order lost its reply.
  const refusal = { do: 'refuse', key: 5, message: 'Already packed', times: attempts.length } as const;
  await office.misbehave(
    { match: 'transfer_order', do: 'dropAfter' },
    { match: 'transfer_order', ...refusal },
  );
  await placeOrder(companyDB(), ORDER);
  const number = customerOrder(companyDB()).number();
  for (const attempt of attempts) {
    expect(await attempt()).toMatchObject({ reason: 'Already packed' });
    // A refusal of a later request says nothing about the first one, so the order must go on being
    // reported as possibly placed.
    expect(orderedAlready(companyDB(), number)).toMatchObject({ number });
  }
});

it('gets a new number if the app was closed while it was cancelled, but only once it is', async () => {
  const db = companyDB();
  await office.misbehave({ match: 'transfer_order', do: 'dropAfter' });
  await placeOrder(db, ORDER);
  await office.misbehave({ match: 'transfer_order', do: 'delay', ms: 50 });
  // The app was closed before `cancelOrder` could empty the cart.
  const cancelling = send(db, 'document', customerOrder(db).number(), 'cancelled');
  // The office may refuse the cancellation, and would then have both orders.
  expect(await placeOrder(db, ORDER)).toMatchObject({ step: 'failed' });
  await cancelling;
  // Attached after the cancellation, so the photo must arrive with the number of the new order and
  // not with the cancelled one.
  attachPhoto();
  expect(await placeOrder(db, ORDER)).toMatchObject({ step: 'sent' });
  const [cancelled, placed] = await orders();
  expect([cancelled, placed]).toMatchObject([
    { object: { cancel_status: '1' } },
    { object: { cancel_status: '0' } },
  ]);
  const photos = await office.received('uploadSalespersonImage');
  expect(photos).toMatchObject([{ object: { bind_id: placed?.id } }]);
});

it('is cancelled at the back office if it may have arrived', async () => {
  const db = companyDB();
  // Nothing has been sent yet, so there is nothing to cancel at the office, and it must not hear
  // of the order.
  expect(await cancelOrder(db)).toBeUndefined();
  expect(await orders()).toEqual([]);
  customerOrder(db).put(goods('MILK', 1));
  await office.misbehave({ match: 'transfer_order', do: 'dropAfter' });
  await placeOrder(db, ORDER);
  expect(await cancelOrder(db)).toMatchObject({ isTaken: true });
  expect(cart()).toEqual([]);
  expect(await orders()).toMatchObject([{ object: { cancel_status: '1' } }]);
});
