/*
 * Checks plain text receipts from the stored document to the finished rows. Before each test a
 * fresh company gets one order with two lines, a discounted one and a free one delivered on
 * behalf. The tests then set flags or change stored rows, and `text` loads, formats and lays out
 * the order anew, so changes must come before that call.
 */
import { beforeEach, expect, test } from 'vitest';
import { newDocument } from '@/documents/newDocument';
import { HEADER, openTestCompany, product, soldLine } from '@/documents/testCompany';
import { DELIVERY_ON_BEHALF } from '@/foundation/constants/values';
import { flags, runtime } from '@/foundation/state/flags';
import type { CompanyStore } from '@/storage/schema/tables';
import { storeReceiptSwitches } from '../contentSwitches/receiptSwitches';
import { printedDocument } from '../printedDocument';
import { PrintLayout } from './PrintLayout';
import { printData } from './printData';
import { receiptContext } from './receiptContext';

let db: CompanyStore;
let number = '';

// The flags are one shared object, so its keys are deleted in place; otherwise a flag set by one
// test would still apply in the next.
beforeEach(async () => {
  for (const name of Object.keys(flags)) delete flags[name as 'discount'];
  runtime.currency = 'RM';
  db = await openTestCompany();
  db.upsert('product_table', [{ ...product('TEA'), sst_amount: 6 }]);
  const cart = newDocument(db, 'sales');
  // 2 x 50 less 5% is 95, and the product's 6% tax makes that the 100.70 expected below.
  cart.put({ ...soldLine('TEA', 2, 50), sub_total: 95, discount_1: 5 });
  cart.put({ ...soldLine('TEA', 1, 0), product_name: '绿茶 1.5L', sub_total: 0, is_dob: true });
  number = String(await cart.save(HEADER));
  const address = { billing_addrress_one: '12 Jalan Kecil', billing_city: 'Skudai' };
  db.upsert('customer_table', { cust_code: 'C1', cust_id: 1, cust_company_name: 'Ah Seng', ...address });
  // The order can be tied to its customer only here, because its number is known once `save` has
  // returned.
  db.upsert('order_table', { order_id: number, cust_code: 'C1' });
});

/**
 * `choice` selects which lines are printed, and `kind` the method of the layout. A missing
 * document throws, so that it isn't mistaken for a wrong layout.
 */
const text = (
  width: number,
  choice?: string,
  kind: 'getDocument' | 'getGoldDocument' = 'getDocument',
): string[] => {
  const printed = printedDocument(db, number, choice);
  if (!printed) throw new Error('not stored');
  return PrintLayout(width)
    [kind](printData(printed, receiptContext(db, printed)))
    .split('\n');
};

// The price part takes 21 letters and the total 7, which leaves 4 blanks at 32 letters, 14 at 42
// and 20 at 48.
test.each([
  [32, '1. TEA name', 'RM50.00(5.00%) x 2PCS    RM95.00', 'Amount Due:             RM100.70'],
  [42, '1. TEA name', 'RM50.00(5.00%) x 2PCS            RM95.00', 'Amount Due:                     RM100.70'],
  [
    48,
    '1. TEA name',
    'RM50.00(5.00%) x 2PCS                    RM95.00',
    'Amount Due:                             RM100.70',
  ],
])('lays out a document with %i letters per line', (width, ...rows) => {
  flags.apr_has_tax = '1';
  expect(text(width)).toEqual(expect.arrayContaining(rows));
});

// The free line is second in the document but gets number 1, since numbering follows the chosen
// lines. The heading's 18 letters have 7 blanks on either side.
test('prints only the chosen lines, renumbered, with their totals', () => {
  const rows = text(32, DELIVERY_ON_BEHALF);
  expect(rows).toEqual(expect.arrayContaining(['       DELIVERY ON BEHALF       ', '1. 绿茶 1.5L']));
  expect(rows).toContain('Amount Due:               RM0.00');
});

test('omits what the salesperson switched off, but nothing that was never set', () => {
  flags.app_bt_include_itemcode = '1';
  expect(text(48).join()).toMatch(/TEA \. TEA name.*|12 Jalan Kecil/);
  storeReceiptSwitches({ product_code: false, billing_address: false });
  expect(text(48).join()).not.toMatch(/TEA \. TEA|12 Jalan Kecil/);
});

// The group lists its category as the text "4" while the products hold the number 4. Both must
// match, or the lines would count as workmanship.
test("prints a jeweller's gold apart, also if its categories are listed by number", () => {
  db.from('product_table').update({ category_id: 4 });
  flags.app_bt_gold_group = { 1: '4' };
  const rows = text(32, undefined, 'getGoldDocument');
  expect(rows).toContain('Total Workmanship:        RM0.00');
  expect(rows.join()).toMatch(/Grand Total +RM95\.00/);
});

// Each line of 19.855 is printed as 19.86, so the total must be 39.72; adding before rounding
// would give 39.71.
test("adds up a jeweller's amounts as they are printed", () => {
  db.from('order_item_table').where({ order_id: number }).update({ sub_total: 19.855 });
  const rows = text(32, undefined, 'getGoldDocument');
  expect(rows.filter((row) => row.endsWith(' RM19.86'))).toHaveLength(2);
  expect(rows).toContain('Total Workmanship:       RM39.72');
});
