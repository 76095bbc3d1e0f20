import { answer, dialog, expect, press, test } from './app';
import { enterFirst } from './login';
import { enterOrder, openSection } from './takeOrder';

const statusOf = ({ object }: { object: { cancel_status: number } }) => object.cancel_status;

const CASH = /RM\d+\.\d\d\s·\sCASH/;

test('cash that was taken with an invoice is named wherever the invoice is sent or given up', async ({
  page,
  office,
}) => {
  await enterFirst(page, 'sales');
  await openSection(page, 'Invoice', /^New$/);
  const payInFull = async () => {
    await enterOrder(page, 'AH SENG & SONS', 'MEE02', 2);
    await page.getByLabel('Payment', { exact: true }).click();
    await page.getByRole('switch', { name: 'Collect full amount' }).check();
    await answer(page, 'SAVE');
    await expect(page.getByText(CASH)).toBeVisible();
  };

  await payInFull();
  await press(page, 'CLEAR');
  await expect(dialog(page).getByText(CASH)).toContainText('These will be deleted too:');
  await answer(page, 'CLEAR');
  await expect.poll(async () => (await office.received('transfer_payment'))[0]?.object.cancel_status).toBe(1);

  await payInFull();
  await office.misbehave({ match: 'transfer_order', do: 'refuse', key: 5, message: 'Only 1 left' });
  await press(page, 'TRANSFER');
  await expect(dialog(page).getByText(CASH)).toBeVisible();
  await answer(page, 'TRANSFER');
  await answer(page, 'Delete here and at the office');
  await expect(dialog(page).getByText(CASH)).toContainText('These will be deleted too:');
  await answer(page, 'Cancel');

  await openSection(page, 'Invoice', /^Saved/);
  await expect(page.getByRole('group').getByText(/^Paid RM\d+\.\d\d · CASH$/)).toBeVisible();
  await press(page, 'DELETE');
  await answer(page, 'Delete');
  await expect(page.getByText('No record')).toBeVisible();
  await expect.poll(async () => (await office.received('transfer_payment')).map(statusOf)).toEqual([1, 1]);
});
