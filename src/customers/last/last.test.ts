/*
 * Exercises the copying of a customer's earlier purchases against a freshly opened test company.
 * Each test reads the stored template lines through `lastDocuments`, hands the newest group to
 * `copyLastDocument` and then inspects the working document. Settings are changed through the
 * shared `flags` object, which is why they are cleared after each test. The last table checks the
 * discount text alone and needs no database.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { newDocument } from '@/documents/newDocument';
import { savedDocument } from '@/documents/savedDocument';
import { logIn, openTestCompany } from '@/documents/testCompany';
import { setDocumentType } from '@/foundation/state/currentDocumentType';
import { clearFlags, type FeatureFlags, type FlagValue, flags } from '@/foundation/state/flags';
import type { CompanyStore } from '@/storage/schema/tables';
import { copyLastDocument } from './copyLastDocument';
import { discountsText, lastDocuments } from './lastDocuments';

/**
 * The amounts agree with each other: 4 pieces at 10 make 40, and 10% off leaves the `sub_total` of
 * 36. Fields in `others` replace the defaults, but `udf_values` is built from the defaults, so a
 * test that changes the quantity must pass its own `udf_values` too.
 */
const line = (doc_item_id: number, doc_id: string, day: number, others = {}) => ({
  doc_item_id,
  doc_id,
  cust_code: 'C1',
  product_code: `P${doc_item_id}`,
  quantity: 4,
  unit_price: 10,
  unit_uom: 'PCS',
  discount_1: 10,
  sub_total: 36,
  date: new Date(2026, 2, day),
  udf_values: JSON.stringify({ invoice_code: doc_id, item_code: `P${doc_item_id}`, quantity: 4, uom: 'PCS' }),
  ...others,
});

describe("a customer's latest purchases", () => {
  let db: CompanyStore;
  beforeEach(async () => {
    db = await openTestCompany();
    logIn(7);
    db.upsert('cust_doc_template', [line(1, 'INV-1', 1), line(2, 'INV-2', 2), line(3, 'INV-2', 2)]);
  });
  afterEach(() => {
    clearFlags();
  });

  // Reads the table again at each call, so a test can change the stored lines first and copy the
  // changed ones.
  const newest = () => {
    const [last] = lastDocuments(db, 'C1');
    if (!last) throw new Error('No document');
    return last;
  };

  test('lists the newest document first', () => {
    expect(lastDocuments(db, 'C1').map(({ id, lines }) => [id, lines.length])).toEqual([
      ['INV-2', 2],
      ['INV-1', 1],
    ]);
  });

  // The second copy is appended, not merged with the first, so four lines remain. One piece at 10
  // less 10% gives the 9.
  test('copies the prices, and the quantities unless the company sets a fixed one', () => {
    const document = newDocument(db, 'sales');
    expect(copyLastDocument(db, document, newest())).toEqual({ added: 2, returned: 0 });
    flags.app_last_doc_qty = '1';
    copyLastDocument(db, document, newest());
    expect(document.lines().map(({ quantity, sub_total }) => [quantity, sub_total])).toEqual([
      [4, 36],
      [4, 36],
      [1, 9],
      [1, 9],
    ]);
  });

  // Zero counts as a fixed quantity and still adds lines, while an empty value, null and "-1" keep
  // the original four pieces.
  test.each<[FlagValue, number]>([
    ['', 4],
    [null, 4],
    ['-1', 4],
    ['2', 2],
    ['0', 0],
    [0, 0],
  ])('with %j as the fixed quantity, four pieces are copied as %i', (app_last_doc_qty, copied) => {
    Object.assign(flags, { app_last_doc_qty });
    const document = newDocument(db, 'sales');
    copyLastDocument(db, document, newest());
    expect(document.lines().map(({ quantity }) => quantity)).toEqual([copied, copied]);
  });

  // Discounts apply one after the other: 40 less 10% is 36, less 5% is 34.2, and two such lines
  // make 68.4.
  test.each<[string, FeatureFlags]>([
    ['one discount', { discount: '1' }],
    ['three discounts', { app_multi_discount: '1' }],
    ['mixed discounts', { app_mix_discount: '1' }],
  ])('keeps the original amount if lines have %s', (_, settings) => {
    Object.assign(flags, settings);
    db.from('cust_doc_template').update({ discount_2: 5 });
    const document = newDocument(db, 'sales');
    copyLastDocument(db, document, newest());
    expect(document.totals().grand_total).toBe(68.4);
  });

  test('copies every line into a saved document', () => {
    const saved = savedDocument(db, 'SO-1');
    if (saved) copyLastDocument(db, saved, newest());
    expect(saved?.lines()).toHaveLength(2);
    expect(saved?.totals().grand_total).toBe(72);
  });

  // INV-2 holds P2 twice, with 4 and 2 pieces, so at most 6 pieces of P2 can be returned across
  // all lines of the credit note.
  test('links returned goods to their invoice, and limits them to its quantity', () => {
    setDocumentType('credit');
    const udf_values = '{"invoice_code":"INV-2","item_code":"P2","quantity":2,"uom":"PCS"}';
    db.upsert('cust_doc_template', line(4, 'INV-2', 2, { product_code: 'P2', quantity: 2, udf_values }));
    const document = newDocument(db, 'credit');
    copyLastDocument(db, document, newest());
    const [first] = document.lines();
    expect(first).toMatchObject({ is_return: true, quantity: 4 });
    expect(JSON.parse(first?.return_item ?? '')).toMatchObject({
      invoice_code: 'INV-2',
      invoice_details: [{ item_code: 'P2', quantity: 4 }, { quantity: 2 }],
    });
    // The other P2 line already returns 2 pieces. With 5 here the sum would be 7 of 6, whereas 3
    // makes it 5.
    expect(document.setQuantity(first?.cart_id ?? 0, 5)).toBe(false);
    expect(document.setQuantity(first?.cart_id ?? 0, 3)).toBe(true);
    // Ten pieces are wanted per line, but P2 has 6 - 5 = 1 left, which the first line takes. P3 is
    // fully returned and the second P2 line finds nothing left, hence one added and two returned.
    flags.app_last_doc_qty = '10';
    expect(copyLastDocument(db, document, newest())).toEqual({ added: 1, returned: 2 });
    expect(document.lines().map(({ quantity }) => quantity)).toEqual([3, 4, 2, 1]);
  });
});

// A zero between two discounts is kept as "0%" so that the positions stay right, while zeros at
// the end are dropped.
test.each([
  [10, 5, 0, '(10%+5%)'],
  [10, 0, 5, '(10%+0%+5%)'],
  [0, 5, 0, ''],
  [10, null, null, '(10%)'],
])('formats discounts of %s, %s and %s as "%s"', (discount_1, discount_2, discount_3, text) => {
  expect(discountsText({ discount_1, discount_2, discount_3 })).toBe(text);
});
