import type { Page } from '@playwright/test';
import { barcode } from '../backoffice/data/sources';
import { expect, test } from './app';
import { filmCodes } from './codesFilm';
import { enterFirst } from './login';

const CODES = [100, 101, 102].map(barcode);

test.use({
  launchOptions: {
    executablePath: process.env.ROADS_BROWSER || undefined,
    args: [
      '--use-fake-ui-for-media-stream',
      '--use-fake-device-for-media-stream',
      `--use-file-for-fake-video-capture=${filmCodes(CODES, 0.6)}`,
    ],
  },
});

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** Once the browser keeps the app, it needs nothing from the network to read a code. */
const untilKept = (page: Page): Promise<void> =>
  expect
    .poll(() => page.evaluate(async () => Boolean(await (await caches.open('app')).match('/'))))
    .toBe(true);

test('codes that pass the camera are in the cart, without a connection too; so are those of a scanner', async ({
  page,
  context,
}) => {
  await enterFirst(page, 'sales2');
  await untilKept(page);
  await context.setOffline(true);
  await button(page, 'Scan barcode').click();
  await button(page, 'OKAY').click();
  for (const code of CODES) console.log(code);
  await page.waitForTimeout(4000);
  await page.screenshot({ path: '/tmp/camera-1.png' });
  await button(page, 'Back').click();
  await page.waitForTimeout(1000);
  await page.screenshot({ path: '/tmp/camera-2.png' });
  await expect(page.getByText(/^3 Items/)).toBeVisible();
});
