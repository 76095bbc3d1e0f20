/*
 * These tests take bundle orders through picking, saving, editing and deletion in a test company
 * store that is opened anew before each test. The helpers follow the order of real use: pick
 * stores a bundle, choose stores a customer, cart reads both back, and save turns that cart into
 * an order and returns its number. They share the variable db and act for the user who is logged
 * in, so bundles and customers of different users can be told apart. Expected amounts rest on tea
 * at 5 for customer C1 and a cup that costs nothing.
 */
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { storePref } from '@/api/preferences';
import { bundleItems, itemsAtOtherPrices } from '@/documents/bundles/bundlePrices';
import { linesAtOpening, withOffer, withQuantity } from '@/documents/bundles/bundleRules';
import { keepBundle, removeBundle } from '@/documents/bundles/pickedBundles';
import { keepCustomerUnder } from '@/documents/chosenCustomer';
import { checkDocument } from '@/documents/fields/checkFields';
import { savedDocument } from '@/documents/savedDocument';
import { logIn, openTestCompany, product } from '@/documents/testCompany';
import { outgoingDocument } from '@/documents/transfer/outgoingDocument';
import { bundleKeysOf } from '@/foundation/constants/documentKeys';
import { clearFlags, flags } from '@/foundation/state/flags';
import { followCodes } from '@/storage/access/formerCodes';
import { specialPriceRow } from '@/storage/access/rows/products';
import { deleteDocument } from '@/storage/delete/documents';
import type { CompanyStore } from '@/storage/schema/tables';
import {
  type BundleCart,
  bundleOrderOf,
  headerStore,
  keepChosenCustomer,
  readBundleCart,
  saveBundleOrder,
} from './bundleOrder';
import { bundleRecord } from './bundleRecord';

let db: CompanyStore;

beforeEach(async () => {
  db = await openTestCompany();
  db.upsert('customer_table', [
    { cust_id: 1, cust_code: 'C1', cust_company_name: 'Ali' },
    { cust_id: 2, cust_code: 'C2', cust_company_name: 'Bala' },
  ]);
  // Only C2 has a special price for tea, 4 instead of 5. The last test relies on this difference
  // between the two customers.
  const plain = { disc_1: 0, disc_2: 0, disc_3: 0, mix_discount: '', active_status: 1 };
  const price_tags = [{ ...plain, product_price_id: 1, cust_code: 'C2', product_price: 4 }];
  db.upsert('product_table', [{ ...product('TEA'), price_tags }, product('CUP')]);
  const item = { active_status: 1, s_quantity: -1 };
  // Tea is the item to buy and the cup the free one. GONE has no row in product_table, so the
  // segment also holds an item whose product is absent from the store.
  const subdtl = [
    { ...item, s_code: '1', s_pr_code: 'TEA', s_is_parent: 1 },
    { ...item, s_code: '2', s_pr_code: 'CUP', s_is_parent: 0, s_is_foc: 1 },
    { ...item, s_code: '3', s_pr_code: 'GONE', s_is_parent: 1 },
  ];
  db.upsert('bundle_events', {
    e_code: 'E',
    e_name: 'Raya',
    dtl: [{ d_code: 'D', d_condition: '*.1', subdtl }],
  });
});

/** Adds this quantity of tea with a free cup. */
const pick = (quantity: number, order_id = ''): string => {
  const [event] = db.from('bundle_events').all();
  const [segment] = event?.dtl ?? [];
  // The positions matter: tea comes first and the cup second, as in the segment above. Prices are
  // those of C1, whatever customer a test chooses later.
  const [tea, cup] = bundleItems(db, 'C1', segment?.subdtl ?? []);
  if (!event || !segment || !tea || !cup) throw new Error('No goods found for the bundle');
  // The quantity is entered before the offer is taken, starting from an empty selection. Each pick
  // therefore yields two lines, such as 2 TEA and 1 CUP.
  const lines = withOffer(withQuantity(new Map(), tea, quantity), cup);
  const bundle = bundleRecord(event, segment, {
    lines: [...lines.values()],
    cust_code: 'C1',
    remark: 'cold',
  });
  keepBundle(db, order_id, bundle);
  return bundle.random_id;
};

/**
 * Stores the customer for user 7, under separate keys for new and edited orders. The id is the
 * code without its first letter, so C2 gives 2.
 */
const choose = (cust_code: string, bundleType = 'addbundle', branch_id = '') =>
  keepCustomerUnder(db, 7, bundleKeysOf(bundleType), {
    cust_code,
    cust_id: cust_code.slice(1),
    cust_name: cust_code,
    branch_id,
    branch_code: '',
    branch_name: '',
  });

/**
 * Throws instead of returning null, so that a missing order fails the test where it is read.
 */
const cart = (order_id?: string): BundleCart => {
  const read = readBundleCart(db, bundleOrderOf(order_id));
  if (!read) throw new Error('The order was not found');
  return read;
};

/**
 * Reads the cart again just before saving. A failed save becomes an empty text, which can't equal
 * an expected order number.
 */
const save = async (order_id?: string): Promise<string> => (await saveBundleOrder(db, cart(order_id))) ?? '';

it("saves one user's bundles with free goods at no cost", async () => {
  pick(2);
  pick(3);
  // User 8 must not see the bundles of user 7, and the 9 teas picked next must not enter the order
  // of user 7.
  logIn(8);
  expect(cart().count).toBe(0);
  pick(9);
  logIn(7);
  choose('C1');
  // Two picks give 4 lines, 2 + 1 + 3 + 1 = 7 pieces and 2 × 5 + 3 × 5 = 25. The cups count as
  // lines and pieces but add nothing to the amount.
  expect(cart()).toMatchObject({ count: 4, quantity: 7, amount: 25 });
  const order_id = await save();
  expect(order_id).toBe('SO-KL-1-41');
  expect(db.get('order_table', order_id)).toMatchObject({
    cust_code: 'C1',
    grand_total: 25,
    event_items: [{ dtl: [{ sub_total: 10 }] }, { dtl: [{ sub_total: 15 }] }],
  });
  // Saving empties both the cart and the chosen customer, so the next order starts from nothing.
  expect(cart()).toMatchObject({ count: 0, customer: { cust_code: '' } });
});

it('requires no warehouse, since the office takes none', async () => {
  // Flags are shared module state, so they are cleared even if an expectation fails.
  onTestFinished(clearFlags);
  flags.app_cart_req = ['warehouse', 'delivery_note'];
  db.upsert('client_warehouse', { wh_code: 'HQ', wh_name: 'Main' });
  await storePref('warehouseInventory', '["HQ"]');
  pick(2);
  choose('C1');
  const order = bundleOrderOf(await save());
  const isComplete = async () => {
    const document = savedDocument(db, order.order_id);
    return document && (await checkDocument(document, true)).goodToGo;
  };
  // The delivery note is still missing here. Once it is entered the order is complete, although
  // its warehouse was saved as null.
  expect(await isComplete()).toBe(false);
  headerStore(db, order).changeHeader({ order_delivery_note: 'BACK DOOR' });
  expect(await isComplete()).toBe(true);
});

it('dates an order on the day on which it is saved', async () => {
  onTestFinished(() => void vi.useRealTimers());
  // Only Date is replaced, so timers and promises run as usual. Months count from zero, which
  // makes this 1 March at 17:00.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 2, 1, 17, 0) });
  pick(2);
  choose('C1');
  const leftOpen = cart();
  vi.setSystemTime(new Date(2027, 2, 2, 8, 0));
  // Passes the cart that was read the day before. The save helper would read a new one and so miss
  // the case of a cart left open overnight.
  const order_id = (await saveBundleOrder(db, leftOpen)) ?? '';
  expect(db.get('order_table', order_id)?.order_date).toMatch(/^2027-03-02/);
});

it('adds up fractional quantities without rounding errors', () => {
  pick(1.1);
  pick(2.2);
  // The cups add 1 each: 1.1 + 1 + 2.2 + 1 = 5.3. Plain floating-point addition of 1.1 and 2.2
  // already gives 3.3000000000000003, and toBe accepts no such difference.
  expect(cart().quantity).toBe(5.3);
});

it('updates a saved order at once and keeps the customer and bundles of the next one', async () => {
  pick(2);
  choose('C1');
  const order_id = await save();
  const total = () => db.get('order_table', order_id)?.grand_total;
  // This bundle and customer belong to the next new order. They must survive all the changes to
  // the saved order below.
  pick(1);
  choose('C1');

  const added = pick(4, order_id);
  // The stored total follows without another save: 10 + 4 × 5 = 30, and 10 again after the
  // removal.
  expect(total()).toBe(30);
  removeBundle(db, order_id, added);
  expect(total()).toBe(10);
  const sent = outgoingDocument(db, order_id, 'final', new Date())?.order?.OrderitemList;
  // Lines from an earlier attempt are sent as cancelled, as the back office may have stored them.
  expect(sent?.map((line) => `${line.quantity} ${line.product_code} ${line.cancel_status}`)).toEqual([
    '2 TEA 0',
    '1 CUP 0',
    '4 TEA 1',
    '1 CUP 1',
  ]);
  // The customer of an edited order has its own keys, so C1 stays chosen for the new order. The
  // branch id is entered as text and stored as the number 9.
  choose('C2', 'editbundle', '9');
  keepChosenCustomer(db, bundleOrderOf(order_id));
  expect(db.get('order_table', order_id)?.cust_code).toBe('C2');
  expect(db.get('branch_order', order_id)?.branch_id).toBe(9);
  expect(await save(order_id)).toBe(order_id);
  expect(cart()).toMatchObject({ count: 2, customer: { cust_code: 'C1' } });

  db.write(() => deleteDocument(db, order_id));
  // The two rows left are the tea and the cup of the next order. Deleting the saved order removes
  // only its own items.
  expect(db.from('bundle_event_cart_subdtl').count()).toBe(2);
});

it('follows a changed product code in offers and picked bundles', () => {
  // Both calls store the same product_id, so the second one changes the code of an existing
  // product instead of adding another.
  const storeTea = (product_code: string) =>
    db.upsert('product_table', { ...product(product_code), product_id: 1, product_status: 1 });
  storeTea('TEA');
  pick(2);
  // This call comes before the code changes, and the function it returns is run afterwards.
  const applyCodes = followCodes(db);
  storeTea('TEA-2');
  applyCodes();
  for (const table of ['bundle_event_subdtl', 'bundle_event_cart_subdtl'] as const) {
    const codes = db.from(table).pick('s_pr_code');
    expect(codes).toContainEqual({ s_pr_code: 'TEA-2' });
    expect(codes).not.toContainEqual({ s_pr_code: 'TEA' });
  }
});

it("opens a bundle with its original prices, even if the customer's prices have changed", () => {
  pick(2);
  const bundles = cart().groups.flatMap(({ parent }) => parent);
  expect(itemsAtOtherPrices(db, 'C1', bundles)).toEqual([]);
  // The bundle holds tea at 5 while C2 would pay 4, so one item differs. The free cup isn't
  // reported. Once the special price is inactive, C2 pays 5 too and nothing differs.
  expect(itemsAtOtherPrices(db, 'C2', bundles)).toHaveLength(1);
  db.upsert('product_special_price', specialPriceRow({ product_price_id: 1, active_status: 0 }));
  expect(itemsAtOtherPrices(db, 'C2', bundles)).toEqual([]);
  const [segment] = bundles[0]?.dtl ?? [];
  if (!segment) throw new Error('No bundle was stored');
  // The order of the sides matters: 1 selects the goods to buy and 0 the free ones, matching the
  // names on the left.
  const [purchases, offers] = [1, 0].map((side) =>
    bundleItems(db, 'C2', segment.subdtl).filter((item) => item.is_parent === side),
  );
  const lines = linesAtOpening(segment, { purchases: purchases ?? [], offers: offers ?? [] });
  expect([...lines.values()]).toMatchObject([
    { product_code: 'TEA', quantity: 2, unit_price: 5, sub_total: 10 },
    { product_code: 'CUP', quantity: 1, is_parent: 0 },
  ]);
});
