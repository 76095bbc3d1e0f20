/*
 * Measures the opening of the built app in two lasting browser profiles, one for a user with much
 * data and one for a user with hardly any. The first visit and the login form come first, because
 * they need a profile that hasn't logged in. After both users have logged in and the app has sat
 * idle, the menu is opened in both by turns and the times are compared. Finally the large profile
 * shows whether React keeps working on screens that nobody touches.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type BrowserContext, chromium, type Page } from '@playwright/test';
import { it } from 'vitest';
import { buildForTests } from '../e2e/buildApp';
import { enterFirst } from '../e2e/login';
import { browserToStart } from '../tools/browser';
import { middleOf, report } from './measure';
import { startOffice } from './startOffice';
import { timeUntil } from './timeUntil';

const ROUNDS = 7;
const PACKED_AFTER = 35_000;

/**
 * Going on at `commit` lets the watch for the button begin before the page has drawn anything. No
 * click is noted in a new page, so the time counts from the start of its navigation.
 */
const openUntil = async (context: BrowserContext, button: string): Promise<number> => {
  const page = await context.newPage();
  await page.goto('/', { waitUntil: 'commit' });
  const time = await timeUntil(page, button);
  await page.close();
  return time;
};

/** The data in kB that a new visitor's browser downloads until the login form is usable. */
const firstVisit = async (page: Page): Promise<number> => {
  // The size of a request arrives later than its event, so the promises are collected here and
  // awaited once the network is quiet.
  const sizes: Promise<number>[] = [];
  page.on('requestfinished', (request) => {
    sizes.push(request.sizes().then(({ responseBodySize }) => responseBodySize));
  });
  // The database engine is loaded after the form.
  const engine = page.waitForResponse(/sqlite3.*\.wasm/);
  await page.goto('/');
  await page.getByRole('button', { name: 'LOGIN' }).waitFor();
  await (await engine).finished();
  await page.waitForLoadState('networkidle');
  const all = await Promise.all(sizes);
  await page.close();
  return all.reduce((sum, size) => sum + size, 0) / 1000;
};

/** React reports each commit to its developer tools. */
const COUNT_COMMITS = `globalThis.commits = 0;
  globalThis.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true, inject: () => 1, onCommitFiberUnmount() {}, onPostCommitFiberRoot() {},
    onCommitFiberRoot() { globalThis.commits += 1; },
  };`;

/** The number of React commits per second once the page has settled. */
const commitsAtRest = async (page: Page): Promise<number> => {
  // Takes the quietest of eight seconds. Counts of 3, 0, 1 and so on give 0, so a late update does
  // no harm, while work that repeats each second shows up.
  const seconds: number[] = [];
  for (let second = 0; second < 8; second += 1) {
    const before = Number(await page.evaluate('commits'));
    await page.waitForTimeout(1000);
    seconds.push(Number(await page.evaluate('commits')) - before);
  }
  return Math.min(...seconds);
};

const reportRest = async (context: BrowserContext): Promise<void> => {
  const page = await context.newPage();
  // React looks for the hook as it loads, so the script has to be in place before the page opens.
  await page.addInitScript(COUNT_COMMITS);
  await page.goto('/');
  await page.getByRole('button', { name: 'LUMOSEARCH' }).click();
  await page.getByRole('searchbox').fill('kampung');
  await page.getByText('KOPI01', { exact: true }).click();
  await page.getByRole('textbox', { name: 'QTY' }).fill('12');
  report('commits of React a second, product entry left alone', await commitsAtRest(page), '', 0);
  await page.getByRole('button', { name: 'ADD & GO CART' }).click();
  await page.getByText('12 PKT').waitFor();
  report('commits of React a second, cart left alone', await commitsAtRest(page), '', 0);
  await page.close();
};

it('measures how long the app takes to open', async () => {
  const { url: baseURL, stop } = await startOffice(await buildForTests('web'));
  const profiles = mkdtempSync(join(tmpdir(), 'bench-'));
  // A profile on disk keeps the login, the caches and the database from one page to the next.
  const openBrowser = async (name: string): Promise<BrowserContext> => {
    const context = await chromium.launchPersistentContext(join(profiles, name), {
      ...browserToStart(),
      baseURL,
      viewport: { width: 412, height: 915 },
    });
    context.setDefaultTimeout(300_000);
    return context;
  };
  // A user of the large company, and one of a company with hardly any data.
  const [large, small] = await Promise.all([openBrowser('large'), openBrowser('small')]);
  try {
    report('data of a first visit', await firstVisit(await large.newPage()), 'kB', 1200);
    const form: number[] = [];
    // The first visit has filled the caches of this profile, so these rounds show a returning
    // visitor who isn't logged in.
    for (let round = 0; round < ROUNDS; round += 1) form.push(await openUntil(large, 'LOGIN'));
    report('opening the page to the login form', middleOf(form), 'ms', 1000);

    for (const [context, user] of [
      [large, 'sales'],
      [small, 'boss'],
    ] as const) {
      const page = await context.newPage();
      await enterFirst(page, user);
      // As on later days: the database file has been compacted while the app was idle.
      await page.waitForTimeout(PACKED_AFTER);
      await page.close();
    }
    const times: { large: number; small: number }[] = [];
    for (let round = 0; round < ROUNDS; round += 1) {
      // The two are opened one after the other, so that they don't compete for the processor.
      times.push({ large: await openUntil(large, 'Menu'), small: await openUntil(small, 'Menu') });
    }
    // Each round gives a ratio of its own, so a slow spell that hits both visits largely cancels
    // out. 600 ms against 400 ms is 1.5, just within the limit.
    const ratio = middleOf(times.map((time) => time.large / time.small));
    report('opening the page to the menu, against a company without data', ratio, 'x', 1.5);
    const [ours, theirs] = [times.map((time) => time.large), times.map((time) => time.small)].map(middleOf);
    console.log(`  ${ours?.toFixed(0)} ms against ${theirs?.toFixed(0)} ms`);
    await reportRest(large);
  } finally {
    // The browsers close before the office stops and before their profiles are deleted, as they
    // still use both.
    await Promise.all([large.close(), small.close()]);
    stop();
    rmSync(profiles, { recursive: true, force: true, maxRetries: 20, retryDelay: 200 });
  }
}, 900_000);
