/*
 * Covers pages that the office supplies as HTML and the app shows in a frame or turns into a PDF.
 * The first tests open a transferred document inside the frame, check that its page is kept apart
 * from the app's storage, and read the text of the exported file. The last ones hold back a report
 * request while an order is being entered, then release it and check that the result is announced
 * without taking over the screen.
 */
import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { answer, expect, held, press, test } from './app';
import { enterFirst } from './login';
import { pdfText } from './pdfText';
import { chooseCustomer, openNewOrder, openSection, saveOrder } from './takeOrder';

const officePage = (page: Page) => page.frameLocator('iframe');

/** Browsers ignore clicks in a frame that has just moved, as this one does while the menu closes. */
const openDetails = (page: Page): Promise<void> =>
  expect(async () => {
    const link = officePage(page).getByRole('link');
    // The block is repeated until it passes. An earlier click may have worked late, and then the
    // link is gone, so it is clicked only while it is visible.
    if (await link.isVisible()) await link.click();
    await expect(page.getByRole('button', { name: 'Share PDF' })).toBeVisible({ timeout: 3000 });
  }).toPass();

test('a document at the office can be opened and exported as a PDF, without access of its page to the app', async ({
  page,
}) => {
  await enterFirst(page, 'sales');
  await openNewOrder(page);
  await saveOrder(page, 'AH SENG & SONS', 'MEE02', 3);
  await openSection(page, 'Sales Order', /^Transferred/);
  await expect(officePage(page).getByText('Ah Seng & Sons Mini Market')).toBeVisible();
  // The list itself can't be shared. The button belongs to a single document and must disappear
  // again on the way back.
  await expect(page.getByRole('button', { name: 'Share PDF' })).toBeHidden();

  await openDetails(page);
  const reaches = await officePage(page)
    .locator('body')
    .evaluate(() => {
      try {
        // This runs inside the frame. In a frame without access to the app's origin, merely
        // reading localStorage throws, which gives false. If the page could reach the storage, the
        // result would be true.
        return Boolean(window.localStorage);
      } catch {
        return false;
      }
    });
  expect(reaches).toBe(false);

  await press(page, 'Share PDF');
  await press(page, 'Okay');
  await expect(page.getByRole('heading', { name: 'Preview' })).toBeVisible();
  // Going back happens in two steps: from the preview to the document, then from the document to
  // the list in the frame.
  await page.getByRole('link', { name: /back$/ }).click();
  await page.getByRole('button', { name: 'Share PDF' }).waitFor();
  await press(page, 'Back');
  await expect(officePage(page).getByRole('link')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Share PDF' })).toBeHidden();
});

test('a stock transfer posted by its page becomes a PDF', async ({ page, request }) => {
  // The date has no leading zeros and the product name contains an ampersand, which must come out
  // in the PDF as a plain character and not as an HTML entity.
  const object = {
    st_code: 'ST-2-1',
    st_date: '2026-03-05 9:5:7',
    from_location: 'HQ',
    to_location: 'VAN1',
    salesperson_id: 2,
    details: [
      { product_code: 'MEE02', product_name: 'Mi & telur', quantity: 3, unit_uom: 'PKT', cancel_status: 0 },
    ],
  };
  const data = JSON.stringify({ request: 'transferStockTransfer', client: 'serimaju', object });
  // Posts the transfer directly to the office before the login, so the record exists when the app
  // asks for its list.
  await request.post('/handler.php?action=transferStockTransfer', { multipart: { data } });
  await enterFirst(page, 'sales');
  await openSection(page, 'Stock Transfer', /^Transferred/);
  await openDetails(page);
  await press(page, 'Share PDF');
  // The wait for the download starts together with the click, since a quick download could
  // otherwise be missed.
  const [download] = await Promise.all([page.waitForEvent('download'), press(page, 'Share')]);
  const text = pdfText(readFileSync(await download.path())).flat();
  // The code may be part of a longer text, so it is matched loosely. Name and quantity with unit
  // have to be texts of their own.
  expect(text).toEqual(expect.arrayContaining([expect.stringContaining('ST-2-1'), 'Mi & telur', '3 PKT']));
});

const openInMenu = async (page: Page, section: string): Promise<void> => {
  await press(page, 'Menu');
  // Searches within the menu, as the same words may also be on the page behind it.
  await press(page.getByRole('navigation'), section);
};

// Makes one test for each report: `call` is the request that is held back, `ask` the taps that
// trigger it, and `title` the name in the notice.
for (const { title, call, ask } of [
  {
    title: 'Sales Summary',
    call: 'getDailySalesSummary_Doc',
    ask: async (page: Page) => {
      await openInMenu(page, 'Dashboard');
      await page.getByRole('button', { name: 'Sales Summary' }).click();
      await answer(page, 'PDF Format');
    },
  },
  {
    title: 'Statement · Kedai Runcit Pak Mat',
    call: 'agingReport',
    ask: async (page: Page) => {
      await openInMenu(page, 'Customer');
      await page.getByRole('button', { name: '300-A001' }).click();
      await press(page, 'Statement');
      await press(page, 'GENERATE');
      // Leaves the report and the customer while the request is still pending, as a user would who
      // doesn't want to wait.
      await page.getByRole('link', { name: 'Kedai Runcit Pak Mat, back' }).click();
      await page.getByRole('link', { name: /back$/ }).click();
    },
  },
  {
    title: 'Outstanding SO',
    call: 'generateOutstandingSO',
    ask: async (page: Page) => {
      await openSection(page, 'Sales Order', /^Outstanding/);
      await press(page, 'Filter by Customer');
      await page.getByRole('button', { name: 'AH SENG & SONS' }).first().click();
      await press(page, 'Share PDF');
      await answer(page, 'Okay');
    },
  },
]) {
  test(`${title}: a PDF that takes long does not cover the order that is entered meanwhile`, async ({
    page,
    office,
  }) => {
    await enterFirst(page, 'sales');
    const html = btoa('<p>Sold today</p>');
    // The same content is in three fields, so that one reply serves the three reports.
    const reply = { data: html, statement: html, base64: html };
    await office.misbehave({ match: call, do: 'answer', reply });
    // Not awaited yet: the hold must be in place before the report is asked for. The promise is
    // awaited after `ask`, which makes sure that the request has really been sent.
    const report = held(page, new RegExp(call));
    await ask(page);
    await report;
    await openNewOrder(page);
    await chooseCustomer(page, 'AH SENG & SONS');
    await press(page, 'LUMOSEARCH');
    await page.getByRole('searchbox').fill('MEE02');
    await page.getByText('MEE02', { exact: true }).click();
    const quantity = page.getByRole('textbox', { name: 'QTY' });
    await quantity.fill('37');
    // Released only now, with the quantity typed but not added, the moment when a sudden change of
    // screen would lose the input.
    await (await report).continue();
    await expect(page.getByText(`"${title}" is ready.`)).toBeVisible();
    // The notice leaves the entry alone. The preview opens when the user presses OPEN.
    await expect(quantity).toHaveValue('37');
    await press(page, 'OPEN');
    await expect(page.getByRole('heading', { name: 'Preview' })).toBeVisible();
  });
}
