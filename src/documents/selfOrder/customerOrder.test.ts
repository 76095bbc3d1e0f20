/*
 * Follows a customer's own order from the cart through finishing and sending to the renewal of its
 * prices. Before each test a test company is opened with customer C7, some branches and the
 * product TEA in pieces and cartons. The tests fill the cart through `customerOrder` and mostly
 * compare it as the short texts of `shown`. Flags are shared between tests and are therefore
 * cleared after each one.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { deleteOutOfStockItems_selforder, insertIntoCartSelfOrder } from '@/api/cart';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { clearFlags, flags } from '@/foundation/state/flags';
import { deviceStore } from '@/platform/deviceStore';
import { followCodes } from '@/storage/access/formerCodes';
import { ownBranches } from '@/storage/readers/ownCustomer';
import type { CompanyStore } from '@/storage/schema/tables';
import { logIn, openTestCompany, product } from '../testCompany';
import { outgoingDocument } from '../transfer/outgoingDocument';
import { chooseBranch, chosenBranch } from './chosenBranch';
import { customerOrder } from './customerOrder';
import { finishOrder, takeFromCart } from './finishOrder';
import { notePresentPrices, pricesStoredAt, renewPrices } from './renewPrices';

let db: CompanyStore;

/**
 * The id comes from the digits of the code, so 'B3' gives 3. A test that overrides only
 * `branch_code` keeps the id and thereby renames the branch.
 */
const branch = (branch_code: string, cust_id: number, branch_name = branch_code) => ({
  branch_id: Number(branch_code.slice(1)),
  branch_code,
  branch_name,
  cust_id,
  salesperson_id: 1,
  branch_active: 1,
});

/**
 * The list price grows with the rate: a piece costs 5 × 1 = 5 and a carton 5 × 24 = 120.
 */
const unit = (product_uom_price_id: number, product_uom: string, product_uom_rate: number) => ({
  product_uom_price_id,
  product_code: 'TEA',
  product_uom,
  product_uom_rate,
  product_std_price: 5 * product_uom_rate,
  product_min_price: 0,
  active_status: 1,
  updated_at: new Date(),
});

afterEach(clearFlags);
beforeEach(async () => {
  db = await openTestCompany();
  deviceStore.set('customer_code', 'C7');
  db.upsert('customer_table', { cust_id: 7, cust_code: 'C7', cust_company_name: 'Lucky Star' });
  // B1 belongs to another customer and B2 has a blank name, which leaves B3 and B4 as branches
  // that can be chosen.
  db.upsert('customer_salesperson_branch', [
    branch('B1', 1),
    branch('B2', 7, ' '),
    branch('B3', 7),
    branch('B4', 7),
  ]);
  // The stock of 50 pieces is enough for two cartons (48) and two single pieces.
  db.upsert('product_table', { ...product('TEA'), product_status: 1, product_current_quantity: 50 });
  db.upsert('product_uom_price_table', [unit(1, 'PCS', 1), unit(2, 'CTN', 24)]);
});

const tea = (quantity: number, unit_uom = 'PCS', unit_price = 5, salesperson_remark = '') => ({
  product_code: 'TEA',
  product_name: 'Tea',
  product_desc: '',
  product_remark: '',
  quantity,
  unit_uom,
  unit_price,
  salesperson_remark,
});

/**
 * The period from 2019 to 2099 keeps an offer valid unless a test overrides its dates.
 */
const offer = (product_price_id: number, quantity: number, product_price: number) => ({
  ...{ product_price_id, quantity, product_price, product_code: 'TEA', product_uom: 'PCS' },
  ...{ disc_1: 0, disc_2: 0, disc_3: 0, mix_discount: '', active_status: 1 },
  date_from: new Date(2019, 0, 1),
  date_to: new Date(2099, 0, 1),
});

/**
 * Creates the order object anew and so shows what is stored. Trimming removes the space that an
 * empty note would leave.
 */
const shown = () =>
  customerOrder(db)
    .lines()
    .map((line) => `${line.quantity} ${line.unit_uom} ${line.sub_total} ${line.salesperson_remark}`.trim());

it('joins only lines with the same unit, price and note', () => {
  const order = customerOrder(db);
  order.put(tea(2));
  order.put(tea(3));
  order.put(tea(1, 'CTN', 120));
  order.put(tea(10, 'PCS', 4.5));
  order.put(tea(1, 'PCS', 5, 'cold'));
  expect(shown()).toEqual(['5 PCS 25', '1 CTN 120', '10 PCS 45', '1 PCS 5 cold']);
  // Four lines remain, because the first two puts became 2 + 3 = 5 pieces. The total is 25 + 120 +
  // 45 + 5 = 195.
  expect([order.count(), order.total()]).toEqual([4, 195]);
  const [, carton] = order.lines();
  // With the id of a line, the quantity is replaced: 2 cartons, not 1 + 2.
  order.put(tea(2, 'CTN', 120), carton?.cart_id);
  expect(shown()[1]).toBe('2 CTN 240');
  // The carton line becomes 7 pieces at 5 without a note, which matches the first line. Both join
  // as 5 + 7 = 12 and the carton line is gone.
  order.put(tea(7), carton?.cart_id);
  expect(shown()).toEqual(['12 PCS 60', '10 PCS 45', '1 PCS 5 cold']);
  // A line must not join with itself: the result is 8, not 12 + 8.
  order.put(tea(8), order.lines()[0]?.cart_id);
  expect(shown()).toEqual(['8 PCS 40', '10 PCS 45', '1 PCS 5 cold']);
  order.remove(order.lines()[0]?.cart_id ?? 0);
  // With the plain line removed, goods without a note join the line with the note 'cold' at the
  // same unit and price: 1 + 2 = 3.
  order.put(tea(2));
  expect(shown()).toEqual(['10 PCS 45', '3 PCS 15 cold']);
});

it('is delivered to the branch that the customer chose last', () => {
  // Includes B2, whose blank name only `chosenBranch` leaves out.
  expect(ownBranches(db)).toHaveLength(3);
  expect(chosenBranch(db)?.branch_code).toBe('B3');
  for (const other of ownBranches(db).reverse()) chooseBranch(db, other);
  // Chosen last, so it must replace the choices from the loop. Clearing the order in the next step
  // must not forget it.
  chooseBranch(db, branch('B4', 7) as never);
  customerOrder(db).clear();
  expect(chosenBranch(db)?.branch_code).toBe('B4');
  // The choice is stored as a code. `followCodes` is called before the code changes, and the
  // function it returns afterwards, so that the choice moves to the new code. Otherwise B3, the
  // first named branch, would be returned.
  const applyCodes = followCodes(db);
  db.upsert('customer_salesperson_branch', { ...branch('B4', 7), branch_code: 'B4-NEW' });
  applyCodes();
  expect(chosenBranch(db)?.branch_code).toBe('B4-NEW');
  // A branch that is no longer active cannot be used, so the first named one applies again.
  db.from('customer_salesperson_branch').where({ branch_code: 'B4-NEW' }).update({ branch_active: 0 });
  expect(chosenBranch(db)?.branch_code).toBe('B3');
});

it('keeps lines added after ordering in the cart, as a new order', () => {
  const order = customerOrder(db);
  order.put(tea(2));
  order.put(tea(1, 'CTN', 120));
  order.enter({ note: 'Ring', date: '2027-01-05' });
  // The 3 is the shipping fee. It is stored separately, and `grand_total` remains 10 + 120 = 130.
  const number = finishOrder(db, 3) ?? '';
  expect(db.get('order_table', number)).toMatchObject({
    cust_code: 'C7',
    order_from: 'C',
    shippingfee: 3,
    grand_total: 130,
    order_delivery_note: 'Ring',
  });
  order.put(tea(4));
  takeFromCart(db, number);
  // The repeated call must take nothing more. The 4 pieces added after ordering would otherwise
  // shrink to 2.
  takeFromCart(db, number);
  expect(shown()).toEqual(['4 PCS 20']);
  // Number, note and date went with the finished order, so the rest of the cart starts without
  // them.
  expect([order.knownNumber(), order.note(), order.date()]).toEqual([undefined, '', undefined]);
  expect(order.number()).not.toBe(number);
});

it('takes ordered goods from the cart even if their price has changed since', () => {
  const order = customerOrder(db);
  order.put(tea(2));
  const number = finishOrder(db) ?? '';
  // The cart line now has 3 pieces at 9, while the order has 2 at 5. Taking them leaves 3 - 2 = 1
  // at the new price.
  order.put(tea(3, 'PCS', 9), order.lines()[0]?.cart_id);
  takeFromCart(db, number);
  expect(shown()).toEqual(['1 PCS 9']);
});

it.each([
  ['has passed', -1, false],
  ['is today', 0, true],
])('uses and keeps the delivery date unless it has passed (it %s)', (_when, days, isMeant) => {
  const day = new Date();
  // `setDate` also handles 0 and negative days, so this works on the first of a month.
  day.setDate(day.getDate() + days);
  const date = getFormattedDate(day);
  const order = customerOrder(db);
  order.put(tea(2));
  order.enter({ date });
  // A date that has passed is stored as null, while today's date still counts.
  expect(db.get('order_table', finishOrder(db) ?? '')?.order_delivery_date).toBe(isMeant ? date : null);
  order.clear();
  // Clearing the order keeps a date that can still be used.
  expect(order.date()).toBe(isMeant ? date : undefined);
});

it('sends the total that the customer sees, even for prices in fractions of a cent', () => {
  const order = customerOrder(db);
  for (const note of ['', 'cold']) order.put(tea(3, 'PCS', 0.125, note));
  order.put(tea(1, 'CTN', 0.125));
  const sent = outgoingDocument(db, finishOrder(db) ?? '', 'final', new Date())?.order;
  // Lines are rounded before they are added: 0.375, 0.375 and 0.125 become 0.38 + 0.38 + 0.13 =
  // 0.89. Rounding only the sum of 0.875 would give 0.88.
  expect([order.total(), sent?.grand_total]).toEqual([0.89, 0.89]);
});

it('contains the name of the customer who ordered, even if another user sends it', () => {
  deviceStore.set('username', 'mei');
  customerOrder(db).put(tea(2));
  const number = finishOrder(db) ?? '';
  // The user changes between ordering and sending, so the name has to come from the stored order.
  deviceStore.set('username', 'ali');
  const sent = outgoingDocument(db, number, 'final', new Date())?.order;
  expect(sent?.cust_incharge_person).toBe('mei');
});

it('sends lines removed after an earlier attempt as deleted', () => {
  const order = customerOrder(db);
  order.put(tea(2));
  order.put(tea(1, 'CTN', 120));
  const number = finishOrder(db) ?? '';
  order.remove(order.lines()[0]?.cart_id ?? 0);
  // Finishing again updates the order under the same number, which is why `number` from the first
  // attempt is still used below.
  finishOrder(db);
  const sent = outgoingDocument(db, number, 'final', new Date())?.order;
  expect(sent?.grand_total).toBe(120);
  // The removed pieces are still sent, after the live line and with `cancel_status` 1, but no
  // longer count in the total.
  expect(
    sent?.OrderitemList.map((line) => `${line.quantity} ${line.unit_uom} ${line.cancel_status}`),
  ).toEqual(['1 CTN 0', '2 PCS 1']);
});

it('limits lines to the available stock in smallest units', async () => {
  const order = customerOrder(db);
  order.put(tea(2, 'CTN', 120));
  order.put(tea(3));
  // This code has no product row and therefore no known stock, so its line is expected to stay.
  order.put({ ...tea(9), product_code: 'GONE' });
  await deleteOutOfStockItems_selforder();
  // The cartons use 48 of the 50 pieces. The line with 3 pieces would need 51 in all and is
  // removed as a whole.
  expect(shown()).toEqual(['2 CTN 240', '9 PCS 45']);
});

it('renews only prices that no longer hold, and removes what is no longer sold', () => {
  flags.app_special_price = '1';
  // The first offer is valid, and the second ended in 2020.
  db.upsert('product_special_price', [
    offer(1, 12, 4),
    { ...offer(2, 6, 4.5), date_to: new Date(2020, 0, 1) },
  ]);
  db.upsert('product_table', { ...product('OLD'), product_status: 0 });
  const order = customerOrder(db);
  order.put(tea(12, 'PCS', 4));
  order.put(tea(6, 'PCS', 4.5));
  order.put(tea(1, 'CTN', 99));
  order.put(tea(1, 'BOX', 20));
  order.put({ ...tea(2), product_code: 'OLD', product_name: 'Old tea' });
  order.put({ ...tea(3, 'PCS', 7), product_code: 'ONLINE' });
  // The 6 pieces lose their ended offer and cost 5 again, and the carton goes from 99 to 120. The
  // unit BOX does not exist and OLD is inactive, so both lines go. ONLINE has no product row and
  // keeps its price of 7.
  expect(renewPrices(db)).toEqual({ repriced: ['Tea', 'Tea'], removed: ['Tea', 'Old tea'] });
  expect(shown()).toEqual(['12 PCS 48', '6 PCS 30', '1 CTN 120', '3 PCS 21']);
  // A second run finds nothing to do, because the first one stored its results.
  expect(renewPrices(db)).toEqual({ repriced: [], removed: [] });
});

it('knows since when the prices in the cart are stored', () => {
  const stored = new Date(2026, 0, 5);
  const units = db.from('product_uom_price_table');
  units.where({ product_uom: 'CTN' }).update({ updated_at: stored });
  units.where({ product_uom: 'PCS' }).update({ product_code: 'tea', updated_at: new Date(2026, 0, 6) });
  db.upsert('product_uom_price_table', {
    ...unit(3, 'PCS', 1),
    product_code: 'MILK',
    updated_at: new Date(0),
  });
  customerOrder(db).put(tea(2));
  // The carton's date is expected although the cart contains only pieces. MILK is far older but
  // does not count, as it is not in the cart.
  expect(pricesStoredAt(db)).toEqual(stored);
  const checked = new Date(2026, 0, 9);
  notePresentPrices(db, checked);
  expect(pricesStoredAt(db)).toEqual(checked);
  customerOrder(db).put({ ...tea(2), product_code: 'MILK' });
  // MILK was added after the check, so the check does not cover it and its own old date applies.
  expect(pricesStoredAt(db)).toEqual(new Date(0));
});

it("takes a price that is sent for a product's changed code after an earlier check", () => {
  const renamed = { ...product('TEA-2'), product_id: 9, product_status: 1 };
  // Both codes share product id 9, which marks TEA-2 as the same product under a new code.
  db.upsert('product_table', { product_code: 'TEA', product_id: 9 });
  customerOrder(db).put(tea(2));
  const applyCodes = followCodes(db);
  db.upsert('product_table', renamed);
  applyCodes();
  // The check is dated one second ahead, so the price stored next looks older than it. The price
  // must be taken all the same.
  notePresentPrices(db, new Date(Date.now() + 1000));
  const applyPrices = followCodes(db);
  const price = { ...unit(101, 'PCS', 1), product_code: 'TEA-2', product_std_price: 6 };
  db.upsert('product_uom_price_table', price);
  applyPrices();
  renewPrices(db);
  // The line has followed the new code and costs 6 instead of 5.
  expect(customerOrder(db).lines()).toMatchObject([{ product_code: 'TEA-2', unit_price: 6 }]);
});

it.each([
  // Quantity of the offer, how often it was taken, its former price, quantity entered afterwards, present price
  ['the new price of its offer', 12, 1, 4, 12, 4.2],
  ['the new price of an offer that was taken twice', 12, 2, 4, 24, 4.2],
  ['the price of its own offer, although another one has its former price', 12, 1, 4.1, 12, 4.2],
  ['the list price if its offer has ended', 24, 1, 3.9, 12, 5],
  ['the list price if it was typed', 0, 1, 4.1, 12, 5],
  ['the list price if another quantity was typed since', 12, 1, 4, 13, 5],
])('renews a line to %s', (_, offer_quantity, times, before, quantity, unit_price) => {
  flags.app_special_price = '1';
  const order = customerOrder(db);
  // Equal lines join, so taking the offer twice gives one line with 24 pieces.
  for (let time = 0; time < times; time += 1) order.put({ ...tea(12, 'PCS', before), offer_quantity });
  const [line] = order.lines();
  // The offers arrive only after the line was put in the cart. The one for 48 pieces costs 4.1,
  // which is the former price in two cases, but a matching price alone must not select it.
  db.upsert('product_special_price', [offer(3, 12, 3), offer(1, 12, 4.2), offer(2, 48, 4.1)]);
  // The page of the line no longer finds its offer.
  order.put({ ...tea(quantity, 'PCS', before, 'cold'), offer_quantity: 0 }, line?.cart_id);
  // The last put passed `offer_quantity` 0, so the renewal depends on what the line kept from
  // before. 24 pieces are twice the offer of 12, but 13 are no multiple of it and cost the list
  // price of 5.
  renewPrices(db);
  expect(order.lines()).toMatchObject([{ quantity, unit_price }]);
});

it('forgets the offer of a line that outside code changes', async () => {
  flags.app_special_price = '1';
  db.upsert('product_special_price', offer(1, 12, 4));
  customerOrder(db).put({ ...tea(12, 'PCS', 4), offer_quantity: 12 });
  const [line] = customerOrder(db).lines();
  // The id makes this replace the 12 pieces of the offer with 2 at the list price, which then
  // needs no renewal.
  await insertIntoCartSelfOrder({ ...tea(2), cart_id: line?.cart_id });
  expect(renewPrices(db)).toEqual({ repriced: [], removed: [] });
  expect(shown()).toEqual(['2 PCS 10']);
});

it('is visible only to the login that created it', () => {
  customerOrder(db).put(tea(2));
  customerOrder(db).enter({ note: 'Ring' });
  logIn(8);
  const other = customerOrder(db);
  expect([other.count(), other.note(), other.total()]).toEqual([0, '', 0]);
  other.clear();
  logIn(7);
  // Login 7 finds its line and note again, although login 8 has cleared its own order in between.
  expect([customerOrder(db).count(), customerOrder(db).note()]).toEqual([1, 'Ring']);
});
