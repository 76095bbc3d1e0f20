/*
 * Follows orders from entry to the office and compares what the cart showed with what arrived.
 * `shown` reads the cart and `arrived` the newest record at the office, and both produce the same
 * line texts and total, so they can be compared directly. A format changed in one has to be
 * changed in the other. The tests run this for each kind of document, then for an order whose
 * sending is interrupted and refused, and for one without a customer.
 */
import type { Page } from '@playwright/test';
import { answer, button, dialog, expect, press, test } from './app';
import { enterFirst } from './login';
import type { Office } from './office';
import { chooseCustomer, openSavedOrders, openSection } from './takeOrder';

/**
 * `menu` is the label in the app, `type` the value that the office must receive for it.
 */
const DOCUMENTS = [
  { menu: 'Sales Order', type: 'sales' },
  { menu: 'Quotation', type: 'quotation' },
  { menu: 'Cash Sales', type: 'cash' },
  { menu: 'Invoice', type: 'invoice' },
  { menu: 'Delivery Order', type: 'deliveryorder' },
  { menu: 'Credit Note', type: 'credit' },
  { menu: 'Consignment', type: 'consign' },
] as const;

/** Adds a product by searching, tapping it and entering the quantity. */
const add = async (
  page: Page,
  word: string,
  name: string,
  quantity: string,
  discount = '',
): Promise<void> => {
  await press(page, 'LUMOSEARCH');
  await page.getByPlaceholder('Search product').fill(word);
  await page.getByText(name).click();
  await page.getByPlaceholder('QTY').fill(quantity);
  // Without a discount the field isn't touched, so a value that the app fills in by itself would
  // show up in the comparison.
  if (discount) await page.getByPlaceholder('%').fill(discount);
  await press(page, 'ADD & GO CART');
};

/** The lines of the cart with code, price, quantity and amount, and the total. */
const shown = async (page: Page) => {
  // Cart rows are buttons whose names begin with their position, such as "1 . ", which tells them
  // from the other buttons.
  const rows = await page.getByRole('button', { name: /^\d+ \. / }).allInnerTexts();
  const lines = rows.map((row) => {
    const texts = row.split('\n');
    // Keeps the code without its position, and the last three texts: price, quantity and amount. A
    // row with "1 . MEE02", a name, "RM4.58", "3 PKT" and "RM13.74" becomes "MEE02 RM4.58 3 PKT
    // RM13.74".
    return [texts[0]?.replace(/^\d+ \. /, ''), ...texts.slice(-3)].join(' ');
  });
  const totals = await page
    .getByText(/Total:$/)
    .locator('..')
    .innerText();
  return { lines, total: totals.match(/RM\S+/)?.[0] };
};

/**
 * Two decimals, as in the cart: 13.7 becomes RM13.70.
 */
const money = (amount: number): string => `RM${amount.toFixed(2)}`;

/** The same values of the document received last. */
const arrived = async (office: Office) => {
  // The number of documents is returned as well, because an order sent twice would look right if
  // only the last one were compared.
  const received = await office.received('transfer_order');
  const { object: document } = received.at(-1);
  return {
    documents: received.length,
    type: document.doc_type,
    isFinal: document.order_status === 1,
    customer: document.cust_company_name,
    total: money(document.gst_amount),
    lines: document.OrderitemList.map(
      (line: Record<string, string | number>) =>
        `${line.product_code} ${money(Number(line.unit_price))}${line.disc_1 ? ` (${line.disc_1}%)` : ''} ` +
        `${line.quantity} ${line.unit_uom} ${money(Number(line.sub_total))}`,
    ),
  };
};

/** Double-clicks, which must not transfer the order twice. */
const transfer = async (page: Page): Promise<void> => {
  // The second click may land while the dialog is opening, and the dialog's own button is clicked
  // twice too. Both must lead to a single transfer.
  await button(page, 'TRANSFER').dblclick();
  await dialog(page).getByRole('button', { name: 'TRANSFER', exact: true }).dblclick();
};

for (const { menu, type } of DOCUMENTS) {
  test(`${menu}: entered, saved, changed and transferred, it arrives as it was shown`, async ({
    page,
    office,
  }) => {
    await enterFirst(page, 'sales');
    await openSection(page, menu, /^New/);
    await chooseCustomer(page, 'Kedai Runcit Pak Mat');
    await add(page, 'tarik', 'Teh Tarik Kurang Manis', '3', '10');
    await add(page, 'kopi', 'Kopi Susu Kaw', '2');
    // 3 + 2 pieces on two lines. Waiting for this makes sure that both are in the cart before it
    // is read.
    await expect(page.getByText('2 Items, 5 QTY')).toBeVisible();
    const entered = await shown(page);

    await button(page, 'SAVE').dblclick();
    await expect(page.getByText('Document is saved')).toBeVisible();
    // Saving clears the screen for the next order, which has no customer yet.
    await expect(button(page, 'SELECT CUSTOMER')).toBeVisible();
    await expect(page.getByText(/^#\S/)).toBeVisible();

    await openSection(page, menu, /^Saved/);
    // Playwright refuses to click when several elements match, so this also fails if the
    // double-click above saved two orders.
    await page.getByText('Kedai Runcit Pak Mat').click();
    await expect(page.getByText('2 Items, 5 QTY')).toBeVisible();
    expect(await shown(page)).toEqual(entered);
    await page.getByText('Teh Tarik Kurang Manis').click();
    await page.getByPlaceholder('QTY').fill('7');
    await press(page, 'UPDATE');
    // 7 replaces the earlier 3, which gives 7 + 2 = 9. Opening a line from the cart sets its
    // quantity instead of adding to it.
    await expect(page.getByText('2 Items, 9 QTY')).toBeVisible();
    const changed = await shown(page);

    await transfer(page);
    await expect(page.getByText('Document is transferred successfully')).toBeVisible();
    // Lines and total come from the cart as it was just before the transfer. A count of 1 proves
    // that the double-clicks sent it once.
    expect(await arrived(office)).toEqual({
      ...changed,
      documents: 1,
      type,
      isFinal: true,
      customer: 'Kedai Runcit Pak Mat',
    });
    await expect(page.getByRole('button', { name: /Kedai Runcit Pak Mat/ })).toHaveCount(0);
  });
}

test('the next order can be entered while one is being sent; neither a restart nor a refusal loses data', async ({
  page,
  office,
}) => {
  await enterFirst(page, 'sales');
  await chooseCustomer(page, 'Kedai Runcit Pak Mat');
  await add(page, 'tarik', 'Teh Tarik Kurang Manis', '3');
  await expect(page.getByText('1 Item, 3 QTY')).toBeVisible();
  const entered = await shown(page);

  // Five seconds leave time to enter the second order while the first is still on its way.
  await office.misbehave({ match: 'transfer_order', do: 'delay', ms: 5000 });
  await transfer(page);
  await expect(page.getByText('Being sent…')).toBeVisible();
  await chooseCustomer(page, 'AH SENG & SONS');
  await add(page, 'kopi', 'Kopi Susu Kaw', '2');
  await expect(page.getByText('1 Item, 2 QTY')).toBeVisible();
  // The restart cuts off the transfer, and the second order, which has not been saved, must still
  // be there.
  await page.reload();
  await expect(page.getByText('1 Item, 2 QTY')).toBeVisible();

  await openSavedOrders(page);
  await expect(page.getByText('the office may or may not have it')).toBeVisible();
  // Replaces the delay with a refusal, whose message must reach the user. It applies to one call:
  // the next attempt succeeds.
  await office.misbehave({ match: 'transfer_order', do: 'refuse', key: 5, message: 'Only 2 PKT are left' });
  await press(page, 'TRANSFER');
  await press(page, 'Transfer');
  await expect(page.getByRole('dialog').getByText('Only 2 PKT are left')).toBeVisible();
  await press(page, 'Transfer again');
  await expect(page.getByText('Document is transferred successfully')).toBeVisible();
  // After one interrupted, one refused and one successful attempt, the office has one document
  // with the lines entered before the restart.
  expect(await arrived(office)).toMatchObject({ ...entered, documents: 1, isFinal: true });
});

test('an order without a customer opens the customer list', async ({ page }) => {
  await enterFirst(page, 'sales');
  await press(page, 'LUMOSEARCH');
  await page.getByRole('searchbox').fill('MEE02');
  await page.getByText('MEE02', { exact: true }).click();
  await press(page, 'ADD & GO CART');
  await press(page, 'SAVE');
  await answer(page, 'OKAY');
  await page.getByRole('button', { name: 'BAKERI BUNGA RAYA' }).first().click();
  // The product was added before the customer was known, so its price can change now. The `s` flag
  // lets the pattern run across line breaks between the notice and the product code.
  await expect(dialog(page)).toContainText(/1 item at other prices.*MEE02/s);
  await answer(page, 'OKAY');
  // Choosing the customer doesn't finish the interrupted saving, so SAVE is pressed again.
  await press(page, 'SAVE');
  await expect(page.getByText('Document is saved')).toBeVisible();
});
