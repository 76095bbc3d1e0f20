import { afterEach, beforeEach, vi } from 'vitest';
import type { App } from './app';
import { navigationOf } from './navigation';
import { enterFirst, enterOrder } from './steps';
import { expect, test } from './test';
import { failed, randomFrom, untidy } from './untidyReplies';

/** `SEED=7 ROUNDS=1` repeats the round that an error names; more rounds search for more. */
const SEED = Number(process.env.SEED ?? 1);
const ROUNDS = Number(process.env.ROUNDS ?? 2);

const CUSTOMER = { cust_code: '300-A001', cust_company_name: 'Kedai Runcit Pak Mat' };
/** What the screens are opened for has to be found, and switches decide what they show. */
const KEPT = /300-A001|IV-00001|"customer_id":"?101\b|KOPI01|"JOB-3001"|"(module|login)":|"name":"app_/;

/** What no user should read */
const ODD = /\b(1899|1969|197\d)\b|\bNaN\b|undefined|\[object|Infinity|Invalid Date|can’t be shown|\bnull\b/;
const SAYS_FAILED = /didn’t answer|could not be loaded|connection|try again/i;
/** The log tells of what was refused. */
const REPORTED = /passed over|\[Error: The answer has|Invalid URL/;

const { fetch } = globalThis;
let change = (reply: unknown): unknown => reply;
let waiting = 0;

const fetchChanged: typeof fetch = async (...request) => {
  if (/\/images\//.test(String(request[0]))) return fetch(...request);
  waiting += 1;
  try {
    const answer = await fetch(...request);
    const headers = { 'Content-Type': answer.headers.get('Content-Type') ?? '' };
    if (!/json/.test(headers['Content-Type'])) return answer;
    return new Response(JSON.stringify(change(await answer.json())), { status: answer.status, headers });
  } finally {
    waiting -= 1;
  }
};

beforeEach(() => {
  vi.stubGlobal('fetch', fetchChanged);
});
afterEach(() => {
  change = (reply) => reply;
  vi.unstubAllGlobals();
});

const answered = async (app: App): Promise<void> => {
  await app.settled();
  await app.until(() => waiting === 0, 'every answer');
  await app.settled();
};

const makeUntidy = (seed: number): void => {
  const random = randomFrom(seed);
  change = (reply) => untidy(reply, random, KEPT);
};
type Page = readonly [stack: string, screen: string, ...presses: (string | RegExp)[]];

const PARAMS = {
  customer: CUSTOMER,
  param: CUSTOMER,
  unique_key: 'JOB-3001',
  product: { product_code: 'KOPI01' },
  from: 'addorder',
};

/** What asks the office when it is opened, for the staff */
const PAGES: readonly Page[] = [
  ['Customer', 'CustomerInvoiceDetails', 'IV-00001'],
  ['Customer', 'CustomerInvoiceDetails', 'Outstanding'],
  ['Customer', 'CustomerInsight'],
  ['Customer', 'CustomerInsight', 'CREDIT TERM'],
  ['Customer', 'Customer'],
  ['Customer', 'CustomerDetails'],
  ['PriceHistory', 'LastSellingItems'],
  ['ServiceRequest', 'ServiceRequestDtl', 'CHECK-IN'],
  ['ServiceRequest', 'ServiceRequestDtl', 'SEEN BY'],
  ['Payment', 'Payment', 'Select Customer', 'KEDAI RUNCIT PAK MAT'],
  ['PurchaseRequestHistory', 'PurchaseRequestHistory', 'Pending'],
  ['StockTakeBag', 'StockTakeTemplate', /^Shelf, small/, 'KOPI01', 'History'],
  ['StockTakeBag', 'StockTakeTemplate', /^Shelf, small/, 'KOPI01', 'Stktake History'],
  ['Cart', 'AddProduct'],
  ['Cart', 'AddProduct', 'Details', 'Price History'],
  ['Settings', 'Sync', 'Data Recovery'],
];

const NUMBERS = [1, 2, 3, 4];
const TIME = '2026-12-30 10:00:00';
const ACTIVITY = {
  visit_report: NUMBERS.map((number) => ({
    person_met: `Person ${number}`,
    remark1: `Remark ${number}`,
    checkin_location: `Place ${number}`,
    checkin_time: TIME,
    checkout_time: TIME,
    location_lat: '3.1',
    location_lng: 101.5,
    uploads: [{ upload_image: 'http://office.invalid/images/tin.png' }],
    location_log: [{ latitude: 3.1, longitude: 101.5 }],
  })),
  seen_log: NUMBERS.map((number) => ({ login_id: 2 + number, name: `Reader ${number}`, time: TIME })),
  images: [],
};
const REQUESTS = NUMBERS.map((number) => ({
  doc_id: `PR-${number}`,
  location: 'HQ',
  doc_date: TIME,
  delivery_date: TIME,
  doc_remark: `Remark ${number}`,
  items: [{ product_code: 'MEE02', product_name: 'Mi Segera', quantity: 3 }],
}));

test('untidy records hide nothing that can be read, and a failure is no empty list', async ({
  phone,
  office,
}) => {
  const reply = (match: string, extraData: unknown) =>
    ({ match, do: 'answer', times: 1e6, reply: { result: 1, extraData } }) as const;
  await office.misbehave(reply('checkin/activity', ACTIVITY), reply('mobile/purchasereq', REQUESTS));
  makeUntidy(SEED);
  const app = await phone.open();
  await enterFirst(app);
  await enterOrder(app, 'KEDAI RUNCIT PAK MAT', 'Kopi-O Kampung', 3);
  const { openAlone } = await navigationOf(app, 'Drawer', 'Menu');

  const usual = new Map<Page, readonly string[]>();
  const open = async (page: Page): Promise<string[]> => {
    const [stack, screen, ...presses] = page;
    await openAlone(stack, screen, PARAMS);
    await answered(app);
    for (const name of presses) {
      // What failed to load has nothing to press.
      if (usual.has(page) && !app.find(name).length) break;
      await app.press(name, 0);
      await answered(app);
    }
    return app.shown().split(' | ');
  };
  const wrong: string[] = [];
  const note = (page: Page, round: string, shown: readonly string[]) => {
    const faults = phone.device.faults.splice(0).filter((fault) => !REPORTED.test(fault));
    for (const fault of [...shown.filter((text) => ODD.test(text)), ...faults]) {
      wrong.push(`${page.join(' › ')} (${round}): ${fault.split('\n')[0]}`);
    }
  };

  change = (same) => same;
  for (const page of PAGES) {
    const shown = await open(page);
    usual.set(page, shown);
    note(page, `downloaded with seed ${SEED}`, shown);
  }
  const compare = async (round: string) => {
    for (const page of PAGES) {
      const shown = await open(page);
      note(page, round, shown);
      const before = usual.get(page) ?? [];
      const lost = before.filter((text) => !shown.includes(text));
      if (lost.length < before.length / 2 || shown.some((text) => SAYS_FAILED.test(text))) continue;
      wrong.push(
        `${page.join(' › ')} (${round}): ${lost.length} of ${before.length} texts are gone, such as ${lost.slice(0, 3)}`,
      );
    }
  };
  change = failed;
  await compare('failed');
  for (let seed = SEED; seed < SEED + ROUNDS; seed += 1) {
    makeUntidy(seed);
    await compare(`seed ${seed}`);
  }
  expect(wrong).toEqual([]);
});
