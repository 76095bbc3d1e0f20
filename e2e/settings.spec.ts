import { dialog, expect, test } from './app';
import { enterFirst } from './login';

test('settings hold after a restart, what a sync lost is fetched again, and a reset leaves nothing', async ({
  page,
  request,
}) => {
  const misbehave = (data: object[]) => request.post('/faults', { data });
  const openSettings = async () => {
    await page.getByRole('button', { name: 'Menu' }).click();
    await page.getByRole('navigation').getByRole('button', { name: 'Settings', exact: true }).click();
  };
  const press = (name: string) => dialog(page).getByRole('button', { name, exact: true }).click();
  const price = page.getByRole('switch', { name: 'Auto Fill Price Box' });
  const openOrder = () => page.getByRole('button', { name: 'Add Product To Listing Actions' }).click();

  await enterFirst(page, 'sales');
  await openSettings();
  await price.click();
  await openOrder();
  await press('Add & Go Cart');
  await press('YES');
  await press('Close');
  await page.reload();
  await openSettings();
  await expect(price).toBeChecked();
  await openOrder();
  await expect(dialog(page).getByRole('button', { name: 'Add & Go Search' })).toBeVisible();
  await press('Close');

  await misbehave([{ match: 'special_price', do: 'dropBefore', times: 2 }]);
  await page.getByRole('button', { name: 'Sync All' }).click();
  await expect(dialog(page)).toContainText('These data did not come: Product price list');
  await press('Try again');
  await expect(dialog(page)).toContainText('Update is successful');
  await press('OK');

  const product = { product_id: 900, product_code: 'NEW-1', product_name: 'New tea', product_status: 1 };
  await request.post('/change', {
    data: { client: 'serimaju', table: 'products', key: 'NEW-1', set: product },
  });
  await page.getByRole('button', { name: 'Data Recovery' }).click();
  const fix = dialog(page).getByRole('button', { name: 'Fix: Products' });
  await fix.click();
  await expect(fix).toBeHidden();
  await press('Close');

  await page.getByRole('button', { name: 'Reset', exact: true }).click();
  await press('ALLOW');
  await expect(dialog(page)).toContainText('Data reset is completed');
  await press('OK');
  await expect(page.getByLabel('username')).toBeEmpty();
});
