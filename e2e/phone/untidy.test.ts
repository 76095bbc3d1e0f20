/*
 * Compares what pages show under normal replies with what they show when replies are irregular,
 * spelled differently or failed. A replaced `fetch` passes JSON replies through the current
 * `change` and counts open requests, so that a page is read only after its answers are in. The
 * first walk over the pages records their texts, and later walks report odd texts, faults and lost
 * content against that record. The steps in the test therefore depend on their order, and `change`
 * must be set before each walk.
 */
import { afterEach, beforeEach, vi } from 'vitest';
import { spelledOtherwise } from '@/app/testSpelling';
import type { AreaName } from '@/navigation/routes';
import type { App } from './app';
import { navigationOf } from './navigation';
import { enterFirst, enterOrder, logIn } from './steps';
import { expect, test } from './test';
import { ACTIVITY, REQUESTS } from './untidyRecords';
import { failed, randomFrom, untidy } from './untidyReplies';

/** `SEED=7 ROUNDS=1` repeats the round named in an error. More rounds test more variants. */
const SEED = Number(process.env.SEED ?? 1);
/**
 * By default seeds 1 and 2 are run. `SEED=7 ROUNDS=1` runs only seed 7, which is then also used
 * for the download and the spelling.
 */
const ROUNDS = Number(process.env.ROUNDS ?? 2);

/** Needed to find and open the records. Switches decide what is shown. */
const KEPT = /300-A001|IV-0000|"customer_id":"?101\b|KOPI01|"JOB-3001"|"(module|login)":|"name":"app_/;
/** Text that users must never see. */
const ODD = /\b(1899|1969|197\d)\b|\bNaN\b|undefined|\[object|Infinity|Invalid Date|can’t be shown|\bnull\b/;
const SAYS_FAILED = /didn’t answer|could not be loaded|connection|try again/i;
/** Refused replies are logged as expected. A page or row that fails to render is a fault. */
const REPORTED = /^'\[VTv2\] (?!rendering)/;

/**
 * Taken before the global is stubbed; otherwise `fetchChanged` would call itself without end.
 */
const { fetch } = globalThis;
const asItIs = (reply: unknown): unknown => reply;
/**
 * Read when a reply arrives, not when its request is sent, so switching it also affects requests
 * still under way.
 */
let change = asItIs;
let waiting = 0;

const fetchChanged: typeof fetch = async (...request) => {
  // Image requests are neither changed nor counted, so `answered` doesn't wait for them.
  if (/\/images\//.test(String(request[0]))) return fetch(...request);
  waiting += 1;
  try {
    const answer = await fetch(...request);
    const headers = { 'Content-Type': answer.headers.get('Content-Type') ?? '' };
    if (!/json/.test(headers['Content-Type'])) return answer;
    // Just the status and content type are carried over, because headers such as the length
    // wouldn't fit the rewritten body.
    return new Response(JSON.stringify(change(await answer.json())), { status: answer.status, headers });
  } finally {
    // Runs for failed requests too; otherwise the count would stay above 0 and `answered` would
    // wait in vain.
    waiting -= 1;
  }
};

beforeEach(() => {
  vi.stubGlobal('fetch', fetchChanged);
});
afterEach(() => {
  change = asItIs;
  vi.unstubAllGlobals();
});

/**
 * The first settling lets the page send its requests, and the last one lets it render their
 * answers.
 */
const answered = async (app: App): Promise<void> => {
  await app.settled();
  await app.until(() => waiting === 0, 'every answer');
  await app.settled();
};

type Page = readonly [stack: string, screen: string, ...presses: (string | RegExp)[]];

interface Walk {
  readonly enter: (app: App) => Promise<void>;
  readonly area: AreaName;
  /** Visible after the start. */
  readonly first: string;
  /** Pages that request data from the office when they open. */
  readonly pages: readonly Page[];
}

const STAFF: Walk = {
  enter: async (app) => {
    await enterFirst(app);
    await enterOrder(app, 'KEDAI RUNCIT PAK MAT', 'Kopi-O Kampung', 3);
  },
  area: 'Drawer',
  first: 'Menu',
  pages: [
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
  ],
};

const SHOP: Walk = {
  enter: async (app) => {
    await logIn(app, 'shop');
    await app.see('Favourites');
  },
  area: 'Tab',
  first: 'Favourites',
  pages: [
    ['Dashboard', 'Dashboard'],
    ['Dashboard', 'Product'],
    ['UserStatement', 'StatementView'],
    ['UserStatement', 'StatementView', 'IV-00002'],
  ],
};

const CUSTOMER = { cust_code: '300-A001', cust_company_name: 'Kedai Runcit Pak Mat' };
/**
 * The same parameters go to each page, whichever of them it reads, so a new page may need another
 * entry here.
 */
const PARAMS = {
  customer: CUSTOMER,
  param: CUSTOMER,
  unique_key: 'JOB-3001',
  product: { product_code: 'KOPI01' },
  from: 'addorder',
};

test.for([
  ['the staff', STAFF],
  ['a customer', SHOP],
] as const)(
  'untidy records hide nothing from %s, and a failure is no empty list',
  async ([, walk], { phone, office }) => {
    // The high count keeps the reply in force through all rounds instead of being used up by the
    // first page.
    const reply = (match: string, extraData: unknown) =>
      ({ match, do: 'answer', times: 1e6, reply: { result: 1, extraData } }) as const;
    await office.misbehave(reply('checkin/activity', ACTIVITY), reply('mobile/purchasereq', REQUESTS));

    // Keyed by the page's own array, so two entries for the same screen with different presses
    // have separate records.
    const usual = new Map<Page, readonly string[]>();
    const wrong: string[] = [];
    const lookAround = async (round: string, isSame = false): Promise<void> => {
      // Starts the app anew on the same device, so the walk relies on the login and data left by
      // `enter`.
      const app = await phone.open();
      const { openAlone } = await navigationOf(app, walk.area, walk.first);
      for (const page of walk.pages) {
        const [stack, screen, ...presses] = page;
        const before = usual.get(page);
        await openAlone(stack, screen, PARAMS);
        await answered(app);
        // In the first walk `before` is undefined, so a missing name goes on to the press instead
        // of ending the loop.
        for (const name of presses) {
          // If loading failed, there is nothing to press.
          if (before && !app.find(name).length) break;
          await app.press(name, 0);
          await answered(app);
        }
        const texts = app.shown().split(' | ');
        // Compares by text alone: if one of two equal texts disappears, nothing counts as lost.
        const lost = before?.filter((text) => !texts.includes(text)) ?? [];
        const faults = [
          ...texts.filter((text) => ODD.test(text)),
          ...phone.device.faults.splice(0).filter((fault) => !REPORTED.test(fault)),
        ];
        const added = texts.filter((text) => !before?.includes(text));
        // Long lists may show more or fewer rows.
        if (isSame && lost.length > 0 && added.length > 0) {
          faults.push(`shows ${added.slice(0, 3)} instead of ${lost.slice(0, 3)}`);
        }
        // With 10 texts before, losing 5 is accepted and losing 6 is a fault, unless the page says
        // that loading failed.
        if (before && lost.length > before.length / 2 && !texts.some((text) => SAYS_FAILED.test(text))) {
          faults.push(`${lost.length} of ${before.length} texts are gone, such as ${lost.slice(0, 3)}`);
        }
        wrong.push(...faults.map((fault) => `${round}, ${page.join(' › ')}: ${fault.split('\n')[0]}`));
        // Only the first walk is recorded, so later damage can't become the new standard.
        if (!before) usual.set(page, texts);
      }
    };
    // Starts a new random sequence, so a seed doesn't depend on the rounds before it.
    const makeUntidy = (seed: number): void => {
      const random = randomFrom(seed);
      change = (answer) => untidy(answer, random, KEPT);
    };

    // The login and download get untidy records, while the first walk gets normal replies. Its
    // record thus shows the pages with untidy data already on the phone.
    makeUntidy(SEED);
    await walk.enter(await phone.open());
    change = asItIs;
    await lookAround(`downloaded with seed ${SEED}`);
    const random = randomFrom(SEED);
    change = (answer) => spelledOtherwise(answer, random);
    // Spelling mustn't alter what is shown, so here even one text replaced by another is a fault.
    await lookAround(`spelled otherwise with seed ${SEED}`, true);
    change = failed;
    await lookAround('no answer can be read');
    for (let seed = SEED; seed < SEED + ROUNDS; seed += 1) {
      makeUntidy(seed);
      await lookAround(`seed ${seed}`);
    }
    expect(wrong).toEqual([]);
  },
);
