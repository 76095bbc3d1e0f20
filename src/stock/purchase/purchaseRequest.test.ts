/*
 * Runs entry, submission, drafts and cancelling of purchase requests against a test office, then
 * compares what the office received with what the phone's store still holds. The office is opened
 * before the modules under test are loaded. Before each test it is reset, stored requests are
 * deleted and both salespeople give up their numbers. The tests then read the request in hand anew
 * at each step and wait for the office where sending runs in the background.
 */
import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { answerDialog, currentDialog } from '@/platform/dialogs';
import { NOT_TAKEN, openTestOffice, workFor } from '@/server/testOffice';
import { companyDB } from '@/storage/files/companyDB';
import type { CompanyStore } from '@/storage/schema/tables';

const office = await openTestOffice();
/**
 * Loaded dynamically because static imports would be evaluated before the `await` above has opened
 * the office.
 */
const {
  changeRequest,
  createOrGetDocument,
  createRandomId,
  deleteRequestLine,
  letGoOfRequest,
  requestInHand,
  createOrGetDocumentItem,
} = await import('./requestData');
const { clearRequest, keepAsDraft, submitRequest } = await import('./requestActions');
const { savedDrafts } = await import('./savedDrafts');
const { confirmCancel } = await import('./confirmCancel');

// These tests cause failures that are logged.
vi.spyOn(console, 'warn').mockImplementation(() => {});
afterAll(office.close);

const AMIN = 2;
const BETTY = 5;
const ACTION = 'mobile/purchasereq';

const product = (product_code: string) => ({
  ...{ product_code, product_name: product_code, product_desc: '', product_remark: '', search_uom: 'CTN' },
});

let db: CompanyStore;

beforeEach(async () => {
  await office.reset();
  await workFor('serimaju', String(AMIN));
  db = companyDB();
  db.from('purchase_request_coll').delete();
  // Without this, a request number left in hand by one test would be picked up by the next.
  for (const owner of [AMIN, BETTY]) letGoOfRequest(db, requestInHand(db, owner));
});

/**
 * Called anew at each step, never kept for long: once a request was taken, the same call gives a
 * blank one with another id.
 */
const entered = (owner: number) => createOrGetDocument(db, owner, requestInHand(db, owner));
const arrived = async () =>
  (await office.received(ACTION)).map(({ id, object }) => {
    // The lines arrive as JSON text inside the object. A row comes out as id, document status,
    // cancel status and then one text per line, such as '茶 5'.
    const { doc_status, cancel_status, items } = object as Record<string, string>;
    const lines = JSON.parse(items ?? '[]') as { product_code: string; quantity: number }[];
    return [id, doc_status, cancel_status, ...lines.map((line) => `${line.product_code} ${line.quantity}`)];
  });

// The first attempt carries 茶 3 and MILK 1 and isn't taken. Then 茶 is set to 5 and MILK is
// deleted, and the second attempt succeeds. The office must end up with a single row holding only
// '茶 5', whichever fault came between. The Chinese code also exercises the UTF-8 step in
// `createRandomId`.
it.each(NOT_TAKEN)('requests goods once, whatever happens between two attempts: $do', async (fault) => {
  changeRequest(db, entered(AMIN), { location: 'HQ' });
  createOrGetDocumentItem(db, entered(AMIN), product('茶'), 3);
  createOrGetDocumentItem(db, entered(AMIN), product('MILK'), 1);
  const { doc_id } = entered(AMIN);
  await office.misbehave({ match: ACTION, ...fault });
  expect(await submitRequest(db, doc_id)).toMatchObject({ isTaken: false });

  // Another salesperson enters and clears a request in between. It was never sent, so it must
  // neither arrive nor disturb the one that is waiting.
  await workFor('serimaju', String(BETTY));
  createOrGetDocumentItem(db, entered(BETTY), product('茶'), 9);
  clearRequest(db, entered(BETTY).doc_id);
  await workFor('serimaju', String(AMIN));

  createOrGetDocumentItem(db, entered(AMIN), product('茶'), 5);
  deleteRequestLine(db, createRandomId(doc_id, 'MILK'));
  expect(await submitRequest(db, doc_id)).toMatchObject({ isTaken: true });
  expect(await arrived()).toEqual([[doc_id, '1', '0', '茶 5']]);
  expect(entered(AMIN)).toMatchObject({ items: [] });
  expect(entered(AMIN).doc_id).not.toBe(doc_id);
});

it('keeps a request at the office when its draft is saved again', async () => {
  createOrGetDocumentItem(db, entered(AMIN), product('TEA'), 3);
  const { doc_id } = entered(AMIN);
  keepAsDraft(db, entered(AMIN));
  // `keepAsDraft` doesn't wait for its sending, so the test has to poll.
  await vi.waitFor(async () => expect(await arrived()).toEqual([[doc_id, '0', '0', 'TEA 3']]));
  expect(entered(AMIN).doc_id).not.toBe(doc_id);

  const draft = () => createOrGetDocument(db, AMIN, doc_id);
  // With `true` the row is put back after the office took it, which is why it can be edited from 3
  // to 4 below.
  expect(await submitRequest(db, doc_id, true)).toMatchObject({ isTaken: true });
  createOrGetDocumentItem(db, draft(), product('TEA'), 4);
  keepAsDraft(db, draft());
  expect(draft().items).toMatchObject([{ quantity: 4 }]);
  expect(await submitRequest(db, doc_id)).toMatchObject({ isTaken: true });
  // Still one row under the same id: the status went from 0 to 1 and the quantity from 3 to 4.
  expect(await arrived()).toEqual([[doc_id, '1', '0', 'TEA 4']]);
  expect(db.from('purchase_request_coll').count()).toBe(0);
});

it('cancels a cleared request that may have arrived', async () => {
  createOrGetDocumentItem(db, entered(AMIN), product('TEA'), 3);
  const request = entered(AMIN);
  // The request reaches the office but the attempt counts as not taken, so clearing must send a
  // cancellation instead of just removing the row.
  await office.misbehave({ match: ACTION, do: 'dropAfter' });
  expect(await submitRequest(db, request.doc_id)).toMatchObject({ isTaken: false });
  clearRequest(db, request.doc_id);
  await vi.waitFor(async () => expect(await arrived()).toEqual([[request.doc_id, '0', '1', 'TEA 3']]));
});

it('asks before deleting a draft that the office may have received', async () => {
  createOrGetDocumentItem(db, entered(AMIN), product('TEA'), 3);
  const { doc_id } = entered(AMIN);
  keepAsDraft(db, entered(AMIN));
  await vi.waitFor(async () => expect(await arrived()).toHaveLength(1));
  // So far it was sent only as a draft, so the answer is true without a dialog.
  expect(await confirmCancel(db, doc_id)).toBe(true);

  expect(await submitRequest(db, doc_id, true)).toMatchObject({ isTaken: true });
  // `entries()` pairs each value with its index: button 0 declines and gives false, button 1
  // confirms and gives true.
  for (const [button, isMeant] of [false, true].entries()) {
    const answer = confirmCancel(db, doc_id);
    expect(currentDialog()?.message).toContain(doc_id);
    answerDialog(currentDialog()?.id ?? 0, button);
    expect(await answer).toBe(isMeant);
  }
});

it('lists drafts by whole days, also across a new year', () => {
  // Without a zone the text is read as local time, and noon keeps it well inside the intended day.
  const day = (text: string) => new Date(`${text}T12:00:00`);
  for (const doc_date of ['2026-12-31', '2027-01-02', '2026-01-01', '2027-01-05']) {
    const blank = createOrGetDocument(db, AMIN, `POR${doc_date}`);
    changeRequest(db, blank, { doc_date, doc_status: 1, location: 'HQ' });
  }
  const date = { from: day('2026-12-30'), to: day('2027-01-02'), type: 'doc_date' } as const;
  const found = (location: string) =>
    savedDrafts(db, AMIN, { date, location }).map((draft) => draft.doc_date);
  // Of the four dates only two lie in the range, whose last day is included. They come in
  // descending order of id, and the ids contain the dates.
  expect([found(''), found('VAN')]).toEqual([['2027-01-02', '2026-12-31'], []]);
});
