/*
 * Runs `sendSaved` against a test office holding five saved orders, SO-1 to SO-5, which are put
 * back before each test. Each test first tells the office how to misbehave, then compares three
 * things: the returned counts, the orders still in the local table, and what the office received.
 */
import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { runtime } from '@/foundation/state/flags';
import { openTestOffice, workFor } from '@/server/testOffice';
import { heldDB } from '@/storage/files/heldStore';

const office = await openTestOffice();
/**
 * Loaded only once the test office is open, hence the dynamic import.
 */
const { sendSaved } = await import('./sendSaved');

// Every failure here is meant, and logged.
vi.spyOn(console, 'warn').mockImplementation(() => {});

const NUMBERS = ['SO-1', 'SO-2', 'SO-3', 'SO-4', 'SO-5'];

afterAll(office.close);
beforeEach(async () => {
  await office.reset();
  await workFor('serimaju', '2');
  runtime.client = 'serimaju';
  const db = heldDB();
  db.upsert('customer_table', { cust_id: 7, cust_code: 'C7', cust_company_name: 'Ah Seng' });
  for (const [place, order_id] of NUMBERS.entries()) {
    db.upsert('order_table', {
      random_id: order_id,
      order_id,
      order_date: '2026-03-05 09:30',
      order_remark: '',
      order_status: 0,
      cust_code: 'C7',
      salesperson_id: 2,
      doc_type: 'sales',
    });
    const line = { order_item_id: place + 1, order_id, product_code: 'TEA', random: '1', status: 0 };
    db.upsert('order_item_table', { ...line, quantity: 1, unit_uom: 'PCS', sub_total: 5 });
  }
});

const left = () =>
  heldDB()
    .from('order_table')
    .sort('order_id')
    .pick('order_id')
    .map(({ order_id }) => order_id);

it('goes on after a refusal, and sends once what is asked for twice', async () => {
  await office.misbehave({ match: 'SO-2', do: 'refuse', key: 5, message: 'No stock' });
  const run = sendSaved(NUMBERS);
  // The first call has put all five through `once` before it returns its promise, so SO-4 is
  // already under way here and isn't counted as tried.
  expect(await sendSaved(['SO-4'])).toEqual({ tried: 0, taken: 0, reasons: [] });
  expect(await run).toEqual({ tried: 5, taken: 4, reasons: ['No stock'] });
  expect(left()).toEqual(['SO-2']);
  expect((await office.received('transfer_order')).map(({ times }) => times)).toEqual([1, 1, 1, 1]);
});

it('does not try them all on a dead line', async () => {
  // Three drops use up `PATIENCE`. SO-4 and SO-5 then only get a failed answer noted, yet they
  // count as tried, because `tried` goes up on joining the queue.
  await office.misbehave({ match: 'transfer_order', do: 'dropBefore', times: 3 });
  expect(await sendSaved(NUMBERS)).toEqual({ tried: 5, taken: 0, reasons: [] });
  expect(left()).toEqual(NUMBERS);
  expect(await office.received('transfer_order')).toEqual([]);
});

it('sends nothing more for somebody who has left', async () => {
  await office.misbehave({ match: 'SO-1', do: 'delay', ms: 300 });
  const run = sendSaved(NUMBERS);
  await workFor('serimaju', '3');
  // SO-1 may already be on its way when the user changes, so one is allowed. The others stop at
  // `isStillAtWork`.
  expect((await run).taken).toBeLessThan(2);
  expect((await office.received('transfer_order')).length).toBeLessThan(2);
});
