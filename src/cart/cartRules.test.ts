/*
 * Tests what the cart reads from a stored document and when it refuses that document. Most tests
 * go through cartOf, which stores a customer and lines and reads them back with readCart, so the
 * rules see stored data and not the test's own objects. Each test gets its own store, while the
 * flags are shared by the whole module and have to be removed afterwards.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { convertDocumentToType } from '@/documents/documentCalls';
import { newDocument } from '@/documents/newDocument';
import type { LineFields } from '@/documents/records';
import { openTestCompany, soldLine } from '@/documents/testCompany';
import { documentKeysOf } from '@/foundation/constants/documentKeys';
import { BACK, CREDIT, INVOICE, QUOTATION, SALES } from '@/foundation/constants/values';
import { flags } from '@/foundation/state/flags';
import { en } from '@/foundation/texts/en';
import type { CompanyStore } from '@/storage/schema/tables';
import { readCart } from './cartContent';
import { cartFault } from './cartFault';
import { cartText } from './cartTexts';
import { findLines } from './lines/findLines';
import { savedFault } from './saved/savedFault';

let db: CompanyStore;

beforeEach(async () => {
  db = await openTestCompany();
});
afterEach(() => {
  delete flags.app_restrictions;
  delete flags.app_zero_price;
  vi.useRealTimers();
});

/**
 * The customer's code goes under the second of the type's keys, for salesperson 7. With "" the
 * document has no customer.
 */
const choose = (type: string, custCode: string): void => {
  const pref_key = documentKeysOf(type, 'addorder')[1];
  db.upsert('preference_user', { pref_key, pref_name: custCode, pref_salesperson: 7 });
};

/**
 * newDocument is called anew for each line and once more for reading. The lines still add up,
 * because a new document is kept in the store under its type; a second call with another type
 * starts with an empty one.
 */
const cartOf = (type: string, lines: readonly LineFields[], custCode = 'C1') => {
  choose(type, custCode);
  for (const line of lines) newDocument(db, type).put(line);
  const cart = readCart(db, newDocument(db, type));
  if (!cart) throw new Error('There is always a new document');
  return cart;
};

/**
 * The total follows from the quantity: 3.5 jars at 4 make 14.
 */
const member = (child_code: string, child_qty: number) => ({
  child_code,
  child_name: `${child_code} name`,
  child_parent: 'SET',
  child_desc: '',
  child_qty,
  child_unit_price: 4,
  child_total: 4 * child_qty,
  child_uom: 'PCS',
  child_salesperson_remark: null,
});

const tea = soldLine('TEA', 2.5, 10);
const returned = { ...soldLine('MILK', 1, 3), is_return: true };
const free = soldLine('PEN', 1, 0);
/**
 * The group's own price is 20 but its members cost 2 × 4 + 3.5 × 4 = 22, so the test can tell
 * which of the two is charged.
 */
const set = { ...soldLine('SET', 1, 20), parent: 'GROUP', children: [member('CUP', 2), member('JAR', 3.5)] };

it('counts whole pieces and the members of a group, and charges nothing for returned goods', () => {
  // The pieces are 2 of the 2.5 teas, 1 returned milk, and 2 cups plus 3 of the 3.5 jars. The
  // total is 25 for tea and 22 for the group, without the 3 for milk.
  const { lines, quantity, totals } = cartOf(SALES, [tea, returned, set]);
  expect([lines.length, quantity, totals.grand_total]).toEqual([3, 2 + 1 + 5, 25 + 22]);
  expect(cartOf(CREDIT, [returned]).totals.grand_total).toBe(3);
});

const onlyReturns = 'Document without SALES items cannot be saved. Create a separate CN instead.';

// The columns are type, lines, customer, action and the expected text. Leaving with BACK excuses a
// missing price, but neither a document of returns only nor a negative total.
it.each<[string, string, LineFields[], string, typeof BACK | undefined, string | undefined]>([
  ['a plain sale', SALES, [tea], 'C1', undefined, undefined],
  ['a missing customer', SALES, [tea], '', undefined, en.plz_sel_cust],
  ['only returned goods', SALES, [returned], 'C1', BACK, onlyReturns],
  ['returned goods on a credit note', CREDIT, [returned], 'C1', undefined, undefined],
  ['a line without price', SALES, [tea, free], 'C1', undefined, en.zero_price_doc_alert],
  ['a line without price on a type that allows it', INVOICE, [tea, free], 'C1', undefined, undefined],
  ['a line without price when leaving', SALES, [tea, free], 'C1', BACK, undefined],
  ['a negative total', SALES, [tea, soldLine('REBATE', 1, -30)], 'C1', BACK, cartText('below_zero')],
  ['an exchange without price', SALES, [{ ...free, is_exchange: true }], 'C1', undefined, undefined],
])('checks %s', (_, type, lines, custCode, action, wrong) => {
  // An entry makes prices compulsory for its type, so the same free line is refused in a sale and
  // accepted in an invoice.
  flags.app_zero_price = { sales: '1' };
  expect(cartFault(cartOf(type, lines, custCode), en, action)?.text).toBe(wrong);
});

it('refuses to send a quotation without prices once it is an invoice', async () => {
  // Only invoices need prices here, so the same lines pass as a quotation and fail after the
  // conversion.
  flags.app_zero_price = { invoice: true };
  const quotation = (await cartOf(QUOTATION, [tea, free]).document.save()) ?? '';
  expect(savedFault(db, quotation)).toBeUndefined();
  await convertDocumentToType([quotation], INVOICE);
  expect(savedFault(db, quotation)).toMatchObject({ line: { product_code: 'PEN' } });
});

// The words may come in any order, and a group is found by its member. Units are not searched, and
// "item" finds nothing because it occurs only as a key in the remark's JSON.
it.each([
  ['', ['TEA', 'SET', 'MUG']],
  ['name tea', ['TEA']],
  ['tea pcs', []],
  ['JAR', ['SET']],
  ['red', ['MUG']],
  ['item', []],
])('finds lines by "%s"', (search, found) => {
  const remark = JSON.stringify({ obj: [{ title: 'Colour', item: { name: 'Red' } }], str: 'Colour: Red' });
  const mug = { ...soldLine('MUG', 1, 3), salesperson_remark: remark };
  const { lines } = cartOf(SALES, [tea, set, mug]);
  expect(findLines(lines, search).map((line) => line.product_code)).toEqual(found);
});

it('dates a new document as far ahead as the company wants, unless the user changes the date', () => {
  // Only Date is faked, so real timers keep running for the store. From 27 February 2026, two days
  // lead to 1 March and three to 2 March; of the two order_date entries, +2 wins over +1.
  vi.useFakeTimers({ now: new Date(2026, 1, 27, 9, 5), toFake: ['Date'] });
  flags.app_restrictions = { sales: { cart: ['order_date+1', 'order_date+2', 'delivery_date+3'] } };
  const { header, document } = cartOf(SALES, []);
  expect([header.order_date, header.order_delivery_date]).toEqual(['2026-03-01 09:05', '2026-03-02']);
  // A date set by the user is stored with the document and must survive reading the cart again.
  document.changeHeader({ order_delivery_date: '2026-04-01' });
  expect(readCart(db, document)?.header.order_delivery_date).toBe('2026-04-01');
});
