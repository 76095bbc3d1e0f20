/*
 * Runs a paged download of products against a test office and checks how it ended, which rows
 * reached product_table and which time updateLog holds for the next request. `office.misbehave`
 * delays, drops or replaces the replies to a matching action; a call without arguments ends that.
 * Tests start with empty tables in both companies, so their first download asks from the default
 * date and a later one normally from the recorded time.
 */
import { afterAll, beforeEach, expect, it } from 'vitest';
import { openCompanyFile } from '@/storage/files/activeStore';
import { openTestOffice, workFor } from '../testOffice';

/**
 * The modules below are imported dynamically, because static imports would be evaluated before
 * this line, when the office isn't open yet.
 */
const office = await openTestOffice();
const { byAction, listIn, by } = await import('./catalogue/parts');
const { storeProducts } = await import('../writers/products');
const { dataSet } = await import('./dataSet');
const { inWork } = await import('./work');

const ACTION = 'product_download_batch';

/** The company's products in small pages. */
const products = dataSet({
  label: 'dwn_opt_8',
  request: byAction(ACTION, ({ date, start, size }) => ({ date, start, size })),
  rowsIn: listIn('productList'),
  store: by(storeProducts),
  pageSize: 10,
  log: 'product_table',
});

/**
 * Passes neither `since` nor `full`, so a second call in a test requests only what changed since
 * the recorded time.
 */
const download = (onShare?: (share: number) => void) =>
  inWork((work) => products.run(work, { onShare }), 'failed' as const);

const ourCompany = await openCompanyFile('serimaju.realm');
const otherCompany = await openCompanyFile('KinabaluHW.realm');

const codesIn = (db = ourCompany) =>
  db
    .from('product_table')
    .pick('product_code')
    .map((row) => row.product_code);
const dateOfNext = () => ourCompany.get('updateLog', 'product_table')?.date;

// Deleting updateLog matters as much as deleting the products: with a time left over, the next
// test would receive changes only and find its table short.
beforeEach(async () => {
  await office.reset();
  await workFor('serimaju', '2');
  for (const db of [ourCompany, otherCompany]) {
    db.from('product_table').delete();
    db.from('updateLog').delete();
  }
});
afterAll(office.close);

/**
 * Asks without start and size to get the whole list in one reply, as the measure of what the pages
 * must add up to.
 */
const allCodes = async () => {
  const reply = await office.ask('serimaju', ACTION, { date: '2017-08-08' });
  return reply.result.productList.map((row: { product_code: string }) => row.product_code);
};

it('stores all pages in any order and reports the progress', async () => {
  // The delay lets other pages overtake one, which is why both lists are sorted before they are
  // compared.
  await office.misbehave({ match: ACTION, after: 1, do: 'delay', ms: 50 });
  const shares: number[] = [];
  expect(await download((share) => shares.push(share))).toBe('stored');
  expect(codesIn().sort()).toEqual((await allCodes()).sort());
  // More than 30 rows at 10 per page take at least four requests: 31 rows need pages starting at
  // 0, 10, 20 and 30.
  expect(codesIn().length).toBeGreaterThan(30);
  expect(shares).toEqual([...shares].sort((a, b) => a - b));
  expect(shares.at(-1)).toBe(1);
});

it('fails if a page is lost, and downloads everything the next time', async () => {
  // Enough drops to outlast the second attempt in `readPage`. The single drop further down is made
  // up for by that attempt.
  await office.misbehave({ match: ACTION, after: 2, do: 'dropBefore', times: 99 });
  expect(await download()).toBe('failed');
  // Without a recorded time the next download starts from the default date again and so includes
  // the lost page.
  expect(dateOfNext()).toBeUndefined();

  await office.misbehave({ match: ACTION, after: 2, do: 'dropBefore', times: 1 });
  expect(await download()).toBe('stored');
  expect(codesIn()).toHaveLength((await allCodes()).length);
});

/**
 * Replies that must not count as a completed download. The first three make `readPage` throw. With
 * a total of 2 and one row, no further page is due, so the download ends with 1 < 2. In the last
 * case the row is counted, but nothing was accepted by the store.
 */
const odd: Record<string, unknown> = {
  'a refusal with a list': { key: 0, result: { productList: [] } },
  'no list': { key: 1, result: {} },
  'a text for a list': { key: 1, api: { total: 1 }, result: { productList: 'none' } },
  'fewer rows than the total': {
    key: 1,
    api: { total: 2 },
    result: { productList: [{ product_code: 'X' }] },
  },
  'only rows that can’t be stored': { key: 1, api: { total: 1 }, result: { productList: [{ name: 'X' }] } },
};
it.each(Object.entries(odd))('fails with %s and fetches the changes the next time', async (_, reply) => {
  await download();
  const [first] = await allCodes();
  // Changed after the first time was recorded. If the failed download moved that time forward, the
  // next one would miss this change.
  await office.change('serimaju', 'products', first, { product_name: 'Changed' });
  await office.misbehave({ match: ACTION, do: 'answer', times: 9, reply });
  expect(await download()).toBe('failed');
  await office.misbehave();
  expect(await download()).toBe('stored');
  expect(ourCompany.get('product_table', first)?.product_name).toBe('Changed');
});

/**
 * Replies that mean an empty result, not an error. The refusal passes because `readPage` compares
 * the message before it looks at the key.
 */
const nothing: Record<string, unknown> = {
  'null for the list': { key: 1, result: { productList: null } },
  'null for the result': { key: 1, result: null },
  'an empty list for the result': { key: 1, result: [] },
  'a text for the result': { key: '1', result: 'No record found' },
  'a refusal without records': { key: 0, message: 'No record found.' },
};
it.each(Object.entries(nothing))(
  'has nothing to store with %s, and requests changes from the same time again',
  async (_, reply) => {
    await office.misbehave({ match: ACTION, do: 'answer', times: 9, reply });
    expect(await download()).toBe('nothing');
    await office.misbehave();
    // Records a time, so that the second empty reply has one it could wrongly replace.
    await download();
    const before = dateOfNext();
    await office.misbehave({ match: ACTION, do: 'answer', times: 9, reply });
    expect(await download()).toBe('nothing');
    expect(dateOfNext()).toBe(before);
  },
);

it.each([null, '', 'No record was skipped'])(
  'stores the rows of a reply with the message %j',
  async (message) => {
    // The message is compared with the notice for no records only if there are no rows, so a
    // similar text doesn't discard X.
    const reply = { key: 1, message, api: { total: 1 }, result: { productList: [{ product_code: 'X' }] } };
    await office.misbehave({ match: ACTION, do: 'answer', reply });
    expect(await download()).toBe('stored');
    expect(codesIn()).toEqual(['X']);
  },
);

it('stores a list that PHP encoded as an object', async () => {
  // PHP encodes an array with gaps in its keys as a JSON object; its values count as the rows.
  const productList = { 1: { product_code: 'X' }, 3: { product_code: 'Y' } };
  const reply = { key: 1, api: { total: 2 }, result: { productList } };
  await office.misbehave({ match: ACTION, do: 'answer', reply });
  expect(await download()).toBe('stored');
  expect(codesIn()).toEqual(['X', 'Y']);
});

it("records no time if the server doesn't return one", async () => {
  await office.misbehave({ match: 'getServerTime', do: 'answer', reply: {} });
  expect(await download()).toBe('stored');
  expect(dateOfNext()).toBeUndefined();
});

it('records the time although the first request for it was lost', async () => {
  await office.misbehave({ match: 'getServerTime', do: 'dropBefore' });
  await download();
  expect(dateOfNext()).toMatch(/^\d{4}-/);
});

it("fetches changes made after a download that was recorded while the server's clock was ahead", async () => {
  await office.misbehave({
    match: 'getServerTime',
    do: 'answer',
    reply: { mysql_time: '2199-01-01 08:00:00' },
  });
  await download();
  const [first] = await allCodes();
  // Taken as it stands, a request date in 2199 would exclude this change.
  await office.change('serimaju', 'products', first, { product_name: 'Changed' });
  expect(await download()).toBe('stored');
  expect(ourCompany.get('product_table', first)?.product_name).toBe('Changed');
  expect(dateOfNext()).not.toMatch(/^2199/);
});

it('fetches changes made during a download with the next one', async () => {
  const [first] = await allCodes();
  await office.misbehave({ match: ACTION, after: 2, do: 'delay', ms: 1200 });
  const running = download();
  const isStored = () => codesIn().includes(first);
  await expect.poll(isStored).toBe(true);
  await office.change('serimaju', 'products', first, { product_name: 'New name' });
  // Together with the renamed product these are twelve changes, more than one page of ten, so the
  // next download must page through changes too.
  for (let place = 0; place < 11; place += 1) await office.change('serimaju', 'products', `NEW${place}`, {});
  expect(await running).toBe('stored');

  const nameOf = () => ourCompany.get('product_table', first)?.product_name;
  // The first page was read before the renaming. The next download gets the new name because the
  // recorded time is the start of this one, not its end.
  expect(nameOf()).not.toBe('New name');
  await download();
  expect(nameOf()).toBe('New name');
  expect(codesIn()).toContain('NEW10');
  expect(await download()).not.toBe('failed');
});

it('stores late replies in the company they were requested for', async () => {
  await office.misbehave({ match: ACTION, after: 1, do: 'delay', ms: 100, times: 99 });
  const running = download();
  await expect.poll(() => codesIn().length).toBeGreaterThan(0);
  // Switches the company while pages are outstanding. The running work keeps its own `db`, so rows
  // and time still go to the first company.
  await workFor('KinabaluHW', '2');
  expect(await running).toBe('stored');
  expect(codesIn()).toHaveLength((await allCodes()).length);
  expect(codesIn(otherCompany)).toEqual([]);
  expect(otherCompany.from('updateLog').count()).toBe(0);
});

it('downloads everything again after another salesperson has downloaded', async () => {
  const datesOf = (salesperson_id: number) => ourCompany.from('updateLog').where({ salesperson_id }).count();
  await download();
  await workFor('serimaju', '3');
  await download();
  expect([datesOf(2), datesOf(3)]).toEqual([1, 1]);
  await workFor('serimaju', '2');
  // Both salespeople have a time by now, but changes alone couldn't refill an empty table. Only a
  // full download passes.
  ourCompany.from('product_table').delete();
  await download();
  expect(codesIn()).toHaveLength((await allCodes()).length);
});
