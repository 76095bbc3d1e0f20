/*
 * Runs downloads against a local test office and checks the stored rows, the answers '1' or '0'
 * and the names of failed parts. A test typically picks a salesperson with `workFor`, sets faults
 * with `office.misbehave` or new data with `office.change`, starts a download and reads `db`. The
 * tests share the company file, the office and the list of pictures. Only the office and a few
 * tables are reset in between, and pictures of an earlier test may still be arriving. Tests of
 * timeouts fake just `setTimeout` and `clearTimeout`, so that requests keep running.
 */
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { setImmediate } from 'node:timers/promises';
import { afterAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { deviceStore } from '@/platform/deviceStore';
import { gte } from '@/storage/engine/conditions';
import { openCompanyFile } from '@/storage/files/activeStore';
import { servedCustomers } from '@/storage/readers/servedCustomers';
import { openTestOffice, workFor } from '../testOffice';
import { keepPicturesInMemory } from '../testPictures';
import type { Progress } from './steps';

const pictures = keepPicturesInMemory();
const office = await openTestOffice();
/**
 * Static imports are evaluated before the body of this module. Importing here lets the calls above
 * set up the pictures and the office first.
 */
const { getDataCount } = await import('../pages/account');
const { DownloadManager } = await import('./DownloadManager');
const { alone } = await import('./downloads');
const { documentTemplates } = await import('./catalogue/customers');
const { RECOVERIES } = await import('./recovery');
const { fetchPictures } = await import('./fetchPictures');
const { withoutDownloads } = await import('./work');
const { registerDeviceForPush } = await import('../action/registration');

const EVERYTHING = { downloadPriceHistory: true, downloadImage: true, downloadDocTemplate: true };
const downloadTemplates = alone(documentTemplates);
/**
 * Switches off the optional parts only. Basic settings and product prices are still downloaded, as
 * the failures expected below show.
 */
const NOTHING_MORE = { downloadPriceHistory: false, downloadImage: false, downloadDocTemplate: false };

currentLanguage.setLang('en');
const db = await openCompanyFile('serimaju.realm');
/**
 * Only these are emptied before each test. A test that depends on another table being empty
 * deletes its rows itself, as with `product_special_price` and `cust_doc_template`.
 */
const TABLES = [
  'updateLog',
  'preference_user',
  'customer_table',
  'salesperson_customer_table',
  'customer_salesperson_branch',
  'product_uom_price_table',
] as const;

/** Pictures are still downloading after the last reply. These are queued behind them. */
const picturesFetched = () =>
  fetchPictures(
    db,
    [1, 2, 3].map((place) => `${office.url}/images/${place}`),
  );

beforeEach(async () => {
  await office.reset();
  for (const table of TABLES) db.from(table).delete();
});
// Pictures may still be queued for the office after the last test, so it stays open until they are
// through.
afterAll(async () => {
  await picturesFetched();
  await office.close();
});

it('downloads everything for a new salesperson, but only once', async () => {
  await workFor('serimaju', '2');
  const told: Progress[] = [];
  const first = await DownloadManager.handleDownload(EVERYTHING, (progress) => told.push(progress));
  expect(first).toEqual({ answer: '1', isFirst: true, failed: [] });
  // Compares each table with the server's own count under the same name, so that a partly stored
  // table is named in the failure.
  expect({
    custInCloud: db.from('customer_table').count(),
    productInCloud: db.from('product_table').count(),
    defPriceInCloud: db.from('product_uom_price_table').count(),
    priceTagInCloud: db.from('product_special_price').count(),
    productImageInCloud: db.from('product_image_table').count(),
    categoryInCloud: db.from('category_table').count(),
    outSoInCloud: db.from('outstanding_so').count(),
    purchasePriceInCloud: db.from('product_purchase_price').count(),
  }).toEqual(await getDataCount());
  const image = db.from('product_image_table').first()?.image_url ?? '';
  await picturesFetched();
  expect(pictures.filter((path) => path === image.replace('@dir', '/device-files'))).toHaveLength(1);

  const shares = told.map(({ share }) => share);
  // The share may stay the same but not fall: [0.2, 0.5, 0.4] would differ from its sorted copy
  // [0.2, 0.4, 0.5].
  expect(shares).toEqual([...shares].sort((a, b) => a - b));
  expect(told.at(-1)?.share).toBe(1);
  expect(told.map(({ name }) => name)).toContain('Product image');

  // From here on every connection is dropped, so the second call can only succeed without a reply
  // from the server.
  await office.misbehave({ match: '*', do: 'dropBefore', times: 999 });
  expect(await DownloadManager.handleDownload(NOTHING_MORE)).toEqual({
    answer: '1',
    isFirst: false,
    failed: [],
  });
});

it('keeps the PDF settings of another salesperson on the device', async () => {
  await workFor('serimaju', '2');
  // One setting is present and the other missing. The defaults may fill only the gap: '0' has to
  // survive, while the removed key becomes '1'.
  deviceStore.set('@pdf:pspremark', '0');
  deviceStore.remove('@pdf:pcode');
  DownloadManager.manageDefaultSettings();
  expect(['@pdf:pspremark', '@pdf:pcode'].map((key) => deviceStore.get(key))).toEqual(['0', '1']);
});

it('reports missing data after a lost connection and completes it on the next call', async () => {
  await workFor('serimaju', '2');
  // Two different faults, one for each name expected in `failed`: the refused upload type belongs
  // to the basic settings, the dropped unit prices to the price list.
  await office.misbehave(
    { match: 'product_download_uom_batch', do: 'dropBefore', times: 2 },
    { match: 'salesperson_upload_type', do: 'refuse' },
  );
  const cut = await DownloadManager.handleDownload(NOTHING_MORE);
  expect(cut).toEqual({ answer: '0', isFirst: true, failed: ['Basic settings', 'Product price list'] });
  expect(db.from('product_uom_price_table').count()).toBe(0);
  const again = await DownloadManager.handleDownload(NOTHING_MORE);
  // `isFirst` is still true because the cut download doesn't count as the first one. The faults
  // are used up by now, so the missing prices arrive.
  expect(again).toEqual({ answer: '1', isFirst: true, failed: [] });
  expect(db.from('product_uom_price_table').count()).toBeGreaterThan(0);
});

it('succeeds for a new company without categories whose server writes a warning before the reply', async () => {
  await workFor('serimaju', '2');
  // The JSON starts only after two lines of HTML, and `categoryList: null` has to count as an
  // empty list rather than as a failure.
  const reply = '<br />\n<b>Warning</b>: no rows<br />\n{"key":1,"result":{"categoryList":null}}';
  await office.misbehave({ match: 'category_list', do: 'answer', times: 9, reply });
  expect(await DownloadManager.handleDownload(NOTHING_MORE)).toEqual({
    answer: '1',
    isFirst: true,
    failed: [],
  });
});

it('remembers data missing from the first download and fetches it with the next connection', async () => {
  await workFor('serimaju', '2');
  db.from('product_special_price').delete();
  // The four drops last for the download and the first `fetchMissing`. Only the second
  // `fetchMissing` gets a reply, which is why the name is still listed in between.
  await office.misbehave({ match: 'special_price', do: 'dropBefore', times: 4 });
  const first = await DownloadManager.handleDownload(NOTHING_MORE);
  // The answer is '1' although a part failed: missing special prices don't make the first download
  // fail as a whole, but they must be remembered by name.
  expect(first).toEqual({ answer: '1', isFirst: true, failed: ['Product price list'] });
  await DownloadManager.fetchMissing();
  expect(await DownloadManager.namesOfMissing()).toEqual(['Product price list']);
  await DownloadManager.fetchMissing();
  expect(await DownloadManager.namesOfMissing()).toEqual([]);
  expect(db.from('product_special_price').count()).toBeGreaterThan(0);
});

it("stops waiting for a server that accepts requests but doesn't reply", async () => {
  await workFor('serimaju', '2');
  await office.misbehave({ match: '*', do: 'silence', times: 999 });
  // Faking only these two lets 25 seconds pass at once while the real network and `setImmediate`
  // go on working.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const download = DownloadManager.handleDownload(NOTHING_MORE);
  await vi.advanceTimersByTimeAsync(25_000);
  vi.useRealTimers();
  expect(await download).toMatchObject({ answer: '0', isFirst: true });
});

it("can stop a first download after another salesperson's has ended", async () => {
  await office.misbehave({ match: '*', do: 'silence', times: 999 });
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const begin = async (salesperson: string) => {
    await workFor('serimaju', salesperson);
    // Counted anew for each download because the colleague's timeout is still pending when the
    // second one begins. Waiting for a count above zero would then end too early.
    const timers = vi.getTimerCount();
    const download = DownloadManager.handleDownload(NOTHING_MORE);
    // The download's timeout starts with its first request.
    while (vi.getTimerCount() === timers) await setImmediate();
    // An async function waits for a promise that it returns. Wrapped in an object, the download
    // can be handed over while it is still running.
    return { download };
  };
  const colleagues = await begin('2');
  // The colleague's download is 25 seconds old after both steps (15 + 10) and has timed out, while
  // the own one, begun at 15, is only 10 seconds old and still waiting.
  await vi.advanceTimersByTimeAsync(15_000);
  const own = await begin('3');
  await vi.advanceTimersByTimeAsync(10_000);
  vi.useRealTimers();
  await colleagues.download;
  // The end of the colleague's download must not have cleared what `stopFirst` needs for the own
  // one. With real timers back, the faked timeout can't end that download instead.
  DownloadManager.stopFirst();
  expect(await own.download).toMatchObject({ answer: '0' });
});

it('can be stopped at any time, so that nothing more is stored', async () => {
  await workFor('serimaju', '2');
  await office.misbehave({ match: '*', do: 'silence', times: 999 });
  const download = DownloadManager.syncAll();
  // Entering `withoutDownloads` is what stops the sync, so an empty callback is enough. The server
  // stays silent, and the interrupted parts come back as missing.
  await withoutDownloads(async () => {});
  expect(await download).toContain('Company information');
});

it('delays the replies to other requests until the work is done', async () => {
  await workFor('serimaju', '2');
  await office.misbehave({ match: 'onesignalPlayerId', do: 'delay', ms: 100 });
  const registering = registerDeviceForPush('phone-9', '1');
  const isStored = () => db.get('doc_id', 2)?.device_token === 'phone-9';
  // The reply is due after about 100 ms, well within the 500 ms of work. It must not be stored
  // when the work ends, but has to be once `registering` is done.
  const wasStored = await withoutDownloads(async () => {
    await new Promise((resolve) => setTimeout(resolve, 500));
    return isStored();
  });
  await registering;
  expect([wasStored, isStored()]).toEqual([false, true]);
});

it('stores warehouses that the server lists by code', async () => {
  await workFor('serimaju', '2');
  const warehouse = { wh_status: 1, wh_name: 'Van' };
  // An object with the codes as keys in place of a list. Its entries must be stored just like
  // those of a list.
  const warehouseList = {
    MAIN: { wh_code: 'MAIN', ...warehouse },
    VAN77: { wh_code: 'VAN77', ...warehouse },
  };
  await office.misbehave({
    match: 'getWarehouse',
    do: 'answer',
    reply: { key: 1, result: { warehouseList } },
  });
  expect(await DownloadManager.updateGeneralInfo()).toBe('1');
  expect(db.get('client_warehouse_non_user', 'VAN77')).toBeDefined();
});

it("keeps the company's information if the server only returns an error", async () => {
  await workFor('serimaju', '2');
  await DownloadManager.updateGeneralInfo();
  const before = db.from('generalInfo_table').all();
  // The reply claims success with `key: 1`, and only its content shows that it is an error. Read
  // as a record with missing members, it would replace the stored information with empty values.
  const reply = { key: 1, result: { error: 'Deadlock found' } };
  await office.misbehave({ match: 'general_info', do: 'answer', times: 2, reply });
  expect(await DownloadManager.updateGeneralInfo()).toBe('0');
  expect(db.from('generalInfo_table').all()).toEqual(before);
});

it("fails if a picture can't be downloaded, but skips pictures missing on the server", async () => {
  await workFor('serimaju', '2');
  // The office has no picture at this address. Such a picture can't be had by trying again, so the
  // answer is still '1'.
  await office.change('serimaju', 'images', 5001, { image_url: `${office.url}/images` });
  expect(await DownloadManager.updateProductImage()).toBe('1');
  // Here the connection itself fails, which may pass. The answer is '0' and the address is
  // recorded in `missing_picture`, so that it can be tried again.
  await office.change('serimaju', 'images', 5001, { image_url: 'http://localhost:1/away.png' });
  expect(await DownloadManager.updateProductImage()).toBe('0');
  expect(db.get('missing_picture', 'http://localhost:1/away.png')).toBeDefined();
});

it('fetches a picture again only if it is missing or its row was sent anew', async () => {
  await workFor('serimaju', '2');
  // Waits for pictures of earlier tests and then forgets the missing ones, since either could add
  // paths to the list checked below.
  await picturesFetched();
  db.from('missing_picture').delete();
  // Read at each request, so that the same server fails with 503 at first and delivers once this
  // is set to 200.
  let status = 503;
  const weak = createServer((_, response) => response.writeHead(status).end()).listen(0);
  const { port } = weak.address() as AddressInfo;
  await office.change('serimaju', 'images', 5001, { image_url: `http://localhost:${port}/weak.png` });
  expect(await DownloadManager.updateProductImage()).toBe('0');

  const pathOf = (id: number) =>
    db.get('product_image_table', id)?.image_url?.replace('@dir', '/device-files');
  // Emptied to see what the next call stores. The failing picture is tried again and gives '0',
  // but those already on the device must not be fetched a second time.
  pictures.length = 0;
  expect(await DownloadManager.updateProductImage()).toBe('0');
  expect(pictures).toEqual([]);

  // The address of 5002 stays the same, but the change makes the server send its row anew. That is
  // enough for its picture to be fetched again, along with the missing 5001.
  await office.change('serimaju', 'images', 5002, { sequence_no: 9 });
  status = 200;
  expect(await DownloadManager.updateProductImage()).toBe('1');
  // An earlier download may still fetch the missing one, too.
  expect(new Set(pictures)).toEqual(new Set([pathOf(5001), pathOf(5002)]));
  weak.close();
});

it("doesn't fetch missing pictures twice while another download fetches them, too", async () => {
  await workFor('serimaju', '2');
  await DownloadManager.updateProductImage();
  // Counts the requests for the 200 pictures. Two downloads that each fetched all of them would
  // make 400, so the limit of 300 leaves room for some overlap but not for a second full round.
  let asked = 0;
  const album = createServer((_, response) => {
    asked += 1;
    response.end();
  }).listen(0);
  const { port } = album.address() as AddressInfo;
  const rows = Array.from({ length: 200 }, (_, place) => ({
    product_image_id: 9000 + place,
    product_id: 1,
    image_url_web: `http://localhost:${port}/${place}.png`,
    active_status: 1,
  }));
  db.upsert('product_image_table', rows);
  // Listing the addresses as missing makes them due for any download that catches up on pictures,
  // not just for the one that received the rows.
  db.upsert(
    'missing_picture',
    rows.map(({ image_url_web }) => ({ address: image_url_web })),
  );
  await DownloadManager.updateMobileSettings();
  expect(await DownloadManager.updateProductImage()).toBe('1');
  await picturesFetched();
  // Up to 50 are recorded together.
  expect(asked).toBeLessThan(300);
  // This table isn't emptied between tests. Rows left here would point later picture downloads to
  // a server that is closed.
  db.from('product_image_table').where(gte('product_image_id', 9000)).delete();
  album.close();
});

it('can be stopped while a picture download hangs', async () => {
  await workFor('serimaju', '2');
  const silent = createServer().listen(0);
  // The server has no handler, so the request arrives and stays unanswered. The listener is added
  // before the download starts so that the event can't be missed.
  const asked = once(silent, 'request');
  const { port } = silent.address() as AddressInfo;
  await office.change('serimaju', 'images', 5001, { image_url: `http://localhost:${port}/late.png` });
  const download = DownloadManager.updateProductImage();
  await asked;
  await withoutDownloads(async () => {});
  expect(await download).toBe('0');
  // `close` lets open connections finish, and the hanging one might not. They are therefore cut
  // first.
  silent.closeAllConnections();
  silent.close();
});

it('syncs everything in order and returns what is missing', async () => {
  await workFor('serimaju', '2');
  const told: Progress[] = [];
  expect(await DownloadManager.syncAll((progress) => told.push(progress))).toEqual([]);
  expect(told.at(-1)).toMatchObject({ share: 1, ended: 19, parts: 19 });
  expect(db.get('updateLog', 'all-sync')).toBeDefined();
  const [unit] = db.from('product_uom_price_table').all();
  await office.change('serimaju', 'unitPrices', unit?.product_uom_price_id ?? 0, { product_std_price: 99 });
  // `after: 1` lets the first request for unit prices through and drops the next two, so the price
  // list breaks off halfway.
  await office.misbehave({ match: 'product_download_uom_batch', after: 1, do: 'dropBefore', times: 2 });
  expect(await DownloadManager.syncAll()).toEqual(['Product price list']);
  expect(await DownloadManager.syncAll()).toEqual([]);
  // The price changed before the interrupted sync. If that sync counted as complete, the next one
  // could skip the row and the device would keep the old price.
  const { product_std_price } = db.get('product_uom_price_table', unit?.product_uom_price_id) ?? {};
  expect(product_std_price).toBe(99);
});

it('downloads only their own data for customers who order for themselves', async () => {
  await workFor('serimaju', '101', '300-A001');
  expect(await DownloadManager.handleSelfOrderDownload()).toMatchObject({ answer: '1', failed: [] });
  const codes = db.from('customer_table').pick('cust_code');
  expect(codes).toEqual([{ cust_code: '300-A001' }]);
});

it("fetches a customer's own record under its changed code, but the login doesn't wait for it", async () => {
  await workFor('serimaju', '901', '300-A001');
  await DownloadManager.handleSelfOrderDownload();
  await office.change('serimaju', 'customers', '300-A001', { cust_code: '300-A099' });
  await workFor('serimaju', '901', '300-A099');
  // With the whole server silent, the login can only answer '1' if it doesn't wait for the
  // download of the customer's record.
  await office.misbehave({ match: '*', do: 'silence', times: 99 });
  const later = { answer: '1', isFirst: false, failed: [] };
  expect(await DownloadManager.handleSelfOrderDownload()).toEqual(later);
  // Stops the requests that still hang from the silent login, so that the next call starts its own
  // and gets replies.
  await withoutDownloads(async () => {});
  await office.misbehave();
  expect(await DownloadManager.handleSelfOrderDownload()).toEqual(later);
  // The record arrives after the call has returned, so it has to be polled for.
  await vi.waitFor(() => expect(db.get('customer_table', '300-A099')).toBeDefined());
});

describe("before a customer's order", () => {
  // Runs after the outer `beforeEach`, so each of these tests starts as the customer with the
  // listed tables already emptied.
  beforeEach(() => workFor('serimaju', '901', '300-A001'));

  it('asks only for what has changed, without recording a download or pictures', async () => {
    // Nothing is expected to answer at this address. Had the update tried to fetch the picture,
    // the address would turn up in `missing_picture`.
    const image_url = 'http://localhost:1/new.png';
    await office.change('serimaju', 'customers', '300-A001', { selling_price_type: 'VIP' });
    await office.change('serimaju', 'products', 'KOPI01', { image_url });
    await office.change('serimaju', 'unitPrices', 20_001, { product_std_price: 99 });
    expect(await DownloadManager.updatePrices(new Date())).toBe('1');
    const prices = db.from('product_uom_price_table').pick('product_std_price');
    // The table was emptied before the test, so a single row proves that only the changed price
    // was sent and not the whole list.
    expect(prices).toEqual([{ product_std_price: 99 }]);
    expect(db.get('customer_table', '300-A001')?.cust_price_tag).toBe('VIP');
    expect(db.from('updateLog').count()).toBe(0);
    expect(db.get('missing_picture', image_url)).toBeUndefined();
  });

  it("doesn't wait for other downloads", async () => {
    const silent = ['getProjectInfo', 'category_list', 'product_group', 'product_package', 'event_items'];
    await office.misbehave(...silent.map((match) => ({ match, do: 'silence' as const })));
    const requests = vi.spyOn(globalThis, 'fetch');
    const isAsked = (name: string) => requests.mock.calls.some(([address]) => String(address).includes(name));
    const other = DownloadManager.updateProductList();
    // Waits until all five silent requests are on their way. Otherwise the update could finish
    // before the other download blocks anything.
    while (!silent.every(isAsked)) await setImmediate();
    requests.mockRestore();
    expect(await DownloadManager.updatePrices(new Date())).toBe('1');
    // Stops the other download and waits for it to end, so that it can't store anything during the
    // next test.
    await withoutDownloads(() => other);
  });

  // The last column is the number of requests to wait for before the clock moves: five when prices
  // and the customer are requested, but only one while the time is outstanding.
  it.each([
    ['prices and the customer', ['special_price', 'mobile/customer'], 5],
    ['the time', ['getServerTime'], 1],
  ])('ends all requests after ten seconds without a reply for %s', async (_, silent, asked) => {
    const requests = vi.spyOn(globalThis, 'fetch');
    await office.misbehave(...silent.map((match) => ({ match, do: 'silence' as const, times: 9 })));
    // Forgets calls made while the faults were set up, so that only requests of the update count
    // towards `asked`.
    requests.mockClear();
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const update = DownloadManager.updatePrices(new Date());
    while (requests.mock.calls.length < asked) await setImmediate();
    await vi.advanceTimersByTimeAsync(10_000);
    vi.useRealTimers();
    expect(await update).toBe('0');
    const ended = requests.mock.calls.filter(([address]) => /special_price|customer/.test(String(address)));
    // Answering '0' in time isn't enough: the signal of each matching request must be aborted, so
    // that no late reply can still be processed.
    expect(ended.map(([, request]) => request?.signal?.aborted)).toEqual(ended.map(() => true));
    requests.mockRestore();
  });
});

it("adds the team's customers for a leader, and removes them only after the leader's own were downloaded", async () => {
  const customers = () => db.from('customer_table').count();
  await workFor('serimaju', '3');
  await DownloadManager.updateCustomerList();
  const own = customers();
  // The setting maps a leader to the team: salesperson 3 leads salesperson 2, whose customers are
  // added to the leader's own.
  await office.change('serimaju', 'settings', 'app_sp_group', { status: '{"3":[{"id":2}]}' });
  expect(await DownloadManager.updateCustomerList()).toBe('1');
  const withTeam = customers();
  expect(withTeam).toBeGreaterThan(own);

  await office.change('serimaju', 'settings', 'app_sp_group', { status: '{"3":0}' });
  // The leader's first request gets through and the next two are dropped. The list is incomplete
  // then, so nothing may be removed until the following call succeeds.
  await office.misbehave({ match: 'salesperson_customer', after: 1, do: 'dropBefore', times: 2 });
  await DownloadManager.updateCustomerList();
  expect(customers()).toBe(withTeam);
  await DownloadManager.updateCustomerList();
  expect(customers()).toBe(own);
});

it("removes the customers of a former team member, except the leader's own", async () => {
  const customers = () => db.from('customer_table').sort('cust_code').pick('cust_code');
  await workFor('serimaju', '3');
  await DownloadManager.updateCustomerList();
  const own = customers();
  await office.change('serimaju', 'settings', 'app_sp_group', { status: '{"3":[{"id":2}]}' });
  await DownloadManager.updateCustomerList();
  // The negative id marks salesperson 2 as a former member. Unlike an empty team, it names whose
  // customers have to go.
  await office.change('serimaju', 'settings', 'app_sp_group', { status: '{"3":[{"id":-2}]}' });
  await DownloadManager.updateCustomerList();
  // Known branches must not add their customers again.
  await DownloadManager.updateCustomerList();
  // Compares codes instead of counts, because a customer that the leader serves as well must stay
  // when the former member's are removed.
  expect(customers()).toEqual(own);
});

it('keeps the customer of an unsent order without offering it after its salesperson has left the team', async () => {
  await workFor('serimaju', '3');
  await DownloadManager.updateCustomerList();
  const own = db.from('customer_table').count();
  await office.change('serimaju', 'settings', 'app_sp_group', { status: '{"3":[{"id":2}]}' });
  await DownloadManager.updateCustomerList();
  const before = servedCustomers(db, 3).pick('cust_code');
  // Status 0 stands for an unsent order, which still needs its customer. It is stored before the
  // member leaves, since the removal has to take it into account.
  db.upsert('order_table', {
    random_id: '1',
    order_id: 'SO-1',
    order_date: '2026-03-05',
    order_remark: '',
    order_status: 0,
    cust_code: '300-A001',
    salesperson_id: 3,
  });

  await office.change('serimaju', 'settings', 'app_sp_group', { status: '{"3":[{"id":-2}]}' });
  await DownloadManager.updateCustomerList();
  // Deleted before the checks, so that a failing one doesn't leave the order behind for later
  // tests, which don't empty this table.
  db.from('order_table').delete();
  expect(db.get('customer_table', '300-A001')).toBeDefined();
  // Exactly one customer is left besides the leader's own: the one with the order. Its row stays,
  // but `servedCustomers` must no longer offer it.
  expect(db.from('customer_table').count()).toBe(own + 1);
  expect(before).toContainEqual({ cust_code: '300-A001' });
  expect(servedCustomers(db, 3).pick('cust_code')).not.toContainEqual({ cust_code: '300-A001' });
});

it('offers and sends only the present codes after the server has changed them', async () => {
  const { outgoingDocument } = await import('@/documents/transfer/outgoingDocument');
  const { writeDocument } = await import('@/documents/writeDocument');
  const { unsoldLines } = await import('@/documents/lines/unsoldLines');
  const { taxRates } = await import('@/storage/readers/taxRates');
  const { storePayment } = await import('@/documents/payments/storePayment');
  const { send } = await import('@/outbox/send');
  await workFor('serimaju', '2');
  await DownloadManager.syncAll();
  const products = () => db.from('product_table').where({ product_status: 1 });
  // Taken before any code changes. A renamed record that stayed on offer under its old code as
  // well would raise these counts.
  const before = { customers: servedCustomers(db, 2).count(), products: products().count() };
  const order_item_id = 1;
  // The old product code occurs in the line itself and again inside the JSON text of
  // `return_item`. Both have to be replaced before sending.
  const line = {
    order_item_id,
    random: '1',
    product_code: 'MEE02',
    unit_uom: 'PKT',
    quantity: 1,
    unit_price: 2,
    sub_total: 2,
    status: 0,
    return_item: JSON.stringify({
      invoice_code: 'IV-1',
      invoice_details: [{ item_code: 'MEE02', quantity: 3 }],
    }),
  };
  const order = { random: '1', order_id: 'SO-9', cust_code: '300-A001', sales_person_id: 2, order_status: 0 };
  const document = { ...order, order_date: '2026-03-05', order_remark: '', updated_at: new Date() };
  writeDocument(db, { document, lines: [line], type: 'credit' } as never);
  const paid = { payment_id: 'OR-9', cust_code: '300-A001', salesperson_id: 2, payment_amount: 5 };
  const payment_id = storePayment(db, { ...paid, line: { payment_method: 'CASH' } });

  await office.change('serimaju', 'customers', '300-A001', { cust_code: 'NEW-1' });
  // The order keeps its own rate of 6 under the old code, while the server renames the product and
  // sets 10. After the sync, the new code must still lead to 6.
  db.upsert('order_table', { order_id: 'SO-9', tax_rates: '{"MEE02":6}' });
  await office.change('serimaju', 'products', 'MEE02', { product_code: 'MEE-2', sst_amount: 10 });
  await DownloadManager.syncAll();
  expect(taxRates(db, [{ code: 'MEE-2', order_id: 'SO-9' }])({ code: 'MEE-2', order_id: 'SO-9' })).toBe(6);
  expect({ customers: servedCustomers(db, 2).count(), products: products().count() }).toEqual(before);
  // The new codes must reach every level of the document: the customer, the lines and both sides
  // of the knock-off, whose quantity of 3 comes from the invoice in `return_item`.
  expect(outgoingDocument(db, 'SO-9', 'final', new Date())).toMatchObject({
    order: { cust_code: 'NEW-1', OrderitemList: [{ product_code: 'MEE-2' }] },
    knockOff: [
      {
        cn_ko_items: [
          { cn_item: { product_code: 'MEE-2' }, ko_item: { product_code: 'MEE-2', quantity: 3 } },
        ],
      },
    ],
  });
  expect(await send(db, 'payment', payment_id, 'draft')).toMatchObject({ isTaken: true });
  expect(await office.received('transfer_payment')).toMatchObject([{ object: { cust_code: 'NEW-1' } }]);
  // The recoveries count rows on the device as well. Leftovers under old codes would make these
  // counts differ from the server's.
  for (const { fix, inCloud, count } of RECOVERIES)
    if (/^(customer|product)$/.test(fix)) expect(count(db)).toBe((await getDataCount())?.[inCloud]);
  const savedLines = () => db.from('order_item_table').where({ order_id: 'SO-9' }).all();
  const hasPrices = () => db.from('product_uom_price_table').where({ product_code: 'MEE-2' }).exists();
  expect([unsoldLines(db, savedLines()), hasPrices()]).toEqual([[], true]);

  // Both codes return to ones that the device has already replaced. Offers, the saved line and the
  // order must follow back, and no prices may remain under 'MEE-2'.
  await office.change('serimaju', 'customers', 'NEW-1', { cust_code: '300-A001' });
  await office.change('serimaju', 'products', 'MEE-2', { product_code: 'MEE02' });
  await DownloadManager.syncAll();
  expect({ customers: servedCustomers(db, 2).count(), products: products().count() }).toEqual(before);
  expect([unsoldLines(db, savedLines()), hasPrices()]).toEqual([[], false]);
  expect(db.get('order_table', 'SO-9')?.cust_code).toBe('300-A001');
});

it('keeps two products on sale that have the same id', async () => {
  await workFor('serimaju', '2');
  const product_id = db.get('product_table', 'MEE02')?.product_id ?? 0;
  const twin = { product_id, product_code: 'TWIN', product_name: 'Twin', product_status: 1 };
  // Gives the server a second product with the id of MEE02, so that only the code tells them
  // apart.
  await office.change('serimaju', 'products', 'TWIN', twin);
  for (const table of ['product_table', 'updateLog'] as const) db.from(table).delete();
  await DownloadManager.syncAll();
  // Changes just one of the twins. If its new row replaced products by id, MEE02 would go off sale
  // and the count would be 1 instead of 2.
  await office.change('serimaju', 'products', 'TWIN', { product_name: 'Twin, large' });
  await DownloadManager.syncAll();
  expect(db.from('product_table').where({ product_id, product_status: 1 }).count()).toBe(2);
});

it("keeps the last documents of a colleague's customers", async () => {
  const withDocuments = { ...NOTHING_MORE, downloadDocTemplate: true };
  const customers = () =>
    new Set(
      db
        .from('cust_doc_template')
        .all()
        .map(({ cust_code }) => cust_code),
    );
  await workFor('serimaju', '2');
  await DownloadManager.handleDownload(withDocuments);
  const [first = '', ...others] = customers();
  // Marks rows from the first download. They must outlast the colleague's download, but be
  // replaced when salesperson 2 fetches the documents again.
  db.from('cust_doc_template').where({ cust_code: first }).update({ doc_id: 'OLD' });
  await workFor('serimaju', '3');
  await DownloadManager.handleDownload(withDocuments);
  expect([...customers()]).toEqual(expect.arrayContaining([first, ...others]));
  await workFor('serimaju', '2');
  expect(await downloadTemplates()).toBe('1');
  expect(db.from('cust_doc_template').where({ doc_id: 'OLD' }).count()).toBe(0);
});

it.each([
  ['after', { do: 'delay', ms: 500 }, true],
  ['even without', { do: 'dropBefore', times: 2 }, false],
] as const)("asks for last documents %s the customers of a leader's team", async (_, fault, hasTeam) => {
  await workFor('serimaju', '3');
  db.from('cust_doc_template').delete();
  await office.change('serimaju', 'settings', 'app_sp_group', { status: '{"3":[{"id":2}]}' });
  // The leader's own customers arrive with the first request; the fault hits the team's. A delay
  // of 500 ms has to be waited for, while a lost connection must not keep the leader's own
  // documents from being fetched.
  await office.misbehave({ match: 'salesperson_customer', after: 1, ...fault });
  await DownloadManager.handleDownload({ ...NOTHING_MORE, downloadDocTemplate: true });
  const hasDocument = (cust_code: string) => db.from('cust_doc_template').where({ cust_code }).exists();
  // 300-C001 is the leader's own customer and 300-A001 comes from the team, so only the second
  // depends on the fault.
  expect([hasDocument('300-C001'), hasDocument('300-A001')]).toEqual([true, hasTeam]);
});

// The first three replies mean that there are no documents, which isn't a failure. With the same
// `key: 0`, only the message separates "No record found" from a real error.
it.each([
  [null, []],
  ['No records', []],
  [{ key: 0, message: 'No record found' }, []],
  [{ key: 0, message: 'Deadlock found' }, ['Last Document']],
  ['Deadlock found', ['Last Document']],
])('keeps the last documents if the server only returns %j', async (reply, failed) => {
  await workFor('serimaju', '2');
  const sold = { quantity: 1, unit_uom: 'PKT', sub_total: 2 };
  // Stored beforehand to show that neither an empty reply nor an error removes documents already
  // on the device.
  db.upsert('cust_doc_template', { doc_id: 'IV-1', doc_item_id: 1, cust_code: '300-A001', ...sold });
  await office.misbehave({ match: 'getCustDocTmpl', do: 'answer', times: 2, reply });
  const first = await DownloadManager.handleDownload({ ...NOTHING_MORE, downloadDocTemplate: true });
  // A failed part must be reported now and also remembered for a later attempt, so both lists have
  // to agree.
  expect([first.failed, await DownloadManager.namesOfMissing()]).toEqual([failed, failed]);
  expect(db.get('cust_doc_template', 1)).toBeDefined();
});

it('adds all customers for a leader of everybody, even if the logins arrive late', async () => {
  await workFor('serimaju', '1');
  // The team of this leader is everybody, which the device can't know before the logins are there.
  // Old rows would hide a download that doesn't wait for them.
  db.from('login_table').delete();
  await office.misbehave({ match: 'salesperson_login', do: 'delay', ms: 500 });
  await DownloadManager.handleDownload(NOTHING_MORE);
  const first = db.from('customer_table').count();
  await DownloadManager.updateCustomerList();
  // If the first download had gone ahead without the logins, this second update would add
  // customers and the count would grow.
  expect(db.from('customer_table').count()).toBe(first);
});
