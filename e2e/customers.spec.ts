/*
 * Checks how a customer is found and chosen, both for an order and in the customer list. Each test
 * starts from a fresh login and reaches the list through the menu or a new order, then uses
 * `office` where it needs changed data, a lost connection or a slow reply. The buttons' texts
 * serve as the evidence, since they carry the chosen customer and branch.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './app';
import { enterFirst } from './login';
import { openNewOrder } from './takeOrder';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const search = (page: Page) => page.getByPlaceholder('Search by customer...');

test('an order is for the customer and branch selected last', async ({ page }) => {
  await enterFirst(page, 'sales');
  await openNewOrder(page);
  await button(page, 'SELECT CUSTOMER').click();
  // The next line types into whatever has the focus, so this must hold first.
  await expect(search(page)).toBeFocused();
  await page.keyboard.type('(klang)');
  await button(page, '300-B001').click();
  await page.getByPlaceholder('Search by branch...').fill('meru');
  await expect(button(page, 'Save without branch')).toBeHidden();
  await button(page, 'GUDANG MERU').click();

  await button(page, 'BINTANG HYPERMART (KLANG) | GUDANG MERU').click();
  await button(page, "D'WARUNG MAMA").click();
  // The anchors rule out a leftover branch: `D'WARUNG MAMA | GUDANG MERU` would not match.
  await expect(button(page, /^D'WARUNG MAMA$/)).toBeVisible();

  // The products open at once, with the list still behind them.
  await button(page, /^D'WARUNG MAMA$/).click();
  await button(page, 'Take order').first().click();
  await expect(page.getByPlaceholder('Search product')).toBeVisible();
  await page.getByRole('link', { name: 'Customer, back' }).click();
  await expect(search(page)).toBeVisible();
});

test('customers are searched at the office, and on the phone when offline', async ({ page, office }) => {
  await enterFirst(page, 'sales');
  await button(page, 'Menu').click();
  await page.getByRole('navigation').getByRole('button', { name: 'Customer', exact: true }).click();
  await expect(button(page, '300-B001')).toBeVisible();

  // The list is already on the phone under the old name, so only a search at the office can find
  // the new one.
  await office.change('customers', '300-A003', { cust_company_name: 'Kedai Baharu' });
  await search(page).fill('baharu');
  await expect(button(page, 'KEDAI BAHARU')).toBeVisible();

  // Drops every kind of request before it reaches the office, up to 99 times, which leaves the
  // phone's own data to search.
  await office.misbehave({ match: '*', do: 'dropBefore', times: 99 });
  await search(page).fill('bakeri');
  await expect(button(page, 'BAKERI BUNGA RAYA')).toBeVisible();
  await expect(page.getByText(/Refresh customer: /)).toBeVisible();
  await search(page).fill('nobody has this name');
  await expect(page.getByText('No record')).toBeVisible();
});

test("a customer's balance appears next to the cart without blocking it", async ({ page, office }) => {
  await office.set({ app_cust_overdue: 1 });
  await enterFirst(page, 'sales');
  await openNewOrder(page);
  await button(page, 'SELECT CUSTOMER').click();
  await office.misbehave({ match: 'mobile/customer/overdue', do: 'delay', ms: 1500 });
  await button(page, 'AH SENG & SONS MINI MARKET').click();
  // The limit of 1000 ms is shorter than the balance's delay of 1500 ms, so this passes only if
  // the cart doesn't wait for the balance.
  await expect(button(page, 'LUMOSEARCH')).toBeVisible({ timeout: 1000 });
  await expect(page.getByText(/\d overdue: RM/)).toBeVisible();
});
