/*
 * Takes one order through category lists, product page, search and cart, and checks that the same
 * quantities appear in each. The steps build on each other: the running total is the proof, so a
 * change to one quantity or price alters the sums further down. At the end the order is saved,
 * reopened, changed and transferred, and the simulated office must hold the final lines.
 */
import type { Page } from '@playwright/test';
import { answer, dialog, expect, press, scan, test } from './app';
import { enterFirst } from './login';
import { chooseCustomer, openNewOrder, openSavedOrders } from './takeOrder';

const quantity = (page: Page, code: string) => page.getByLabel(`Quantity ${code}`);
/**
 * The button has no product code in its name, so it is found through the parent element it shares
 * with the quantity field.
 */
const more = (page: Page, code: string) =>
  quantity(page, code).locator('..').getByRole('button', { name: 'Increase' });

const openCategory = async (page: Page, name: string): Promise<void> => {
  await press(page, 'Options');
  await dialog(page)
    .getByRole('button', { name: /^Item List/ })
    .click();
  await press(page, name);
  // Waits for the new list, so that the next step doesn't act on the page before it.
  await expect(page.getByRole('heading', { name })).toBeVisible();
};

const expectTotal = (page: Page, total: string) =>
  expect(page.getByText(/Total:$/).locator('..')).toContainText(total);

test('products are added from categories, product pages and searches, and every row shows its quantity', async ({
  page,
  office,
}) => {
  await enterFirst(page, 'sales');
  await openNewOrder(page);
  await chooseCustomer(page, 'Kedai Runcit Pak Mat');

  await openCategory(page, 'Rice & Noodles');
  for (let tap = 0; tap < 3; tap += 1) await more(page, 'MEE01').click();
  // Three taps at RM3.40 each.
  await expect(page.getByText('RM10.20')).toBeVisible();

  // The product page adds to the same line, and the row is updated.
  await page.getByText('Mi Kering 400 g').click();
  // 3 are in the cart already, so merging 7 gives 10 instead of replacing the 3.
  await page.getByRole('textbox', { name: 'QTY' }).fill('7');
  await press(page, 'ADD & STAY');
  await answer(page, 'Merge quantity');
  await expect(quantity(page, 'MEE01')).toHaveValue('10');
  // The total in the notice is out of date after the next change.
  const notice = page.getByText(/Document total/);
  await expect(notice).toBeVisible();
  await more(page, 'MEE01').click();
  await expect(notice).toBeHidden({ timeout: 1500 });
  await quantity(page, 'BIHUN1').fill('2');
  // A barcode scanned into a quantity field doesn't change it.
  await quantity(page, 'MEE01').click();
  await scan(page, '9555000123456');

  // The search stays within the open category: TEH02 exists, but under Coffee & Tea.
  await page.getByRole('searchbox').fill('teh');
  await expect(page.getByText('Nothing in “Rice & Noodles” matches.')).toBeVisible();

  // The last change is visible at once.
  await press(page, 'Cart');
  // 11 × 3.40 + 2 × 13.90 = 37.40 + 27.80 = 65.20. Scanned digits that ended up in the MEE01 field
  // would change this sum.
  await expectTotal(page, 'RM65.20');
  await press(page, 'LUMOSEARCH');
  await page.getByRole('searchbox').fill('TEH02');
  await page.getByText('Teh Uncang Highland').click();
  await press(page, 'ADD & GO CART');
  await expectTotal(page, 'RM74.40');

  await openCategory(page, 'Coffee & Tea');
  await expect(quantity(page, 'TEH02')).toHaveValue('1');
  // Quantity 0 takes the line out of the order, so the total falls by 9.20 to 65.20 and the office
  // receives two lines.
  await quantity(page, 'TEH02').fill('0');
  await press(page, 'Cart');
  await expectTotal(page, 'RM65.20');

  await press(page, 'SAVE');
  await openSavedOrders(page);
  await page.getByText('Kedai Runcit Pak Mat').click();
  await openCategory(page, 'Rice & Noodles');
  await expect(quantity(page, 'MEE01')).toHaveValue('11');
  await quantity(page, 'MEE01').fill('1');
  await press(page, 'Cart');
  await expectTotal(page, 'RM31.20');

  await press(page, 'TRANSFER');
  await answer(page, 'TRANSFER');
  await expect(page.getByText('Document is transferred successfully')).toBeVisible();
  const received = await office.received('transfer_order');
  const sent: Record<string, string | number>[] = received.at(-1).object.OrderitemList;
  // Numbers may arrive as strings, so they are converted before the comparison.
  expect(sent.map((line) => [line.product_code, Number(line.quantity), Number(line.sub_total)])).toEqual([
    ['MEE01', 1, 3.4],
    ['BIHUN1', 2, 27.8],
  ]);
});
