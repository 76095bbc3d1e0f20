/*
 * Takes one sales order through a refused transfer, a cancelled online payment and a successful
 * one, then copies it for another customer, converts the copy and sends it as an invoice. The
 * steps form a single chain: later ones find the order by the number that the office received and
 * compare the invoice with its total. The screens are checked on the way, and `office.received`
 * shows what arrived at the other end.
 */
import type { Page } from '@playwright/test';
import { answer, dialog, expect, press, pressInPage, selectRow, test } from './app';
import { enterFirst } from './login';
import { collectAll, enterOrder, openNewOrder } from './takeOrder';

/** Starts an online payment for the order in the cart and opens the payment page. */
const payOnline = async (page: Page): Promise<void> => {
  // Needs `collectAll` to leave the payment dialog open, because SAVE is looked up inside a
  // dialog. It returns right after YES, so the caller decides whether a refusal or the payment
  // page has to follow.
  await collectAll(page);
  await answer(page, 'SAVE');
  await expect(page.getByText('Do you want to collect payment now?')).toBeVisible();
  await press(page, 'YES');
};

test('an order counts as paid when the office confirms it, not the page; afterwards it is copied and becomes an invoice', async ({
  page,
  office,
}) => {
  await office.set({
    app_payment: { enable: '1', online_payment: '1' },
    app_salesorder: { enable: '1', payment: '1' },
  });
  await enterFirst(page, 'sales');
  await openNewOrder(page);
  await enterOrder(page, 'AH SENG & SONS', 'MEE02', 2);
  await press(page, 'Delivery');
  await press(page, 'Klang Valley');
  await press(page, 'Loading bay');
  await answer(page, 'SAVE');

  // The refusal has to be in place before paying, because YES already sends the order.
  await office.misbehave({ match: 'transfer_order', do: 'refuse', key: 0, message: 'The month is closed' });
  await payOnline(page);
  await expect(page.getByText('The month is closed').first()).toBeVisible();
  await press(page, 'OKAY');
  // A refused order must not lead to a payment page, so no frame may be open.
  await expect(page.locator('iframe')).toHaveCount(0);

  const order = page.getByRole('button', { name: /SO-/ }).first();
  await order.click();
  await payOnline(page);
  await pressInPage(page, 'Cancel');
  await expect(page.getByText('The office has not received this payment yet')).toBeVisible();
  await press(page, 'OKAY');
  await payOnline(page);
  // Here the page takes the money but reports nothing, so the app can learn of the payment only
  // from the office.
  await pressInPage(page, 'Pay without telling the app');
  await expect(page.frameLocator('iframe').getByText('Paid')).toBeVisible();
  await answer(page, 'Close');
  await expect(page.getByText('It is paid.')).toBeVisible();
  await page.getByLabel('Payment', { exact: true }).click();
  await expect(page.getByRole('img', { name: 'It is paid.' })).toBeVisible();
  await press(page, 'Close');
  await press(page, 'Back');

  // `id` finds the row and the copy's message below, and the total of `object` is what the invoice
  // must match later.
  const [{ id, object }] = await office.received('transfer_order');
  expect(object).toMatchObject({ shipping_country: 'Loading bay', order_status: 0 });
  const row = page.getByRole('button', { name: id });
  await selectRow(page, row);
  await press(page, 'Copy');
  await press(page, 'YES');
  await dialog(page).getByRole('button', { name: 'BAKERI BUNGA RAYA' }).click();
  await expect(page.getByText(`is saved as a copy of ${id}`)).toBeVisible();
  await answer(page, 'OKAY');
  await expect(page.getByRole('heading', { name: 'Edit order' })).toBeVisible();
  await press(page, 'Back');

  await selectRow(page, page.getByRole('button', { name: 'BAKERI BUNGA RAYA' }));
  await press(page, 'Convert');
  await press(page, 'INVOICE');
  await expect(page.getByRole('button', { name: 'BAKERI BUNGA RAYA' })).toHaveCount(0);
  await press(page, 'Menu');
  const drawer = page.getByRole('navigation');
  await drawer.getByRole('button', { name: 'Invoice', exact: true }).click();
  // The last entry: the one of the sales orders comes first.
  await drawer
    .getByRole('button', { name: /^Saved/ })
    .last()
    .click();
  await expect(page.getByRole('heading', { name: 'Saved Invoice' })).toBeVisible();
  await press(page, 'TRANSFER');
  await press(page, 'Transfer');
  await expect(page.getByText('Document is transferred successfully')).toBeVisible();
  // The office now holds the sales order as well as the invoice, so the invoice is picked by its
  // type.
  const sent: { object: { doc_type: string } }[] = await office.received('transfer_order');
  const invoice = sent.find((document) => document.object.doc_type === 'invoice');
  expect(invoice?.object).toMatchObject({
    order_status: 1,
    cust_company_name: 'Bakeri Bunga Raya',
    grand_total: object.grand_total,
    OrderitemList: [{ product_code: 'MEE02', quantity: 2 }],
  });
  // The array must also match in length: after three runs of `payOnline` there is one payment, and
  // it belongs to the original order, not to the copy.
  expect(await office.received('transfer_payment')).toMatchObject([
    { object: { with_doc_id: id, status: 0 } },
  ]);
});
