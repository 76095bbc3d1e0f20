/*
 * Tests the menu and what depends on it: the entries for each role and company, switching
 * companies, the language, logging out, and the questions and notices after login. Most steps go
 * through `openMenu`, `row` and `drawer`, and `row` finds an entry only by its full name. Choosing
 * a screen closes the menu, so it is opened again before the next look at it. Settings changed
 * through `office` before the login are there from the start, while later changes need a reload.
 */
import type { Page } from '@playwright/test';
import { answer, dialog, expect, press, test } from './app';
import { enter, enterFirst } from './login';
import { openSection, saveOrder } from './takeOrder';

/** The icon's character in the font. */
const BINOCULARS = '\uf1e5';

const drawer = (page: Page) => page.getByRole('navigation');
/**
 * `exact` keeps entries apart whose names contain one another, such as `Customer` and a longer
 * name with that word.
 */
const row = (page: Page, name: string) => drawer(page).getByRole('button', { name, exact: true });
/** Double-clicks, which must not close the menu again. */
const openMenu = (page: Page) => page.getByRole('button', { name: /^(Menu|菜单)$/ }).dblclick();

/**
 * The menu must be open already. The wait for LOGIN lets the caller go on with another login or a
 * reload at once.
 */
const logOut = async (page: Page): Promise<void> => {
  await row(page, 'Logout').click();
  await press(page, 'Yes');
  await expect(page.getByRole('button', { name: 'LOGIN' })).toBeVisible();
};

test('the menu shows everything that the company uses, and marks the current screen', async ({ page }) => {
  await enterFirst(page, 'sales');
  await openMenu(page);
  // The snapshot compares roles and names in their order, so a renamed or moved entry fails.
  await expect(drawer(page)).toMatchAriaSnapshot(`
    - navigation:
      - button "Activities"
      - button "Dashboard"
      - button "Service Request"
      - button "Check In"
      - button "Customer"
      - button "Catalogue"
      - button "Products"
      - button "Price History"
      - button "Purchase Req."
      - button "Stock Transfer"
      - button "Stock Take"
      - button "Quotation"
      - button "Sales Order"
      - button "Cash Sales"
      - button "Invoice"
      - button "Delivery Order"
      - button "Credit Note"
      - button "Consignment"
      - button "Delivery Schedule"
      - button "Delivery Status"
      - button "Payment"
      - button "Web"
      - button "Settings"
      - button "Logout"
  `);

  await row(page, 'Sales Order').click();
  // The screen after login is the new sales order, so its entry is marked as soon as the section
  // is opened.
  await expect(row(page, 'New')).toHaveAttribute('aria-pressed', 'true');
  await row(page, 'Consignment').click();
  // Opening a section must scroll its entries into view and close the section opened before, which
  // the next line checks.
  await expect(row(page, 'Consign Alert')).toBeInViewport({ ratio: 1 });
  await expect(row(page, 'Outstanding SO')).toBeHidden();
  await row(page, 'Consign Alert').click();
  await expect(page.getByRole('heading', { name: 'Consign Alert' })).toBeVisible();

  // The current stack has a screen of the same name, but the menu opens its own.
  await openMenu(page);
  await expect(row(page, 'Consign Alert')).toHaveAttribute('aria-pressed', 'true');
  // Now the same screen is opened from another section's screen, so the way back into the
  // consignment stack is covered too.
  await row(page, 'Sales Order').click();
  await row(page, 'Outstanding SO').click();
  await expect(page.getByRole('heading', { name: 'Outstanding SO' })).toBeVisible();
  await openMenu(page);
  await row(page, 'Consignment').click();
  await row(page, 'Consign Alert').click();
  await expect(page.getByRole('heading', { name: 'Consign Alert' })).toBeVisible();
});

test('features that the company has disabled for a role are hidden', async ({ page }) => {
  await enterFirst(page, 'merch');
  await openMenu(page);
  await row(page, 'Invoice').click();
  // Proves that the section is open. Otherwise the missing `New` below would show nothing.
  await expect(row(page, 'Saved')).toBeVisible();
  for (const taken of ['New', 'Payment', 'Cash Sales']) await expect(row(page, taken)).toHaveCount(0);
  await expect(row(page, 'Settings')).toHaveCount(1);
});

test('switching companies leaves no data of the previous one', async ({ page, office }) => {
  // The second argument names the company. The other one keeps its consignments, so the entry
  // reveals whose settings are in use.
  await office.set({ app_consignment: 0 }, 'KinabaluHW');
  await enterFirst(page, 'sales');
  await openMenu(page);
  await logOut(page);
  await enterFirst(page, 'tools');
  await openMenu(page);
  await expect(row(page, 'KINABALUHW')).toBeVisible();
  await expect(row(page, 'Consignment')).toHaveCount(0);

  let asked: string[] = [];
  // The listener looks up `asked` at each request, so it goes on recording into the new array
  // after a reset.
  page.on('request', (sent) => asked.push(`${sent.url()} ${sent.postData() ?? ''}`));
  // `stays` answers whether to remain logged in to the company being left. `loggedOut` is the user
  // to log in with, and is given only if nobody is logged in to the company being entered.
  const switchTo = async (company: string, stays: 'NO' | 'STAY LOGGED IN', loggedOut?: string) => {
    await drawer(page)
      .getByRole('button', { name: /^(SERIMAJU|KINABALUHW)$/ })
      .click();
    await dialog(page).getByRole('button', { name: company, exact: true }).click();
    await expect(dialog(page)).toContainText('can then switch back without a password');
    await answer(page, stays);
    if (loggedOut) {
      await expect(dialog(page)).toContainText(`Nobody is logged in to ${company}`);
      await answer(page, 'OKAY');
      await enter(page, loggedOut);
    }
    // The closed menu contains the company's name too, but isn't visible.
    await page.locator('nav').getByText(company, { exact: true }).waitFor({ state: 'attached' });
    // Requests to the previous company are legitimate until the switch is complete, so recording
    // starts afresh here.
    asked = [];
    await openMenu(page);
  };
  // The sales user logged out above, hence the login. Answering NO also ends the login at
  // KINABALUHW, which is why the next switch there needs one too.
  await switchTo('SERIMAJU', 'NO', 'sales');
  await expect(drawer(page).getByText('SALES', { exact: true })).toBeVisible();
  await expect(row(page, 'Consignment')).toHaveCount(1);
  await drawer(page).getByText('Instant Inventory').click();
  await expect(page.getByText('Inventory is updated')).toBeVisible();
  // Shows first that requests were recorded at all. An empty list would satisfy the next check
  // without proving anything.
  expect(asked.filter((request) => request.includes('serimaju'))).not.toEqual([]);
  expect(asked.filter((request) => /kinabalu/i.test(request))).toEqual([]);
  await expect(page.getByText('Inventory is updated')).toBeHidden();

  await switchTo('KINABALUHW', 'STAY LOGGED IN', 'tools');
  await expect(drawer(page).getByText('TOOLS', { exact: true })).toBeVisible();
  await expect(row(page, 'Consignment')).toHaveCount(0);
  // No user is passed: the login at SERIMAJU was kept in the previous switch, so no password may
  // be asked for.
  await switchTo('SERIMAJU', 'NO');
  await expect(drawer(page).getByText('SALES', { exact: true })).toBeVisible();
});

test('the language can be changed, and the choice is kept', async ({ page, office }) => {
  // The Chinese menu has to take `name_zh`, while `name` is what the English menu shows.
  const webPage = {
    enable: '1',
    name: 'Web',
    name_zh: '网页',
    icon: 'binoculars',
    icon_family: 'font-awesome',
  };
  await office.set({ app_dynamic_webview: webPage });
  await enterFirst(page, 'sales');
  await openMenu(page);
  await row(page, 'Settings').click();
  await page.getByRole('button', { name: /^Language/ }).click();
  await page.getByRole('button', { name: 'Chinese 中文' }).click();
  await openMenu(page);
  await expect(row(page, '销售订单')).toBeVisible();
  // The company's own name and an icon that the app itself doesn't use.
  await expect(row(page, '网页')).toContainText(BINOCULARS);
  // After a reload, only a stored choice can bring the Chinese menu back.
  await page.reload();
  await openMenu(page);
  await expect(row(page, '销售订单')).toBeVisible();
});

test('logging out requires the password for the next login', async ({ page }) => {
  await enterFirst(page, 'sales');
  await openMenu(page);
  await row(page, 'Logout').click();
  // Declining must leave both the login and the open menu as they were, since `logOut` continues
  // from there.
  await press(page, 'No');
  await expect(drawer(page)).toBeVisible();
  await logOut(page);
  // The logout has to outlast a restart. A login kept on the phone would lead past the form.
  await page.reload();
  await expect(page.getByRole('button', { name: 'LOGIN' })).toBeVisible();
  await expect(drawer(page)).toHaveCount(0);
});

test('a notice from the company is shown after login, and its button works', async ({ page }) => {
  await enterFirst(page, 'manager');
  await expect(page.getByText('Some prices have changed')).toBeVisible();
  await press(page, 'Download');
  // The notice's button starts an update of the inventory, and this message reports its end.
  await expect(page.getByText('Inventory is updated')).toBeVisible();
});

test("the van's driver selects the crew first, and the menu shows it", async ({ page }) => {
  await enterFirst(page, 'driver');
  const choose = (name: string) => dialog(page).getByRole('button', { name }).click();
  // Each role is pressed to open its list, and the name after it picks the person. The first SAVE
  // ends the crew's dialog and the second confirms the warehouse.
  for (const name of ['Driver', 'Rahim', 'Assistant', 'Kumar', 'SAVE']) await choose(name);
  await expect(page.getByText('Default Warehouse')).toBeVisible();
  await choose('SAVE');
  await openMenu(page);
  await expect(drawer(page).getByRole('button', { name: /Rahim.*Kumar/ })).toBeVisible();
});

test("the company only receives a salesperson's location with their consent", async ({
  page,
  context,
  office,
}) => {
  // With the browser's permission granted beforehand, the app's own question is all that stands
  // between the position and the office.
  await context.grantPermissions(['geolocation']);
  await context.setGeolocation({ latitude: 3.07, longitude: 101.51 });
  await office.set({ app_location: 1 });
  const positions = () => office.received('insertUserLocation');

  await enterFirst(page, 'sales');
  await expect(page.getByText('Backoffice wants to know your location')).toBeVisible();
  // Checked while the question is still open: nothing may be sent before the answer.
  expect(await positions()).toEqual([]);
  await press(page, 'OKAY');
  await expect
    .poll(positions)
    .toMatchObject([{ id: '2', object: { latitude: '3.07', longitude: '101.51' } }]);

  // Switches the sending off in the app's storage. The new position and the reload then give it an
  // occasion to send again.
  await page.evaluate(() => localStorage.setItem('detectcurrentlocation', '0'));
  await context.setGeolocation({ latitude: 3.2, longitude: 101.7 });
  await page.reload();
  await openMenu(page);
  // That nothing is sent can't be waited for, so a second is allowed for a position to arrive.
  await page.waitForTimeout(1000);
  // The lengths of the arrays are compared as well, so a second position would fail here even if
  // the first matches.
  expect(await positions()).toMatchObject([{ object: { latitude: '3.07' } }]);
});

test('a saved invoice can still be sent after the office has switched invoices off', async ({
  page,
  office,
}) => {
  await enterFirst(page, 'sales');
  await openSection(page, 'Invoice', /^New$/);
  await saveOrder(page, 'AH SENG & SONS', 'MEE02', 2);
  await office.set({ app_invoice: '0', app_quotation: '0' });
  // The app asks for new settings while it starts.
  await expect(async () => {
    await page.reload();
    await openMenu(page);
    await expect(row(page, 'Sales Order')).toBeVisible();
    // If the old settings still apply, the attempt should fail at once and reload, not wait for an
    // entry that stays.
    await expect(row(page, 'Quotation')).toBeHidden({ timeout: 1 });
  }).toPass();
  await row(page, 'Invoice').click();
  // New invoices are gone, but the section remains because a saved one still has to be sent.
  await expect(drawer(page).getByRole('button', { name: 'New' })).toBeHidden();
  await drawer(page)
    .getByRole('button', { name: /^Saved/ })
    .click();
  await press(page, 'TRANSFER');
  await answer(page, 'Transfer');
  await expect.poll(() => office.received('transfer_order')).toMatchObject([{ object: { order_status: 1 } }]);
});
