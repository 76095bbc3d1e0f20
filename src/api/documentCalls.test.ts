/*
 * Calls the cart, branch and saved-document functions as their callers do and checks both the
 * answers and the stored rows. A test company is opened before each test; the tests inspect it
 * through db, while the functions under test reach it as the active company. Several tests rely on
 * the order SO-1 that comes with it. The answers "1" and "0" stand for success and failure.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { convertDocumentToType } from '@/documents/documentCalls';
import { from_store } from '@/documents/loadDocument';
import { newDocument } from '@/documents/newDocument';
import { savedDocument } from '@/documents/savedDocument';
import { HEADER, openTestCompany, product, soldLine } from '@/documents/testCompany';
import { creditNoteFor, outgoingDocument } from '@/documents/transfer/outgoingDocument';
import { ORDER_CUSTCODE } from '@/foundation/constants/keys';
import { store } from '@/storage/access/preferenceRows';
import type { CompanyStore } from '@/storage/schema/tables';
import { getItemInfoInCart, insertIntoCart, insertIntoCartSelfOrder } from './cart';
import { getBranchTableDataByOrderId, insertBranchOrder, updateBranchOrderWithId } from './documentBranches';
import {
  deleteOrderItemById,
  doWeHaveOrderForThisCustomer,
  insertDocumentRequired,
  insertOrder,
  insertOrUpdateBundleOrder,
  updateOrder,
  v3db_copyOrder,
} from './savedDocuments';

/**
 * Assigned again before each test, so it must be read inside the tests and not while they are
 * being declared.
 */
let db: CompanyStore;

beforeEach(async () => {
  db = await openTestCompany();
  db.upsert('product_table', [{ ...product('TEA'), product_current_quantity: 3 }, product('MILK')]);
});

/**
 * Each test adds its own order_id to this position.
 */
const place = { order_type: 'sales', salesperson_id: 7, branch_id: 12, latitude: 3.1, longitude: 101.7 };

describe('the branch of a document', () => {
  it("keeps the position of a document and doesn't use it for the next one", async () => {
    await insertBranchOrder({ ...place, order_id: 'SO-2' });
    // This row must not lend its latitude 9 to a later document: SO-3 below starts at 0.
    await insertBranchOrder({ ...place, order_id: 'notavailable', latitude: 9 });
    // Only the branch changes here. The latitude 3.1 stored for SO-2 must still be there
    // afterwards.
    await updateBranchOrderWithId(true, 'SO', 'SO-2', 13);
    await updateBranchOrderWithId(true, 'SO', 'SO-3', 13);
    expect(await getBranchTableDataByOrderId('SO-2')).toMatchObject({ branch_code: 'N/A', latitude: 3.1 });
    expect(await getBranchTableDataByOrderId('SO-3')).toMatchObject({ latitude: 0, branch: null });
    // Branch id 0 means no branch, so there is nothing to read back.
    await updateBranchOrderWithId(true, 'SO', 'SO-4', 0);
    expect(await getBranchTableDataByOrderId('SO-4')).toBeNull();
  });
});

it('stores a cart line unchanged, and finds it for the same goods', async () => {
  const line = { ...soldLine('TEA', 2, 5), cart_id: 50, random_id: 9, cust_code: 'C1', salesperson_id: 7 };
  // The caller's subtotal of 8 is stored as sub_total although 2 times 5 is 10, so the amount
  // isn't worked out again.
  expect(await insertIntoCart({ ...line, subtotal: 8 })).toBe('1');
  expect(db.get('order_cart_table', 50)).toMatchObject({ ...line, sub_total: 8, doc_type: 'sales' });
  // The quantity isn't part of the comparison: a line of 1 finds the stored line of 2. A price of
  // 6 makes it different goods.
  expect(await getItemInfoInCart(soldLine('TEA', 1, 5))).toEqual({ cartId: 50, qty: 2 });
  expect(await getItemInfoInCart(soldLine('TEA', 1, 6))).toBe('0');
});

it('reads untidy records from outside code', async () => {
  // Numbers arrive as text, missing discounts as "" or null, and the flag as 0. They should be
  // stored as numbers, zeros and false.
  const texts = { quantity: '2', unit_price: '5.5', discount_1: '', discount_2: null, is_return: 0 };
  // Children may come as an object with keys instead of an array. The quantity "0" becomes 1 and
  // the remark "null" becomes empty, under the name child_remark.
  const children = { a: { child_code: 'TEA', child_qty: '0', child_salesperson_remark: 'null' } };
  const given = { ...soldLine('TEA', 2, 5), ...texts, children };
  const expected = {
    ...{ quantity: 2, unit_price: 5.5, discount_1: 0, discount_2: 0, is_return: false, sub_total: 11 },
    children: [{ child_code: 'TEA', child_qty: 1, child_remark: '' }],
  };
  // The cast lets the test pass values that the parameter type would reject.
  expect(await insertIntoCart({ ...given, cart_id: '50', subtotal: '11' } as never)).toBe('1');
  expect(db.get('order_cart_table', 50)).toMatchObject({ ...expected, random_id: 0, salesperson_id: 0 });

  const document = { ...HEADER, random: 5, order_id: 'SO-2', order_status: '0', sales_person_id: '7' };
  const line = { ...given, order_item_id: '70', random: 1, sub_total: '11' };
  expect(await insertOrder(document as never, [line] as never)).toBe('1');
  // The total of the order is 11, the same as the sub_total of its only line.
  expect(db.get('order_table', 'SO-2')).toMatchObject({ grand_total: 11, items: [expected] });
});

it("replaces a customer's order line with the same id", async () => {
  const goods = { ...soldLine('TEA', 2, 5), product_desc: '', product_remark: '', salesperson_remark: '' };
  expect(await insertIntoCartSelfOrder({ ...goods, cart_id: 60 })).toBe('1');
  // The second call has the same cart_id, so one line remains. Its sub_total follows the new
  // quantity, 3 times 5 is 15.
  expect(await insertIntoCartSelfOrder({ ...goods, cart_id: 60, quantity: 3 })).toBe('1');
  expect(db.from('order_cart_table').pick('cart_id', 'quantity', 'sub_total')).toEqual([
    { cart_id: 60, quantity: 3, sub_total: 15 },
  ]);
});

describe('a saved document', () => {
  it('accepts missing required fields before it is sent, even without a warehouse', async () => {
    // The null warehouse and the empty list are both expected back as empty lists.
    const entered = { order_id: 'SO-1', order_delivery_note: 'DOOR', udf_fields: [], warehouse: null };
    expect(await insertDocumentRequired(entered)).toBe('1');
    // There is no order SO-9, so nothing can be filled in.
    expect(await insertDocumentRequired({ ...entered, order_id: 'SO-9' })).toBe('0');
    expect(from_store(db, 'SO-1')).toMatchObject({
      order_delivery_note: 'DOOR',
      warehouse: [],
      udf_fields: [],
    });
  });

  it('records its conversion to another type', async () => {
    // The sub type is set first, so that the null expected below shows that the conversion clears
    // it.
    db.upsert('order_table', { order_id: 'SO-1', sub_doc_type: 'sales' });
    await convertDocumentToType(['SO-1'], 'invoice');
    expect(db.get('order_table', 'SO-1')).toMatchObject({
      doc_type: 'invoice',
      sub_doc_type: null,
      order_remark: '|Converted From sales To invoice',
    });
  });

  it('sells returned goods after a credit note was converted, and is no longer linked to its sale', async () => {
    const cart = newDocument(db, 'invoice', 7);
    // The sale comes to 9 and the return below to 8, so the totals tell the two documents apart.
    cart.put(soldLine('TEA', 3, 3));
    cart.put({ ...soldLine('MILK', 2, 4), is_return: true, return_item: '{"invoice_code":"I-1"}' });
    await cart.save(HEADER);
    // Saving a cart with sold and returned goods makes two documents, an invoice and a credit
    // note. The empty defaults only satisfy the types; the checks below would fail with them.
    const [sale = '', note = ''] = ['invoice', 'credit'].map(
      (doc_type) => db.from('order_table').where({ doc_type }).first()?.order_id,
    );
    await convertDocumentToType([note], 'invoice');
    // The total stays 8, now as a sale, and the reference to the other document is gone.
    expect(db.get('order_table', note)).toMatchObject({ grand_total: 8, ref_docs: [] });
    expect(outgoingDocument(db, note, 'final', new Date())?.order).toMatchObject({
      order_id: note,
      doc_type: 'invoice',
      grand_total: 8,
    });
    // Neither document may lead to a credit note any more, whichever of the two is asked.
    expect([note, sale].map((id) => creditNoteFor(db, id, 'final'))).toEqual([undefined, undefined]);
  });

  it('is copied with a number from the caller', async () => {
    const copy = {
      new_order_id: 'SO-KL-1-77',
      new_customer: { cust_code: 'C2' },
      new_branch: false,
    } as const;
    // Gives the order a line, 2 times 5, so that the total of 10 checked below shows that the
    // lines were copied too.
    savedDocument(db, 'SO-1')?.put(soldLine('TEA', 2, 5));
    // Copying an order that doesn't exist returns false instead of throwing.
    expect(await v3db_copyOrder({ ...copy, old_order_id: 'SO-9' })).toBe(false);
    expect(await v3db_copyOrder({ ...copy, old_order_id: 'SO-1' })).toEqual({
      salesperson_id: 7,
      doc_type: 'sales',
    });
    expect(db.get('order_table', 'SO-KL-1-77')).toMatchObject({ cust_code: 'C2', grand_total: 10 });
  });

  it('is found for the customer selected in the cart, most recently changed first', async () => {
    // The customer is selected for salesperson 7, the user of the test company.
    store(db, 7, ORDER_CUSTCODE, 'C1');
    // The lists are emptied, so the copies carry only the fields of the order itself.
    const copy = { ...db.get('order_table', 'SO-1'), items: [], warehouse: [], event_items: [], log: [] };
    // Only SO-2 should be found. SO-3, SO-4 and INV-1 are newer, but each differs in one respect:
    // customer, salesperson or document type. Dropping any of these conditions would therefore
    // return the wrong order. SO-1 also fits but was changed earlier.
    const others = [
      { order_id: 'SO-2', updated_at: new Date(Date.now() + 1000) },
      { order_id: 'SO-3', updated_at: new Date(Date.now() + 2000), cust_code: 'C2' },
      { order_id: 'SO-4', updated_at: new Date(Date.now() + 2000), salesperson_id: 8 },
      { order_id: 'INV-1', updated_at: new Date(Date.now() + 2000), doc_type: 'invoice' },
    ];
    db.upsert(
      'order_table',
      others.map((other) => ({ ...copy, ...other })),
    );
    expect(await doWeHaveOrderForThisCustomer()).toMatchObject({ order_id: 'SO-2', cust_name: 'C1' });
  });

  it('keeps a deleted line as marked, because the server may have it', async () => {
    await updateOrder({ order_id: 'SO-1', item: { ...soldLine('TEA', 2, 5), order_item_id: 50 } });
    // An unknown order answers "0".
    expect(await deleteOrderItemById('SO-9', 50)).toBe('0');
    // The line was stored with the number 50 and is found by the text "50".
    expect(await deleteOrderItemById('SO-1', '50')).toBe('1');
    // The line is still in the order with status 1, but no longer counts towards the total.
    expect(db.get('order_table', 'SO-1')).toMatchObject({ grand_total: 0, items: [{ status: 1 }] });
  });

  it('loses the free items of a line that was edited to have none', async () => {
    const child = { child_code: 'TEA', child_name: '', child_desc: 'FOC', child_parent: 'TEA', child_qty: 1 };
    const free = {
      ...child,
      child_unit_price: 0,
      child_total: 0,
      child_uom: '',
      child_salesperson_remark: '',
    };
    const item = { ...soldLine('TEA', 2, 5), order_item_id: 50, hasFoc: true, children: [free] };
    await updateOrder({ order_id: 'SO-1', item });
    // Makes sure that the free item was stored, or the checks after the edit would prove nothing.
    expect(from_store(db, 'SO-1')?.OrderItemsList[0]?.children).toHaveLength(1);
    // The item still brings its children along. The flag alone decides, so they must be dropped.
    expect(await updateOrder({ order_id: 'SO-1', item: { ...item, hasFoc: false } })).toBe('1');
    expect(from_store(db, 'SO-1')?.OrderItemsList).toMatchObject([{ children: [], sub_total: 10 }]);
    // The rows of the free items must be gone from their own table, not just unlinked from the
    // line.
    expect(db.from('order_cart_child').count()).toBe(0);
  });
});

it('links bundles to their order and keeps their sequence', async () => {
  // Stored in the order A, B, C, unlike the segments below, so that the sequence can be checked.
  const bundles = ['A', 'B', 'C'].map((random_id) => ({ random_id }));
  db.upsert('bundle_event_cart', bundles);
  const order = { random_id: '5', order_id: 'SO-5', order_date: '', order_remark: '', order_status: 0 };
  // C comes before A, "GONE" has no stored bundle, and B isn't picked at all.
  const segments = [
    { parent: [{ random_id: 'C' }, { random_id: 'GONE' }] },
    { parent: [{ random_id: 'A' }] },
  ];
  // The unknown bundle doesn't make the call fail.
  expect(
    await insertOrUpdateBundleOrder({ ...order, salesperson_id: 7, has_event_items: true }, segments),
  ).toBe('1');
  const stored = from_store(db, 'SO-5');
  // The sequence follows the segments. The bundles are now marked as saved, which also takes them
  // out of the number that getEventCartCount returns.
  expect(stored?.event_items.map((bundle) => [bundle.random_id, bundle.is_saved, bundle.order_id])).toEqual([
    ['C', true, 'SO-5'],
    ['A', true, 'SO-5'],
  ]);
});
