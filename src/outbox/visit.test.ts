/*
 * Transfers and deletes a visit with its documents against a test office and checks both sides:
 * what the office received and what remains in the local database. Before each test, a visit for a
 * job is stored with one order and one photo, linked by numbers made from `round`. Tests that need
 * a failure arrange it with `office.misbehave` before the call it should hit, then read the result
 * through `arrived`, `isHere` and `standings`.
 */
import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { flags } from '@/foundation/state/flags';
import { answerDialog, currentDialog } from '@/platform/dialogs';
import { openTestOffice, workFor } from '@/server/testOffice';
import { companyDB } from '@/storage/files/companyDB';

const office = await openTestOffice();
/**
 * Static imports are evaluated before the test office opens, so these modules are imported
 * dynamically to load after it.
 */
const { send } = await import('./send');
const { isUnderWay } = await import('./progress');
const { sendWaiting } = await import('./sendAll');
const { standings } = await import('./standing');
const { incompleteDocuments } = await import('../documents/incompleteDocuments');
const { savedDocument } = await import('../documents/savedDocument');
const { deleteEmptyDocuments } = await import('../visits/saved/emptyDocuments');
const { v3api_getCustomerSched } = await import('../server/rest/v3api_getStored');

vi.spyOn(console, 'warn').mockImplementation(() => {});
afterAll(office.close);

/**
 * Raised before each test, so the first one works with V-1 and SO-1 and no two tests share
 * numbers. `id` and `order` are functions because the value changes after loading.
 */
let round = 0;
const id = () => `V-${round}`;
const order = () => `SO-${round}`;

const JOB = { id: 3007, cust_code: '300-A002' };

beforeEach(async () => {
  round += 1;
  // The flags outlive a test, and the one about required fields sets this.
  delete flags.app_cart_req;
  await office.reset();
  await workFor('serimaju', '2');
  const db = companyDB();
  const owned = { cust_code: '300-A002', random_id: '1', salesperson_id: 2 };
  const customer = { cust_id: 2, cust_company_name: 'Ah Seng' };
  db.upsert('customer_table', [
    { ...customer, cust_code: 'FORMER', customer_status: -1 },
    { ...customer, cust_code: '300-A002', customer_status: 1 },
  ]);
  db.upsert('check_in_table', {
    ...{ ...owned, check_in_id: id(), cust_id: 2, cust_name: 'Ah Seng', person_meet: 'Mei', status: 1 },
    ...{ check_in_date: new Date(2026, 2, 5, 9, 30), schedule: JSON.stringify(JOB) },
    // Earlier versions added a document again with each save.
    documents: [order(), order()],
  });
  const document = { order_id: order(), order_date: '2026-03-05 09:40', order_remark: '', order_status: 0 };
  db.upsert('order_table', { ...owned, ...document, doc_type: 'sales', checkin: [id()] });
  // The line is numbered with `round`, which is the number passed to `remove` when a test empties
  // the document.
  const line = { order_item_id: round, order_id: order(), random: '1', status: 0, unit_uom: 'PCS' };
  db.upsert('order_item_table', { ...line, product_code: 'TEA', quantity: 1, sub_total: 5 });
  db.upsert('salesperson_upload_v2', {
    ...{ upload_filename: `${round}.png`, upload_image: 'data:', upload_type_name: 'Shelf' },
    ...{ upload_salesperson_id: 2, upload_bind_id: id(), upload_bind_type: 'CI', taken_date: new Date() },
  });
});

const arrived = async (kind: string) =>
  (await office.received(kind)).map(({ object, times }) => ({ ...object, times }));
const isHere = () => companyDB().get('check_in_table', id()) !== undefined;

/**
 * Loads the job from the office before reading the local table, which could otherwise still show
 * the state before the transfer.
 */
const isJobDone = async () => {
  await v3api_getCustomerSched(JOB.id);
  return companyDB().from('customer_sched_table').where({ id: JOB.id }).first()?.sched_status === 1;
};

it('a visit is sent with its documents and photos and ends its job', async () => {
  await send(companyDB(), 'visit', id());
  expect(await arrived('transfer_order')).toMatchObject([{ order_id: order(), checkin: [id()], times: 1 }]);
  expect(await arrived('uploadSalespersonImage')).toMatchObject([{ bind_id: id() }]);
  expect(await arrived('transfer_check_in')).toMatchObject([{ check_in_id: id(), status: 2 }]);
  expect(isHere()).toBe(false);
  // The time is the start of the visit, not that of the transfer.
  expect(companyDB().get('lastcheckin', '300-A002')).toMatchObject({
    meeting_person: 'Mei',
    updated_at: new Date(2026, 2, 5, 9, 30),
  });
});

// The document goes before its visit, and its refusal becomes the visit's outcome. The visit
// itself is then never posted, so it must still be stored.
it('a refused document keeps its visit on the device', async () => {
  await office.misbehave({ match: order(), do: 'refuse', key: 5, message: 'Only 2 left' });
  expect(await send(companyDB(), 'visit', id())).toMatchObject({ isTaken: false, reason: 'Only 2 left' });
  expect(await arrived('transfer_check_in')).toEqual([]);
  expect(isHere()).toBe(true);
});

it.each(['taken', 'refused'])(
  'no document can be opened while its visit is transferred: the first is %s',
  async (answer) => {
    const db = companyDB();
    const last = `${order()}-Z`;
    db.upsert('order_table', { ...db.get('order_table', order()), order_id: last });
    db.upsert('order_item_table', {
      ...{ order_item_id: 800 + round, order_id: last, random: '2', status: 0, unit_uom: 'PCS' },
      ...{ product_code: 'TEA', quantity: 1, sub_total: 5 },
    });
    db.upsert('check_in_table', { check_in_id: id(), documents: [order(), last] });
    if (answer === 'refused') await office.misbehave({ match: order(), do: 'refuse', key: 5 });
    // Not awaited, because `send` marks the visit's documents as waiting before it returns its
    // promise. After a refusal of the first document the last one is never sent, so its mark
    // disappears only through the cleanup at the end of the visit's transfer.
    const sent = send(db, 'visit', id());
    expect(isUnderWay('document', last)).toBe(true);
    expect(await sent).toMatchObject({ isTaken: answer === 'taken' });
    expect([order(), last].filter((one) => isUnderWay('document', one))).toEqual([]);
  },
);

it('documents with missing required fields are found before sending', async () => {
  expect(await incompleteDocuments(companyDB(), [order()])).toEqual([]);
  flags.app_cart_req = ['delivery_note'];
  expect(await incompleteDocuments(companyDB(), [order()])).toEqual([order()]);
});

it('a document without lines keeps its visit on the device until the user deletes it', async () => {
  // `press` finds the buttons by their English texts.
  currentLanguage.setLang('en');
  const db = companyDB();
  savedDocument(db, order())?.remove(round);
  expect(await send(db, 'visit', id())).toMatchObject({ isTaken: false });
  const press = async (button: string) => {
    await expect.poll(() => currentDialog()?.message).toContain(order());
    const { id = 0, buttons = [] } = currentDialog() ?? {};
    answerDialog(
      id,
      buttons.findIndex(({ text }) => text === button),
    );
  };
  // Awaited only after the button is pressed, since the result depends on the answer to the
  // dialog.
  const kept = deleteEmptyDocuments(db, [order()]);
  await press('Cancel');
  expect(await kept).toBe(false);
  const deleted = deleteEmptyDocuments(db, [order()]);
  await press('Delete');
  expect(await deleted).toBe(true);
  expect(await send(db, 'visit', id())).toMatchObject({ isTaken: true });
  // The office hears of the deleted document as cancelled, although it had not received it before.
  expect(await arrived('transfer_order')).toMatchObject([{ order_id: order(), cancel_status: 1 }]);
});

it('a deleted visit cancels its documents', async () => {
  await send(companyDB(), 'visit', id(), 'cancelled');
  expect(await arrived('transfer_order')).toMatchObject([{ order_id: order(), cancel_status: 1 }]);
  expect(await arrived('transfer_check_in')).toMatchObject([{ check_in_id: id(), status: 0 }]);
  expect(isHere()).toBe(false);
  // Polled, so the job may reach its final state a little after the visit's outcome is known.
  await expect.poll(isJobDone).toBe(true);
});

it('a deleted visit also cancels a document that is just being transferred', async () => {
  const db = companyDB();
  const first = `${order()}-A`;
  db.upsert('order_table', { ...db.get('order_table', order()), order_id: first });
  db.upsert('check_in_table', { check_in_id: id(), documents: [first, order()] });
  await office.misbehave({ match: first, do: 'delay', ms: 200 });
  // Not awaited, so that the deletion starts during this transfer. The delay on the other
  // document, which is cancelled first, gives the transfer time to finish before its own
  // cancellation gets its turn. The two calls differ in `as`, so the second doesn't simply share
  // the first one's outcome.
  void send(db, 'document', order());
  expect(await send(db, 'visit', id(), 'cancelled')).toMatchObject({ isTaken: true });
  expect(await arrived('transfer_order')).toMatchObject([{ cancel_status: 1 }, { cancel_status: 1 }]);
});

it('a visit keeps what was not cancelled when the deletion of a document is refused', async () => {
  const db = companyDB();
  const second = `${order()}-B`;
  db.upsert('order_table', { ...db.get('order_table', order()), order_id: second });
  db.upsert('order_item_table', {
    ...{ order_item_id: 900 + round, order_id: second, random: '2', status: 0, unit_uom: 'PCS' },
    ...{ product_code: 'TEA', quantity: 1, sub_total: 5 },
  });
  db.upsert('check_in_table', { check_in_id: id(), documents: [order(), second] });
  await office.misbehave({ match: order(), do: 'refuse', key: 0, message: 'Already delivered' });
  const refused = { isTaken: false, isLater: false, reason: 'Already delivered' };
  expect(await send(db, 'visit', id(), 'cancelled')).toMatchObject(refused);
  // Deleting the visit noted cancellations for both documents. The refusal of the first took back
  // the second's, so nothing may be left for this call to send.
  await sendWaiting(db);
  expect(await arrived('transfer_order')).toEqual([]);
  expect(standings(db, 'visit', [id()]).get(id())?.text).toContain('Already delivered');
  expect(standings(db, 'document', [second]).get(second)?.text).toBe('Saved on this phone');
  // The office takes the document but its reply is lost, so the phone can't know whether it
  // arrived.
  await office.misbehave({ match: second, do: 'dropAfter' });
  await send(db, 'document', second);
  await office.misbehave({ match: order(), do: 'refuse', key: 0, message: 'Already delivered' });
  expect(await send(db, 'visit', id(), 'cancelled')).toMatchObject(refused);
  // This time the cancellation that is taken back belongs to a document already sent as final. It
  // must return to final without an answer: as a draft it would read "Saved on this phone" and
  // hide that the office may have it.
  expect(standings(db, 'document', [second]).get(second)?.text).toContain('No reply');
  expect(await send(db, 'visit', id())).toMatchObject({ isTaken: true });
  // The refused and the withdrawn cancellation leave no trace: both documents end up valid at the
  // office.
  expect(await arrived('transfer_order')).toMatchObject([{ cancel_status: 0 }, { cancel_status: 0 }]);
});
