/*
 * Checks the totals, lines and tax rates that `printedDocument` gives for saved documents and for
 * ones from the back office. Each test first saves the same sales document through
 * `saveTeaAndRice`; those that need tax or rounding switch the flags on afterwards, so the sums
 * must follow the flags at the time of reading. The flags are shared module state, which is why
 * they are cleared after each test.
 */
import { afterEach, expect, test } from 'vitest';
import { documentFromOffice } from '@/documents/documentFromOffice';
import { newDocument } from '@/documents/newDocument';
import { savedDocument } from '@/documents/savedDocument';
import { HEADER, openTestCompany, product, soldLine } from '@/documents/testCompany';
import { outgoingDocument } from '@/documents/transfer/outgoingDocument';
import { DELIVERY_ON_BEHALF, NORMAL_ITEMS } from '@/foundation/constants/values';
import { flags } from '@/foundation/state/flags';
import { printedDocument } from './printedDocument';

const TAX = { apr_has_tax: '1' };
const WITHIN = { apr_has_tax_incl: '1' };
const ROUNDED = { app_bt_rounding: '1' };

afterEach(() => {
  // The merged keys are the three flag names that the tests set. One left behind would change the
  // sums of the next test.
  for (const name of Object.keys({ ...TAX, ...WITHIN, ...ROUNDED })) delete flags[name as 'apr_has_tax'];
});

const saveTeaAndRice = async () => {
  const db = await openTestCompany();
  // Two different rates, 6% and 0%, so taxing all lines alike would give a wrong sum.
  db.upsert('product_table', [
    { ...product('TEA'), sst_amount: 6 },
    { ...product('RICE'), sst_amount: 0 },
  ]);
  db.upsert('customer_table', { cust_code: 'C1', cust_id: 1, cust_company_name: 'Ah Seng' });
  const cart = newDocument(db, 'sales');
  cart.put({ ...soldLine('TEA', 1, 10.02), sub_total: 10.02 });
  cart.put({ ...soldLine('RICE', 2, 5), sub_total: 10 });
  // Costs nothing, so the whole document and its two normal lines both come to 20.02 and differ in
  // line count alone.
  cart.put({ ...soldLine('RICE', 3, 0), sub_total: 0, is_dob: true });
  const number = await cart.save(HEADER);
  return { db, number: String(number) };
};

// Tax falls on the tea alone: 10.02 × 6% = 0.60 on top, or 10.02 × 6 / 106 = 0.57 when prices
// include it, which leaves 20.02 − 0.57 = 19.45 net. Rounding comes after tax: 20.62 becomes
// 20.60.
test.each([
  [{}, { net: 20.02, tax: 0, rounding: 0, due: 20.02 }],
  [ROUNDED, { net: 20.02, tax: 0, rounding: -0.02, due: 20 }],
  [TAX, { net: 20.02, tax: 0.6, rounding: 0, due: 20.62 }],
  [
    { ...TAX, ...ROUNDED },
    { net: 20.02, tax: 0.6, rounding: -0.02, due: 20.6 },
  ],
  [WITHIN, { net: 19.45, tax: 0.57, rounding: 0, due: 20.02 }],
])('has the totals of its lines: %j', async (setting, totals) => {
  const { db, number } = await saveTeaAndRice();
  Object.assign(flags, setting);
  expect(printedDocument(db, number)?.totals).toEqual(totals);
});

test('keeps the tax rates from when it was saved, also for new lines of the same goods', async () => {
  const { db, number } = await saveTeaAndRice();
  Object.assign(flags, TAX);
  db.upsert('product_table', { ...product('TEA'), sst_amount: 10 });
  const document = savedDocument(db, number);
  document?.put({ ...soldLine('TEA', 1, 100), sub_total: 100 });
  // The new line still gets the old 6%: 20.62 + 106 = 126.62. At 10% it would add 110.
  expect(document?.totals().grand_total_tax).toBe(126.62);
  expect(printedDocument(db, number)?.totals.due).toBe(126.62);
  expect(outgoingDocument(db, number, 'final', new Date())?.order?.gst_amount).toBe(126.62);

  // A new document has no earlier rates to keep, so it takes the present 10%.
  const cart = newDocument(db, 'sales');
  cart.put({ ...soldLine('TEA', 1, 100), sub_total: 100 });
  expect(cart.totals().grand_total_tax).toBe(110);
});

test('shows the totals of the back office on its documents, unless only some lines are printed', async () => {
  const { db } = await saveTeaAndRice();
  Object.assign(flags, TAX);
  const lines = [1, 0].map((is_dob) => ({
    product_code: 'TEA',
    quantity: 1,
    unit_price: 50,
    sub_total: 50,
    is_dob,
  }));
  const sent = { order_id: 'INV-9', grand_total: '100.00', gst_amount: '108.00', orderItemArr: lines };
  const document = documentFromOffice(db, JSON.stringify([sent]), 'invoice');
  const dueOf = (choice?: string) => document && printedDocument(db, document, choice)?.totals;
  // The tax is the difference between the two sums that were sent: 108 − 100 = 8.
  expect(dueOf()).toMatchObject({ net: 100, tax: 8, due: 108 });
  // One of the two lines is left, so the sent totals no longer fit and the sum is worked out anew:
  // 50 + 6% = 53.
  expect(dueOf(DELIVERY_ON_BEHALF)).toMatchObject({ due: 53 });
});

test('totals only the lines that are printed', async () => {
  const { db, number } = await saveTeaAndRice();
  // `false` is no known choice, so it keeps all three lines.
  const printed = [DELIVERY_ON_BEHALF, NORMAL_ITEMS, false as const].map((choice) => {
    const { lines, totals } = printedDocument(db, number, choice) ?? {};
    return [lines?.length, totals?.due];
  });
  expect(printed).toEqual([
    [1, 0],
    [2, 20.02],
    [3, 20.02],
  ]);
  expect(printedDocument(db, 'SO-?')).toBeUndefined();
});
