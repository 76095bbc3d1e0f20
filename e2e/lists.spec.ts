import type { Page } from '@playwright/test';
import { dialog, expect, test } from './app';
import { enterFirst } from './login';
import { openNewOrder, openSavedOrders } from './takeOrder';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const quantity = (page: Page, code: string) => page.getByLabel(`Quantity ${code}`);
const more = (page: Page, code: string) =>
  quantity(page, code).locator('..').getByRole('button', { name: 'More' });

const openCategory = async (page: Page, name: string): Promise<void> => {
  await button(page, 'Options').click();
  await dialog(page)
    .getByRole('button', { name: /^Item List/ })
    .click();
  await button(page, name).click();
  await expect(page.getByRole('heading', { name })).toBeVisible();
};

const expectTotal = (page: Page, total: string) =>
  expect(page.getByText(/Total:$/).locator('..')).toContainText(total);

test('a document is filled from categories, on a page and by search; every row shows what it holds', async ({
  page,
}) => {
  await enterFirst(page, 'sales');
  await openNewOrder(page);
  await button(page, 'SELECT CUSTOMER').click();
  await page.getByText('Kedai Runcit Pak Mat').click();

  await openCategory(page, 'Rice & Noodles');
  for (let tap = 0; tap < 3; tap += 1) await more(page, 'MEE01').click();
  await expect(page.getByText('RM10.20')).toBeVisible();

  // The product's page adds to the same line, and the row follows.
  await page.getByText('Mi Kering 400 g').click();
  await page.getByRole('textbox', { name: 'QTY' }).fill('7');
  await button(page, 'ADD & STAY').click();
  await dialog(page).getByRole('button', { name: 'Merge quantity' }).click();
  await expect(quantity(page, 'MEE01')).toHaveValue('10');
  await more(page, 'MEE01').click();
  await quantity(page, 'BIHUN1').fill('2');

  // What was tapped last is there without a pause.
  await button(page, 'Cart').click();
  await expectTotal(page, 'RM65.20');
  await button(page, 'LUMOSEARCH').click();
  await page.getByRole('searchbox').fill('TEH02');
  await page.getByText('Teh Uncang Highland').click();
  await button(page, 'ADD & GO CART').click();
  await expectTotal(page, 'RM74.40');

  await openCategory(page, 'Coffee & Tea');
  await expect(quantity(page, 'TEH02')).toHaveValue('1');
  await quantity(page, 'TEH02').fill('0');
  await button(page, 'Cart').click();
  await expectTotal(page, 'RM65.20');

  await button(page, 'SAVE').click();
  await button(page, 'OK').click();
  await openSavedOrders(page);
  await page.getByText('Kedai Runcit Pak Mat').click();
  await openCategory(page, 'Rice & Noodles');
  await expect(quantity(page, 'MEE01')).toHaveValue('11');
  await quantity(page, 'MEE01').fill('1');
  await button(page, 'Cart').click();
  await expectTotal(page, 'RM31.20');

  await button(page, 'TRANSFER').click();
  await dialog(page).getByRole('button', { name: 'TRANSFER', exact: true }).click();
  await expect(page.getByText('Document is transferred successfully')).toBeVisible();
  const received = await (await page.request.get('/received?kind=transfer_order')).json();
  const sent: Record<string, string | number>[] = received.at(-1).object.OrderitemList;
  expect(sent.map((line) => [line.product_code, Number(line.quantity), Number(line.sub_total)])).toEqual([
    ['MEE01', 1, 3.4],
    ['BIHUN1', 2, 27.8],
  ]);
});
