/*
 * Checks the product search: which texts find a product, and whether the device or the back office
 * answers. Network loss, dropped replies and late replies are simulated, and the visible product
 * buttons tell which source was used. The other tests cover text composed with an input method,
 * unusual spaces, and results shown as cards after the window has changed its size.
 */
import type { Page } from '@playwright/test';
import { compose, expect, press, test } from './app';
import { enterFirst } from './login';
import { openNewOrder } from './takeOrder';

const field = (page: Page) => page.getByPlaceholder('Search product...');
const product = (page: Page, name: string) => page.getByRole('button', { name });

test('a product is found from the cart by a few letters, also offline', async ({ page, context }) => {
  await enterFirst(page, 'sales');
  await openNewOrder(page);
  // Cut off before the search is opened, so the results can only come from the device.
  await context.setOffline(true);
  await press(page, 'LUMOSEARCH');
  await expect(field(page)).toBeFocused();
  await page.keyboard.type('teh 100');
  await expect(product(page, 'Teh Uncang Highland')).toContainText('RM9.20/BOX');
  // Both parts of the text have to match. This product contains `teh` but is still left out.
  await expect(product(page, 'Teh Tarik')).toBeHidden();

  await product(page, 'Teh Uncang Highland').click();
  await expect(page.getByText('1 BOX x 9.20')).toBeVisible();
  await press(page, 'ADD & STAY');

  // The field is ready for the next product.
  await expect(field(page)).toBeFocused();
  await expect(field(page)).toHaveValue('');
  await page.keyboard.type('coklat');
  await expect(product(page, 'Minuman Coklat')).toBeVisible();
});

test('a search takes Chinese as it is composed, and pasted texts with any spaces', async ({ page }) => {
  await enterFirst(page, 'sales');
  await press(page, 'Menu');
  await press(page.getByRole('navigation'), 'Customer');
  const customers = page.getByPlaceholder('Search by customer...');
  await customers.focus();
  // iPhones separate the syllables by narrow spaces.
  const stages = ['m', 'mei', 'mei\u2006h', 'mei\u2006hao'];
  // Only the final characters may remain in the field. Letters left over from a stage would make
  // the search fail.
  await compose(page, stages, '美好');
  await expect(customers).toHaveValue('美好');

  await openNewOrder(page);
  await press(page, 'LUMOSEARCH');
  await compose(page, stages, '美好');
  await expect(field(page)).toHaveValue('美好');
  await field(page).fill('teh\t100');
  await expect(product(page, 'Teh Uncang Highland')).toBeVisible();
  await expect(product(page, 'Teh Tarik')).toBeHidden();
  // The ideographic space of Chinese and Japanese keyboards separates words just like an ordinary
  // one.
  await field(page).fill('teh\u3000tarik');
  await expect(product(page, 'Teh Tarik')).toBeVisible();
});

test('the back office is searched if the user wants it, and the device if there is no reply', async ({
  page,
  office,
}) => {
  // Set before the login, so that the app starts with the setting.
  await office.set({ app_online_search: 1 });
  await enterFirst(page, 'sales');
  await press(page, 'Menu');
  await page.getByRole('switch', { name: 'Go Online' }).click();
  await page.keyboard.press('Escape');
  await openNewOrder(page);
  await press(page, 'LUMOSEARCH');

  // Renamed at the office only, so the name tells who answered: Highland comes from the device,
  // Baharu from the office.
  await office.change('products', 'TEH02', { product_name: 'Teh Uncang Baharu' });
  await office.misbehave({ match: 'mysqlSearchProductV2', do: 'dropBefore' });
  await field(page).fill('uncang');
  await expect(product(page, 'Teh Uncang Highland')).toBeVisible();

  await field(page).fill('baharu');
  await expect(product(page, 'Teh Uncang Baharu')).toBeVisible();

  // A late reply opens nothing once the user has left the search.
  await office.misbehave({ match: 'mysqlSearchProductV2', do: 'delay', ms: 1000 });
  // Starts waiting before Enter is pressed, so the reply cannot be missed. The delay of one second
  // leaves time to go back first.
  const reply = page.waitForResponse(/mysqlSearchProductV2/);
  await field(page).press('Enter');
  await page.getByRole('link', { name: /back$/ }).click();
  await reply;
  await press(page, 'LUMOSEARCH');
  await field(page).fill('baharu');
  await expect(product(page, 'Teh Uncang Baharu')).toBeVisible();
});

test('cards are found in a window that has become wider', async ({ page }) => {
  await enterFirst(page, 'sales');
  await press(page, 'LUMOSEARCH');
  await press(page, 'As cards');
  await field(page).fill('teh');
  await expect(product(page, 'Teh Tarik')).toBeVisible();
  // Widened while cards are on the screen, so the next search has to lay them out for the new
  // width.
  await page.setViewportSize({ width: 800, height: 1280 });
  await field(page).fill('minyak');
  await expect(product(page, 'Minyak Masak 5 kg')).toBeVisible();
});
