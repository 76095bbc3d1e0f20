/*
 * Checks that a document sent to the server can be read back from the server's page with the same
 * lines, discounts and totals. The tests save through the cart, build the outgoing form with the
 * app's own code, wrap it in JSON and read it again. Text that holds no document must give
 * undefined instead of an error.
 */
import { afterEach, expect, test } from 'vitest';
import { clearFlags, flags } from '@/foundation/state/flags';
import { printedDocument } from '@/output/printedDocument';
import { documentFromOffice } from './documentFromOffice';
import { from_store } from './loadDocument';
import { newDocument } from './newDocument';
import { HEADER, openTestCompany, product, soldLine } from './testCompany';
import { outgoingDocument } from './transfer/outgoingDocument';
import { wireLines } from './transfer/wireLines';

// Flags are shared state, so a discount or tax flag set by one test would change the results of
// the next.
afterEach(() => {
  clearFlags();
});

test('restores a document from the server without deleted lines and with the same discounts and totals', async () => {
  const db = await openTestCompany();
  db.upsert('product_table', [{ ...product('TEA'), QR_code: '955' }, product('RICE')]);
  const cart = newDocument(db, 'sales');
  // 2 × 10 less 10 percent is 18; with the 5 for RICE the document totals 23.
  cart.put({ ...soldLine('TEA', 2, 10), discount_1: 10, sub_total: 18 });
  cart.put({ ...soldLine('RICE', 1, 5), sub_total: 5, is_dob: true });
  const saved = from_store(db, String(await cart.save(HEADER)));
  const sent = wireLines('SO-9', saved?.OrderItemsList ?? [], [], new Date());
  // Imitates the server's page: amounts as text, custom fields as a word instead of a list, a line
  // marked as a gift parent and a cancelled line that must be dropped.
  const page = JSON.stringify([
    {
      order_id: 'SO-9',
      cust_code: 'C1',
      cust_company_name: 'A & B <x>',
      grand_total: '23.00',
      order_udf: 'none',
      orderItemArr: [
        { ...sent[0], parent: 'FOC', children: [{ child_code: 'TEA', child_qty: 3, child_remark: 'FOC' }] },
        sent[1],
        { ...sent[0], product_code: 'GONE', cancel_status: '1' },
      ],
    },
  ]);

  const document = documentFromOffice(db, page);
  // The discount entered as 10 percent comes back as the amount 2, which is 10 percent of 20. Text
  // such as "A & B <x>" must arrive unchanged, and "23.00" as a number.
  expect(document).toMatchObject({
    order_id: 'SO-9',
    cust_name: 'A & B <x>',
    grand_total: 23,
    udf_fields: [],
    num_of_dob_items: 1,
    OrderItemsList: [
      { product_code: 'TEA', quantity: 2, discount_1: 2, QR_code: '955', hasFoc: true, children: [{}] },
      { product_code: 'RICE', is_dob: true },
    ],
  });
  expect(document && printedDocument(db, document)?.totals.due).toBe(23);
});

test('restores three discounts of a line as percentages', async () => {
  const db = await openTestCompany();
  // With this flag discounts stay percentages instead of becoming an amount as in the test above.
  flags.app_multi_discount = '1';
  newDocument(db, 'sales').put({ ...soldLine('TEA', 2, 10), discount_1: 10, discount_2: 5 });
  // A second `newDocument` call saves the line put by the first, because both work on the same
  // stored cart.
  const saved = from_store(db, String(await newDocument(db, 'sales').save(HEADER)));
  const orderItemArr = wireLines('SO-9', saved?.OrderItemsList ?? [], [], new Date());
  const [line] = documentFromOffice(db, JSON.stringify([{ orderItemArr }]))?.OrderItemsList ?? [];
  const percents = { discount_method: 'PercentDiscountType', discount_1: 10, discount_2: 5 };
  // Discounts apply one after the other: 20 less 10 percent is 18, less 5 percent is 17.1. Adding
  // them to 15 percent would give 17.
  expect(line).toMatchObject({ ...percents, sub_total: 17.1 });
});

test('keeps the total of a bundle order, without gifts and tax', async () => {
  const db = await openTestCompany();
  flags.apr_has_tax = '1';
  db.upsert('product_table', { ...product('TEA'), sst_amount: 6 });
  const goods = { s_pr_code: 'TEA', quantity: 2, unit_uom: 'PCS' };
  // The gift carries a `sub_total` of 10 despite its price of 0, so counting it would wrongly give
  // 20.
  const subdtl = [
    { ...goods, random_id: '501', unit_price: 5, sub_total: 10 },
    { ...goods, random_id: '502', unit_price: 0, sub_total: 10, s_is_foc: 1 },
  ];
  const event_items = [{ random_id: 'B', dtl: [{ random_id: 'D', subdtl }] }];
  db.upsert('order_table', { order_id: 'SO-1', has_event_items: true, event_items });
  // The outgoing order names its lines `OrderitemList`, but the page is read from `orderItemArr`,
  // so they are passed under that name.
  const sent = outgoingDocument(db, 'SO-1', 'final', new Date())?.order;
  const document = documentFromOffice(db, JSON.stringify([{ ...sent, orderItemArr: sent?.OrderitemList }]));
  // The restored document and the stored one must print the same amount, 10, even though tax is
  // switched on and TEA has a rate.
  expect(document && printedDocument(db, document)?.totals.due).toBe(10);
  expect(printedDocument(db, 'SO-1')?.totals.due).toBe(10);
});

// Covers text that isn't JSON, such as "" and "loading", and valid JSON without a document: an
// empty list, a bare object, a number and a list holding a number.
test.each(['', '[]', '{}', 'loading', '5', '[5]'])(
  'returns no document for a page that contains %j',
  async (text) => {
    expect(documentFromOffice(await openTestCompany(), text)).toBeUndefined();
  },
);
