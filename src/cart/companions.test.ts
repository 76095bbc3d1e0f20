/*
 * Plays sales from the device to a test office and checks what the office holds in the end. For
 * most tests, sell makes an invoice with a credit note, a delivery order and a payment, and keeps
 * their numbers in INV, CN, DO and OR. Steps then act on these, and ending finishes the sending
 * and sums up what arrived. Dialogs are answered from presses and their messages gathered in read.
 * Office, store and variables are shared, so every test relies on the reset in beforeEach.
 */
import { afterAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { documentKeysOf } from '@/foundation/constants/documentKeys';
import { ADD_ORDER } from '@/foundation/constants/values';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { flags } from '@/foundation/state/flags';
import { answerDialog, currentDialog, watchDialogs } from '@/platform/dialogs';
import { openTestOffice, workFor } from '@/server/testOffice';
import { companyDB } from '@/storage/files/companyDB';
import type { TableName } from '@/storage/schema/tables';

/**
 * Static imports are hoisted and would run before this line. The modules below are imported
 * dynamically so that they load once the test office is open.
 */
const office = await openTestOffice();
const { keepCustomerUnder } = await import('@/documents/chosenCustomer');
const { companionsOf } = await import('@/documents/companions');
const { convertDocumentToType } = await import('@/documents/documentCalls');
const { newDocument } = await import('@/documents/newDocument');
const { savedDocument } = await import('@/documents/savedDocument');
const { HEADER, soldLine } = await import('@/documents/testCompany');
const { storePayment } = await import('@/documents/payments/storePayment');
const { send, sendAndTell } = await import('@/outbox/send');
const { sendWaiting } = await import('@/outbox/sendAll');
const { arrivedWith } = await import('./arrivedWith');
const { aboutCart } = await import('./aboutCart');
const { companionRows, companionRowsOf } = await import('@/documents/companionTexts');
const { readCart } = await import('./cartContent');
const { askToClear } = await import('./askToClear');
const { clearCart } = await import('@/outbox/clearCart');
const { askToDelete } = await import('./askToDelete');
const { convertDocuments } = await import('./saved/convertDocuments');
const { savedDocuments } = await import('./saved/savedDocuments');

// All failures in this test are intended, and logged.
vi.spyOn(console, 'warn').mockImplementation(() => {});
afterAll(office.close);

/** The numbers of the invoice and its companions. */
let INV = '';
let CN = '';
let OR = '';
let DO = '';

/**
 * The dialogs that were shown, and the buttons to press next. Dialogs without a matching button are closed
 * with their last one.
 */
let read: string[] = [];
/**
 * Used from the front. An entry is removed only when a dialog offers that button, so one that is
 * never offered holds back those behind it.
 */
let presses: string[] = [];
watchDialogs(() => {
  const dialog = currentDialog();
  if (!dialog) return;
  const texts = dialog.buttons.map(({ text }) => text);
  const wanted = texts.indexOf(presses[0] ?? '');
  if (wanted >= 0) presses.shift();
  read.push(dialog.message);
  // Deferred to a microtask, so that the dialog isn't answered from within its own announcement.
  queueMicrotask(() => answerDialog(dialog.id, wanted >= 0 ? wanted : texts.length - 1));
});

const customer = {
  ...{ cust_id: '7', cust_code: 'C7', cust_name: 'Ah Seng' },
  ...{ branch_id: '', branch_code: '', branch_name: '' },
};

/**
 * The amount equals the 20 × 5 of the tea in the tests, so the payment covers the whole invoice.
 */
const pay = (with_doc_id: string, payment_id: string) =>
  storePayment(companyDB(), {
    ...{ payment_id, with_doc_id, cust_code: 'C7', salesperson_id: 2, payment_amount: 100 },
    line: { payment_method: 'Cash' },
  });

const draft = (kind: 'document' | 'payment', id: string) =>
  sendAndTell(companyDB(), { kind, id, as: 'draft' });

beforeEach(async () => {
  await office.reset();
  await workFor('serimaju', '2');
  const db = companyDB();
  const used: TableName[] = [
    'order_table',
    'order_item_table',
    'salesperson_payment',
    'outbox',
    'document_draft',
  ];
  // Rows left by one test would otherwise be sent by the next one, since ending sends whatever is
  // waiting.
  for (const table of [...used, 'order_cart_table' as const]) db.from(table).delete();
  const prefixes = { inv_prefix: 'INV-41', cn_prefix: 'CN-7', do_prefix: 'DO-3' };
  db.upsert('doc_id', { loginId: 2, ...prefixes, doc_suffix: 'A', server_device_id: '7' });
  db.upsert('customer_table', { cust_id: 7, cust_code: 'C7', cust_company_name: 'Ah Seng' });
  // The buttons to press and the expected messages are given as English texts.
  currentLanguage.setLang('en');
  read = [];
  presses = [];
});

/**
 * An invoice for 20 delivered and 2 returned items, paid in cash. The back office has drafts of all
 * documents.
 */
const sell = async (): Promise<void> => {
  const db = companyDB();
  // Stored before the cart is made, for the salesperson who is working, so that the invoice
  // belongs to customer C7.
  keepCustomerUnder(db, 2, documentKeysOf('invoice', ADD_ORDER), customer);
  const cart = newDocument(db, 'invoice');
  cart.put(soldLine('TEA', 20, 5));
  cart.put({ ...soldLine('MILK', 2, 4), is_return: true });
  INV = cart.number();
  OR = `OR-${INV}`;
  // The payment is taken before the invoice is saved, under the number that the cart already has.
  // Saving must keep that number, or the payment would belong to no document; the next line checks
  // it.
  pay(INV, OR);
  expect(await cart.save(HEADER, { makeDeliveryOrder: true })).toBe(INV);
  // The companions come in a fixed order: credit note, payment, delivery order. The payment is
  // skipped because its number is known.
  [CN = '', , DO = ''] = companionsOf(db, INV).map(({ id }) => id);
  await draft('document', INV);
  await draft('payment', OR);
};

/**
 * Reads the document anew for each use, so that a step works on what is stored now and not on an
 * object from an earlier step.
 */
const open = (id = INV) => {
  const document = savedDocument(companyDB(), id);
  if (!document) throw new Error(`${id} is not here`);
  return document;
};

/**
 * Sends that a step started without waiting. They have to be collected here, or a test could end
 * while they still change the store.
 */
const underWay: Promise<unknown>[] = [];

/**
 * Each name completes the sentence that starts with the invoice, so a list of names reads as a
 * scenario. Steps can call each other through this object.
 */
const steps = {
  'is transferred': () => send(companyDB(), 'document', INV),
  'is saved again': async () => {
    await open().save();
    await draft('document', INV);
  },
  'takes back more': async () => {
    // One jam at 3 raises the credit note from 8 to 11. If that note has already been transferred,
    // the 3 go to a second one.
    open().put({ ...soldLine('JAM', 1, 3), is_return: true });
    await steps['is saved again']();
  },
  // As if the app was closed now: only the edit itself is stored.
  'sells 2 and is left': async () => open().setQuantity(open().lines()[0]?.cart_id ?? 0, 2),
  'is refused': async () => {
    await office.misbehave({ match: INV, do: 'refuse', key: 5, message: 'Only 2 left' });
    // Makes sure that the refusal was met in this step and is not left over for a later one.
    expect(await send(companyDB(), 'document', INV)).toMatchObject({ reason: 'Only 2 left' });
  },
  'is deleted': async () => {
    presses = ['Delete'];
    // askToDelete only asks; it is sending the document as cancelled that deletes it.
    if (await askToDelete(companyDB(), INV)) await send(companyDB(), 'document', INV, 'cancelled');
  },
  'cannot be deleted': async () => {
    const db = companyDB();
    await office.misbehave({ match: INV, do: 'refuse', key: 5, message: 'The month is closed' });
    // Set up before the deletion starts, so that the first change of the outbox triggers a general
    // send in the middle of it. It stops listening at once, because that send changes the outbox
    // too and would trigger itself again.
    const meanwhile = new Promise((resolve) => {
      const stop = db.onChange('outbox', () => {
        stop();
        // The app does this every minute.
        resolve(sendWaiting(db));
      });
    });
    await steps['is deleted']();
    await meanwhile;
  },
  'is deleted offline, which the office refuses later': async () => {
    // The requests are dropped before they reach the office, so the device removes the document
    // while the office knows nothing of it. The refusal set up afterwards meets the repeated
    // attempt.
    await office.misbehave({ match: '*', do: 'dropBefore', times: 9 });
    await steps['is deleted']();
    expect(companyDB().from('order_table').count()).toBe(0);
    await office.misbehave({ match: INV, do: 'refuse', key: 5, message: 'Already delivered' });
    await sendWaiting(companyDB());
  },
  'is deleted without its credit note': async () => {
    presses = ['Delete, but keep the credit note'];
    if (await askToDelete(companyDB(), INV)) await send(companyDB(), 'document', INV, 'cancelled');
  },
  'becomes a credit note': () => convertDocumentToType([INV], 'credit'),
  'is paid online': async () => companyDB().from('salesperson_payment').update({ is_paid: true }),
  'has its credit note transferred': () => send(companyDB(), 'document', CN),
  'has its delivery order transferred': () => send(companyDB(), 'document', DO),
  'has its payment transferred': () => send(companyDB(), 'payment', OR),
  // The next step starts without waiting for these.
  'has its credit note on its way': async () => void underWay.push(send(companyDB(), 'document', CN)),
  'has its delivery order on its way': async () => void underWay.push(send(companyDB(), 'document', DO)),
  'has its payment on its way': async () => void underWay.push(send(companyDB(), 'payment', OR)),
  'is on its way': async () => void underWay.push(send(companyDB(), 'document', INV)),
  'is being deleted': async () => {
    presses = ['Delete'];
    // The question is awaited but the sending is not, so the next step runs while the deletion is
    // under way.
    await askToDelete(companyDB(), INV);
    underWay.push(send(companyDB(), 'document', INV, 'cancelled'));
  },
  'has everything else transferred': async () => {
    for (const { order_id } of companyDB().from('order_table').all())
      await send(companyDB(), 'document', order_id);
    // Read only after the documents have been sent, so that a payment that left with its document
    // is not sent a second time.
    for (const { payment_id } of companyDB().from('salesperson_payment').all()) {
      await send(companyDB(), 'payment', payment_id);
    }
  },
};

type Step = keyof typeof steps;
/**
 * Maps a document type, or "payment", to its state and amount, such as "final 100". A cancelled
 * one has no amount.
 */
type Ending = Readonly<Record<string, string>>;

/**
 * The state and amount of each document and payment at the back office. The second credit note is the later
 * one.
 */
const ending = async (): Promise<Ending> => {
  // The order matters: first the sends under way, then those still waiting, and only then the look
  // at the office. Otherwise the result would depend on timing.
  await Promise.all(underWay.splice(0));
  await sendWaiting(companyDB());
  const documents = await office.received('transfer_order');
  const payments = await office.received('transfer_payment');
  // A cancelled record counts as such whatever its other fields say. Otherwise order_status
  // decides, then status, and a record with neither is final because the default is 1.
  const stateOf = ({ cancel_status, status = 1, order_status = status }: Record<string, unknown>): string =>
    Number(cancel_status) === 1 ? 'cancelled' : Number(order_status) === 1 ? 'final' : 'draft';
  // Of two entries with the same name only the last would remain, so a second credit note needs a
  // name of its own.
  return Object.fromEntries(
    [...documents, ...payments].map(({ id, object }) => {
      const { doc_type = 'payment', grand_total, payment_amount } = object as Record<string, unknown>;
      const name = doc_type === 'credit' && id !== CN ? 'later credit' : doc_type;
      const state = stateOf(object);
      return [name, state === 'cancelled' ? state : `${state} ${grand_total ?? payment_amount}`];
    }),
  );
};

/**
 * Invoice, delivery order and payment are 20 × 5 = 100 each, and the two returned items are 2 × 4
 * = 8.
 */
const ALL = { invoice: 'final 100', credit: 'final 8', deliveryorder: 'final 100', payment: 'final 100' };
const NONE = { invoice: 'cancelled', credit: 'cancelled', deliveryorder: 'cancelled', payment: 'cancelled' };
/** A converted invoice is the later of two credit notes. */
const converted = ({ invoice = '', ...others }: Ending): Ending => ({ ...others, 'later credit': invoice });

// Each row gives the steps in order and what the office must hold afterwards. Selling only 2 makes
// the invoice and the delivery order 2 × 5 = 10, while the credit note stays at 8 and the payment
// at 100. A credit note that was final before the deletion stays final.
describe('an invoice with returns, a delivery order and a cash payment', () => {
  it.each<[readonly Step[], Ending]>([
    [['is transferred'], ALL],
    [['has its credit note transferred', 'is transferred'], ALL],
    [['has its credit note transferred', 'is saved again', 'is transferred'], ALL],
    [['has its delivery order transferred', 'has its payment transferred', 'is transferred'], ALL],
    [
      ['has its credit note transferred', 'takes back more', 'is transferred'],
      { ...ALL, 'later credit': 'final 3' },
    ],
    [['takes back more', 'is transferred'], { ...ALL, credit: 'final 11' }],
    [['sells 2 and is left', 'is transferred'], { ...ALL, invoice: 'final 10', deliveryorder: 'final 10' }],
    [['is refused', 'is saved again'], { invoice: 'draft 100', credit: 'final 8', payment: 'draft 100' }],
    [['is refused', 'is saved again', 'is transferred'], ALL],
    [['is deleted'], NONE],
    [['cannot be deleted', 'takes back more', 'is transferred'], { ...ALL, credit: 'final 11' }],
    [['cannot be deleted', 'is transferred'], ALL],
    [
      ['is deleted offline, which the office refuses later'],
      { invoice: 'draft 100', credit: 'draft 8', deliveryorder: 'draft 100', payment: 'draft 100' },
    ],
    [['is refused', 'is deleted'], NONE],
    [['has its credit note transferred', 'is deleted'], { ...NONE, credit: 'final 8' }],
    [
      ['is deleted without its credit note', 'has everything else transferred'],
      { ...NONE, credit: 'final 8' },
    ],
    [['becomes a credit note', 'is deleted'], converted(NONE)],
    [['becomes a credit note', 'is transferred'], converted(ALL)],
    [['has its credit note on its way', 'is transferred'], ALL],
    [['is on its way', 'has its delivery order on its way', 'has its payment transferred'], ALL],
    [['has its credit note on its way', 'is deleted'], NONE],
    [['has its payment on its way', 'has its delivery order on its way', 'is deleted'], NONE],
    [['is being deleted', 'has its delivery order on its way', 'has its payment transferred'], NONE],
    [['is paid online', 'is deleted', 'has everything else transferred'], { ...NONE, payment: 'final 100' }],
  ])('%s', async (taken, expected) => {
    await sell();
    for (const step of taken) await steps[step]();
    expect(await ending()).toEqual(expected);
    // Where a question was asked, the messages taken together must name the invoice and its three
    // companions, whether they are deleted or stay.
    if (read.length > 0) for (const id of [INV, CN, DO, OR]) expect(read.join()).toContain(id);
  });
});

it('lists a delivery order once, and says if the invoice changed since it was sent', async () => {
  await sell();
  const listed = () => companionRowsOf(companyDB(), INV).filter((row) => row.includes(DO));
  // The delay keeps the request open long enough to change the document while it is being sent.
  await office.misbehave({ match: DO, do: 'delay', ms: 100 });
  const sending = send(companyDB(), 'document', DO);
  // Waits until the outbox marks the delivery order as being sent. An earlier change would simply
  // go along with it, and the test would prove nothing.
  await vi.waitFor(() =>
    expect(companyDB().from('outbox').where({ record_id: DO, sent_as: 'final' }).exists()).toBe(true),
  );
  // The office now receives a state that is no longer the latest, so the result is not taken, and
  // the delivery order must still be listed just once.
  open(DO).changeHeader({ order_delivery_note: 'GATE 3' });
  expect(await sending).toMatchObject({ isTaken: false });
  expect(listed()).toHaveLength(1);
  expect(await send(companyDB(), 'document', DO)).toMatchObject({ isTaken: true });
  // A new note on the invoice doesn't make the delivery order outdated, but the new quantity below
  // does.
  open().changeHeader({ order_delivery_note: 'GATE 4' });
  expect(listed()).toEqual([expect.stringMatching(/\(at the office\)$/)]);
  open().setQuantity(open().lines()[0]?.cart_id ?? 0, 2);
  expect(listed()).toEqual([expect.stringMatching(/\(at the office, without the latest changes\)$/)]);
});

it('does not send a waiting delivery order by itself once it is a sale', async () => {
  await sell();
  // The dropped request leaves the delivery order waiting in the outbox. The general send in
  // ending would deliver it if the conversion had not ended that wait.
  await office.misbehave({ match: DO, do: 'dropBefore' });
  await send(companyDB(), 'document', INV);
  flags.app_cash_sales = '1';
  presses = ['CASH SALES'];
  const waiting = savedDocuments(companyDB(), 2, 'deliveryorder');
  expect(await convertDocuments(waiting, 'deliveryorder')).toBe(true);
  expect(await ending()).toEqual({ invoice: 'final 100', credit: 'final 8', payment: 'final 100' });
});

// The jam is 3 × 2 = 6. Moved from the sale to the returns it makes the credit note 8 + 6 = 14;
// moved from an exchange to the sale it makes the invoice 100 + 6 = 106.
it.each([
  [{ is_return: false }, { is_return: true }, { credit: 'final 14' }],
  [{ is_exchange: true }, { is_exchange: false }, { invoice: 'final 106' }],
])('cancels goods in the document that they leave: %j, then %j', async (before, now, expected) => {
  flags.app_exchange_include_cn = '1';
  await sell();
  open().put({ ...soldLine('JAM', 3, 2), ...before });
  await steps['is saved again']();
  await steps['is refused']();
  const jam = open()
    .lines()
    .find(({ product_code }) => product_code === 'JAM');
  // The cart_id makes this replace the stored jam line. Without it a second line would be added
  // and the goods would count twice.
  open().put({ ...soldLine('JAM', 3, 2), ...now }, jam?.cart_id);
  await steps['is saved again']();
  await steps['is transferred']();
  // Removed before the checks, so that a failing one doesn't leave the flag on for the tests that
  // follow.
  delete flags.app_exchange_include_cn;
  expect(await ending()).toMatchObject(expected);
  expect((await office.received('transfer_order')).flatMap(({ leftOut }) => leftOut)).toEqual([]);
});

it('still cancels a delivery order that was being deleted when it was converted', async () => {
  await sell();
  await draft('document', DO);
  await office.misbehave({ match: DO, do: 'dropBefore' });
  // Not awaited, so that the conversion starts while the deletion is under way. Its request is
  // dropped, which leaves the cancellation for a later send, and that send must still happen
  // although the document has another type by then.
  const deleting = send(companyDB(), 'document', DO, 'cancelled');
  flags.app_cash_sales = '1';
  presses = ['CASH SALES'];
  await convertDocuments(savedDocuments(companyDB(), 2, 'deliveryorder'), 'deliveryorder');
  expect(await deleting).toMatchObject({ isLater: true });
  expect(await ending()).toMatchObject({ deliveryorder: 'cancelled' });
});

it('does not report a refused payment as paid', async () => {
  await sell();
  // Called before sending, because the names have to be read while the documents are still on the
  // device.
  const arrived = arrivedWith(companyDB(), INV);
  await office.misbehave({ match: OR, do: 'refuse', key: 5, message: 'The month is closed' });
  await send(companyDB(), 'document', INV);
  // The delivery order must be the last line, which leaves no room for the refused payment after
  // it.
  expect(arrived()).toMatch(/Credit Note.*\nDelivery Order[^\n]*$/i);
});

it('asks again when a companion was sent while the question was open', async () => {
  await sell();
  presses = ['Delete', 'Delete'];
  // Marks the payment as paid online as soon as a question opens, so the names differ by the time
  // it is answered. At the second question this changes nothing more, and the repetition ends.
  const stop = watchDialogs(() => companyDB().from('salesperson_payment').update({ is_paid: true }));
  expect(await askToDelete(companyDB(), INV)).toBe(true);
  stop();
  expect(read).toHaveLength(2);
  expect(read[1]).toMatch(/This stays:\n.*OR-/);
});

it('leaves totals out of a question if they are restricted', () => {
  flags.app_restrictions = { invoice: { cart: ['grand_total'] } };
  const db = companyDB();
  const cart = newDocument(db, 'invoice');
  cart.put(soldLine('TEA', 20, 5));
  cart.put({ ...soldLine('MILK', 2, 4), is_return: true });
  // The cart is not saved, so the credit note is the one that readCart adds for the returned milk.
  // With no customer chosen and the totals restricted, its name is the only line left.
  const content = readCart(db, cart);
  const about = content && aboutCart(content, companionRows);
  delete flags.app_restrictions;
  expect(about).toBe('Credit Note');
});

it('names the cash payment that is deleted when the cart is cleared', async () => {
  const db = companyDB();
  const cart = newDocument(db, 'invoice');
  cart.put(soldLine('TEA', 20, 5));
  // The payment is tied to the number of a cart that was never saved, and the office already has
  // its draft. Clearing the cart must therefore cancel it there too.
  pay(cart.number(), 'OR-1');
  await draft('payment', 'OR-1');
  const content = readCart(db, cart);
  presses = ['CLEAR'];
  expect(content && (await askToClear(db, content))).toBe(true);
  expect(read.join()).toMatch(/These will be deleted too:\n.*OR-1.*100\.00.*CASH/);
  expect(await clearCart(db, cart)).toBe(true);
  // Polled, because the cancellation can still be on its way to the office after clearCart has
  // returned.
  await expect.poll(ending).toEqual({ payment: 'cancelled' });
});
