/*
 * Checks scanning with a browser whose camera plays a film of barcodes, and with keys typed as a
 * scanner would send them. The first test fills a cart offline, adds attachments and checks the
 * order in which everything reaches the office. The other two cover stock transfers, where a
 * scanned code is kept as a serial number. The film runs all the time, so tests that depend on a
 * certain code use the scanner or hold the camera back.
 */
import type { Page } from '@playwright/test';
import { barcode } from '../backoffice/data/sources';
import { browserToStart } from '../tools/browser';
import { answer, button, dialog, expect, press, test } from './app';
import { filmCodes } from './codesFilm';
import { enterFirst } from './login';
import { chooseCustomer, openSection } from './takeOrder';

/**
 * The codes in the film. The tests type number 103 by hand, so the camera can't be the source of
 * that one.
 */
const CODES = [100, 101, 102].map(barcode);

// The first flag answers the camera's permission prompt, which no test could press. At 0.6 seconds
// and 5 frames a second, each code fills 3 frames of the film.
test.use({
  launchOptions: {
    ...browserToStart(),
    args: [
      '--use-fake-ui-for-media-stream',
      '--use-fake-device-for-media-stream',
      `--use-file-for-fake-video-capture=${filmCodes(CODES, 0.6)}`,
    ],
  },
});

/**
 * Just a header and an end mark, enough for a file that is attached and deleted again.
 */
const PDF = '%PDF-1.4\n%%EOF';

/** Waits until the browser has cached the app. From then on, codes can be read offline. */
const untilKept = (page: Page): Promise<void> =>
  expect
    .poll(() => page.evaluate(async () => Boolean(await (await caches.open('app')).match('/'))))
    .toBe(true);

test('codes from the camera or a scanner are added to the cart, also offline; photos are sent before the order', async ({
  page,
  context,
  office,
}) => {
  await enterFirst(page, 'sales2');
  // Has to come before the connection is cut, because the code reader would otherwise not be
  // available offline.
  await untilKept(page);
  await chooseCustomer(page, /^SUN WAH/);
  await context.setOffline(true);
  await press(page, 'Scan barcode');
  await press(page, 'OKAY');
  for (const name of ['Kopi-O Kampung', 'Kopi Susu Kaw', 'Teh Tarik']) {
    await expect(page.getByRole('status').getByText(name)).toBeVisible();
  }
  await press(page, 'Scan with a barcode scanner');
  const field = page.getByPlaceholder('If cannot scan');
  await expect(field).toBeFocused();
  // No product has this code. The line break presses Enter, which ends a code.
  await page.keyboard.type('0000000000000\n');
  await expect(page.getByText('Product not found: 0000000000000')).toBeVisible();
  await press(page, 'Close');
  // Nothing is clicked after the message closes, so the typed code must find its way without the
  // user's help.
  await page.keyboard.type(`${barcode(103)}\n`);
  await press(page, 'Back');
  // Three products from the film and one from the scanner.
  await expect(page.getByText(/^4 Items/)).toBeVisible();
  await context.setOffline(false);

  await press(page, 'Add-On');
  await press(page, 'Attachments');
  await button(page, 'Take a photo').first().click();
  await press(page, 'Take picture');
  // Saved without a category on purpose, to see that the photo is held back until one is chosen.
  await press(page, 'SAVE');
  await expect(page.getByRole('alert')).toHaveText('Please select a category');
  await page.getByRole('checkbox', { name: 'SHELF' }).click();
  await page.getByPlaceholder('Remark').fill('Left shelf');
  await press(page, 'SAVE');

  // Not awaited yet: the chooser opens only after the press below, so waiting here would never
  // end.
  const asked = page.waitForEvent('filechooser');
  await press(page, 'Add a PDF');
  const chooser = await asked;
  // Otherwise Safari may discard the field while the user chooses.
  expect(await chooser.element().evaluate((field) => field.isConnected)).toBe(true);
  await chooser.setFiles({ name: 'a.pdf', mimeType: 'application/pdf', buffer: Buffer.from(PDF) });
  await page.getByRole('checkbox', { name: 'DELIVERY' }).click();
  await press(page, 'SAVE');
  await press(page, 'SHELF');
  await expect(dialog(page).getByText('Left shelf')).toBeVisible();
  await press(page, 'Close');
  await press(page, 'DELIVERY');
  // Removes the PDF before the transfer, which is why the office receives one upload and not two.
  await answer(page, 'DELETE');
  await press(page, 'Delete');
  await expect(button(page, 'DELIVERY')).toBeHidden();
  await page.getByRole('link', { name: 'Sales Order, back' }).click();

  await press(page, 'TRANSFER');
  await answer(page, 'TRANSFER');
  await expect(page.getByText('Document is transferred successfully')).toBeVisible();
  const received: { kind: string; object: object }[] = await office.received();
  // Compares the order too: the photo must arrive before the document.
  expect(received.map(({ kind }) => kind)).toEqual(['uploadSalespersonImage', 'transfer_order']);
  expect(received[0]?.object).toMatchObject({ remark: 'Left shelf', type_name: 'SHELF' });
});

test('input for a scanned product is kept when the camera sees the next one', async ({ page, office }) => {
  await office.set({ app_barcode: { enable: '1', scan_serial_remark: '1' } });
  await enterFirst(page, 'sales');
  await openSection(page, 'Stock Transfer', /^New$/);
  await press(page, 'Scan a barcode');
  await press(page, 'OKAY');
  await dialog(page).getByRole('textbox', { name: 'Quantity CTN' }).fill('2.5');
  await press(page, 'SAVE');
  await press(page, 'YES');
  // The scanner continues with another product, or with another piece of this one.
  await expect(dialog(page).getByRole('textbox', { name: 'Quantity CTN' })).toHaveValue('');

  // A reload discards what was only in memory, so the quantity must have been stored.
  await page.reload();
  await openSection(page, 'Stock Transfer', /^New$/);
  await expect(page.getByText('2.5 CTN')).toBeVisible();
  // Which code the camera sees first depends on where the film is, so any of the three will do.
  await expect(page.getByText(new RegExp(CODES.join('|')))).toBeVisible();
});

test('each piece that is scanned for a stock transfer keeps its own serial number', async ({
  page,
  office,
}) => {
  await office.set({ app_barcode: { enable: '1', scan_serial_remark: '1' } });
  await enterFirst(page, 'sales');
  await openSection(page, 'Stock Transfer', /^New$/);
  // The camera must not read a code before the user chooses the scanner.
  await page.evaluate(() => {
    // The promise never settles, so the app keeps waiting for a picture. The function is set on
    // the object itself and hides the browser's own one.
    Object.assign(navigator.mediaDevices, { getUserMedia: () => new Promise(() => {}) });
  });
  await press(page, 'Scan a barcode');
  await press(page, 'OKAY');
  await press(page, 'Scan with a barcode scanner');
  await page.evaluate(() => {
    // Deleting the replacement makes the browser's own function visible again.
    Reflect.deleteProperty(navigator.mediaDevices, 'getUserMedia');
  });
  await press(page, 'Back');
  // The same code is scanned twice with different quantities, so that merged entries would be
  // noticed.
  for (const quantity of ['1', '3']) {
    await press(page, 'Scan a barcode');
    await expect(page.getByPlaceholder('If cannot scan')).toBeFocused();
    await page.keyboard.type(`${barcode(103)}\n`);
    await dialog(page).getByRole('textbox', { name: 'Quantity CTN' }).fill(quantity);
    await press(page, 'SAVE');
    await press(page, 'YES');
    await expect(dialog(page)).toBeHidden();
    await press(page, 'Back');
  }
  // The second piece shows its own 3, not a sum of 4.
  await expect(page.getByText('3 CTN')).toBeVisible();
  await expect(page.getByText(new RegExp(CODES.join('|')))).toHaveCount(2);
});
