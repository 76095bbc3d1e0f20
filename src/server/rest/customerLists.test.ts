/*
 * Checks that a stored customer list ends up equal to a fresh download, even after changes,
 * deletions or an interrupted save. The cases fill a device, reopen the list on it and compare the
 * rows with those of a new device that had nothing stored. The statuses collected by the stubbed
 * `fetch` show whether the office confirmed the stored list (304) or sent it again (200).
 * `statuses` is shared, and `reopened` empties it so that earlier downloads don't count.
 */
import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { type Device, live, newDevice } from '@/app/testLives';
import { openTestOffice } from '../testOffice';

/** Opens the customer list again after a restart. */

const office = await openTestOffice();
afterAll(office.close);

const CUSTOMER = '300-A001';
/**
 * Taken before the stub is installed; a stub that looked up the global `fetch` would call itself.
 */
const { fetch } = globalThis;
let isTagged = true;
let statuses: number[] = [];
beforeEach(async () => {
  isTagged = true;
  vi.stubGlobal('fetch', async (...asked: Parameters<typeof fetch>) => {
    const answer = await fetch(...asked);
    if (String(asked[0]).includes('/bysalesman')) statuses.push(answer.status);
    // The rebuilt response has no headers, so the ETag is lost and the app has no tag to store.
    return isTagged ? answer : new Response(answer.body, { status: answer.status });
  });
  await office.reset();
});

const storage = async () => (await import('@/storage/files/companyDB')).companyDB();
const lists = () => import('./customerLists');

/**
 * The login must come first, because the download puts the active salesperson into its request.
 */
const openList = async (salesperson = '2'): Promise<void> => {
  await (await import('../testOffice')).workFor('serimaju', salesperson);
  await (await lists()).v3api_getCustomerListBySalesman();
};

const shown = async (salesperson = '2'): Promise<unknown> => {
  const { servedCustomers } = await import('@/storage/readers/servedCustomers');
  const served = servedCustomers(await storage(), Number(salesperson));
  return served.sort('cust_code').pick('cust_code', 'cust_company_name');
};

/** Opens the list in a new run of the app. Returns what it shows and how the office replied. */
const reopened = async (device: Device, salesperson?: string) => {
  let customers: unknown;
  await live(device, async () => {
    statuses = [];
    await openList(salesperson);
    customers = await shown(salesperson);
  });
  return { customers, statuses };
};

// The status is the one expected on reopening. The colleague gets 200 because the salesperson is
// part of the request that a tag belongs to.
it.each<[string, number, () => unknown, string?]>([
  ['nothing else', 304, () => {}],
  ['a change at the office', 200, () => office.change('serimaju', 'customers', CUSTOMER, { cust_tel: '1' })],
  ['a reset', 200, async () => (await import('@/storage/delete/resetDatabase')).resetDatabase()],
  ['the login of a colleague', 200, () => {}, '3'],
  [
    'the deletion of a customer',
    200,
    async () => (await storage()).from('customer_table').where({ cust_code: CUSTOMER }).delete(),
  ],
  [
    'another download that brought a name which the office took back',
    200,
    async () =>
      (await storage()).upsert('customer_table', { cust_code: CUSTOMER, cust_company_name: 'Taken back' }),
  ],
  [
    'a search that replaced the list',
    200,
    async () => {
      const { flags } = await import('@/foundation/state/flags');
      flags.app_cust_online_only = '1';
      await (await lists()).v3api_searchCustomerListBySalesman('mama');
    },
  ],
])('is complete after %s', async (_name, status, happen, salesperson) => {
  const device = newDevice();
  await live(device, async () => {
    await openList();
    await happen();
  });
  const { customers } = await reopened(newDevice(), salesperson);
  // Without this, two empty lists would pass as equal.
  expect(customers).not.toEqual([]);
  expect(await reopened(device, salesperson)).toEqual({ customers, statuses: [status] });
});

it('is complete after the app was closed while it was being stored', async () => {
  const before = newDevice();
  await live(before, () => openList());
  for (const code of [CUSTOMER, '300-B001', '300-I001']) {
    await office.change('serimaju', 'customers', code, { cust_company_name: 'Renamed' });
  }
  const { customers } = await reopened(newDevice());
  const steps = await live({ ...before }, () => openList());
  // Closes the app at each step in turn, every time on a new copy of the device with the old
  // names. A tag stored too early would bring a 304 on reopening and leave some customers without
  // "Renamed".
  for (let closesAt = 1; closesAt <= steps; closesAt += 1) {
    const device = { ...before };
    await live(device, () => openList(), { closesAt });
    expect((await reopened(device)).customers, `closed at ${closesAt} of ${steps}`).toEqual(customers);
  }
}, 120_000);

it('is fetched whole from an office without tags', async () => {
  isTagged = false;
  const device = newDevice();
  await live(device, () => openList());
  const { customers } = await reopened(newDevice());
  expect(await reopened(device)).toEqual({ customers, statuses: [200] });
});
