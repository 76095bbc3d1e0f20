/*
 * Drives the customer, price history and statement screens in a browser while the office's data
 * and replies are changed, delayed, lost or held back. Where a reply has to misbehave, the test
 * arranges this through `office` or `held` before the click that asks for it, then checks what the
 * user sees. Waits for a response are likewise started before their click and awaited later, so a
 * quick reply can't be missed. `openCustomers` needs a logged-in page with the header's menu
 * button in reach.
 */
import type { Page } from '@playwright/test';
import { answer, dialog, expect, held, press, test } from './app';
import { enter, enterFirst, slide } from './login';
import { openNewOrder } from './takeOrder';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });

const openCustomers = async (page: Page): Promise<void> => {
  await button(page, 'Menu').click();
  // Names match by substring unless `exact` is set, and a click that finds several buttons fails.
  await page.getByRole('navigation').getByRole('button', { name: 'Customer', exact: true }).click();
};

test('late replies are never shown for another customer or selection', async ({ page, office }) => {
  await enterFirst(page, 'sales');
  await button(page, 'Menu').click();
  await press(page.getByRole('navigation'), 'Price History');
  // Three seconds leave time to go back and open 300-B001 while the reply for 300-A001 is still on
  // its way.
  await office.misbehave({ match: 'mobile/pricehistory/customer', do: 'delay', ms: 3000 });
  const first = page.waitForResponse(/pricehistory\/customer.*300-A001/);
  await button(page, '300-A001').click();
  await page.getByRole('link', { name: /back/ }).click();
  const second = page.waitForResponse(/pricehistory\/customer.*300-B001/);
  await button(page, '300-B001').click();
  // Asks again, because the browser may not keep the reply's body.
  const { extraData } = await (await page.request.fetch((await second).request())).json();
  // The checks below mean something only once the late reply is in. Before that, the second
  // customer's prices would be showing in any case.
  await first;
  await expect(page.getByText(`#${extraData[0].doc_code}`).first()).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Bintang Hypermart' })).toBeVisible();

  await page.getByRole('link', { name: /back/ }).click();
  await openCustomers(page);
  await office.misbehave({ match: 'mobile/customerageing/insight', do: 'delay', ms: 3000 });
  // `%2B` is a plus sign in a URL, so this catches the query containing `+30`, whose reply must
  // not replace that of the selection made next.
  const early = page.waitForResponse(/insight.*%2B30/);
  await button(page, 'Customer Insight').click();
  await button(page, 'Overdue 7 days').click();
  await expect(page.getByText(/Searched from/)).toBeVisible();
  // The text is remembered before the early reply lands and compared afterwards, so an overwritten
  // period would show up as a difference.
  const period = await page.getByText(/Searched from/).innerText();
  await early;
  await expect(page.getByText(/Searched from/)).toHaveText(period);

  await page.getByRole('link', { name: /back/ }).click();
  await button(page, 'Customer Insight').click();
  // Leaving and reopening the screen must keep the selection and scroll to it. A ratio of 1
  // requires the whole button to be in view.
  await expect(button(page, 'Overdue 7 days')).toHaveAttribute('aria-pressed', 'true');
  await expect(button(page, 'Overdue 7 days')).toBeInViewport({ ratio: 1 });
});

test('a new customer is created once if the reply is lost', async ({ page, office }) => {
  await enterFirst(page, 'sales');
  await openCustomers(page);
  await button(page, 'New Customer').click();
  await page.getByLabel('CUSTOMER NAME *').fill('KEDAI BAHARU');
  const limit = page.getByLabel('CREDIT LIMIT');
  await limit.click();
  // Types key by key, as a user would, with the comma included. Leaving the field with Tab then
  // completes the format: `100,000` becomes `100,000.00`.
  await page.keyboard.type('100,000');
  await page.keyboard.press('Tab');
  await expect(limit).toHaveValue('100,000.00');
  // On phones, a swipe opens the menu here, too.
  const menu = page.getByRole('navigation', { includeHidden: true });
  // A normal click would wait for the closed menu to become visible. Dispatching the event reaches
  // the entry while the form is still open.
  await menu.getByText('Price History').dispatchEvent('click');
  await expect(page.getByLabel('CUSTOMER NAME *')).toBeHidden();
  await press(page, 'Menu');
  await press(page.getByRole('navigation'), 'Logout');
  await answer(page, 'Yes');
  // Confirming the logout brings up a second question because of the unfinished customer. The name
  // checked further down shows that neither this nor the cancelled CLEAR has emptied the form.
  await answer(page, 'Keep editing');
  await press(page, 'CLEAR');
  await answer(page, 'CANCEL');
  await expect(page.getByLabel('CUSTOMER NAME *')).toHaveValue('KEDAI BAHARU');
  // The office handles the request and only its reply is lost. The app can't tell this from a
  // failure, so RETRY sends a customer that exists already.
  await office.misbehave({ match: 'mobile/customer', do: 'dropAfter' });
  await button(page, 'DRAFT').click();
  await answer(page, 'RETRY');
  await expect(dialog(page).getByText(/is at the office already/)).toBeVisible();
  await answer(page, 'USE THIS CUSTOMER');
  // A second customer created by the retry would make this count 2.
  await expect(button(page, 'KEDAI BAHARU')).toHaveCount(1);
});

test("a customer's last purchase can be ordered again, and names products no longer sold", async ({
  page,
  office,
}) => {
  // Has to happen before the page first loads, so that the app starts with KOPI01 already out of
  // sale.
  await office.change('products', 'KOPI01', { product_status: 0 });
  await page.goto('/');
  await enter(page, 'sales');
  await page.getByText('Last Document').click();
  await slide(page);
  await openNewOrder(page);
  await button(page, 'SELECT CUSTOMER').click();
  // This customer's orders require a branch.
  await press(page.getByRole('group', { name: 'Bintang Hypermart (Klang)' }), 'Last Document');
  await expect(page.getByPlaceholder('Search by branch...')).toBeVisible();
  await press(page, 'Close');
  const customer = page.getByRole('group', { name: 'Kedai Runcit Pak Mat' });
  await press(customer, 'Last Document');
  await expect(button(page, 'KEDAI RUNCIT PAK MAT')).toBeVisible();
  // `\s*` spans the line break between the count and the product codes.
  await expect(dialog(page)).toContainText(/No longer sold: 1 item\.\s*KOPI01/);
  await answer(page, 'OKAY');
  await expect(page.getByText(/^2 Items, 9 QTY/)).toBeVisible();
});

test("a customer's statement leads to each month, also from one without documents", async ({
  page,
  office,
}) => {
  await enterFirst(page, 'sales');
  await openCustomers(page);
  await button(page, '300-A001').click();
  const sold = { code: 'IV-00013', type: 'Invoice', date: '2026-11-02', amount: 20, balance: 5 };
  // December comes last and is empty. The statement opens on it, and November must still be within
  // reach from there.
  const months = [
    { month: 'November, 2026', amount: 20, outstanding: 5, data: [sold] },
    { month: 'December, 2026', amount: 0, outstanding: 0, data: [] },
  ];
  await office.misbehave({ match: 'agingDetailed', do: 'answer', reply: { statistics: months, ageing: [] } });
  await press(page, 'Statement');
  await expect(page.getByText('The office has no documents of this customer for this month')).toBeVisible();
  await button(page, 'NOVEMBER, 2026').click();
  await button(page, 'IV-00013').click();
  // The replaced reply has no product lines, so MEE02 can only come from the document itself.
  await expect(dialog(page).getByText('MEE02')).toBeVisible();
  await answer(page, 'PRINT');
  await expect(page.getByRole('heading', { name: 'Preview' })).toBeVisible();
});

test("a customer's statement that takes long isn't opened over another's", async ({ page, office }) => {
  await enterFirst(page, 'sales');
  // The report is HTML in Base64.
  const reply = { statement: btoa('<p>Owes RM5</p>') };
  await office.misbehave({ match: 'agingReport', do: 'answer', reply });
  const asked = held(page, /agingReport/);
  await openCustomers(page);
  await button(page, '300-A001').click();
  await press(page, 'Statement');
  await press(page, 'GENERATE');
  // Waits until the request is really under way, so that the user leaves with the report pending.
  const report = await asked;
  await page.getByRole('link', { name: 'Kedai Runcit Pak Mat, back' }).click();
  await page.getByRole('link', { name: /back$/ }).click();
  await button(page, '300-A002').click();
  await press(page, 'Statement');
  // Released only now that the other customer's statement is open. The report must announce itself
  // by its customer's name and wait for OPEN.
  await report.continue();
  await expect(page.getByText('"Statement · Kedai Runcit Pak Mat" is ready.')).toBeVisible();
  await press(page, 'OPEN');
  await expect(page.getByRole('heading', { name: 'Preview' })).toBeVisible();
});
