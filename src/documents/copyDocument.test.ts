/*
 * Checks that a copied document has the content of its source but none of its ties, and that it
 * survives deletion of the source. The setup before each test stores SO-1 with a returned-goods
 * reference, variants and a package, plus a credit note number, a visit and a payment. One test
 * copies these plain lines, the other first turns SO-1 into a bundle order, which is copied along
 * a different path.
 */
import { beforeEach, expect, it } from 'vitest';
import { deleteOrderByOrderId } from '@/api/deletion';
import type { CompanyStore } from '@/storage/schema/tables';
import { pickedBundles } from './bundles/pickedBundles';
import { copyDocument } from './copyDocument';
import { from_store } from './loadDocument';
import { logIn, openTestCompany, soldLine } from './testCompany';
import { writeDocument } from './writeDocument';

/**
 * Replaced before each test, so numbers taken and documents deleted in one test don't affect the
 * next.
 */
let db: CompanyStore;

const child = (child_code: string) => ({
  child_code,
  child_name: child_code,
  child_qty: 1,
  child_unit_price: 5,
  child_total: 5,
  child_uom: 'PCS',
  child_remark: '',
  child_desc: '',
  child_parent: 'BOX',
  child_cart_id: 0,
  child_disc_1: 0,
  child_disc_2: 0,
  child_disc_3: 0,
  child_status: 0,
  child_mix_discount: '',
});

beforeEach(async () => {
  db = await openTestCompany();
  logIn(7);
  const attributes = [{ product_attribute_id: 'RED', attribute_value: 'red', attribute_quantity: 2 }];
  const lines = [
    { ...soldLine('TEA', 2, 10), sub_total: 20, attributes, return_item: '{"invoice_code":"I-1"}' },
    { ...soldLine('BOX', 1, 10), sub_total: 10, parent: 'PACKAGE', children: [child('A'), child('B')] },
  ];
  const source = from_store(db, 'SO-1');
  if (!source) throw new Error('no document');
  // Stores the lines with ids 100 and 120 and places 1 and 2.
  writeDocument(db, {
    document: { ...source, warehouse: null, udf_fields: [], order_delivery_note: 'RING' },
    lines: lines.map((line, at) => ({
      ...line,
      order_item_id: 100 + 20 * at,
      random: String(at + 1),
      status: 0,
    })),
    type: 'sales',
  });
  // These links, and the payment below, belong to SO-1 alone. They are added after the document is
  // written so that the tests can prove that copies start without them.
  db.upsert('order_table', { order_id: 'SO-1', ref_docs: ['CN-1'], checkin: ['V-1'] });
  db.upsert('salesperson_payment', { payment_id: 'OR-1', cust_code: 'C1', with_doc_id: 'SO-1' });
});

/**
 * Reduces a document to the content that a copy must keep. Ids, customer and links are left out
 * because they differ between copies. For a deleted or unknown document the values are undefined
 * instead of an error.
 */
const said = (order_id: string) => {
  const document = from_store(db, order_id);
  return {
    note: document?.order_delivery_note,
    total: document?.grand_total,
    lines: document?.OrderItemsList.map((line) => ({
      code: line.product_code,
      amount: line.sub_total,
      members: line.children.map((member) => member.child_code),
      variants: line.attributes.map((variant) => variant.attribute_value),
    })),
  };
};

it('copies the content but shares nothing with the original', async () => {
  // Taken before copying, since the same snapshot must match the source after two copies and both
  // copies after the source is gone.
  const before = said('SO-1');
  const first = await copyDocument(db, 'SO-1', { cust_code: 'C2', branchId: 4 });
  const second = await copyDocument(db, 'SO-1', { cust_code: 'C1', branchId: 0 });
  if (!first || !second) throw new Error('not copied');
  expect([first, second]).toEqual(['SO-KL-1-41', 'SO-KL-1-42']);
  expect(said('SO-1')).toEqual(before);
  // Package members and variants that were still shared with the source would disappear from the
  // copies here.
  await deleteOrderByOrderId('SO-1');
  expect(said(first)).toEqual(before);
  expect(said(second)).toEqual(before);

  expect(db.get('order_table', first)).toMatchObject({ cust_code: 'C2', ref_docs: [], checkin: [], log: [] });
  expect(db.get('branch_order', first)).toMatchObject({ branch_id: 4 });
  expect(from_store(db, first)?.payment).toEqual({});
  // The invoice reference of the first line is cleared in the copy for C2 but kept in the copy for
  // C1.
  const creditedOn = (id: string) => from_store(db, id)?.OrderItemsList[0]?.return_item;
  expect([creditedOn(first), creditedOn(second)]).toEqual(['', '{"invoice_code":"I-1"}']);
  // The server derives the ids of package members from the id of their line.
  const ids = from_store(db, first)?.OrderItemsList.map((line) => line.order_item_id) ?? [];
  // BOX has two members, so line ids that differ by only 1 or 2 could collide with ids derived for
  // the members.
  expect(Math.abs((ids[0] ?? 0) - (ids[1] ?? 0))).toBeGreaterThan(2);
});

it('copies bundles at the same price and shares nothing with the original', async () => {
  db.upsert('product_table', { product_code: 'TEA', sst_amount: 6, updated_at: new Date() });
  const item = { s_pr_code: 'TEA', quantity: 2, unit_uom: 'PCS', unit_price: 5, sub_total: 10 };
  // Two lines of 10 each, the second marked as free, so the order is worth 10 and not 20.
  const subdtl = [
    { ...item, random_id: '501' },
    { ...item, random_id: '502', s_is_foc: 1 },
  ];
  const bundle = { random_id: 'B', e_name: 'Raya', is_saved: true, order_id: 'SO-1' };
  const event_items = [{ ...bundle, dtl: [{ random_id: 'D', subdtl }] }];
  db.upsert('order_table', { order_id: 'SO-1', has_event_items: true, event_items });
  const copy = (await copyDocument(db, 'SO-1', { cust_code: 'C2', branchId: 4 })) ?? '';
  expect(pickedBundles(db, 'SO-1')).toMatchObject([{ random_id: 'B' }]);
  await deleteOrderByOrderId('SO-1');
  // The copy must still have both lines after its source is deleted, and the bundle itself must
  // name the new customer.
  expect(pickedBundles(db, copy)).toMatchObject([
    { e_name: 'Raya', cust_code: 'C2', dtl: [{ subdtl: [{}, {}] }] },
  ]);
  expect(db.get('branch_order', copy)).toMatchObject({ branch_id: 4 });
  // Both totals are 10: the free line doesn't count, and the `sst_amount` of TEA adds nothing
  // here.
  expect(db.get('order_table', copy)).toMatchObject({
    ...{ has_event_items: true, grand_total: 10, grand_total_tax: 10 },
    ...{ cust_code: 'C2', ref_docs: [], checkin: [], items: [] },
  });
  // 501 is the id of a line in the source bundle; the copied line needs its own.
  expect(from_store(db, copy)?.OrderItemsList.map((line) => line.order_item_id)).not.toContain(501);
});
