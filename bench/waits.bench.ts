/*
 * Measures waits of a salesperson in the built app, and prints a table with a column for each
 * revision. Each revision gets its own office and browser profile, and `prepare` saves a long
 * order in it before the first round. `measureRound` then visits the revisions in turn and returns
 * its figures under the names in `TARGETS`, which also link them to their limits. Whatever `open`
 * starts is put in `stops` and ended in reverse order, even after a failure.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type BrowserContext, chromium, type Locator, type Page } from '@playwright/test';
import { it } from 'vitest';
import { buildForTests } from '../e2e/buildApp';
import { enter, slide } from '../e2e/login';
import { officeAt } from '../e2e/office';
import { openNewOrder, openSavedOrders } from '../e2e/takeOrder';
import { browserToStart } from '../tools/browser';
import { checkOut } from './checkOut';
import { middleOf, verdictOn } from './measure';
import { startOffice } from './startOffice';
import { NOTE_CLICKS, timeUntil } from './timeUntil';

/**
 * Measures the longest waits in the large demo company. `BEFORE=8a7654d` also measures them in that revision,
 * alternately.
 */

/** "4x" means with the processor slowed down four times. */
const TARGETS = {
  'customers opened after a restart, without a change': [0, 'kB'],
  'customers opened again, without a change': [0, 'kB'],
  'first visit at 1.6 Mbit/s, until the login form': [4.5, 's'],
  'start at 4x, until the menu': [2.8, 's'],
  'visits of the day at 4x': [0.4, 's'],
  'document of 300 lines at 4x': [0.4, 's'],
} as const;

type Wait = keyof typeof TARGETS;

/**
 * A figure may be missing: the first visit and the sizes have no processor time. The table leaves
 * out such rows.
 */
type Figures = Partial<Record<Wait | `${Wait}, processor time`, number>>;

const ROUNDS = 3;
const SLOWDOWN = 4;
const LINES = 300;
const SETTLED_AFTER = 3000;
const PACKED_AFTER = 35_000;
/**
 * The throughput is in bytes a second: 200,000 × 8 = 1.6 Mbit/s. The latency is in ms.
 */
const POOR_LINE = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 200_000 };

interface App {
  readonly baseURL: string;
  readonly context: BrowserContext;
}

const firstVisit = async (baseURL: string): Promise<number> => {
  // A newly launched browser has nothing cached, unlike the lasting profile of the other waits.
  const browser = await chromium.launch(browserToStart());
  const page = await browser.newPage({ baseURL });
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Network.enable');
  await devTools.send('Network.emulateNetworkConditions', POOR_LINE);
  await page.goto('/', { waitUntil: 'commit' });
  const time = await timeUntil(page, 'LOGIN');
  await browser.close();
  return time / 1000;
};

const menuEntry = async (page: Page, name: string): Promise<Locator> => {
  await page.getByRole('button', { name: 'Menu' }).click();
  const entry = page.getByRole('navigation').getByRole('button', { name, exact: true });
  // Waits until the menu has opened.
  await entry.hover();
  return entry;
};

const openEntry = async (page: Page, name: string): Promise<void> => {
  await (await menuEntry(page, name)).click();
  await page.waitForTimeout(SETTLED_AFTER);
};

/** Opens the customer list and returns the size of what it received. */
const openCustomers = async (page: Page): Promise<number> => {
  // Removes the entries of earlier openings, so that the search below can't find an old one.
  await page.evaluate(() => performance.clearResourceTimings());
  await openEntry(page, 'Customer');
  // Playwright misses some of the requests that pass the service worker.
  const size = await page.waitForFunction(() => {
    const received = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const list = received.find(({ name, responseStatus }) => responseStatus && name.includes('/bysalesman'));
    return list && { inBytes: list.encodedBodySize };
  });
  return Number((await size.jsonValue())?.inBytes) / 1000;
};

/**
 * The order of the steps matters. The page is new, so its first navigation is the start and the
 * first opening of the customers follows a restart. The slowdown covers just the three waits
 * marked 4x and is lifted before the sizes are read.
 */
const measureRound = async ({ baseURL, context }: App): Promise<Figures> => {
  const figures: Figures = {
    'first visit at 1.6 Mbit/s, until the login form': await firstVisit(baseURL),
  };
  const page = await context.newPage();
  const devTools = await context.newCDPSession(page);
  await devTools.send('Performance.enable');
  // The browser keeps a running total in seconds, so a wait is the difference of two readings.
  const processorTime = async (): Promise<number> => {
    const { metrics } = await devTools.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'ThreadTime')?.value ?? Number.NaN;
  };
  const measure = async (wait: Wait, open: () => Promise<unknown>, text: string): Promise<void> => {
    const before = await processorTime();
    await open();
    figures[wait] = (await timeUntil(page, text)) / 1000;
    // Read before the pause, so that work done after the text has appeared isn't counted. The
    // pause then keeps that work out of the next wait.
    figures[`${wait}, processor time`] = (await processorTime()) - before;
    await page.waitForTimeout(SETTLED_AFTER);
  };

  /** Clicks where the mouse is. Finding the button first would count as processor time. */
  const click = async (): Promise<void> => {
    await page.mouse.down();
    await page.mouse.up();
  };

  await devTools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  await measure('start at 4x, until the menu', () => page.goto('/', { waitUntil: 'commit' }), 'Menu');
  await menuEntry(page, 'Activities');
  await measure('visits of the day at 4x', click, 'Ah Seng');
  await openSavedOrders(page);
  // Puts the mouse on a saved order in advance, so that the measured step is a bare click.
  await page.getByRole('button', { name: /SO-/ }).first().hover();
  await measure('document of 300 lines at 4x', click, `${LINES} Items`);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await page.getByRole('button', { name: 'Back' }).click();
  figures['customers opened after a restart, without a change'] = await openCustomers(page);
  // Leaves the customer list, so that the next call really opens it again.
  await openEntry(page, 'Activities');
  figures['customers opened again, without a change'] = await openCustomers(page);
  await page.close();
  return figures;
};

/** Logs in and saves a long order, copied from one that the office has. */
const prepare = async ({ context }: App): Promise<void> => {
  // 300 lines of 2 × 5 = 10 add up to the 3000 of the invoice. The codes run from KOPI01-001 to
  // KOPI01-300.
  const lines = Array.from({ length: LINES }, (_, place) => ({
    item_code: `KOPI01-${String(place + 1).padStart(3, '0')}`,
    item_name: 'Kopi',
    item_price: 5,
    quantity: 2,
    uom: 'PKT',
    discount: '',
    total_price: 10,
  }));
  const date = new Date().toISOString().slice(0, 10);
  const invoice = {
    id: 'long',
    code: 'LONG',
    type: 'Invoice',
    cust_code: '300-A002',
    salesperson_id: 2,
    date,
  };
  // The invoice has to be in the office before the login below, so that it can be offered as the
  // customer's last document.
  await officeAt(context.request).change('ledger', 'long', { ...invoice, due: date, amount: 3000, lines });
  const page = await context.newPage();
  await page.goto('/');
  await enter(page, 'sales');
  await page.getByRole('checkbox', { name: 'Last Document' }).click();
  await slide(page);
  await openNewOrder(page);
  await page.getByRole('button', { name: 'SELECT CUSTOMER' }).click();
  await page.getByRole('button', { name: 'Last Document' }).first().click();
  // Confirms that the prices are those of the invoice.
  await page.getByRole('dialog').getByRole('button').click();
  await page.getByRole('button', { name: 'SAVE', exact: true }).click();
  await page.getByRole('button', { name: 'SELECT CUSTOMER' }).waitFor();
  // As on later days: the database file has been compacted while the app was idle.
  await page.waitForTimeout(PACKED_AFTER);
  await page.close();
};

it('measures the longest waits', async () => {
  const { BEFORE } = process.env;
  // The present state comes last, and the verdict below relies on that.
  const revisions = BEFORE ? [BEFORE, 'now'] : ['now'];
  const profiles = mkdtempSync(join(tmpdir(), 'bench-'));
  const stops: (() => unknown)[] = [];
  const open = async (revision: string): Promise<App> => {
    const folder = revision === 'now' ? '.' : await checkOut(revision);
    const { url: baseURL, stop } = await startOffice(
      folder === '.' ? await buildForTests('web') : 'web',
      folder,
    );
    stops.push(stop);
    const context = await chromium.launchPersistentContext(join(profiles, revision), {
      ...browserToStart(),
      baseURL,
      viewport: { width: 412, height: 915 },
    });
    stops.push(() => context.close());
    context.setDefaultTimeout(120_000);
    // Without this script `timeUntil` would count from the opening of the page even after a click.
    await context.addInitScript(NOTE_CLICKS);
    return { baseURL, context };
  };
  try {
    const apps = await Promise.all(revisions.map(open));
    await Promise.all(apps.map(prepare));
    const rounds = apps.map((): Figures[] => []);
    for (let round = 0; round < ROUNDS; round += 1) {
      // One app at a time, so that the revisions don't slow each other down, and by turns, so that
      // a busy spell affects both.
      for (const [place, app] of apps.entries()) rounds[place]?.push(await measureRound(app));
    }
    const row = (cells: readonly string[]) =>
      cells.map((cell, place) => cell.padEnd(place ? 9 : 68)).join('');
    console.log(row(['', ...revisions, 'target']));
    for (const [wait, [target, unit]] of Object.entries(TARGETS)) {
      for (const what of [wait, `${wait}, processor time`] as (keyof Figures)[]) {
        // A figure that wasn't taken becomes NaN, which the median passes on, and the next line
        // skips the row.
        const figures = rounds.map((all) => middleOf(all.map((figure) => figure[what] ?? Number.NaN)));
        if (figures.some(Number.isNaN)) continue;
        const verdict =
          what === wait ? [String(target), verdictOn(figures.at(-1) ?? Number.NaN, unit, target)] : [];
        console.log(row([`${what} (${unit})`, ...figures.map((figure) => figure.toFixed(2)), ...verdict]));
      }
    }
  } finally {
    // Each browser was added after its office, so in reverse it closes first. The profiles can be
    // deleted once both are gone.
    for (const stop of stops.reverse()) await stop();
    rmSync(profiles, { recursive: true, force: true, maxRetries: 20, retryDelay: 200 });
  }
}, 1_800_000);
