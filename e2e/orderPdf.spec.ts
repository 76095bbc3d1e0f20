/*
 * Checks the PDF of an order against the cart and the office's record, by reading the text of the
 * downloaded file. One test goes on to sign the document, withdraw the signature and sign again
 * while leaving the page. The others change what the browser reports about itself before the app
 * loads, to reach the ways taken on iPhones and without Bluetooth.
 */
import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { answer, dialog, expect, press, test } from './app';
import { enterFirst } from './login';
import { pdfText } from './pdfText';
import { sign } from './sign';
import { enterOrder, openNewOrder, openSavedOrders, saveOrder } from './takeOrder';

/** The shared file, which is downloaded because this browser has no share sheet. */
const sharedPdf = async (page: Page): Promise<Buffer> => {
  // Listening and pressing start together, so that a fast download isn't missed.
  const [download] = await Promise.all([page.waitForEvent('download'), press(page, 'Share')]);
  return readFileSync(await download.path());
};

test('the PDF of a signed order matches the cart, and is sent as shown', async ({ page, office }) => {
  // Set before the login, because the app fetches its settings then. The Print button expected
  // further down depends on it.
  await office.set({ app_bt_printer: { enable: '1', type: '' } });
  await enterFirst(page, 'sales');
  await openNewOrder(page);
  await saveOrder(page, 'AH SENG & SONS', 'MEE02', 3);
  await openSavedOrders(page);
  await page.getByRole('button', { name: 'AH SENG & SONS' }).click();
  // Read while the cart is still open, since the preview replaces it.
  const amounts = await page.getByText(/^RM\d/).allInnerTexts();
  await press(page, 'PDF');
  await press(page, 'Okay');
  const plain = pdfText(await sharedPdf(page)).flat();
  await expect(page.getByRole('button', { name: 'Print' })).toBeVisible();
  expect(plain).toEqual(expect.arrayContaining(['Ah Seng & Sons Mini Market', '3 PKT', 'RM13.74']));
  // The last text in the PDF is the total, here RM13.74. It has to appear in the cart and equal
  // the office's amount.
  expect(amounts).toContain(plain.at(-1));
  const [order] = await office.received('transfer_order');
  expect(plain.at(-1)).toBe(`RM${order.object.gst_amount}`);

  await press(page, 'Sign. here');
  await sign(page);
  await press(page, 'DONE');
  await press(page, 'save');
  await expect(page.getByText('File uploaded')).toBeVisible();
  const signed = await sharedPdf(page);
  // The uploaded file must be the shared one byte for byte, and the list must have exactly one
  // entry.
  expect(await office.received('uploadOrderPdf')).toMatchObject([
    { object: { file: signed.toString('base64') } },
  ]);

  await press(page, 'undo');
  await press(page, 'request sign.');
  await expect(page.getByLabel(/signature\.php\?data=/)).toBeVisible();
  await press(page, 'Cancel');
  // Both readings take the first record, so the comparison at the end can succeed only if the
  // later upload takes its place instead of following it.
  const sentContent = async (): Promise<string> =>
    (await office.received('uploadOrderPdf'))[0].object.html_content;
  const unsigned = await sentContent();

  // Leaving with a new signature asks whether to save it, even before a slow phone has drawn it.
  const phone = await page.context().newCDPSession(page);
  // Makes the processor six times slower, so that the page is left while the signature is still
  // being drawn.
  await phone.send('Emulation.setCPUThrottlingRate', { rate: 6 });
  await press(page, 'Sign. here');
  await sign(page);
  await press(page, 'DONE');
  await page.getByRole('link', { name: /back/ }).click();
  await dialog(page).getByRole('button', { name: 'save' }).click();
  await expect(page.getByText('File uploaded')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Edit order' })).toBeVisible();
  // The signature is part of the HTML, so the signed content is longer than the unsigned one.
  expect((await sentContent()).length).toBeGreaterThan(unsigned.length);
});

test('iPhones open a PDF apart, because a frame would only show its first page', async ({ page }) => {
  // Must come before `enterFirst`, which loads the app: the values have to be in place when its
  // scripts look at them.
  await page.addInitScript(() => {
    Object.defineProperty(navigator, 'vendor', { value: 'Apple Computer, Inc.' });
    Object.defineProperty(navigator, 'maxTouchPoints', { value: 5 });
  });
  await enterFirst(page, 'sales');
  await openNewOrder(page);
  await saveOrder(page, 'AH SENG & SONS', 'MEE02', 3);
  await openSavedOrders(page);
  await page.getByRole('button', { name: 'AH SENG & SONS' }).click();
  await press(page, 'PDF');
  await press(page, 'Okay');
  const [opened] = await Promise.all([page.waitForEvent('popup'), press(page, 'Open PDF')]);
  // The PDF was made in the browser, so the new window shows it from a blob address and not from a
  // server.
  expect(opened.url()).toMatch(/^blob:/);
});

test('where printing over Bluetooth is impossible, the order is saved and shared as a PDF', async ({
  page,
}) => {
  await page.addInitScript("Object.defineProperty(navigator, 'bluetooth', { value: undefined })");
  await enterFirst(page, 'sales');
  await openNewOrder(page);
  // The order is entered but not yet saved. Print has to take care of that.
  await enterOrder(page, 'AH SENG & SONS', 'MEE02', 3);
  await press(page, 'Print');
  const [download] = await Promise.all([page.waitForEvent('download'), answer(page, 'Share PDF')]);
  expect(pdfText(readFileSync(await download.path())).flat()).toContain('3 PKT');
  await page.getByRole('link', { name: /back/ }).click();
  await openSavedOrders(page);
  // Names of roles are compared without regard to case, so this matches "AH SENG & SONS" too.
  await expect(page.getByRole('button', { name: 'Ah Seng & Sons' })).toBeVisible();
});
