/*
 * Runs the REST calls against a test office and checks three things: that the office understands
 * the requests, that replies are unwrapped or stored correctly, and that failures reach the caller
 * in the right form. Before each test the office is reset and a salesperson logs in with a
 * customer, because many calls read both from the active login. Messages for the message bar are
 * collected in `told`, which lets a test prove that an error was shown or that none was.
 */
import { afterAll, afterEach, beforeEach, expect, it, vi } from 'vitest';
import { EventBus } from '@/foundation/state/EventBus';
import { companyDB } from '@/storage/files/companyDB';
import type { TableName } from '@/storage/schema/tables';
import { openTestOffice, workFor } from '../testOffice';
import type { RestReply } from './client';

const office = await openTestOffice();
const { onResponse, restUrlEncode } = await import('./client');
const get = await import('./v3api_get');
const lists = await import('./customerLists');
const stored = await import('./v3api_getStored');
const post = await import('./v3api_post');
const put = await import('./v3api_put');

const told: unknown[] = [];
EventBus.addEventListener('showbottommessage', (text) => told.push(text));

const CUSTOMER = '300-A001';
const EVER = ['2000-01-01', '2100-01-01'] as const;

afterAll(office.close);
// The order matters: the login needs the office in its initial state, and `told` is emptied last
// so that messages from the reset or login aren't blamed on the test. Setting the length keeps the
// same array, which the listener goes on filling.
beforeEach(async () => {
  await office.reset();
  await workFor('serimaju', '2', CUSTOMER);
  told.length = 0;
});
// Some tests replace `fetch`; without this, the next test would still run through their stub.
afterEach(() => {
  vi.unstubAllGlobals();
});

// An undefined field keeps its place as an empty part, hence the `&&` after `a=1`. Null is sent as
// the word "null", and an object as encoded JSON.
it('encodes fields so that the server can count them', () => {
  const fields = { a: 1, b: undefined, c: 'x y&', d: null, e: { f: [true] } };
  expect(restUrlEncode(fields)).toBe('a=1&&c=x%20y%26&d=null&e=%7B%22f%22%3A%5Btrue%5D%7D');
});

// The result may be a number or text. Success without usable data gives `true`, while an empty
// list stays a list, so callers can tell them apart. A refusal gives `false` even if data came
// with it.
it.each<[RestReply, unknown]>([
  [{ result: '1' }, true],
  [{ result: 1, extraData: 0 }, true],
  [{ result: 1, extraData: [] }, []],
  [{ result: 0, extraData: [1], message: 'No' }, false],
])('unwraps %o to %o', (reply, data) => {
  expect(onResponse(reply)).toEqual(data);
  expect(onResponse(reply, true)).toEqual({ data, message: reply.message });
});

// The patterns are matched against the result as JSON. `^\[` therefore demands a list and
// `^{"data":` a report with its message beside it, and a failed call, which gives `false`, matches
// none of them.
it.each<[name: string, ask: () => Promise<unknown>, answer: RegExp]>([
  ['price history', () => get.v3api_getPriceHistory('MEE02', CUSTOMER), /^\[{"unique_id":".+\|MEE02"/],
  ['insight', () => get.v3api_getCustomerInsight('1'), /^{"data":{"\w.*"message":{"searched_customers"/],
  ['ageing', get.v3api_getCustomerAgeingReport, /^{"data":"PCFkb2N0eXBl/],
  ['terms', () => get.v3api_getCustomerInvoiceByTerm('30 DAYS', ...EVER), /"total_invoice":[1-9]/],
  ['listing', () => get.v3api_getInvoiceListPDF(...EVER, '30 DAYS', ''), /"base64":"PC/],
  ['open invoices', () => get.v3api_getOutstandingInvoiceHistory(CUSTOMER, 'MEE02'), /^\[/],
  ['pictures', () => get.v3api_getStockItemInfo('MEE02'), /^{"images":\[{"image_url"/],
  ['own report', () => get.v3api_getUDFBluetoothPrint('report/balances', ...EVER), /^"/],
  ['bills', () => get.v3api_getPaymentBillInfo('PM2-1'), /^{"bill"/],
  ['new customer', () => post.v3api_createCustomer({ cust_company_name: 'Baru' }), /"cms_customer":{.*Baru/],
  ['switch', () => put.v3api_putModule('app_udf', { a: 1 }), /^true$/],
])('sends requests that the server understands: %s', async (_name, ask, answer) => {
  expect(JSON.stringify(await ask())).toMatch(answer);
  // A call could return data and still report an error, so the message bar is checked too.
  expect(told).toEqual([]);
});

it.each<[name: string, download: () => Promise<unknown>, table: TableName, key: string | number]>([
  ['products', () => stored.v3api_getStocks(), 'product_table', 'KOPI01'],
  ['products found', () => stored.v3api_searchStock('mi segera'), 'product_table', 'MEE02'],
  ['categories', stored.v3api_getStockCategory, 'category_table', 1],
  ['the own customer', () => stored.v3api_getCurrentCustomer(), 'customer_table', CUSTOMER],
  ['customers', lists.v3api_getCustomerListBySalesman, 'customer_table', '300-A003'],
  ['jobs', () => stored.v3api_getCustomerSched(), 'customer_sched_table', 'JOB-3001'],
  ['templates', () => stored.v3api_getStockTemplate(false, true), 'stocktemplate', '21'],
  ['a project', () => stored.v3api_getProjectByCode('PRJ-COOL'), 'project_info', 'PRJ-COOL'],
  ['switches', stored.v3api_getModule, 'setting_table', 'app_invoice'],
])('stores %s', async (_name, download, table, key) => {
  // Emptied first, so that the row found below can only come from this download.
  companyDB().from(table).delete();
  await download();
  expect(companyDB().get(table, key)).toBeDefined();
});

// Having no jobs must differ from being refused: missing data gives an empty list, but a refusal
// gives `false`.
it.each([
  [{ result: 1, extraData: null }, []],
  [{ result: '1' }, []],
  [{ result: 0, message: 'Closed' }, false],
])('reads the scheduled jobs in %j', async (reply, jobs) => {
  await office.misbehave({ match: 'checkin/schedcust', do: 'answer', reply });
  expect(await stored.v3api_getCustomerSched()).toEqual(jobs);
});

// Downloading the categories again must not overwrite the picture paths that the first download
// left in the table.
it("keeps the paths of the categories' stored pictures", async () => {
  const { downloadProductCategory } = await import('@/api/downloads');
  await downloadProductCategory();
  const pictures = () => companyDB().from('category_table').sort('category_id').pick('category_image_url');
  const own = pictures();
  await stored.v3api_getStockCategory();
  expect(pictures()).toEqual(own);
});

// The table starts empty, so a count above 0 proves that the switches were stored before `apply`
// ran. `apply` counts only after an `await`, so its promise is still open when it returns.
it('resolves after the downloaded switches were applied', async () => {
  let applied = 0;
  const apply = async () => {
    await Promise.resolve();
    applied = companyDB().from('setting_table').count();
  };
  companyDB().from('setting_table').delete();
  expect(await stored.v3api_getMobileModule(apply)).toBe(true);
  expect(applied).toBeGreaterThan(0);
});

it('finds customers by any text', async () => {
  companyDB().from('customer_table').delete();
  // Contains characters with a meaning in URLs and SQL. The search must succeed and simply find
  // nobody.
  await lists.v3api_searchCustomerListBySalesman("d'warung & 100%");
  expect(companyDB().from('customer_table').pick('cust_code')).toEqual([]);
  // This search would find a customer, as the next one shows, but `isWanted` returns false and the
  // reply is dropped.
  await lists.v3api_searchCustomerListBySalesman("D'Warung Mama", () => false);
  expect(companyDB().from('customer_table').pick('cust_code')).toEqual([]);
  await lists.v3api_searchCustomerListBySalesman("D'Warung Mama");
  expect(companyDB().from('customer_table').pick('cust_code')).toEqual([{ cust_code: '300-A003' }]);
});

it('writes only changed customers', async () => {
  await lists.v3api_getCustomerListBySalesman();
  await office.change('serimaju', 'customers', CUSTOMER, { cust_company_name: 'New name' });
  const written: unknown[] = [];
  // The listeners are added after the first download, so they see only the second. Any change to
  // the relations would add an entry to `written` and break the comparison, although the whole
  // list was sent again.
  companyDB().onChange('customer_table', ({ modified }) => written.push(...modified));
  companyDB().onChange('salesperson_customer_table', (change) => written.push(change));
  await lists.v3api_getCustomerListBySalesman();
  expect(written).toEqual([CUSTOMER]);
});

// Nothing changed at the office, so a 304 would leave the deleted customer missing. The stored tag
// must no longer be used once rows are gone.
it('stores a known reply again after customers were deleted', async () => {
  const customers = () => companyDB().from('customer_table');
  await lists.v3api_getCustomerListBySalesman();
  const all = customers().count();
  customers().where({ cust_code: CUSTOMER }).delete();
  await lists.v3api_getCustomerListBySalesman();
  expect(customers().count()).toBe(all);
});

// With tags, the repeated search is answered by 304 and the one after the change by 200. Without
// tags, each search brings the full reply. The new name must arrive in both cases.
it.each([
  ['sends an ETag', true, '300-A001', [200, 304, 200]],
  ['sends no ETag', false, 'A001', [200, 200, 200]],
])('refreshes a customer list if the server %s', async (_name, isTagged, query, expected) => {
  const { fetch } = globalThis;
  const statuses: number[] = [];
  vi.stubGlobal('fetch', async (...asked: Parameters<typeof fetch>) => {
    const answer = await fetch(...asked);
    // Counts only GET requests, which are the searches here.
    if (asked[1]?.method === 'GET') statuses.push(answer.status);
    return isTagged ? answer : new Response(answer.body);
  });
  const search = () => lists.v3api_searchCustomerListBySalesman(query);
  expect([await search(), await search()]).toEqual([true, true]);
  await office.change('serimaju', 'customers', CUSTOMER, { cust_company_name: 'New name' });
  expect(await search()).toBe(true);
  expect(statuses).toEqual(expected);
  expect(companyDB().get('customer_table', CUSTOMER)?.cust_company_name).toBe('New name');
});

const request = {
  doc_id: 'PR-1',
  doc_date: '2026-03-05',
  salesperson_id: '2',
  doc_status: 1,
  location: null,
};

// An empty request gives null, and an accepted one its own `doc_id`. `doc_status` 1 is what the
// pending list asks for, and the location sent as null comes back as "0".
it('sends a purchase request and finds it again', async () => {
  expect(await post.v3api_createPurchaseReq({})).toBeNull();
  expect(await post.v3api_createPurchaseReq({ ...request, items: [{ product_code: 'MEE02' }] })).toBe('PR-1');
  const filter = { date: { from: EVER[0], to: EVER[1], type: 'doc_date' }, location: '' };
  expect(await get.v3api_getPendingPurchaseReq(filter, '2', 0)).toMatchObject([
    { doc_id: 'PR-1', location: '0', items: [{ product_code: 'MEE02' }] },
  ]);
});

// Only the first knock-off is sent, with its items as JSON text and a null field as the word
// "null". The single request received shows that the empty list sent nothing.
it('sends the first knock-off of a list', async () => {
  const knockOff = { cn_ko_id: 'KO-1', cn_ko_udf: null, cn_ko_items: [{ cn_item: {} }] };
  expect(await post.v3api_createCreditNoteKnockoff([knockOff])).toBe('KO-1');
  expect(await post.v3api_createCreditNoteKnockoff([])).toBe(false);
  expect(await office.received('mobile/orders/cnko')).toMatchObject([
    { object: { cn_ko_udf: 'null', cn_ko_items: '[{"cn_item":{}}]' } },
  ]);
});

// Only the 422 reaches `onRefused`. The 401 has no `result`, and the 500 isn't taken as a refusal
// although its reply looks like one. The call returns `false` in all three cases.
it.each([
  [422, { result: 0, message: 'Already knocked off' }, ['Already knocked off']],
  [401, { message: 'Unauthenticated' }, []],
  [500, { result: 0, message: 'Deadlock' }, []],
])('takes HTTP status %i as a refusal only if the record was refused', async (status, reply, reasons) => {
  const onRefused = vi.fn();
  const sending = vi.spyOn(globalThis, 'fetch');
  sending.mockResolvedValueOnce(new Response(JSON.stringify(reply), { status }));
  expect(await post.v3api_createCreditNoteKnockoff([{ cn_ko_id: 'KO-1' }], 'serimaju', onRefused)).toBe(
    false,
  );
  sending.mockRestore();
  expect(onRefused.mock.calls.flat()).toEqual(reasons);
});

// The refusal shows the server's message and the first lost connection an error text, each after
// its title. The payment call has no title, so it returns `false` without a message.
it('shows errors in the message bar if the call has a title', async () => {
  const filter = { date: { from: '', to: '', type: 'doc_date' }, location: '' };
  await office.misbehave(
    { match: 'mobile/purchasereq', do: 'refuse', message: 'Closed today' },
    { match: 'checkin/activity', do: 'dropBefore' },
    { match: 'webview/payment', do: 'dropBefore' },
  );
  expect(await get.v3api_getConfirmedPurchaseReq(filter, '2', 0)).toBe(false);
  expect(await get.v3api_getCheckinActivity('5')).toBe(false);
  expect(await get.v3api_getPaymentBillInfo('PM2-1')).toBe(false);
  expect(told).toEqual(['Confirmed Purchase req.: Closed today', expect.stringMatching(/^Checkin Info: .+/)]);
});
