import { fork } from 'node:child_process';
import { chromium, type Page } from '@playwright/test';
import { it } from 'vitest';
import { enterFirst } from '../e2e/login';
import { installedBrowser } from '../tools/browser';
import { bundle } from '../tools/bundle';
import { report } from './measure';

const ROUNDS = 5;

/** From the call of the page until the button is drawn, in ms: the middle of several openings. */
const timeUntil = async (openPage: () => Promise<Page>, button: string): Promise<number> => {
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    const page = await openPage();
    await page.goto('/');
    await page.getByRole('button', { name: button }).waitFor();
    times.push(await page.evaluate(() => new Promise<number>(requestAnimationFrame)));
    await page.close();
  }
  return times.sort((a, b) => a - b)[Math.floor(ROUNDS / 2)] ?? Number.NaN;
};

/** What a new visitor's browser fetches until the login form has settled, in kB. */
const firstVisit = async (page: Page): Promise<number> => {
  const sizes: Promise<number>[] = [];
  page.on('requestfinished', (request) => {
    sizes.push(request.sizes().then(({ responseBodySize }) => responseBodySize));
  });
  await page.goto('/', { waitUntil: 'networkidle' });
  const all = await Promise.all(sizes);
  await page.close();
  return all.reduce((sum, size) => sum + size, 0) / 1000;
};

it('measures how long the app takes to open', async () => {
  const office = fork('bench/largeOffice.ts', [await bundle('web')], { execArgv: ['--import', 'tsx'] });
  const baseURL = await new Promise<string>((resolve) =>
    office.once('message', (sent) => resolve(String(sent))),
  );
  const browser = await chromium.launch({ executablePath: installedBrowser() ?? undefined });
  try {
    const context = await browser.newContext({ baseURL, viewport: { width: 412, height: 915 } });
    context.setDefaultTimeout(300_000);
    const openPage = () => context.newPage();
    report('data of a first visit', await firstVisit(await openPage()), 'kB', 1500);
    report('opening the page to the login form', await timeUntil(openPage, 'LOGIN'), 'ms', 1000);
    const page = await openPage();
    await enterFirst(page, 'sales');
    await page.close();
    report('opening the page to the menu, logged in', await timeUntil(openPage, 'Menu'), 'ms', 1500);
  } finally {
    await browser.close();
    office.kill();
  }
}, 600_000);
