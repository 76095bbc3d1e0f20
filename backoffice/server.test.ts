/*
 * Runs a real back office on a free port and checks its replies over HTTP, the way the app calls
 * it. One server is shared by the tests, and its data is reset before each of them, so none
 * depends on what another sent. Small helpers wrap the kinds of call: act for the handler's
 * actions, ask for any path with a JSON reply, and send for the test controls that change rows or
 * request faults. Many tests follow the same pattern: read a state, send a record, and read again
 * to see its effect.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import type { Row } from './data/table';
import type { Fault } from './faults';
import type { Received } from './office';
import { startBackOffice } from './server';

let backOffice: Awaited<ReturnType<typeof startBackOffice>>;

beforeAll(async () => {
  // Port 0 lets the system choose a free port, so the tests must take the address from
  // backOffice.url.
  backOffice = await startBackOffice({ port: 0, webRoot: '', large: false });
});
afterAll(() => backOffice.close());
// Returning the promise makes the test wait until the reset is complete.
beforeEach(() => send('reset', {}));

/**
 * Parses the reply as JSON whatever its status. A dropped connection or a body that isn't JSON
 * therefore rejects, which the fault tests rely on.
 */
const ask = async (path: string, init?: RequestInit) =>
  (await fetch(`${backOffice.url}/${path}`, init)).json();

const send = (path: string, content: unknown) => ask(path, { method: 'POST', body: JSON.stringify(content) });

/**
 * The action is named both in the address and in the data. An undefined object is left out of the
 * JSON altogether.
 */
function act(name: string, object?: unknown, client = 'serimaju') {
  const form = new FormData();
  form.append('data', JSON.stringify({ request: name, client, object }));
  return ask(`handler.php?action=${name}`, { method: 'POST', body: form });
}

const login = (username: string, password: string) => {
  const form = new FormData();
  form.append('loginInfo', JSON.stringify({ username, password }));
  return ask('handler.php?action=login', { method: 'POST', body: form });
};

describe('login', () => {
  // toMatchObject compares just the fields listed, so other fields of the reply may change freely.
  // The client isn't sent along: the reply's api field tells which one the login belongs to.
  it.each([
    ['sales', 'demo', { key: '1', api: 'serimaju', salesperson_id: 2, isSalesperson: '1' }],
    ['shop', 'demo', { key: '1', api: 'serimaju', isSalesperson: '0', cust_code: '300-A001' }],
    ['tools', 'demo', { key: '1', api: 'KinabaluHW', salesperson_id: 2 }],
    ['sales', 'wrong', { key: '0' }],
  ])('replies to %s with the password "%s"', async (username, password, reply) => {
    expect(await login(username, password)).toMatchObject(reply);
  });

  // Registers the same device twice, before and after the login's row is locked, so the lock is
  // the only difference between the two replies.
  it('refuses a locked device at its registration', async () => {
    const register = () => act('onesignalPlayerId', { login_id: '2', device_token: 'phone' });
    expect((await register()).result.lock).toBeUndefined();
    await send('change', { client: 'serimaju', table: 'logins', key: 2, set: { device_locked: true } });
    expect((await register()).result).toMatchObject({ unique: '7', lock: '1' });
  });
});

it('continues the numbers of each login from the highest one received', async () => {
  // SO-KS-8-99 has the higher number but another suffix, so it must not affect the numbers of SA.
  for (const order_id of ['SO-SA-7-44', 'SO-KS-8-99', 'INV-SA-7-18'])
    await act('transfer_order', { order_id });
  const { result } = await act('salesperson_login');
  const numbers = result.doc_id.find((row: Row) => row.doc_suffix === 'SA');
  // 44 and 18 come from the ids just sent. No CS id was sent, so CS-230 comes from the server's
  // own data.
  expect(numbers).toMatchObject({ so_prefix: 'SO-44', inv_prefix: 'INV-18', cash_prefix: 'CS-230' });
});

// Every plain object inherits a constructor property, so a simple lookup by name would find a
// function where no entry exists.
it('ignores names of inherited properties', async () => {
  expect(await act('constructor')).toMatchObject({ key: 0 });
  // The body has to be the JSON string "0", since the number 0 would fail toBe.
  expect(await ask('webview/app/constructor.php?client=serimaju')).toBe('0');
  // This reply is a page and not JSON, so it is fetched without ask.
  const page = await fetch(`${backOffice.url}/share?code=${btoa('<script>alert(1)</script>')}`);
  expect(await page.text()).not.toContain('<script>');
});

describe('downloads', () => {
  const page = (start: number, date = '2017-08-08') =>
    act('special_price', { salesperson_id: '2', date, start: String(start), size: '100' });

  it('return pages that add up to the total', async () => {
    // The fourth page must be empty, so this test needs data with at most 300 special prices.
    const pages = [await page(0), await page(100), await page(200), await page(300)];
    const ids = pages.flatMap((reply) =>
      reply.result.productPriceList.map((row: Row) => row.product_price_id),
    );
    // The set would be smaller than the total if a row came twice in place of another, so this
    // catches both repeated and skipped rows.
    expect(new Set(ids.map(String)).size).toBe(pages[0].api.total);
    expect(pages[3].result.productPriceList).toEqual([]);
  });

  it('return only the rows changed since the last download', async () => {
    // Uses the server's clock and not the test's, as the app does between downloads.
    const { mysql_time } = await ask('webview/app/getServerTime.php?client=serimaju');
    expect((await page(0, mysql_time)).api.total).toBe(0);
    const change = { client: 'serimaju', table: 'specialPrices', key: 70_001, set: { active_status: 0 } };
    await send('change', change);
    const { api, result } = await page(0, mysql_time);
    expect(api.total).toBe(1);
    // A row with active_status 0 still has to be delivered, or the app would never learn of the
    // change.
    expect(result.productPriceList[0]).toMatchObject({ product_price_id: 70_001, active_status: 0 });
  });
});

describe('received records', () => {
  const order = (remark: string) => ({ order_id: 'SO-SA-7-42', order_remark: remark, OrderitemList: [] });
  const received = (): Promise<Received[]> => ask('received?kind=transfer_order');

  it('are stored once per id, with the latest content', async () => {
    expect(await act('transfer_order', order('first'))).toMatchObject({
      key: 1,
      api: { order_id: 'SO-SA-7-42' },
    });
    await act('transfer_order', order('second'));
    // For arrays, toMatchObject also checks the length, so this proves that there is a single
    // record. It was received twice and holds the second remark.
    expect(await received()).toMatchObject([
      { id: 'SO-SA-7-42', times: 2, object: { order_remark: 'second' } },
    ]);
  });

  it('tell which lines of a document were left out instead of cancelled', async () => {
    // Sends the document with the given lines, where 1 marks a cancelled one, and returns the ids
    // the server then reports as left out.
    const leftOut = async (lines: Record<string, number>, cancel_status = 0) => {
      const OrderitemList = Object.entries(lines).map(([order_item_id, status]) => ({
        order_item_id,
        cancel_status: status,
      }));
      await act('transfer_order', { order_id: 'SO-SA-7-42', cancel_status, OrderitemList });
      return (await received())[0]?.leftOut.map((line) => line.order_item_id);
    };
    expect(await leftOut({ tea: 0, milk: 0, rice: 1 })).toEqual([]);
    // Tea was open and is now absent without being cancelled, so it is reported. Rice is absent
    // too, but was cancelled before.
    expect(await leftOut({ milk: 1 })).toEqual(['tea']);
    // Tea is still unaccounted for and stays reported, while milk was cancelled in the previous
    // step.
    expect(await leftOut({ salt: 0 })).toEqual(['tea']);
    // Cancelling tea late settles it, and now the open salt is absent.
    expect(await leftOut({ tea: 1 })).toEqual(['salt']);
    // Cancelling the whole document settles its lines, even though none are sent.
    expect(await leftOut({}, 1)).toEqual([]);
  });

  // A reply given as an object is compared by its listed fields, a string exactly, and undefined
  // means that the connection breaks. The last column is the number of records stored despite the
  // failure: wrongId and dropAfter store the order first and spoil just the answer.
  it.each<[Fault['do'], reply: object | string | undefined, arrived: number]>([
    ['refuse', { key: 5, message: 'No stock' }, 0],
    ['invalidJson', 'Invalid json format', 0],
    ['wrongId', { key: 1, api: { order_id: 'SO-SA-7-429' } }, 1],
    ['dropBefore', undefined, 0],
    ['dropAfter', undefined, 1],
  ])('fails once when requested: %s', async (kind, reply, arrived) => {
    await send('faults', [{ match: 'SO-SA-7-42', do: kind, key: 5, message: 'No stock' }]);
    // Not awaited yet, because the dropped cases need the promise itself to check that it rejects.
    const answer = act('transfer_order', order(''));
    if (reply === undefined) await expect(answer).rejects.toThrow();
    else if (typeof reply === 'string') expect(await answer).toBe(reply);
    else expect(await answer).toMatchObject(reply);
    expect(await received()).toHaveLength(arrived);

    expect(await act('transfer_order', order(''))).toMatchObject({ api: { order_id: 'SO-SA-7-42' } });
    // Still one record, also where the first attempt had arrived, because the repeated order has
    // the same id. The fault is used up by then, so the second call succeeds.
    expect(await received()).toHaveLength(1);
  });

  it('can fail after a number of successful calls', async () => {
    // after: 1 lets one call through, the second is refused, and the third succeeds because the
    // fault applies once.
    await send('faults', [{ match: 'special_price', do: 'refuse', after: 1 }]);
    const answered: boolean[] = [];
    for (let call = 0; call < 3; call++) {
      const reply = await act('special_price', { date: '2017-08-08', start: '0', size: '1' });
      answered.push(Boolean(reply.result));
    }
    expect(answered).toEqual([true, false, true]);
  });
});

it('speaks Chinese with a Chinese app, but stores English', async () => {
  const jobs = async (language: string): Promise<Row> => {
    // The first header selects the client and the second the language of the reply.
    const headers = { 'X-Client-Comp': 'serimaju', 'Accept-Language': language };
    const reply = await ask('v1/checkin/schedcust?salesperson_id=6&sched_id=0', { headers });
    return reply.extraData[0].schedule_list[0];
  };
  const { id, tags } = await jobs('zh');
  // tags is JSON text inside the reply, so it is compared as a string.
  expect(tags).toBe('{"维修":["滤网"]}');
  const body = new FormData();
  body.append('id', String(id));
  body.append('tags', '{"维修":["漏水"]}');
  const headers = { 'X-Client-Comp': 'serimaju', 'Accept-Language': 'zh' };
  // No content type is set, because fetch has to add its own with the boundary of the form.
  await ask('v1/checkin/sched', { method: 'PUT', headers, body });
  // Reading the job in English shows that the Chinese words were translated back when stored, both
  // the key and its entry.
  expect((await jobs('en')).tags).toBe('{"SERVICE":["LEAK"]}');
});

it("a leader's reports have all customers of the team", async () => {
  const headers = { 'X-Client-Comp': 'serimaju' };
  // Returns the number of customers from two reports that get there differently: the codes printed
  // in the route sheet and the count in the insight's summary.
  const counts = async (person: number) => {
    // %2B is an encoded plus sign, as a bare + in a query would be read as a space.
    const report = async (path: string) =>
      (await ask(`v1/${path}?salesperson_id=${person}&date_option=%2B7`, { headers })) as Row;
    const { data } = (await report('report/route')).extraData as { data: string };
    const { searched_customers } = (await report('mobile/customerageing/insight')).message as Row;
    // The sheet arrives as Base64, and its customer codes look like 300-A001. Without any code,
    // match gives null and the count is undefined, which fails the comparison.
    return [atob(data).match(/300-\w+/g)?.length, searched_customers];
  };
  const { result } = await act('salesperson_customer', { main_sp: '3', salespersonid: '0', date: '' });
  // The download for the same person sets the expected number, so the reports must cover the same
  // customers as the app has.
  expect(await counts(3)).toEqual([result.length, result.length]);
  expect(await counts(1)).toEqual([28, 28]);
});

describe('received records change later replies', () => {
  // Unwraps extraData, where the REST calls put their result.
  const rest = (path: string) =>
    ask(`v1/${path}`, { headers: { 'X-Client-Comp': 'serimaju' } }).then(({ extraData }) => extraData);
  const post = (page: string, fields: Record<string, string>) => {
    const body = new FormData();
    for (const [name, value] of Object.entries(fields)) body.append(name, value);
    return ask(`webview/app/${page}?client=serimaju`, { method: 'POST', body });
  };

  it('a job is sent to the people involved, and is done when its visit is', async () => {
    const jobsOf = async (person: number): Promise<Row[]> =>
      (await rest(`checkin/schedcust?salesperson_id=${person}&sched_id=0`)).flatMap(
        (customer: Row) => customer.schedule_list,
      );
    // Person 3 isn't involved, which shows that jobs aren't simply sent to everyone.
    expect(await jobsOf(3)).toEqual([]);
    const open = (await jobsOf(6)).find((job) => Number(job.sched_status) === 0);
    // The schedule is JSON text within the record, and its id is what ties the visit to the job.
    const visit = { check_in_id: 'V1', status: 2, schedule: JSON.stringify({ id: open?.id }) };
    await act('transfer_check_in', visit);
    // Downloads the jobs again and finds the same one by id, so the check covers what the server
    // now says.
    const done = (await jobsOf(6)).find((job) => job.id === open?.id);
    expect(done).toMatchObject({ sched_status: 1, in_progress: 0 });
  });

  it("an appointment is done when its visit is, and the merchandiser's next download says so", async () => {
    const appointmentsSince = async (date: string): Promise<Row[]> =>
      (await act('salesperson_customer', { main_sp: '5', salespersonid: '0', date })).result.flatMap(
        (customer: Row) => customer.appointments,
      );
    const open = (await appointmentsSince('2017-08-08')).find((entry) => Number(entry.appmnt_status) === 0);
    // Taken before the visit is sent, so the visit's effect falls after it.
    const { mysql_time } = await ask('webview/app/getServerTime.php?client=serimaju');
    const visit = { check_in_id: 'V1', status: 2, schedule: JSON.stringify({ id: open?.id }) };
    await act('transfer_check_in', visit);
    // toEqual on the whole list means that this appointment is the only one downloaded, with
    // nothing but its status changed.
    expect(await appointmentsSince(mysql_time)).toEqual([{ ...open, appmnt_status: 1 }]);
  });

  it('the documents of a signed month link to the signed file', async () => {
    const months = async () =>
      (await ask('webview/app/agingDetailed.php?client=serimaju&custCode=300-A001&postDated=0')).statistics;
    const [{ data }] = await months();
    const date = data[0].date.slice(0, 7);
    // Day 31 is used for shorter months too. It isn't a real date there, but as text it sorts
    // after each real day of the month.
    const period = { date_from: `${date}-01`, date_to: `${date}-31` };
    await post('uploadSignedStatement.php', { cust_code: '300-A001', file: btoa('%PDF signed'), ...period });
    const [{ signed }] = await months();
    // Node's fetch accepts no relative address, so the link must be complete. The file went up as
    // Base64 and must come back decoded.
    expect(await (await fetch(signed)).text()).toBe('%PDF signed');
  });

  it('a note can trigger a refusal', async () => {
    // No fault is requested here: the number in the note alone decides the key of the reply.
    const order = { order_id: 'SO-1', order_delivery_note: 'REFUSE 5' };
    expect(await act('transfer_order', order)).toMatchObject({ key: 5 });
  });
});
