/*
 * Sends documents to a test office that can be told to misbehave, then compares what the office
 * received with what is left in the local tables. `save` stores the usual scene, an invoice with a
 * credit note, a payment and an image, and `expectWhole` checks that scene at the office. Stored
 * documents go through `transferOrderAndRelatedDocuments`, which removes what was taken, while
 * cart documents go straight to `getDataOfCustomerAndProduct`. The office, the store and the flags
 * are shared, so they are set up again before each test.
 */
import { afterAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { flags, runtime } from '@/foundation/state/flags';
import { openTestOffice, workFor } from '@/server/testOffice';
import { heldDB } from '@/storage/files/heldStore';
import type { TableName } from '@/storage/schema/tables';
import type { Fault } from '../../../backoffice/faults';
import type { OrderItemObj, OrderObj } from '../records';

/**
 * Static imports are evaluated before this line runs. The modules under test are therefore
 * imported dynamically below, once the office is open.
 */
const office = await openTestOffice();
const { storeDocument } = await import('../storeDocument');
const { markLineDeleted } = await import('../lines/documentLines');
const { loadDocument } = await import('../loadDocument');
const { getDataOfCustomerAndProduct } = await import('./sendDocument');
const { makeOrderObjectBasedOnCheckin, transferOrderAndRelatedDocuments } = await import(
  './transferDocuments'
);

// Every failure here is meant, and logged.
vi.spyOn(console, 'warn').mockImplementation(() => {});

/**
 * A successful transfer has to empty these tables. Payments are checked apart, because one can
 * stay behind after its document has gone.
 */
const KEPT = ['order_table', 'order_item_table', 'branch_order', 'salesperson_upload_v2'] as const;

afterAll(office.close);
beforeEach(async () => {
  await office.reset();
  await workFor('serimaju', '2');
  const db = heldDB();
  const used: TableName[] = [...KEPT, 'salesperson_payment', 'preference_user', 'product_table'];
  for (const table of used) db.from(table).delete();
  await workFor('serimaju', '2');
  runtime.client = 'serimaju';
  Object.assign(flags, { app_exchange_include_cn: '1', app_exchange_include_invoice: '0' });
  // The expected numbers follow from this row: the counter goes up by one and the suffix and
  // device id are put in, so 'CN-7' leads to CN-A-7-8 and 'DO-3' to DO-A-7-4.
  db.upsert('doc_id', {
    loginId: 2,
    cn_prefix: 'CN-7',
    do_prefix: 'DO-3',
    doc_suffix: 'A',
    server_device_id: '7',
  });
  db.upsert('customer_table', { cust_id: 7, cust_code: 'C7', cust_company_name: 'Ah Seng' });
  // The 6 is a percentage: the 18 of the sold line gives the tax of 1.08 that is expected later.
  db.upsert('product_table', { product_id: 1, product_code: 'TEA', sst_amount: 6, updated_at: new Date() });
});

const line = (order_item_id: number, sub_total: number, more: Partial<OrderItemObj> = {}): OrderItemObj => ({
  order_item_id,
  random: String(order_item_id),
  product_code: 'TEA',
  product_name: 'Tea',
  quantity: 2,
  unit_price: sub_total / 2,
  unit_uom: 'PCS',
  sub_total,
  status: 0,
  ...more,
});

/**
 * Names the invoice that the returned goods came from. Only `returned` carries it, so only its 5
 * is knocked off, not the 7 of the exchanged line.
 */
const invoice = JSON.stringify({
  invoice_code: 'I-1',
  invoice_details: [{ item_code: 'TEA', quantity: 5, ref_no: 'R' }],
});
const sold = line(100, 18);
const exchanged = line(200, 7, { is_exchange: true });
const returned = line(300, 5, { is_return: true, return_item: invoice });

/**
 * Status 0 makes a draft and 1 a final document. The totals stay 0 here although 18 is expected at
 * the office, which shows that they are worked out from the lines.
 */
const header = (order_id: string, order_status = 0): OrderObj => ({
  random: '1',
  order_id,
  order_date: '2026-03-05 09:30',
  order_remark: 'A & B',
  order_status,
  order_reference: '',
  order_delivery_note: 'NOTE',
  order_delivery_date: '2026-03-06',
  discount_method: 'PercentDiscountType',
  total_discount: 0,
  grand_total: 0,
  grand_total_tax: 0,
  sales_person_id: 2,
  cust_code: 'C7',
  consignment_type: 0,
  delivery_location: '',
  updated_at: new Date(),
  udf_fields: [],
  warehouse: null,
  log: [],
});

/** An invoice with all that can hang on one; its returned goods are in a credit note. */
const save = (order_id = 'INV-1', lines = [sold, line(150, 9), exchanged, returned]): void => {
  const db = heldDB();
  storeDocument(db, { document: header(order_id), lines, type: 'invoice', branchId: 4 });
  markLineDeleted(db, 150);
  db.upsert('salesperson_payment', { payment_id: `OR-${order_id}`, cust_code: 'C7', with_doc_id: order_id });
  db.upsert('salesperson_upload_v2', {
    upload_filename: `${order_id}.png`,
    upload_image: 'data:,',
    upload_type_name: 'Shop',
    upload_salesperson_id: 2,
    upload_bind_id: order_id,
    upload_bind_type: 'SO',
    taken_date: new Date(),
  });
};

/**
 * Whole rows as text, so that a failed transfer can be shown to have changed no field of them.
 */
const stored = () => JSON.stringify(KEPT.map((table) => heldDB().from(table).all()));
const left = () => KEPT.flatMap((table) => heldDB().from(table).all());
const paymentsLeft = () =>
  heldDB()
    .from('salesperson_payment')
    .all()
    .map((row) => row.payment_id);

/** What the office has by now, each document by its number. */
const arrived = async (kind = 'transfer_order'): Promise<Record<string, object>> =>
  Object.fromEntries((await office.received(kind)).map(({ id, object }) => [id, object]));

/** A line as the office has to have it. */
const told = ({ random, status, is_exchange, ...same }: OrderItemObj, cancel_status = 0) => ({
  ...same,
  cancel_status,
  is_exchange: is_exchange ? 1 : 0,
});

/** All of the scene at the office, whatever the way there was. */
const expectWhole = async (): Promise<void> => {
  const documents = await arrived();
  // Exactly two documents, however many attempts were made: a retry that took a new credit note
  // number would add a third.
  expect(Object.keys(documents).sort()).toEqual(['CN-A-7-8', 'INV-1']);
  expect(documents['INV-1']).toMatchObject({
    doc_type: 'invoice',
    order_status: 1,
    order_remark: 'A & B',
    branch_code: 'N/A',
    grand_total: 18,
    gst_amount: 19.08,
    tax: 1.08,
    ref_docs: ['CN-A-7-8'],
    OrderitemList: [told(line(150, 9), 1), told(sold), told(exchanged, 1)],
  });
  // The 5 returned and the 7 exchanged make 12. The exchanged line is live here, though cancelled
  // in the invoice.
  expect(documents['CN-A-7-8']).toMatchObject({
    doc_type: 'credit',
    order_status: 1,
    grand_total: 12,
    OrderitemList: [told(returned), told(exchanged)],
  });
  expect(await arrived('mobile/orders/cnko')).toMatchObject({ 'CN-A-7-8': { cn_ko_amount: '5' } });
  // The path is an array because a plain string would be split at the dot of the file name.
  expect(await arrived('uploadSalespersonImage')).toHaveProperty(['INV-1.png']);
};

const FAULTS: readonly Omit<Fault, 'match'>[] = [
  { do: 'dropBefore' },
  { do: 'dropAfter' },
  { do: 'refuse', key: 3 },
  { do: 'refuse', key: 4 },
  { do: 'refuse', key: 5 },
  { do: 'wrongId' },
  { do: 'invalidJson' },
  { do: 'delay', ms: 100 },
];

// Five targets with eight faults each make 40 cases; a target is a document number or a kind of
// request.
describe.each(['INV-1', 'CN-A-7-8', 'uploadSalespersonImage', 'mobile/orders/cnko', 'transfer_payment'])(
  'a saved document, when %s fails',
  (match) => {
    it.each(FAULTS)('%o', async (fault) => {
      save();
      const before = stored();
      await office.misbehave({ match, ...fault });
      // Either result is accepted at first. After '0' the tables must be untouched and a second
      // attempt must get through; after '1' there is no retry.
      if ((await transferOrderAndRelatedDocuments('INV-1')) === '0') {
        expect(stored()).toBe(before);
        expect(await transferOrderAndRelatedDocuments('INV-1')).toBe('1');
      }
      await expectWhole();
      expect(left()).toEqual([]);
      // Money that the office didn't confirm is still here.
      const isPaid = paymentsLeft().length === 0;
      // The result of sending a final document's payment doesn't hold the document back, so the
      // transfer still gives '1' and the payment row stays. A mere delay ends in a confirmation,
      // and the row goes.
      expect(isPaid).toBe(match !== 'transfer_payment' || fault.do === 'delay');
      if (isPaid) expect(await arrived('transfer_payment')).toHaveProperty(['OR-INV-1']);
    });
  },
);

describe('a saved document', () => {
  it('asked for twice at once is sent once', async () => {
    save();
    const transfer = () => transferOrderAndRelatedDocuments('INV-1');
    expect(await Promise.all([transfer(), transfer()])).toEqual(['1', '1']);
    await expectWhole();
    // One entry for each of the two documents, both received a single time: the second call must
    // not send anything of its own.
    expect((await office.received('transfer_order')).map(({ times }) => times)).toEqual([1, 1]);
  });

  it('is sent again when the app ended between the answer and the removal', async () => {
    save();
    const db = heldDB();
    const row = db.get('order_table', 'INV-1');
    if (!row) throw new Error('not saved');
    // The stored row is a draft, so the status is raised to send it as final.
    const document = { ...loadDocument(db, row), order_status: 1 };
    // This sends without removing the rows, which leaves the state of an app that ended too early.
    // The next transfer repeats it under the same numbers.
    expect(await getDataOfCustomerAndProduct(document, document.OrderItemsList)).toBe('INV-1');
    expect(await transferOrderAndRelatedDocuments('INV-1')).toBe('1');
    await expectWhole();
    expect(left()).toEqual([]);
  });

  it('stays when it was changed on the way', async () => {
    save();
    await office.misbehave({ match: 'INV-1', do: 'delay', ms: 200 });
    const transfer = transferOrderAndRelatedDocuments('INV-1');
    // The credit note goes ahead of the invoice, so seeing it alone means that the invoice is
    // still on its way.
    await expect.poll(async () => Object.keys(await arrived())).toEqual(['CN-A-7-8']);
    markLineDeleted(heldDB(), 100);
    expect(await transfer).toBe('0');
    expect(await transferOrderAndRelatedDocuments('INV-1')).toBe('1');
    expect((await arrived())['INV-1']).toMatchObject({ grand_total: 0 });
  });

  it('is not overtaken by its own draft', async () => {
    save();
    await office.misbehave(
      { match: 'CN-A-7-8', do: 'delay', ms: 100 },
      { match: 'INV-1', do: 'delay', ms: 100 },
    );
    // Not awaited, so that the final transfer starts while the draft is under way. Without the
    // queue for each number in `sendDocument`, the draft could arrive last and leave status 0 at
    // the office.
    const draft = getDataOfCustomerAndProduct(header('INV-1'), [sold, exchanged, returned]);
    expect(await transferOrderAndRelatedDocuments('INV-1')).toBe('1');
    expect(await draft).toBe('INV-1');
    await expectWhole();
  });

  it('is cancelled with its credit note and payment, or stays', async () => {
    save();
    await office.misbehave({ match: 'transfer_payment', do: 'dropBefore' });
    // Unlike with a final document, an unconfirmed payment makes a cancellation fail, so the
    // payment can be cancelled on the next attempt.
    expect(await transferOrderAndRelatedDocuments('INV-1', 1)).toBe('0');
    expect(paymentsLeft()).toEqual(['OR-INV-1']);
    // A cancelled document needs no customer record, so the retry has to work without one.
    heldDB().from('customer_table').delete();
    expect(await transferOrderAndRelatedDocuments('INV-1', 1)).toBe('1');
    expect([...left(), ...paymentsLeft()]).toEqual([]);
    const cancelled = { cancel_status: 1 };
    expect(await arrived()).toMatchObject({ 'INV-1': cancelled, 'CN-A-7-8': cancelled });
    expect(await arrived('transfer_payment')).toMatchObject({ 'OR-INV-1': cancelled });
  });

  it('is not sent with the document that it was made from', async () => {
    save();
    expect(await transferOrderAndRelatedDocuments('CN-A-7-8')).toBe('1');
    expect(Object.keys(await arrived())).toEqual(['CN-A-7-8']);
    expect(heldDB().from('order_table').pick('order_id')).toEqual([{ order_id: 'INV-1' }]);
  });

  it('goes with the delivery order made from it; what is refused stays and is told', async () => {
    const document = header('INV-1');
    storeDocument(heldDB(), { document, lines: [sold], type: 'invoice', makeDeliveryOrder: true });
    await office.misbehave({ match: 'DO-A-7-4', do: 'refuse', key: 5 });
    // The result is '0' although the invoice got through and was removed. The retry therefore has
    // to name the delivery order.
    expect(await transferOrderAndRelatedDocuments('INV-1')).toBe('0');
    expect(heldDB().from('order_table').pick('order_id')).toEqual([{ order_id: 'DO-A-7-4' }]);
    expect(await transferOrderAndRelatedDocuments('DO-A-7-4')).toBe('1');
    const ofType = (doc_type: string) => ({ doc_type, grand_total: 18 });
    expect(await arrived()).toMatchObject({
      'INV-1': ofType('invoice'),
      'DO-A-7-4': ofType('deliveryorder'),
    });
  });

  it.each([
    ['without a customer', () => heldDB().from('customer_table').delete()],
    ['without lines', () => markLineDeleted(heldDB(), 100)],
    ['that is unknown', () => heldDB().from('order_table').delete()],
  ])('%s is not sent', async (_case, spoil) => {
    save('INV-1', [sold]);
    spoil();
    expect(await transferOrderAndRelatedDocuments('INV-1')).toBe('0');
    // The checks come before the first request, so the office must not have received anything.
    expect(await arrived()).toEqual({});
  });
});

it('the documents of a visit: each goes with its own type, a refused one stays and is told', async () => {
  save('INV-1', [sold]);
  const order = { document: header('SO-1'), lines: [line(400, 10)], type: 'sales' };
  storeDocument(heldDB(), order);
  // There is no `where`, so both stored documents get the visit.
  heldDB()
    .from('order_table')
    .update({ checkin: ['CI-1'] });
  await office.misbehave({ match: 'INV-1', do: 'refuse', key: 5 });
  expect(await makeOrderObjectBasedOnCheckin(['INV-1', 'GONE', 'SO-1'])).toBe(false);
  expect(heldDB().from('order_table').pick('order_id')).toEqual([{ order_id: 'INV-1' }]);
  // 'GONE' was never stored and SO-1 was removed by the first call, yet neither makes this one
  // fail. A number that isn't stored counts as done here, while a single transfer of one gives
  // '0'.
  expect(await makeOrderObjectBasedOnCheckin(['INV-1', 'GONE', 'SO-1'])).toBe(true);
  const ofVisit = { checkin: ['CI-1'], order_status: 1 };
  expect(await arrived()).toMatchObject({
    'INV-1': { ...ofVisit, doc_type: 'invoice' },
    'SO-1': { ...ofVisit, doc_type: 'sales' },
  });
});

describe('a document that is still in the cart', () => {
  const lines = [sold, returned];
  const transfer = (order_id: string, given = lines) =>
    getDataOfCustomerAndProduct(header(order_id, 1), given);

  it('credits under one number until it is through', async () => {
    await office.misbehave({ match: 'SO-1', do: 'refuse', key: 4 }, { match: 'SO-2', do: 'dropAfter' });
    // The office's own reason is handed back for a refusal, whereas a lost answer gives only '0'.
    expect(await transfer('SO-1')).toBe(4);
    expect(await transfer('SO-2')).toBe('0');
    expect(await transfer('SO-1')).toBe('SO-1');
    expect(await transfer('SO-2')).toBe('SO-2');
    // Both credit notes were sent before their sales failed. The retries use 8 and 9 again; new
    // numbers would credit the same goods twice.
    expect(Object.keys(await arrived()).sort()).toEqual(['CN-A-7-8', 'CN-A-7-9', 'SO-1', 'SO-2']);
  });

  it('keeps that number when it is saved instead', async () => {
    await office.misbehave({ match: 'SO-1', do: 'refuse', key: 4 });
    await transfer('SO-1');
    // Storing the document has to take over the number noted by the failed attempt, or a second
    // credit note, CN-A-7-9, would turn up.
    storeDocument(heldDB(), { document: header('SO-1'), lines, type: 'sales' });
    expect(await transferOrderAndRelatedDocuments('SO-1')).toBe('1');
    expect(Object.keys(await arrived())).toEqual(['CN-A-7-8', 'SO-1']);
  });

  it('is not sent when its credit note is refused', async () => {
    await office.misbehave({ match: 'CN-A-7-8', do: 'refuse', key: 5 });
    // The credit note's refusal becomes the result of the sale, which is then not sent at all.
    expect(await transfer('SO-1')).toBe(5);
    expect(await arrived()).toEqual({});
  });

  it('takes the credit back when nothing comes back any more', async () => {
    await office.misbehave({ match: 'SO-1', do: 'dropBefore' });
    await transfer('SO-1');
    // The first attempt already credited the returned line. Now that it is gone, the same credit
    // note is sent once more as cancelled.
    expect(await transfer('SO-1', [sold])).toBe('SO-1');
    expect(await arrived()).toMatchObject({ 'CN-A-7-8': { cancel_status: 1 }, 'SO-1': { cancel_status: 0 } });
  });

  it('of returned goods only is its credit note', async () => {
    // No sold line is left once the returned one is taken out, so the answer is '1' instead of a
    // document number.
    expect(await transfer('SO-1', [returned])).toBe('1');
    expect(Object.keys(await arrived())).toEqual(['CN-A-7-8']);
  });
});
