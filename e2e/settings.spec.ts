/*
 * Plays one sales user's session from the first login to a full reset. `openSettings`, `price` and
 * `openOrder` are used both before and after a reload, so the screens that changed a setting also
 * show that it was kept. All stages share one page and one office, and the reset comes last
 * because it ends at an empty login form.
 */
import { answer, dialog, expect, press, test } from './app';
import { enterFirst } from './login';

test('settings survive a restart, missing data is downloaded again, and a reset deletes everything', async ({
  page,
  office,
}) => {
  const openSettings = async () => {
    await press(page, 'Menu');
    await page.getByRole('navigation').getByRole('button', { name: 'Settings', exact: true }).click();
  };
  // A locator is looked up anew at each use, so this one also finds the switch after the reload.
  const price = page.getByRole('switch', { name: 'Auto Fill Price Box' });
  const openOrder = () => page.getByRole('button', { name: 'Add Product To Listing Actions' }).click();

  await enterFirst(page, 'sales');
  await openSettings();
  await price.click();
  await openOrder();
  await answer(page, 'Add & Go Cart');
  await answer(page, 'Yes');
  await answer(page, 'Close');
  await page.reload();
  await openSettings();
  await expect(price).toBeChecked();
  await openOrder();
  await expect(dialog(page).getByRole('button', { name: 'Add & Go Search' })).toBeVisible();
  await answer(page, 'Close');

  // The fault is set before the sync starts and ends after two requests, so RETRY gets through.
  await office.misbehave({ match: 'special_price', do: 'dropBefore', times: 2 });
  await press(page, /^Sync All/);
  await expect(dialog(page)).toContainText('Not downloaded: Product price list');
  await answer(page, 'RETRY');
  await expect(page.getByText('Update is successful')).toBeVisible();

  const product = { product_id: 900, product_code: 'NEW-1', product_name: 'New tea', product_status: 1 };
  await office.change('products', 'NEW-1', product);
  await press(page, /^Data Recovery/);
  const fix = dialog(page).getByRole('button', { name: 'Fix: Products' });
  await fix.click();
  await expect(fix).toBeHidden();
  await answer(page, 'Close');

  await press(page, 'Reset');
  await answer(page, 'ALLOW');
  await expect(dialog(page)).toContainText('Data reset is completed');
  await answer(page, 'OKAY');
  await expect(page.getByLabel('username')).toBeEmpty();
});
