/*
 * Follows payments that are collected together with an invoice and checks that the two stay
 * consistent at the office and on the screen. The tests disturb the exchange in different ways:
 * `office.misbehave` refuses or drops calls, while `held` stops a request so that the user can act
 * before the reply. `payInFull` and the imported order helpers prepare the invoice. What the
 * office received is often polled, because it can arrive after the screen has changed.
 */
import type { Page } from '@playwright/test';
import { answer, dialog, ended, expect, held, press, test } from './app';
import { enterFirst } from './login';
import { collectAll, enterOrder, enterPaidInvoice, enterProduct, openSection } from './takeOrder';

const statusOf = ({ object }: { object: { cancel_status: number } }) => object.cancel_status;

/**
 * Matches text such as "RM12.50 · CASH". `\s` also accepts a no-break space beside the dot.
 */
const CASH = /RM\d+\.\d\d\s·\sCASH/;

/** Sells two packets for cash from the open cart. */
const payInFull = async (page: Page): Promise<void> => {
  // Closing with an unsaved amount brings up a question. "Keep editing" must return to the same
  // dialog with the amount intact, or the SAVE that follows would have nothing to store.
  await enterOrder(page, 'AH SENG & SONS', 'MEE02', 2);
  await collectAll(page);
  await answer(page, 'Close');
  await answer(page, 'Keep editing');
  await answer(page, 'SAVE');
  await expect(page.getByText(CASH)).toBeVisible();
};

test('cash received with an invoice is mentioned when the invoice is sent or deleted', async ({
  page,
  office,
}) => {
  await enterFirst(page, 'sales');
  await openSection(page, 'Invoice', /^New$/);
  await payInFull(page);
  await press(page, 'CLEAR');
  await expect(dialog(page).getByText(CASH)).toContainText('These will be deleted too:');
  await answer(page, 'CLEAR');
  // The list may still be empty at first; `?.` then gives undefined and the poll tries again.
  await expect.poll(async () => (await office.received('transfer_payment'))[0]?.object.cancel_status).toBe(1);

  // A new invoice with a second payment, which is why two cancelled payments are expected at the
  // end.
  await payInFull(page);
  await office.misbehave({ match: 'transfer_order', do: 'refuse', key: 5, message: 'Only 1 left' });
  await press(page, 'TRANSFER');
  await expect(dialog(page).getByText(CASH)).toBeVisible();
  await answer(page, 'TRANSFER');
  await answer(page, 'Delete here and at the office');
  await expect(dialog(page).getByText(CASH)).toContainText('These will be deleted too:');
  // Cancel keeps the invoice and its cash, so that both can be found in the saved list below.
  await answer(page, 'Cancel');

  await openSection(page, 'Invoice', /^Saved/);
  await expect(page.getByRole('group').getByText(/^Paid RM\d+\.\d\d · CASH$/)).toBeVisible();
  await press(page, 'DELETE');
  await answer(page, 'Delete');
  await expect(page.getByText('No record')).toBeVisible();
  await expect.poll(async () => (await office.received('transfer_payment')).map(statusOf)).toEqual([1, 1]);
});

test('a refused payment can be sent again after its invoice', async ({ page, office }) => {
  await enterFirst(page, 'sales');
  await openSection(page, 'Invoice', /^New$/);
  await payInFull(page);
  // The payment is first sent when it is saved. Without this wait, the refusal below could hit
  // that call instead of the one that follows the invoice.
  await expect.poll(async () => (await office.received('transfer_payment')).length).toBe(1);
  await office.misbehave({ match: 'transfer_payment', do: 'refuse', key: 5, message: 'The month is closed' });
  await press(page, 'TRANSFER');
  await answer(page, 'TRANSFER');
  await expect(page.getByText(/was not accepted: The month is closed/)).toBeVisible();

  // The menu still shows the invoice section, whose entries have the same names.
  await press(page, 'Menu');
  await press(page.getByRole('navigation'), 'Payment');
  await page
    .getByRole('navigation')
    .getByRole('button', { name: /^Saved\s*1/ })
    .click();
  // It belongs to the invoice, so it can't be changed.
  const search = page.getByPlaceholder('Search by customer...');
  await search.fill('ah seng');
  await search.press('Enter');
  // Refused once more from the payment list, so that the dialog offers another attempt, which then
  // succeeds.
  await office.misbehave({ match: 'transfer_payment', do: 'refuse', key: 5, message: 'The month is closed' });
  await press(page, 'TRANSFER');
  await answer(page, 'Transfer');
  // Compares number and order as well, so a further button, such as one for deleting, would fail
  // here.
  await expect(dialog(page).getByRole('button')).toHaveText(['Later', 'Transfer again']);
  await answer(page, 'Transfer again');
  await expect(page.getByText('No record')).toBeVisible();
  await expect.poll(async () => (await office.received('transfer_payment'))[0]?.times).toBe(2);
});

test('a payment that the office has not answered is kept, and only later changes can be dropped', async ({
  page,
  office,
}) => {
  await office.set({ app_payment: { enable: '1', online_payment: '1', payment_mandatory: '1' } });
  await enterFirst(page, 'sales');
  await openSection(page, 'Invoice', /^New$/);
  await enterOrder(page, 'AH SENG & SONS', 'MEE02', 2);
  await collectAll(page);
  // Covers the two attempts made with `saveUnanswered`; the later one is answered.
  await office.misbehave({ match: 'transfer_payment', do: 'dropBefore', times: 2 });
  // The dialog stays open with an alert, so the caller can go on editing or close it.
  const saveUnanswered = async () => {
    await answer(page, 'SAVE');
    await expect(dialog(page).getByRole('alert')).toBeVisible();
  };
  await saveUnanswered();
  // This change has not been sent, so Close asks about it. After the next attempt nothing is left
  // to drop, and Close works without a question.
  await page.getByLabel('Reference or cheque number').fill('TT-1');
  await answer(page, 'Close');
  await answer(page, 'Keep editing');
  await saveUnanswered();
  await answer(page, 'Close');
  await expect(dialog(page)).toBeHidden();
  // The office may have the payment although no reply came, so the invoice must still show it.
  await expect(page.getByText(/RM\d+\.\d\d\s·\sWIRE/i)).toBeVisible();

  // Set up before SAVE, so that the request is caught and waits until `continue` is called.
  const sending = held(page, /transfer_payment/);
  await page.getByLabel('Payment', { exact: true }).click();
  await answer(page, 'SAVE');
  const request = await sending;
  // Closes the payment while its request is still open. The reply will then arrive over a
  // different dialog.
  await answer(page, 'Close');
  await press(page, 'Add-On');
  // Starts listening before the request goes on, or a quick end could be missed.
  const answered = ended(page, /transfer_payment/);
  await request.continue();
  await answered;
  // Typed after the late reply, which must neither close this dialog nor open another one.
  await page.getByPlaceholder('Delivery note').fill('Back door');
  await answer(page, 'Close');
  await expect(page.getByText('BACK DOOR')).toBeVisible();
  await expect(dialog(page)).toBeHidden();
});

test('goods that are added while a payment is sent are paid for, too', async ({ page, office }) => {
  await office.set({ app_payment: { enable: '1', online_payment: '1' } });
  await enterFirst(page, 'sales');
  await openSection(page, 'Invoice', /^New$/);
  await enterOrder(page, 'AH SENG & SONS', 'MEE02', 2);
  await collectAll(page);
  const sending = held(page, /transfer_payment/);
  await answer(page, 'SAVE');
  await answer(page, 'YES');
  const request = await sending;
  // The amount on its way covers just the first product, because this one is added while the
  // request is held.
  await enterProduct(page, 'MEE01', 3);
  await request.continue();
  await answer(page, 'OKAY');
  // Raises the payment to the new total, and after the second YES the payment page may open.
  await page.getByRole('switch', { name: 'Collect full amount' }).check();
  await answer(page, 'SAVE');
  await answer(page, 'YES');
  await expect(page.locator('iframe')).toBeVisible();
  const [payment] = await office.received('transfer_payment');
  const [invoice] = await office.received('transfer_order');
  expect(payment?.object.payment_amount).toBeGreaterThan(invoice?.object.grand_total);
});

test('an invoice stays paid after its online payment was transferred', async ({ page, office }) => {
  await office.set({ app_payment: { enable: '1', online_payment: '1' } });
  await enterFirst(page, 'sales');
  await enterPaidInvoice(page);
  const [payment] = await office.received('transfer_payment');
  // Marks the payment as paid directly at the office, without the app taking part.
  await page.request.post(`/paid/${payment?.id}`);
  const openPayment = () => page.getByLabel('Payment', { exact: true }).click();
  // A locator is looked up anew at each use, so it can be defined before the dialog opens and used
  // again after it has been reopened.
  const stamp = dialog(page).getByRole('img', { name: 'It is paid.' });
  await openPayment();
  await expect(stamp).toBeVisible();
  await answer(page, 'Close');

  await openSection(page, 'Payment', /^Saved/);
  await press(page, 'TRANSFER');
  await answer(page, 'Transfer');
  // The payment has left the saved list, so the stamp checked below can't depend on its entry
  // there.
  await expect(page.getByText('No record')).toBeVisible();
  await openSection(page, 'Invoice', /^New$/);
  await openPayment();
  await expect(stamp).toBeVisible();
});
