import type { Page } from '@playwright/test';
import { barcode } from '../backoffice/data/sources';
import { dialog, expect, test } from './app';
import { filmCodes } from './codesFilm';
import { enterFirst } from './login';
import { openSection } from './takeOrder';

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

const PDF = '%PDF-1.4\n%%EOF';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** Once the browser keeps the app, it needs nothing from the network to read a code. */
const untilKept = (page: Page): Promise<void> =>
  expect
    .poll(() => page.evaluate(async () => Boolean(await (await caches.open('app')).match('/'))))
    .toBe(true);

test('codes that the camera or a scanner reads are in the cart, without a connection too; photos go before the order', async ({
  page,
  context,
}) => {
  await enterFirst(page, 'sales2');
  await untilKept(page);
  await button(page, 'SELECT CUSTOMER').click();
  await page
    .getByRole('button', { name: /^SUN WAH/ })
    .first()
    .click();
  await context.setOffline(true);
  await button(page, 'Scan barcode').click();
  await button(page, 'OKAY').click();
  for (const name of ['Kopi-O Kampung', 'Kopi Susu Kaw', 'Teh Tarik']) {
    await expect(page.getByRole('status').getByText(name)).toBeVisible();
  }
  await button(page, 'Scan with a barcode scanner').click();
  const field = page.getByPlaceholder('If cannot scan');
  await expect(field).toBeFocused();
  await page.keyboard.type('0000000000000\n');
  await expect(page.getByText('Product not found: 0000000000000')).toBeVisible();
  await button(page, 'Close').click();
  await page.keyboard.type(`${barcode(103)}\n`);
  await button(page, 'Back').click();
  await expect(page.getByText(/^4 Items/)).toBeVisible();
  await context.setOffline(false);

  await button(page, 'Add-On').click();
  await button(page, 'Attachments').click();
  await button(page, 'Take a photo').click();
  await button(page, 'Take picture').click();
  await button(page, 'SAVE').click();
  await expect(page.getByRole('alert')).toHaveText('Please select a category');
  await page.getByRole('checkbox', { name: 'SHELF' }).click();
  await page.getByPlaceholder('Remark').fill('Left shelf');
  await button(page, 'SAVE').click();

  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Add a PDF').click();
  await (await chooser).setFiles({ name: 'a.pdf', mimeType: 'application/pdf', buffer: Buffer.from(PDF) });
  await page.getByRole('checkbox', { name: 'DELIVERY' }).click();
  await button(page, 'SAVE').click();
  await button(page, 'SHELF').click();
  await expect(dialog(page).getByText('Left shelf')).toBeVisible();
  await button(page, 'Close').click();
  await button(page, 'DELIVERY').click();
  await dialog(page).getByRole('button', { name: 'DELETE' }).click();
  await button(page, 'Delete').click();
  await expect(button(page, 'DELIVERY')).toBeHidden();
  await page.getByRole('link', { name: 'Sales Order, back' }).click();

  await button(page, 'TRANSFER').click();
  await dialog(page).getByRole('button', { name: 'TRANSFER', exact: true }).click();
  await expect(page.getByText('Document is transferred successfully')).toBeVisible();
  const received: { kind: string; object: object }[] = await (await page.request.get('/received')).json();
  expect(received.map(({ kind }) => kind)).toEqual(['uploadSalespersonImage', 'transfer_order']);
  expect(received[0]?.object).toMatchObject({ remark: 'Left shelf', type_name: 'SHELF' });
});

test('what is typed for a scanned product stays while the camera sees the next one', async ({
  page,
  request,
}) => {
  const key = 'app_barcode';
  const set = { module: key, status: JSON.stringify({ enable: '1', scan_serial_remark: '1' }) };
  await request.post('/change', { data: { client: 'serimaju', table: 'settings', key, set } });
  await enterFirst(page, 'sales');
  await openSection(page, 'Stock Transfer', /^New$/);
  await button(page, 'Scan a barcode').click();
  await button(page, 'OKAY').click();
  await dialog(page).getByRole('textbox', { name: 'Quantity CTN' }).fill('2.5');
  await button(page, 'SAVE').click();
  await button(page, 'YES').click();
  // The scanner goes on: with another product, or with this one, which has its remark by now.
  const next = dialog(page).getByText(new RegExp(['Kopi Susu', 'Teh Tarik', ...CODES].join('|')));
  await expect(next.first()).toBeVisible();

  await page.reload();
  await openSection(page, 'Stock Transfer', /^New$/);
  await expect(page.getByText('2.5 CTN')).toBeVisible();
  await expect(page.getByText(new RegExp(CODES.join('|')))).toBeVisible();
});
