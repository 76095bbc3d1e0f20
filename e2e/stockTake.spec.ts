import { answer, dialog, expect, press, test } from './app';
import { enterFirst } from './login';
import { chooseCustomer, openSection } from './takeOrder';

test('a stock take at a customer is counted, continued and sent', async ({ page, context, office }) => {
  await enterFirst(page, 'sales');
  await openSection(page, 'Stock Take', /^New$/);
  await chooseCustomer(page, 'AH SENG & SONS');

  await press(page, 'SEARCH');
  await page.getByRole('searchbox').fill('mee02');
  await press(page, 'PKT');
  await dialog(page).getByRole('textbox', { name: 'CURRENT' }).fill('5');
  await dialog(page).getByRole('textbox', { name: 'SUGGESTED' }).fill('12');
  // Input is kept when the form shows more or fewer fields.
  await answer(page, 'Show all fields');
  await answer(page, 'Show less');
  await answer(page, 'SAVE');
  await expect(page.getByText('C 5', { exact: true })).toBeVisible();

  await page.getByText('MEE02', { exact: true }).click();
  await dialog(page).getByRole('textbox', { name: 'CURRENT' }).first().fill('3');
  await expect(dialog(page).getByText('+5 = 8')).toBeVisible();
  await dialog(page).getByRole('button', { name: 'SAVE' }).first().click();
  await expect(dialog(page).getByText('+8 = 8')).toBeVisible();
  await answer(page, 'Close');

  await page.getByRole('link', { name: /back/ }).click();
  await expect(page.getByText('1 ITEM')).toBeVisible();
  await press(page, 'DRAFT');
  await expect(page.getByRole('heading', { name: 'Drafts' })).toBeVisible();

  await context.setOffline(true);
  await press(page, 'Transfer');
  await answer(page, 'Transfer only');
  await expect(dialog(page)).toContainText('There is no connection');
  await context.setOffline(false);
  await answer(page, 'Transfer again');
  await expect(page.getByText('AH SENG & SONS')).toHaveCount(0);
  const received = await office.received('transferStockTake');
  expect(received).toMatchObject([
    { times: 1, object: { st_items: [{ uom_list: [{ current_quantity: 8, suggested_quantity: 12 }] }] } },
  ]);
});
