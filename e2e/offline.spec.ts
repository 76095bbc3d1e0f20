import { cpSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { test as base, expect } from './app';
import { enterFirst } from './login';
import { openNewOrder, saveOrder } from './takeOrder';

/** Each test has its own copy of the app, so that it can publish a new build. */
const test = base.extend({
  webRoot: async ({ webRoot }, use, testInfo) => {
    const copy = testInfo.outputPath('app');
    cpSync(webRoot, copy, { recursive: true });
    await use(copy);
  },
});

/** The path of the main script, which is different in each build. */
const codeOf = (html: string): string => html.match(/\/_expo\/[^"]+\/index-[^"]+\.js/)?.[0] ?? '';

const publishNewBuild = (webRoot: string): string => {
  const page = readFileSync(`${webRoot}/index.html`, 'utf8');
  const old = codeOf(page);
  const code = old.replace(/[0-9a-f]{32}/, 'f'.repeat(32));
  renameSync(webRoot + old, webRoot + code);
  writeFileSync(`${webRoot}/index.html`, page.replace(old, code));
  return code;
};

const runningCode = async (page: Page): Promise<string> => codeOf(await page.content());

/** The builds whose code is cached, once the cache is complete. */
const keptCode = (page: Page, builds: readonly string[]): Promise<string[]> =>
  page.evaluate(async (codes) => {
    const kept = await (await caches.open('app')).keys();
    const paths = kept.map(({ url }) => new URL(url).pathname);
    return paths.includes('/') ? paths.filter((path) => codes.includes(path)) : [];
  }, builds);

test('the app opens offline with all its data, and a new build is used on the next connection', async ({
  page,
  context,
  webRoot,
}) => {
  await enterFirst(page, 'sales');
  const firstCode = await runningCode(page);
  await expect.poll(() => keptCode(page, [firstCode])).toEqual([firstCode]);
  // The browser can clear its HTTP cache at any time.
  await (await context.newCDPSession(page)).send('Network.clearBrowserCache');
  await page.close();

  await context.setOffline(true);
  const nextMorning = await context.newPage();
  await nextMorning.goto('/');
  await openNewOrder(nextMorning);
  await saveOrder(nextMorning, 'AH SENG & SONS', 'MEE02', 1);
  await nextMorning.close();

  const newCode = publishNewBuild(webRoot);
  await context.setOffline(false);
  const online = await context.newPage();
  await online.goto('/');
  expect(await runningCode(online)).toBe(newCode);
  await expect.poll(() => keptCode(online, [firstCode, newCode])).toEqual([newCode]);

  await context.setOffline(true);
  await online.reload();
  await expect(online.getByRole('button', { name: 'Menu' })).toBeVisible();
  expect(await runningCode(online)).toBe(newCode);
});
