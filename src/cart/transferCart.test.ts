/*
 * Runs `transferCart` and `clearCart` against a test office that can drop, delay, garble or refuse
 * what it is sent. The tests check both sides after each failure: the document must stay here
 * until the office has it, and the office must end up with it once, in its latest state. Before
 * each test the order tables and preferences are emptied, then a number row and one customer are
 * set up again.
 */
import { afterAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { documentKeysOf } from '@/foundation/constants/documentKeys';
import { currentDocument } from '@/foundation/state/currentDocument';
import { runtime } from '@/foundation/state/flags';
import { openTestOffice, workFor } from '@/server/testOffice';
import { heldDB } from '@/storage/files/heldStore';
import type { Fault } from '../../backoffice/faults';

const office = await openTestOffice();
/**
 * These modules are loaded only once the test office is open.
 */
const { newDocument } = await import('@/documents/newDocument');
const { savedDocument } = await import('@/documents/savedDocument');
const { clearCart, transferCart } = await import('./transferCart');
const { completeHeader } = await import('./completeHeader');

// Every failure here is meant, and logged.
vi.spyOn(console, 'warn').mockImplementation(() => {});

const CUSTOMER = { cust_id: 7, cust_code: 'C7', cust_company_name: 'Ah Seng' };
const TEA = { product_code: 'TEA', product_name: 'Tea', quantity: 2, unit_price: 10, unit_uom: 'PCS' };

afterAll(office.close);
beforeEach(async () => {
  await office.reset();
  await workFor('serimaju', '2');
  const db = heldDB();
  for (const table of ['order_table', 'order_item_table', 'order_cart_table', 'preference_user'] as const) {
    db.from(table).delete();
  }
  await workFor('serimaju', '2');
  runtime.client = 'serimaju';
  currentDocument._currentDoc('sales');
  db.upsert('doc_id', {
    loginId: 2,
    so_prefix: 'SO-7',
    cn_prefix: 'CN-7',
    doc_suffix: 'A',
    server_device_id: '7',
  });
  db.upsert('customer_table', CUSTOMER);
  const keys = documentKeysOf('sales', 'addorder');
  const values = [String(CUSTOMER.cust_id), CUSTOMER.cust_code, CUSTOMER.cust_company_name];
  // Keys and values are paired by position, so `values` must keep the order of `documentKeysOf`:
  // id, code, name.
  db.upsert(
    'preference_user',
    values.map((pref_name, at) => ({ pref_key: keys[at] ?? '', pref_name, pref_salesperson: 2 })),
  );
});

/** A cart with one line, either still new or saved before. */
const openCart = async (isSaved: boolean) => {
  const db = heldDB();
  const cart = newDocument(db, 'sales');
  cart.put(TEA);
  // A new document goes through `transferNew`, a saved one through `transferSaved`.
  if (!isSaved) return cart;
  const saved = await cart.save(completeHeader(db, cart.header()));
  const document = savedDocument(db, saved ?? '');
  if (!document) throw new Error('It was not saved');
  return document;
};

const transfer = (cart: Awaited<ReturnType<typeof openCart>>) => transferCart(heldDB(), cart, () => {});

/**
 * Cuts each received transfer down to the fields that the tests compare.
 */
const atOffice = async () =>
  (await office.received('transfer_order')).map(({ id, object }) => {
    const { order_status, cancel_status, cust_code, grand_total } = Object(object);
    return { id, order_status, cancel_status, cust_code, grand_total };
  });

const FAULTS: readonly (Omit<Fault, 'match'> & { readonly reason?: string })[] = [
  { do: 'dropBefore' },
  { do: 'dropAfter' },
  { do: 'wrongId' },
  { do: 'invalidJson' },
  { do: 'refuse', key: 5, message: 'Not enough stock', reason: 'Not enough stock' },
  { do: 'refuse', key: 7, message: 'Customer is blocked', reason: 'Customer is blocked' },
];

describe.each([
  { name: 'a new document', isSaved: false },
  { name: 'a saved document', isSaved: true },
])('$name that fails to reach the office', ({ isSaved }) => {
  // Two kinds of document times six faults make twelve cases.
  it.each(FAULTS)('stays until it is there, once: $do $key', async ({ reason, ...fault }) => {
    const cart = await openCart(isSaved);
    const number = cart.number();
    await office.misbehave({ ...fault, match: 'transfer_order' });
    const first = await transfer(cart);
    // Without an answer `transferNew` leaves the reason undefined, while `transferSaved` joins an
    // empty list to "". `|| undefined` makes the two alike.
    expect([first.isTaken, first.reason || undefined]).toEqual([false, reason]);
    expect(cart.lines()).toMatchObject([{ product_code: 'TEA', quantity: 2 }]);

    const [{ cart_id = 0 } = {}] = cart.lines();
    // Changed between the two attempts, so the total shows which content the office kept: 3 × 10 =
    // 30, not the 20 of the first attempt. A single entry under the same number shows that the
    // retry made no second document.
    cart.setQuantity(cart_id, 3);
    expect(await transfer(cart)).toEqual({ isTaken: true });
    expect(await atOffice()).toEqual([
      { id: number, order_status: 1, cancel_status: 0, cust_code: 'C7', grand_total: 30 },
    ]);
    // Neither count can be negative, so a sum of 0 means that no saved order and no cart line is
    // left.
    expect(heldDB().from('order_table').count() + newDocument(heldDB(), 'sales').lines().length).toBe(0);
  });
});

it('keeps what was entered while the document was on its way', async () => {
  const cart = await openCart(false);
  await office.misbehave({ match: 'transfer_order', do: 'delay', ms: 200 });
  const sent = transfer(cart);
  // Has to end after `transferNew` has noted the content it sends and before the delayed answer
  // comes. Only then does the new line count as entered on the way.
  await new Promise((resolve) => setTimeout(resolve, 100));
  cart.put({ ...TEA, product_code: 'MILK' });
  // The office took the first version, but the content differs from what was sent, so the cart
  // isn't cleared.
  expect(await sent).toMatchObject({ isTaken: false });
  expect(cart.lines()).toHaveLength(2);
  expect(await transfer(cart)).toEqual({ isTaken: true });
  // Two lines of 2 × 10 each: the second transfer carried both.
  expect(await atOffice()).toMatchObject([{ grand_total: 40 }]);
});

it('is done when only goods came back, which their credit note tells the office', async () => {
  const cart = newDocument(heldDB(), 'sales');
  cart.put({ ...TEA, is_return: true });
  // `transferNew` accepts `YES` as well as the document's own number as success.
  expect(await transfer(cart)).toEqual({ isTaken: true });
  expect(await atOffice()).toMatchObject([{ id: 'CN-A-7-8', grand_total: 20 }]);
  expect(cart.lines()).toEqual([]);
});

it('cancels a cleared document at the office when it may be there, and only then', async () => {
  const cart = await openCart(false);
  // No reason comes back, so the number stays noted as possibly arrived, and `clearCart` has to
  // cancel it at the office.
  await office.misbehave({ match: 'transfer_order', do: 'dropAfter' });
  await transfer(cart);
  await office.misbehave({ match: 'transfer_order', do: 'dropBefore' });
  // The cancellation itself is lost this time, so the cart must keep its line for another attempt.
  expect(await clearCart(heldDB(), cart)).toBe(false);
  expect(cart.lines()).toHaveLength(1);
  expect(await clearCart(heldDB(), cart)).toBe(true);
  expect(await atOffice()).toMatchObject([{ cancel_status: 1 }]);

  const next = await openCart(false);
  const number = next.number();
  // A number that may have reached the office isn't handed on, so the next document gets another.
  expect(number).not.toBe((await atOffice())[0]?.id);
  expect(await clearCart(heldDB(), next)).toBe(true);
  // Nobody saw it: no number is left out.
  expect(newDocument(heldDB(), 'sales').number()).toBe(number);
  // The second document was never sent, so clearing it tells the office nothing: the cancelled
  // first one is still its only entry.
  expect([next.lines(), await atOffice()]).toMatchObject([[], [{ cancel_status: 1 }]]);
});

it('sends a new invoice together with the delivery order made of it', async () => {
  const cart = await openCart(false);
  const number = cart.number();
  // Sends even a new document through `transferSaved`, which is why the refused attempt below
  // returns `saved`.
  cart.changeHeader({ makeDeliveryOrder: true });
  await office.misbehave({ match: number, do: 'refuse', key: 5, message: 'Not enough stock' });
  expect(await transfer(cart)).toEqual({ isTaken: false, reason: 'Not enough stock', saved: number });
  const saved = savedDocument(heldDB(), number);
  // From here on the document is the one among the saved documents, no longer the cart it came
  // from.
  expect(saved && (await transfer(saved))).toEqual({ isTaken: true });
  const sent = (await office.received('transfer_order')).map(({ object }) => Object(object).doc_type);
  // Sorted, so the order in which the two arrive doesn't matter.
  expect(sent.sort()).toEqual(['deliveryorder', 'sales']);
});
