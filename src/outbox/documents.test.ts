/*
 * Runs the real sending code for documents and their related records against a test server that
 * can drop, refuse, delay or garble chosen requests. A test usually saves records on the device,
 * sets faults, sends or cancels, and then compares what the server received with what is left on
 * the device. Records travel from `writeDocument` through `send` and, for repetitions in the
 * background, `sendWaiting`. The tests share one server and one set of tables, which are reset
 * before each test, so they can't run side by side. The expected numbers and totals follow from
 * the counters, product and lines set up at the top.
 */
import { afterAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { flags } from '@/foundation/state/flags';
import { currentNotices, dropNotices } from '@/foundation/state/notices';
import { deviceStore } from '@/platform/deviceStore';
import { openTestOffice, workFor } from '@/server/testOffice';
import { followCodes } from '@/storage/access/formerCodes';
import { companyDB } from '@/storage/files/companyDB';
import type { TableName } from '@/storage/schema/tables';
import type { Fault } from '../../backoffice/faults';
import type { OrderItemObj, OrderObj } from '../documents/records';

/**
 * Has to be open before the modules below are loaded. Static imports would be evaluated before
 * this line, so those modules are loaded with `import()` after it.
 */
const office = await openTestOffice();
const { convertDocumentToType } = await import('../documents/documentCalls');
const { savedDocument } = await import('../documents/savedDocument');
const { writeDocument } = await import('../documents/writeDocument');
const { markLineDeleted } = await import('../documents/lines/documentLines');
const { send, sendAndTell } = await import('./send');
const { sendWaiting } = await import('./sendAll');
const { isDeleted } = await import('./outboxTable');
const { standings } = await import('./standing');
const { inactivePaymentByDocId, makeOrderObjectBasedOnCheckin, transferOrderAndRelatedDocuments } =
  await import('@/api/transfers');

// Hides the warnings about the simulated failures.
vi.spyOn(console, 'warn').mockImplementation(() => {});

/**
 * Tables that must be unchanged after a failed sending and empty after a complete one. Payments
 * aren't among them, because a payment follows its document and may still be on the device after
 * the document was accepted.
 */
const KEPT = ['order_table', 'order_item_table', 'branch_order', 'salesperson_upload_v2'] as const;

afterAll(office.close);
beforeEach(async () => {
  await office.reset();
  dropNotices();
  deviceStore.clear();
  await workFor('serimaju', '2');
  const db = companyDB();
  const used: TableName[] = [...KEPT, 'salesperson_payment', 'product_table', 'outbox', 'document_draft'];
  for (const table of used) db.from(table).delete();
  // With these flags, exchanged goods are credited in a credit note and aren't charged in the
  // invoice. The totals expected below depend on it.
  Object.assign(flags, { app_exchange_include_cn: '1', app_exchange_include_invoice: '0' });
  // The counters hold the last used numbers, so the first new ones are one higher: CN-7 leads to
  // CN-A-7-8 and DO-3 to DO-A-7-4, where A is the suffix and 7 the device id.
  db.upsert('doc_id', {
    loginId: 2,
    cn_prefix: 'CN-7',
    do_prefix: 'DO-3',
    doc_suffix: 'A',
    server_device_id: '7',
  });
  db.upsert('customer_table', { cust_id: 7, cust_code: 'C7', cust_company_name: 'Ah Seng' });
  // The tax rate in percent. An invoice over 18 therefore has a tax of 1.08 and a total of 19.08
  // with tax.
  db.upsert('product_table', { product_id: 1, product_code: 'TEA', sst_amount: 6, updated_at: new Date() });
});

/**
 * `more` is spread last, so it can replace the defaults. Without it, two pieces at half of
 * `sub_total` add up to `sub_total`.
 */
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
 * Returned goods carry the invoice they came from as JSON text. This is what gives their credit
 * note a knock-off.
 */
const invoice = JSON.stringify({
  invoice_code: 'I-1',
  invoice_details: [{ item_code: 'TEA', quantity: 5, ref_no: 'R' }],
});
/**
 * The amounts differ so that a total shows which lines were counted: 18 is the sale alone, 12 the
 * returned and exchanged goods together, and 5 the returned goods alone.
 */
const sold = line(100, 18);
const exchanged = line(200, 7, { is_exchange: true });
const returned = line(300, 5, { is_return: true, return_item: invoice });

/**
 * The totals are 0 on purpose: the expected amounts must come from the lines, not from this
 * header. The remark contains an ampersand to check that it arrives unchanged.
 */
const header = (order_id: string): OrderObj => ({
  random: '1',
  order_id,
  order_date: '2026-03-05 09:30',
  order_remark: 'A & B',
  order_status: 0,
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

/** An invoice with all possible related records; its returned goods are in a credit note. */
const save = (order_id = 'INV-1', lines = [sold, line(150, 9), exchanged, returned]): void => {
  const db = companyDB();
  writeDocument(db, { document: header(order_id), lines, type: 'invoice', branchId: 4 });
  markLineDeleted(db, 150);
  // `with_doc_id` is what ties the payment to the document. Its own number is derived from that of
  // the document, so several documents can be saved in one test.
  db.upsert('salesperson_payment', {
    payment_id: `OR-${order_id}`,
    cust_code: 'C7',
    with_doc_id: order_id,
    salesperson_id: 2,
  });
  // The photo is bound to the document by number and type. It is sent before the document and is
  // removed together with it.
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
 * Without a fourth argument a document is sent as final, so it arrives with `order_status` 1.
 */
const transfer = (id = 'INV-1') => send(companyDB(), 'document', id);
const cancel = (id = 'INV-1') => send(companyDB(), 'document', id, 'cancelled');

/**
 * A text of all rows, so that two moments can be compared with a single `toBe`, including rows
 * that were added, removed or reordered.
 */
const stored = () => JSON.stringify(KEPT.map((table) => companyDB().from(table).all()));
const left = () => KEPT.flatMap((table) => companyDB().from(table).all());
const documentsLeft = () =>
  companyDB()
    .from('order_table')
    .pick('order_id')
    .map((row) => row.order_id);
const paymentsLeft = () =>
  companyDB()
    .from('salesperson_payment')
    .all()
    .map((row) => row.payment_id);

/** The stored documents on the server by number. */
const arrived = async (kind = 'transfer_order'): Promise<Record<string, object>> =>
  Object.fromEntries((await office.received(kind)).map(({ id, object }) => [id, object]));

/** A line as the server should have received it. */
const told = ({ random, status, is_exchange, ...same }: OrderItemObj, cancel_status = 0) => ({
  ...same,
  cancel_status,
  is_exchange: is_exchange ? 1 : 0,
});

/** Checks that the server has the complete invoice. */
const expectWhole = async (isKnockedOff = true): Promise<void> => {
  const documents = await arrived();
  // The exact list also catches a second credit note made by a repeated attempt.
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
  // 5 for the returned goods plus 7 for the exchanged ones.
  expect(documents['CN-A-7-8']).toMatchObject({
    doc_type: 'credit',
    order_status: 1,
    grand_total: 12,
    OrderitemList: [told(returned), told(exchanged)],
  });
  // The credit note is over 12, but only the 5 of the returned goods name an invoice that can be
  // knocked off.
  expect(await arrived('mobile/orders/cnko')).toMatchObject(
    isKnockedOff ? { 'CN-A-7-8': { cn_ko_amount: '5' } } : {},
  );
  // The name is passed as an array because `toHaveProperty` would read the dot in a plain string
  // as a path.
  expect(await arrived('uploadSalespersonImage')).toHaveProperty(['INV-1.png']);
};

/**
 * `dropBefore` loses the request, whereas `dropAfter` loses only the reply to a request that has
 * arrived. `delay` changes nothing but the timing. The request to hit is added by each test.
 */
const FAULTS: readonly Omit<Fault, 'match'>[] = [
  { do: 'dropBefore' },
  { do: 'dropAfter' },
  { do: 'refuse', key: 3 },
  { do: 'refuse', key: 4 },
  { do: 'refuse', key: 5 },
  { do: 'wrongId' },
  { do: 'noId' },
  { do: 'invalidJson' },
  { do: 'delay', ms: 100 },
];

// Each of the five requests is combined with each of the nine faults, which makes 45 cases.
describe.each(['INV-1', 'CN-A-7-8', 'uploadSalespersonImage', 'mobile/orders/cnko', 'transfer_payment'])(
  'an invoice with all related records when %s fails',
  (match) => {
    it.each(FAULTS)('%o', async (fault) => {
      save();
      // Taken after saving and before sending, as the reference for a failed attempt.
      const before = stored();
      await office.misbehave({ match, ...fault });
      const isTaken = (await transfer()).isTaken;
      // A knock-off that is refused or answered with a wrong or missing id must not hold back the
      // invoice. The pattern matches `refuse`, `wrongId` and `noId`, but not `invalidJson`.
      if (match === 'mobile/orders/cnko' && /refuse|Id$/.test(fault.do)) expect(isTaken).toBe(true);
      // Either outcome is allowed for the other faults, but a failed attempt must leave the stored
      // rows as they were, and a second attempt must succeed, as the fault is used up by then.
      if (!isTaken) {
        expect(stored()).toBe(before);
        expect(await transfer()).toMatchObject({ isTaken: true });
      }
      // A refused knock-off isn't sent again, so the user has to learn of it from a notice that
      // names the credit note.
      const isKnockedOff = match !== 'mobile/orders/cnko' || fault.do !== 'refuse';
      await expectWhole(isKnockedOff);
      const told = { tone: 'bad', text: expect.stringMatching(/CN-A-7-8.*Refused/) };
      if (!isKnockedOff) expect(currentNotices()).toMatchObject([told]);
      expect(left()).toEqual([]);
      // An unconfirmed payment is kept. If there was no reply, it is sent again in the background.
      await sendWaiting(companyDB());
      // A refused payment isn't repeated in the background and stays on the device. After the
      // other faults it must be gone by now, and the server must have it.
      expect(paymentsLeft()).toEqual(
        match === 'transfer_payment' && fault.do === 'refuse' ? ['OR-INV-1'] : [],
      );
      if (paymentsLeft().length === 0) {
        expect(await arrived('transfer_payment')).toHaveProperty(['OR-INV-1']);
      }
    });
  },
);

describe('a document', () => {
  it('is sent once for two concurrent calls', async () => {
    save();
    expect(await Promise.all([transfer(), transfer()])).toMatchObject([{ isTaken: true }, { isTaken: true }]);
    await expectWhole();
    // One entry for the credit note and one for the invoice, each received a single time, although
    // two calls asked for them.
    expect((await office.received('transfer_order')).map(({ times }) => times)).toEqual([1, 1]);
  });

  it('stays unsent without a connection', async () => {
    save();
    // Makes the device look offline. `deliver` checks this before it posts anything, for drafts as
    // well as for final versions.
    vi.stubGlobal('navigator', { onLine: false });
    expect(await send(companyDB(), 'document', 'INV-1', 'draft')).toMatchObject({ isUnsent: true });
    expect(await transfer()).toMatchObject({ isTaken: false, isUnsent: true });
    // No attempt was noted, so nothing suggests that the server might have the document, and the
    // standing remains that of a saved record.
    expect(companyDB().from('outbox').count()).toBe(0);
    vi.unstubAllGlobals();
    expect(standings(companyDB(), 'document', ['INV-1']).get('INV-1')?.text).toBe('Saved on this phone');
    expect(await transfer()).toMatchObject({ isTaken: true });
  });

  it('stays on the device if it was changed while being sent', async () => {
    save();
    await office.misbehave({ match: 'INV-1', do: 'delay', ms: 200 });
    const sent = transfer();
    // Parts are sent before their document. Once the credit note has arrived, the invoice is next
    // and is held up by the delay, which leaves time to change it.
    await expect.poll(async () => Object.keys(await arrived())).toEqual(['CN-A-7-8']);
    markLineDeleted(companyDB(), 100);
    // The stored content no longer equals what was sent, so `deliver` removes nothing and asks for
    // another sending, even though the server accepted the older content.
    expect(await sent).toMatchObject({ isTaken: false });
    expect(await transfer()).toMatchObject({ isTaken: true });
    // The line over 18 is deleted, and the exchanged goods don't count here, so 0 remains.
    expect((await arrived())['INV-1']).toMatchObject({ grand_total: 0 });
  });

  it("isn't overtaken by its own draft or replaced by a late one", async () => {
    save();
    await office.misbehave({ match: 'INV-1', do: 'delay', ms: 100 });
    // Not awaited, so the final version is requested while the slow draft is still on its way and
    // has to wait for its turn.
    const draft = send(companyDB(), 'document', 'INV-1', 'draft');
    expect(await transfer()).toMatchObject({ isTaken: true });
    expect(await draft).toMatchObject({ isTaken: true });
    await expectWhole();
    const [late] = (await office.received('transfer_order')).filter(({ id }) => id === 'INV-1');
    // One millisecond older than the version on the server. If that version were missing,
    // `toISOString` would throw on the invalid date and the test would fail.
    const older = new Date(Date.parse(late?.sentAt ?? '') - 1).toISOString();
    const object = { order_id: 'INV-1', order_status: 0, order_status_last_update_date: older };
    // Posted by hand, because `send` keeps its records in order and couldn't produce a draft that
    // arrives late.
    const data = JSON.stringify({ request: 'transfer_order', client: 'serimaju', object });
    const form = new URLSearchParams({ data });
    const answer = await fetch(`${office.url}/handler.php?action=transfer_order`, {
      method: 'POST',
      body: form,
    });
    expect(await answer.json()).toMatchObject({ key: 0 });
    await expectWhole();
  });

  it("isn't sent as a draft by saving if the server may have the final version", async () => {
    save();
    await office.misbehave({ match: 'INV-1', do: 'dropAfter' });
    // The server now has the final version, but the device got no reply and still holds the
    // document.
    await transfer();
    await sendAndTell(companyDB(), { kind: 'document', id: 'INV-1', as: 'draft' });
    expect((await arrived())['INV-1']).toMatchObject({ order_status: 1 });
    expect(standings(companyDB(), 'document', ['INV-1']).get('INV-1')?.text).toContain('No reply');
  });

  it('is followed by its payment without a status; payments sent earlier include one', async () => {
    save('INV-1', [sold]);
    save('INV-2', [line(500, 18)]);
    // Sent on its own, before its document, so it carries a status. The second payment is sent as
    // a follower of INV-2 and carries none.
    expect(await send(companyDB(), 'payment', 'OR-INV-1')).toMatchObject({ isTaken: true });
    expect(await transfer('INV-2')).toMatchObject({ isTaken: true });
    const payments = await arrived('transfer_payment');
    expect(payments['OR-INV-1']).toHaveProperty('status', 1);
    expect(payments['OR-INV-2']).not.toHaveProperty('status');
  });

  it("doesn't overwrite its credit note if that was sent separately in the meantime", async () => {
    save();
    await office.misbehave({ match: 'CN-A-7-8', do: 'delay', ms: 100 });
    // Both start together: the draft of the invoice brings its credit note along as a draft while
    // the same credit note is sent as final.
    await Promise.all([send(companyDB(), 'document', 'INV-1', 'draft'), transfer('CN-A-7-8')]);
    // The total is 5 because the 7 for exchanged goods is added only when the credit note goes out
    // with its sale. A draft that came through last would show status 0.
    expect((await arrived())['CN-A-7-8']).toMatchObject({ order_status: 1, grand_total: 5 });
  });

  it('is sent without the document it was made from', async () => {
    save();
    expect(await transfer('CN-A-7-8')).toMatchObject({ isTaken: true });
    expect(Object.keys(await arrived())).toEqual(['CN-A-7-8']);
    // The relation works in one direction: a sale takes its credit note along, but a credit note
    // sent alone leaves the sale on the device.
    expect(documentsLeft()).toEqual(['INV-1']);
  });

  it.each([
    ['without a customer', () => companyDB().from('customer_table').delete()],
    ['without lines', () => markLineDeleted(companyDB(), 100)],
    ['that is unknown', () => companyDB().from('order_table').delete()],
  ])("%s isn't sent and returns a reason", async (_case, spoil) => {
    save('INV-1', [sold]);
    spoil();
    expect(await transfer()).toMatchObject({ isTaken: false, reason: expect.stringMatching(/.+/) });
    expect(await arrived()).toEqual({});
  });
});

it('sends or cancels documents by number, and those of a visit one by one', async () => {
  // Each document gets its own line number, from 1000 to 1002, so the documents don't share a
  // line.
  for (const [at, id] of ['INV-1', 'INV-2', 'INV-3'].entries()) save(id, [line(1000 + at, 18)]);
  await office.misbehave({ match: 'INV-1', do: 'refuse', key: 5 });
  // One refused and one unknown number make the result false, but INV-2 between them is still
  // sent. INV-3 wasn't asked for and stays.
  expect(await makeOrderObjectBasedOnCheckin(['INV-1', 'INV-2', 'GONE'])).toBe(false);
  expect(documentsLeft()).toEqual(['INV-1', 'INV-3']);
  // A number given twice is fine, and so is INV-2, which was accepted before and is no longer on
  // the device.
  expect(await makeOrderObjectBasedOnCheckin(['INV-1', 'INV-1', 'INV-2'])).toBe(true);
  expect(await transferOrderAndRelatedDocuments('GONE')).toBe('0');
  // The second argument 1 cancels the document instead of transferring it. The results are the
  // strings '0' and '1', not booleans.
  expect(await transferOrderAndRelatedDocuments('INV-3', 1)).toBe('1');
  expect(await arrived()).toMatchObject({ 'INV-1': { order_status: 1 }, 'INV-3': { cancel_status: 1 } });
  expect(documentsLeft()).toEqual([]);
});

describe('a delivery order', () => {
  const withDelivery = (quantity: number) => {
    // 9 per piece, so a quantity of 2 gives the 18 expected in both documents.
    const lines = [line(100, 9 * quantity, { quantity })];
    writeDocument(companyDB(), {
      document: header('INV-1'),
      lines,
      type: 'invoice',
      makeDeliveryOrder: true,
    });
  };

  it('is sent only after its invoice was accepted', async () => {
    withDelivery(2);
    await office.misbehave({ match: 'INV-1', do: 'refuse', key: 5, message: 'No stock' });
    expect(await transfer()).toMatchObject({ isTaken: false, reason: 'No stock', refusal: 5 });
    // Nothing at all has arrived: the delivery order is a follower, and `deliver` hands out
    // followers only after the document itself may go on.
    expect(await arrived()).toEqual({});
    expect(await transfer()).toMatchObject({ isTaken: true });
    const ofType = (doc_type: string) => ({ doc_type, grand_total: 18 });
    expect(await arrived()).toMatchObject({
      'INV-1': ofType('invoice'),
      'DO-A-7-4': ofType('deliveryorder'),
    });
    expect(documentsLeft()).toEqual([]);
  });

  it('stays with a reason if refused, and is sent again in the background if there was no reply', async () => {
    withDelivery(2);
    await office.misbehave({ match: 'DO-A-7-4', do: 'dropBefore' });
    // The lost delivery order doesn't affect the result for the invoice, which is already accepted
    // and removed.
    expect(await transfer()).toMatchObject({ isTaken: true });
    expect(documentsLeft()).toEqual(['DO-A-7-4']);
    await office.misbehave({ match: 'DO-A-7-4', do: 'refuse', key: 5, message: 'No lorry' });
    await sendWaiting(companyDB());
    expect(standings(companyDB(), 'document', ['DO-A-7-4']).get('DO-A-7-4')?.text).toContain('No lorry');
    // The refusal was for one request, so another attempt would succeed and remove the delivery
    // order. That it is still there shows that refused records aren't repeated in the background;
    // the transfer below is requested explicitly.
    await sendWaiting(companyDB());
    expect(documentsLeft()).toEqual(['DO-A-7-4']);
    expect(await transfer('DO-A-7-4')).toMatchObject({ isTaken: true });
  });

  it('follows the quantities of its invoice until it is edited', () => {
    // The quantity of the first valid line; deleted lines have another status and are skipped.
    const delivered = () =>
      companyDB().from('order_item_table').where({ order_id: 'DO-A-7-4', status: 0 }).pick('quantity')[0]
        ?.quantity;
    withDelivery(20);
    // Hides the outer `save`. It doesn't ask for a delivery order again, so the existing one has
    // to be updated through its tie to the invoice.
    const save = (quantity: number) =>
      writeDocument(companyDB(), {
        document: header('INV-1'),
        lines: [line(100, 9 * quantity, { quantity })],
        type: 'invoice',
      });
    save(2);
    expect(delivered()).toBe(2);
    save(3);
    expect(delivered()).toBe(3);
    // Written straight to the table, as an edit of the delivery order itself. From here on its
    // quantity is its own, so the 4 of the invoice must not replace the 1.
    companyDB().from('order_item_table').where({ order_id: 'DO-A-7-4' }).update({ quantity: 1 });
    save(4);
    expect(delivered()).toBe(1);
  });

  it('goes on following its invoice after the back office changed the code of its product', () => {
    const db = companyDB();
    const storeTea = (product_code: string) =>
      db.upsert('product_table', { product_id: 1, product_code, product_status: 1, updated_at: new Date() });
    storeTea('TEA');
    withDelivery(20);
    // Called before the code changes, and the function it returns is called after it. The product
    // keeps its id 1, which links the old code to the new one.
    const applyCodes = followCodes(db);
    storeTea('TEA-2');
    applyCodes();
    savedDocument(db, 'INV-1')?.setQuantity(100, 5);
    // The delivery order has the new code and also takes the quantity set afterwards, so the
    // change of code didn't count as an edit.
    expect(savedDocument(db, 'DO-A-7-4')?.lines()).toMatchObject([{ product_code: 'TEA-2', quantity: 5 }]);
  });

  it('follows its invoice in all that was not edited, and keeps its own branch for the same customer', () => {
    const db = companyDB();
    withDelivery(20);
    // The note and the branch are edited in the delivery order. Its date and lines are left alone
    // and should still follow the invoice.
    db.upsert('order_table', { order_id: 'DO-A-7-4', order_delivery_note: 'GATE 3' });
    db.upsert('branch_order', { order_id: 'DO-A-7-4', order_type: 'SO', salesperson_id: 2, branch_id: 9 });
    const save = (change: Partial<OrderObj>) => {
      const document = { ...header('INV-1'), order_delivery_note: 'CALL FIRST', ...change };
      // 5 pieces at 9, hence the total of 45 that the delivery order has to take over.
      const lines = [line(100, 45, { quantity: 5 })];
      writeDocument(db, { document, lines, type: 'invoice', branchId: 4 });
      const { order_delivery_note, order_delivery_date, grand_total } =
        db.get('order_table', 'DO-A-7-4') ?? {};
      const branch = db.get('branch_order', 'DO-A-7-4')?.branch_id;
      return { order_delivery_note, order_delivery_date, grand_total, branch };
    };
    const delivery = { order_delivery_note: 'GATE 3', order_delivery_date: '2026-04-01', grand_total: 45 };
    expect(save({ order_delivery_date: '2026-04-01' })).toEqual({ ...delivery, branch: 9 });
    // The same save again: the edited values have to survive repeated saving, not just the first
    // time.
    expect(save({ order_delivery_date: '2026-04-01' })).toEqual({ ...delivery, branch: 9 });
    // Branch 9 was chosen for the previous customer, so with another customer the branch of the
    // invoice, 4, replaces it. The edited note has nothing to do with the customer and stays.
    expect(save({ order_delivery_date: '2026-04-01', cust_code: 'C8' })).toEqual({ ...delivery, branch: 4 });
  });
});

describe('a cancellation', () => {
  const cancelled = { cancel_status: 1 };

  it('includes the credit note and payment, with or without a customer', async () => {
    save();
    // A transfer without a customer is refused before it is sent, but a cancellation has to go out
    // all the same.
    companyDB().from('customer_table').delete();
    expect(await cancel()).toMatchObject({ isTaken: true });
    expect([...left(), ...paymentsLeft()]).toEqual([]);
    expect(await arrived()).toMatchObject({ 'INV-1': cancelled, 'CN-A-7-8': cancelled });
    expect(await arrived('transfer_payment')).toMatchObject({ 'OR-INV-1': cancelled });
  });

  it('of only the payment keeps the document', async () => {
    save('INV-1', [sold]);
    // INV-2 has no payment here, so there is nothing to cancel.
    expect(await inactivePaymentByDocId('INV-2')).toBe('0');
    expect(await inactivePaymentByDocId('INV-1')).toBe('1');
    expect([documentsLeft(), paymentsLeft()]).toEqual([['INV-1'], []]);
    const { 'OR-INV-1': payment } = await arrived('transfer_payment');
    expect(payment).toMatchObject(cancelled);
    expect(payment).not.toHaveProperty('status');
  });

  it('keeps an online payment as an independent record', async () => {
    save();
    // A paid payment is no longer tied to the document. It outlives the cancellation and can be
    // sent as final afterwards.
    companyDB().from('salesperson_payment').update({ is_paid: true });
    expect(await cancel()).toMatchObject({ isTaken: true });
    expect([...left(), ...paymentsLeft()]).toEqual(['OR-INV-1']);
    expect(await send(companyDB(), 'payment', 'OR-INV-1')).toMatchObject({ isTaken: true });
    expect(await arrived('transfer_payment')).toMatchObject({ 'OR-INV-1': { status: 1 } });
  });

  it("removes all records at once, waits for a connection, and doesn't reuse their numbers", async () => {
    save();
    // Covers the cancellation and those of the related records, none of which gets through.
    await office.misbehave({ match: '*', do: 'dropBefore', times: 9 });
    expect(await cancel()).toMatchObject({ isTaken: false, isLater: true });
    expect([...left(), ...paymentsLeft()]).toEqual([]);
    // Without arguments, this ends the faults that are left of the nine.
    await office.misbehave();
    await sendWaiting(companyDB());
    expect(await arrived()).toMatchObject({ 'INV-1': cancelled, 'CN-A-7-8': cancelled });
    expect(await arrived('transfer_payment')).toMatchObject({ 'OR-INV-1': cancelled });
    // Sets the counter back to 7. The next number would be 8 again, but that belongs to a
    // cancelled credit note, so 9 is expected.
    companyDB().upsert('doc_id', { loginId: 2, cn_prefix: 'CN-7' });
    save('INV-2');
    expect(documentsLeft()).toContain('CN-A-7-9');
  });

  it.each(['INV-1', 'CN-A-7-8', 'OR-INV-1'])(
    'arrives with all related records if the user switches companies while %s is slow',
    async (match) => {
      save();
      // Kept from before the switch, because the waiting records are in the store of the first
      // company.
      const db = companyDB();
      await send(db, 'document', 'INV-1', 'draft');
      await send(db, 'payment', 'OR-INV-1', 'draft');
      await office.misbehave({ match, do: 'delay', ms: 150 });
      const cancelling = cancel();
      // Waits until the cancellation of the slow record is noted, so the switch happens while that
      // request is under way.
      await expect
        .poll(() => db.from('outbox').where({ record_id: match, sent_as: 'cancelled' }).count())
        .toBe(1);
      await workFor('KinabaluHW', '2');
      await cancelling;
      await workFor('serimaju', '2');
      await sendWaiting(db);
      const documents = await office.received('transfer_order');
      const received = [...documents, ...(await office.received('transfer_payment'))];
      // The invoice, credit note and payment must arrive under the company they were made in, even
      // if they are sent while the user works in the other one.
      expect(received.map(({ client }) => client)).toEqual(['serimaju', 'serimaju', 'serimaju']);
      expect(received.map(({ object }) => object)).toMatchObject([cancelled, cancelled, cancelled]);
    },
  );

  it.each([
    ['payment', 'OR-INV-1', 'draft'],
    ['payment', 'OR-INV-1', 'final'],
    ['document', 'INV-1', 'final'],
  ] as const)('also cancels the payment while the %s %s is being sent as %s', async (kind, id, as) => {
    save('INV-1', [sold]);
    await office.misbehave({ match: id, do: 'delay', ms: 150, times: 2 });
    const sending = send(companyDB(), kind, id, as);
    // The attempt has to be noted before the cancellation starts; otherwise nothing would be under
    // way yet.
    await expect.poll(() => companyDB().from('outbox').where({ kind, sent_as: as }).count()).toBe(1);
    await cancel();
    await sending;
    await sendWaiting(companyDB());
    expect(await arrived('transfer_payment')).toMatchObject({ 'OR-INV-1': cancelled });
    expect(paymentsLeft()).toEqual([]);
  });

  it('takes effect immediately, even while a draft is being sent', async () => {
    save();
    const item = { kind: 'document', id: 'INV-1' } as const;
    const saving = sendAndTell(companyDB(), { ...item, as: 'draft' });
    const cancelling = cancel();
    // Checked without awaiting anything, so the deletion has to be noted before `cancel` returns
    // its promise.
    expect(isDeleted(companyDB(), item)).toBe(true);
    await saving;
    // The end of the draft must not overwrite the noted deletion.
    expect(isDeleted(companyDB(), item)).toBe(true);
    expect(await transfer()).toMatchObject({ isTaken: false });
    await cancelling;
    expect(await arrived()).toMatchObject({ 'INV-1': cancelled });
  });

  it("isn't undone by a draft whose credit note got no valid reply", async () => {
    save();
    // The credit note is the first document sent, so it is the one that gets the wrong id, and the
    // draft of the invoice fails because of it.
    await office.misbehave({ match: 'transfer_order', do: 'wrongId' });
    // Cancels at the first change of the outbox, in the middle of sending the draft. `stop` comes
    // first because `cancel` changes the outbox, too. Resolving with the promise of `cancel` makes
    // `cancelling` wait for its end.
    const cancelling = new Promise((resolve) => {
      const stop = companyDB().onChange('outbox', () => {
        stop();
        resolve(cancel());
      });
    });
    await send(companyDB(), 'document', 'INV-1', 'draft');
    expect(isDeleted(companyDB(), { kind: 'document', id: 'INV-1' })).toBe(true);
    await cancelling;
  });

  it('is newer than the draft before it, although the clock was set back since', async () => {
    const sentAt = async () => Date.parse(Object((await arrived())['INV-1']).order_status_last_update_date);
    save('INV-1', [sold]);
    await send(companyDB(), 'document', 'INV-1', 'draft');
    const before = await sentAt();
    // Only the date is faked, one hour back. The timers stay real, so that requests and delays
    // still run.
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() - 3_600_000 });
    await cancel();
    vi.useRealTimers();
    // Strictly later than the draft, so the sent date can't come from the clock alone. The server
    // ignores versions with an older date.
    expect(await sentAt()).toBeGreaterThan(before);
  });

  it('leaves the payment valid if its repetition after a lost reply is refused, and says so', async () => {
    save('INV-1', [sold]);
    // The server knows both records from their drafts, so the cancellation of the payment has to
    // wait for the answer about the document.
    await send(companyDB(), 'document', 'INV-1', 'draft');
    await send(companyDB(), 'payment', 'OR-INV-1', 'draft');
    await office.misbehave({ match: 'INV-1', do: 'dropAfter' });
    expect(await cancel()).toMatchObject({ isLater: true });
    await office.misbehave({ match: 'INV-1', do: 'refuse', key: 0, message: 'Already cancelled' });
    // The first run brings the refusal. The second shows that the payment isn't cancelled
    // afterwards either.
    for (let minute = 0; minute < 2; minute += 1) await sendWaiting(companyDB());
    expect(await arrived('transfer_payment')).not.toMatchObject({ 'OR-INV-1': cancelled });
    // The notice has to give the reason for the document and name the payment that stays valid.
    // The `s` flag lets the dot match line breaks between them.
    const told = /INV-1: Already cancelled.*payment OR-INV-1/s;
    expect(currentNotices()).toMatchObject([{ text: expect.stringMatching(told) }]);
  });

  // A sale with a credit note, a delivery order and a payment, the records that a cancellation has
  // to take along or leave as a whole.
  const saveWithAll = (): void => {
    const lines = [sold, exchanged, returned];
    const document = header('INV-1');
    writeDocument(companyDB(), { document, lines, type: 'invoice', makeDeliveryOrder: true });
    const payment = { payment_id: 'OR-1', with_doc_id: 'INV-1', cust_code: 'C7' };
    companyDB().upsert('salesperson_payment', payment);
  };

  it.each(['draft', 'final'] as const)(
    'that is refused later leaves all related records there for a document sent as %s',
    async (as) => {
      saveWithAll();
      // An accepted final version would be removed from the device and couldn't be cancelled
      // there. With its reply lost, it stays.
      if (as === 'final') await office.misbehave({ match: 'INV-1', do: 'dropAfter' });
      await send(companyDB(), 'document', 'INV-1', as);
      await office.misbehave({ match: '*', do: 'dropBefore', times: 9 });
      expect(await cancel()).toMatchObject({ isLater: true });
      expect(paymentsLeft()).toEqual([]);
      await office.misbehave({ match: 'INV-1', do: 'refuse', key: 0, message: 'Already delivered' });
      await sendWaiting(companyDB());
      // The related records must keep the state in which the document was sent: 1 for final, 0 for
      // a draft.
      const kept = { cancel_status: 0, order_status: as === 'final' ? 1 : 0 };
      expect(await arrived()).toEqual({
        'INV-1': expect.objectContaining(kept),
        'CN-A-7-8': expect.objectContaining(kept),
        'DO-A-7-4': expect.objectContaining(kept),
      });
      expect(await arrived('transfer_payment')).toMatchObject({
        'OR-1': { cancel_status: 0, status: kept.order_status },
      });
    },
  );

  it.each([0, 1])(
    'that is refused later includes all related records of a document never sent, refused before: %i',
    async (times) => {
      saveWithAll();
      // The document was never sent, so its number means nothing to the server. The related
      // cancellations don't wait for an answer about it, and its refusal must not stop them.
      const refusal = { match: 'INV-1', do: 'refuse', key: 0, message: 'Unknown number' } as const;
      await office.misbehave({ ...refusal, times });
      // Refused at once, the document stays on the device and can be cancelled again. That first
      // attempt must not make it count as sent.
      if (times > 0) expect(await cancel()).toMatchObject({ reason: 'Unknown number' });
      await office.misbehave({ match: '*', do: 'dropBefore', times: 9 });
      expect(await cancel()).toMatchObject({ isLater: true });
      await office.misbehave(refusal);
      for (let minute = 0; minute < 2; minute += 1) await sendWaiting(companyDB());
      expect(await arrived()).toMatchObject({ 'CN-A-7-8': cancelled, 'DO-A-7-4': cancelled });
      expect(await arrived('transfer_payment')).toMatchObject({ 'OR-1': cancelled });
    },
  );

  it('says that the payment is meant if the server refuses only that', async () => {
    save('INV-1', [sold]);
    await office.misbehave({ match: 'transfer_payment', do: 'refuse', key: 0, message: 'Banked' });
    // The result is that of the document. The refusal of its payment comes later and is told in a
    // notice, which therefore has to name the payment.
    expect(await cancel()).toMatchObject({ isTaken: true });
    const text = expect.stringMatching(/payment OR-INV-1 · Ah Seng: Banked/);
    expect(currentNotices()).toMatchObject([{ text }]);
  });

  it('keeps the document if the server refuses', async () => {
    save('INV-1', [sold]);
    await office.misbehave({ match: 'INV-1', do: 'refuse', key: 0, message: 'Already delivered' });
    expect(await cancel()).toMatchObject({ isTaken: false, reason: 'Already delivered' });
    // The refused cancellation puts the document back among the usable ones: it shows the problem
    // but can still be transferred.
    expect(standings(companyDB(), 'document', ['INV-1']).get('INV-1')).toMatchObject({ tone: 'bad' });
    expect(await transfer()).toMatchObject({ isTaken: true });
  });
});

describe('a draft of a credit note', () => {
  it.each([
    ['names no invoice any more', () => markLineDeleted(companyDB(), 300)],
    ['became an order', () => convertDocumentToType(['CN-1'], 'sales')],
  ])('cancels the knock-off that it had once it %s', async (_case, change) => {
    const lines = [returned, line(400, 8, { is_return: true })];
    writeDocument(companyDB(), { document: header('CN-1'), lines, type: 'credit' });
    const knockOff = async () => (await arrived('mobile/orders/cnko'))['CN-1'];
    await send(companyDB(), 'document', 'CN-1', 'draft');
    const before = await knockOff();
    expect(before).toMatchObject({ cancel_status: '0' });
    await change();
    await send(companyDB(), 'document', 'CN-1', 'draft');
    // The whole former record is sent again with only the status changed, so amount and references
    // still match what the server has.
    expect(await knockOff()).toEqual({ ...before, cancel_status: '1' });
    expect(await transfer('CN-1')).toMatchObject({ isTaken: true });
    expect(await knockOff()).toMatchObject({ cancel_status: '1' });
  });
});

describe('exchanged goods', () => {
  // Without returned goods, the credit note exists only because of the exchange and is made when
  // the sale is sent.
  const lines = [sold, exchanged];

  it('keep the number of their credit note until the sale was accepted', async () => {
    save('INV-1', lines);
    save('INV-2', [line(500, 18), line(600, 7, { is_exchange: true })]);
    // One sale is refused and the other loses its reply, two ways to need a second attempt.
    await office.misbehave({ match: 'INV-1', do: 'refuse', key: 4 }, { match: 'INV-2', do: 'dropAfter' });
    expect(await transfer()).toMatchObject({ isTaken: false });
    expect(await transfer('INV-2')).toMatchObject({ isTaken: false });
    expect(await transfer()).toMatchObject({ isTaken: true });
    expect(await transfer('INV-2')).toMatchObject({ isTaken: true });
    // A new number per attempt would leave more than two credit notes on the server.
    expect(Object.keys(await arrived()).sort()).toEqual(['CN-A-7-8', 'CN-A-7-9', 'INV-1', 'INV-2']);
  });

  it('keep the number of their credit note while photos fail before it is sent', async () => {
    save('INV-1', lines);
    await office.misbehave({ match: 'uploadSalespersonImage', do: 'dropBefore', times: 2 });
    // Photos go out before the credit note, so two attempts fail before the server has seen its
    // number. The third must still use 8.
    for (const isTaken of [false, false, true]) expect(await transfer()).toMatchObject({ isTaken });
    expect(Object.keys(await arrived()).sort()).toEqual(['CN-A-7-8', 'INV-1']);
  });

  it('stay credited when a refused sale is saved again', async () => {
    save('INV-1', lines);
    await office.misbehave({ match: 'INV-1', do: 'refuse', key: 4 });
    await transfer();
    await send(companyDB(), 'document', 'INV-1', 'draft');
    // The credit note was accepted as final before the sale was refused. Saving the sale as a
    // draft must neither cancel it nor turn it back into a draft.
    expect(await arrived()).toMatchObject({
      'CN-A-7-8': { cancel_status: 0, order_status: 1 },
      'INV-1': { order_status: 0 },
    });
  });

  it('are credited once if the sale also has a delivery order', async () => {
    const document = header('INV-1');
    writeDocument(companyDB(), { document, lines, type: 'invoice', makeDeliveryOrder: true });
    expect(await transfer()).toMatchObject({ isTaken: true });
    // The delivery order comes from the same lines, including the exchanged one, but must not lead
    // to a second credit note.
    expect(Object.keys(await arrived()).sort()).toEqual(['CN-A-7-8', 'DO-A-7-4', 'INV-1']);
  });

  it('are no longer credited after they were removed', async () => {
    save('INV-1', lines);
    // The credit note has arrived by now, so removing the exchanged goods means cancelling it on
    // the server, not just leaving it out.
    await office.misbehave({ match: 'INV-1', do: 'dropBefore' });
    await transfer();
    markLineDeleted(companyDB(), 200);
    expect(await transfer()).toMatchObject({ isTaken: true });
    expect(await arrived()).toMatchObject({
      'CN-A-7-8': { cancel_status: 1 },
      'INV-1': { cancel_status: 0 },
    });
  });

  it.each([
    ['only some were removed', () => markLineDeleted(companyDB(), 200), { 200: 1, 210: 0, 211: 0, 300: 0 }],
    [
      'their free item was removed',
      () => savedDocument(companyDB(), 'INV-1')?.put({ children: [] }, 210),
      { 200: 0, 210: 0, 211: 1, 300: 0 },
    ],
    [
      'the sale became a credit note, too',
      () => convertDocumentToType(['INV-1'], 'credit'),
      { 200: 1, 210: 1, 211: 1, 300: 0 },
    ],
  ])('are cancelled in their credit note if %s', async (_case, change, expected) => {
    const free = {
      ...{ child_code: 'CUP', child_name: 'Cup', child_desc: 'FOC', child_parent: 'TEA', child_uom: 'PCS' },
      ...{ child_qty: 1, child_unit_price: 0, child_total: 0, child_salesperson_remark: 'FOC' },
    };
    save('INV-1', [...lines, returned, line(210, 8, { is_exchange: true, children: [free] })]);
    await office.misbehave({ match: 'INV-1', do: 'refuse', key: 4 });
    await transfer();
    await change();
    expect(await transfer()).toMatchObject({ isTaken: true });
    // The credit note comes first because it is sent as a part of the sale.
    const [credit, sale] = await office.received('transfer_order');
    expect([credit, sale]).toMatchObject([
      { id: 'CN-A-7-8', leftOut: [] },
      { id: 'INV-1', leftOut: [] },
    ]);
    const items = credit?.object.OrderitemList as readonly { order_item_id: number; cancel_status: number }[];
    expect(Object.fromEntries(items.map((item) => [item.order_item_id, item.cancel_status]))).toEqual(
      expected,
    );
  });
});
