/*
 * Sends records of several kinds to a test office that refuses them, garbles its replies or drops
 * them, and checks what callers are told. The central rule is that a transfer counts as successful
 * only when the reply repeats the record's id, since callers delete what was accepted. Faults are
 * used up one per request in the order given, so the number and order of sends in a test must
 * match its list of faults. Each test starts with a reset office and a user at work in it.
 */
import { afterAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { get_device_file_path } from '@/foundation/helper/paths';
import { answerDialog, currentDialog } from '@/platform/dialogs';
import { companyDB } from '@/storage/files/companyDB';
import { openTestOffice, workFor } from '../testOffice';

const office = await openTestOffice();
/**
 * Imported dynamically so that it loads after the office has opened, which a static import would
 * not do.
 */
const transfers = await import('@/api/transfers');

// Hides the warnings about the simulated failures.
vi.spyOn(console, 'warn').mockImplementation(() => {});

afterAll(office.close);
beforeEach(async () => {
  await office.reset();
  await workFor('serimaju', '2');
});

/**
 * Also closes the dialog, so that the next call doesn't find the same message again. Returns
 * `undefined` if no dialog is open.
 */
const told = (): string | undefined => {
  const dialog = currentDialog();
  if (dialog) answerDialog(dialog.id, 0);
  return dialog?.message;
};

const order = { order_id: 'SO-41-7-1', order_status: 1, OrderitemList: [] };

// Each row holds the action, which also selects the faults, then the call and the id expected
// back. The stock take's id is a number and must come back as one, even if the server repeats it
// as text.
describe.each([
  ['transfer_payment', () => transfers.transferPaymentToAPI({ payment_id: 'PM2-1' }), 'PM2-1'],
  ['transferStockTake', () => transfers.transferStockTakeToAPI({ st_id: 1700000000000 }), 1700000000000],
  ['transferStockTransfer', () => transfers.transferStockTransferToAPI({ st_code: 'ST-9' }), 'ST-9'],
  ['transfer_consignment', () => transfers.transferConsignmentToAPI({ consign_id: 'CO-1' }), 'CO-1'],
  ['transfer_check_in', () => transfers.transferCheckInToAPI({ check_in_id: 'CI-3' }), 'CI-3'],
  ['transfer_order', () => transfers.transferOrderToAPI(order), 'SO-41-7-1'],
])('%s', (action, transfer, id) => {
  it('succeeds only if the server accepts the record and repeats its id', async () => {
    await office.misbehave(
      { match: action, do: 'refuse', key: '0' },
      { match: action, do: 'wrongId' },
      { match: action, do: 'dropBefore' },
      { match: action, do: 'dropAfter' },
    );
    // Iterating over `Array(4)` runs the body four times, once for each fault above. The fifth
    // send then meets a working server.
    for (const _fault of Array(4)) expect(await transfer()).toBe('0');
    // Closes a dialog that a failed send may have opened.
    told();
    expect(await transfer()).toBe(id);
    // The array must match in length too: after five sends the office may hold the record only
    // once.
    expect(await office.received(action)).toMatchObject([{ id: String(id), client: 'serimaju' }]);
  });
});

it('sends several documents at once and returns those that were accepted', async () => {
  const send = () => transfers.transferMultipleOrderToAPI({ order: [order], stock: [] });
  // Spoils only the first send; the second returns the ids of the accepted documents.
  await office.misbehave({ match: 'transferMultiOrderV2', do: 'invalidJson' });
  expect(await send()).toBe('0');
  expect(await send()).toEqual([{ order_id: order.order_id }]);
});

it('stores the stock returned with an accepted document', async () => {
  const sold = { ...order, OrderitemList: [{ product_code: 'MEE02' }] };
  await transfers.transferOrderToAPI(sold);
  // `transferOrderToAPI` doesn't wait for the stock to be stored, so the test polls until rows
  // appear.
  await expect.poll(() => companyDB().from('warehouse_stock').count()).toBeGreaterThan(0);
});

it('keeps showing the stored picture of a sold product', async () => {
  const address = `${office.url}/images/mee.jpg`;
  // The reply holds a web address, but the database must end up with the path of the stored copy,
  // so that the picture also shows offline.
  const api = { order_id: order.order_id, productList: [{ product_code: 'MEE02', image_url: address }] };
  await office.misbehave({ match: 'transfer_order', do: 'answer', reply: { key: 1, api } });
  await transfers.transferOrderToAPI(order);
  const stored = () => companyDB().get('product_table', 'MEE02')?.search_def_image;
  await expect.poll(stored).toBe(get_device_file_path(address));
});

// Key 3 shows the message and returns "0". Key 5 shows the message but returns the key itself. Key
// 4 is returned without a dialog, because callers handle it.
describe('a rejected document', () => {
  it.each([
    [{ key: 3, message: 'Stock has changed' }, '0', 'Stock has changed'],
    [{ key: 5, message: 'Not enough stock' }, 5, 'Not enough stock'],
    [{ key: 4, message: 'Approval' }, 4, undefined],
  ])('%o', async (refusal, outcome, message) => {
    await office.misbehave({ match: 'transfer_order', do: 'refuse', ...refusal });
    expect(await transfers.transferOrderToAPI(order)).toBe(outcome);
    expect(told()).toBe(message);
  });
});

it('recognises by the id whether a visit was accepted, unless its key is 0', async () => {
  const onRefused = vi.fn();
  const send = () => transfers.transferCheckInToAPI({ check_in_id: 'CI-3' }, { onRefused });
  const reply = (reply: object) => ({ match: 'transfer_check_in', do: 'answer', reply }) as const;
  // Key 7 still counts as accepted because the reply repeats "CI-3". The second reply has a key
  // but no id, so it is a refusal and its message reaches `onRefused`.
  await office.misbehave(
    reply({ key: 7, api: { check_in_id: 'CI-3' } }),
    reply({ key: 5, message: 'The month is closed' }),
  );
  // The sends are awaited one after the other, so each gets its own reply from the list.
  expect([await send(), await send()]).toEqual(['CI-3', '0']);
  expect(onRefused.mock.calls).toEqual([['The month is closed']]);
});

it('reports the reason for a refusal, but nothing if there is no valid reply', async () => {
  const onRefused = vi.fn();
  const send = () => transfers.transferPaymentToAPI({ payment_id: 'PM2-1' }, { onRefused });
  const match = 'transfer_payment';
  await office.misbehave(
    { match, do: 'dropBefore' },
    { match, do: 'wrongId' },
    { match, do: 'invalidJson' },
    { match, do: 'refuse', key: '0', message: 'The month is closed' },
  );
  // Each of the four sends returns "0", so only `onRefused` can tell a real refusal from a lost or
  // unusable reply.
  for (const _fault of Array(4)) expect(await send()).toBe('0');
  expect(onRefused.mock.calls).toEqual([['The month is closed']]);
});
