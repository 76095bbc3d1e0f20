/*
 * Fills a sale and then switches it to another customer, to see what happens to returned goods,
 * collected cash and a payment request that is still on its way. The tests sign in, build the
 * document with the helpers of takeOrder, switch with changeCustomer and answer the dialogs that
 * follow. What counts in the end is which customer code, invoice codes and cancel status the
 * office has received, so those records are polled until they arrive.
 */
import type { Page } from '@playwright/test';
import { answer, button, dialog, expect, held, press, test } from './app';
import { enterFirst } from './login';
import { chooseCustomer, collectAll, enterOrder, enterPaidInvoice, openSection } from './takeOrder';

/**
 * Presses the button that shows the current customer, which `before` has to match, then takes the
 * first hit in the list. A dialog that follows is left to the caller, because its answer differs
 * from test to test.
 */
const changeCustomer = async (page: Page, before: RegExp, customer: string): Promise<void> => {
  await press(page, before);
  await page.getByRole('button', { name: customer }).first().click();
};

test("returned goods get invoices of the new customer, and stay returned if there aren't any", async ({
  page,
  office,
}) => {
  await enterFirst(page, 'sales');
  await openSection(page, 'Credit Note', /^New$/);
  await chooseCustomer(page, /AH SENG/);
  for (const product of ['KOPI02', 'SOSCI1']) {
    await press(page, 'LUMOSEARCH');
    await page.getByRole('searchbox').fill(product);
    await page.getByText(product, { exact: true }).click();
    await page.getByText('RETURN THIS ITEM').click();
    await button(page, /^IV-00148/).click();
    await press(page, 'ADD & GO CART');
  }

  await changeCustomer(page, /^AH SENG/, 'BAKERI BUNGA RAYA');
  // The `s` flag lets `.` match line breaks too, so the customer and the products may stand on
  // separate lines of the dialog.
  await expect(dialog(page)).toContainText(/invoice of Bakeri Bunga Raya.*KOPI02, SOSCI1/s);
  await answer(page, 'OKAY');
  // The goods are gone through one at a time. One has no invoice, so UPDATE is pressed without a
  // choice, and the other takes IV-00182.
  await expect(page.getByText('No outstanding invoice found')).toBeVisible();
  await press(page, 'UPDATE');
  await button(page, /^IV-00182/).click();
  await press(page, 'UPDATE');
  await expect(page.getByText('RETURN', { exact: true })).toBeVisible();
  await expect(page.getByText('Invoice: IV-00182')).toBeVisible();

  // Both goods are asked about again, also the one that was left without an invoice by the
  // previous customer.
  await changeCustomer(page, /^BAKERI/, 'GREEN LANE GROCER');
  await answer(page, 'OKAY');
  for (const invoice of [/^IV-00272/, /^IV-00274/]) {
    await button(page, invoice).click();
    await press(page, 'UPDATE');
  }
  await press(page, 'TRANSFER');
  await answer(page, 'TRANSFER');
  await expect.poll(async () => (await office.received('transfer_order')).length).toBe(1);
  const [{ object: note }] = await office.received('transfer_order');
  expect(note.cust_company_name).toBe('Green Lane Grocer');
  // `return_item` is JSON text inside the line, so it has to be parsed before its invoice code can
  // be compared.
  const invoices = note.OrderitemList.map(
    (line: { return_item: string }) => JSON.parse(line.return_item).invoice_code,
  );
  expect(invoices).toEqual(['IV-00272', 'IV-00274']);
});

test('cash of an abandoned sale goes to the next customer only as a correction', async ({ page, office }) => {
  await enterFirst(page, 'sales');
  await openSection(page, 'Invoice', /^New$/);
  // Leaves collected cash without goods: the only line is deleted after the payment, and the
  // disabled SAVE confirms that the cart is empty.
  const sellForCash = async () => {
    await enterOrder(page, 'AH SENG & SONS', 'MEE02', 2);
    await collectAll(page);
    await answer(page, 'SAVE');
    await press(page, /MEE02/);
    await press(page, 'DELETE');
    await expect(button(page, 'SAVE')).toBeDisabled();
  };
  // Gives one status for each payment received, so the length counts too: [1, 1] at the end means
  // that correcting the customer added no third payment.
  const cancelled = async () =>
    (await office.received('transfer_payment')).map(
      ({ object }: { object: { cancel_status: number } }) => object.cancel_status,
    );

  await sellForCash();
  await press(page, 'CLEAR');
  await answer(page, 'CLEAR');
  await expect.poll(cancelled).toEqual([1]);

  await sellForCash();
  await changeCustomer(page, /^AH SENG/, 'GREEN LANE GROCER');
  await expect(dialog(page)).toContainText(/for Ah Seng.*CASH/s);
  await answer(page, 'Correct the customer');
  const payer = async () => (await office.received('transfer_payment')).at(-1).object.cust_code;
  await expect.poll(payer).toBe('300-G001');

  await changeCustomer(page, /^GREEN LANE/, 'BAKERI BUNGA RAYA');
  await answer(page, 'Start over');
  await expect(button(page, /^BAKERI BUNGA RAYA/)).toBeVisible();
  await expect(page.getByText(/CASH/)).toBeHidden();
  await expect.poll(cancelled).toEqual([1, 1]);
});

test('a customer only counts while the list is shown', async ({ page, office }) => {
  await office.set({ app_payment: { enable: '1', online_payment: '1' } });
  await enterFirst(page, 'sales');
  await enterPaidInvoice(page);
  await expect(page.getByText(/CASH/)).toBeVisible();

  // The wait starts before the customer is changed, or the request could pass before anything
  // holds it.
  const asked = held(page, /webview\/payment/);
  await changeCustomer(page, /^AH SENG/, 'GREEN LANE GROCER');
  const request = await asked;
  await page.getByRole('link', { name: /back$/ }).click();
  // Listening has to start before the request continues, or a quick reply would be missed. The
  // list is already closed by then, so the order must keep 300-A002.
  const isAnswered = page.waitForResponse(/webview\/payment/);
  await request.continue();
  await isAnswered;
  await press(page, 'TRANSFER');
  await answer(page, 'TRANSFER');
  const buyers = async () =>
    (await office.received('transfer_order')).map(
      ({ object }: { object: { cust_code: string } }) => object.cust_code,
    );
  await expect.poll(buyers).toEqual(['300-A002']);
});
