/*
 * Checks how prices, quantities and discounts can be entered on the product page, by keyboard and
 * by barcode scanner. Each test logs in, finds a product by search, fills in its fields and then
 * reads the line in the cart, so a wrongly accepted key shows up as a wrong quantity or total. The
 * last test does the same for a credit note, where the chosen invoice sets the price and the
 * limit.
 */
import type { Page } from '@playwright/test';
import { answer, dialog, expect, press, scan, test } from './app';
import { enterFirst } from './login';
import { chooseCustomer, openSection } from './takeOrder';

test('a product is entered by keyboard in the configured field order, and the cart shows it', async ({
  page,
}) => {
  await enterFirst(page, 'sales');
  await press(page, 'LUMOSEARCH');
  await page.keyboard.type('kampung');
  await page.getByText('KOPI01').click();
  // The price has the focus without a click, and Enter moves on to the quantity. This is the field
  // order being tested.
  await expect(page.getByRole('textbox', { name: 'Price' })).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(page.getByPlaceholder('QTY')).toBeFocused();
  // A comma separates thousands or decimals, depending on the user.
  await page.keyboard.type('1,5');
  await expect(dialog(page)).toContainText('for example 1.5');
  await answer(page, 'OKAY');
  await expect(page.getByPlaceholder('QTY')).toBeFocused();
  await page.getByRole('textbox', { name: 'Price' }).click();
  // The comma was refused and the 5 after it was not taken, so only the 1 is left, even after the
  // focus has moved away.
  await expect(page.getByPlaceholder('QTY')).toHaveValue('1');
  await page.getByPlaceholder('QTY').click();
  // Typing after a click replaces the old content: the 1 becomes 12, not 112.
  await page.keyboard.type('12');
  // Read before the product is added, since the cart must show the same amount afterwards.
  const shown = await page.getByText(/^RM\d/).last().textContent();
  // A double click must not add a second line or press a button of the cart.
  await page.getByRole('button', { name: 'ADD & GO CART' }).dblclick();
  await expect(page.getByText('12 PKT')).toBeVisible();
  await expect(page.getByText(shown ?? '').last()).toBeVisible();

  await page.getByText('12 PKT').click();
  await expect(page.getByText('DELETE')).toBeVisible();
  await page.getByRole('textbox', { name: 'Price' }).fill('10');
  const discount = page.getByPlaceholder('%', { exact: true }).first();
  // Typed key by key, as filling the field at once would not show what happens at the comma.
  await discount.pressSequentially('7,5', { delay: 80 });
  await expect(dialog(page)).toContainText('for example 1.5');
  await answer(page, 'OKAY');
  await expect(discount).toBeFocused();
  await expect(discount).toHaveValue('7');
  await discount.fill('');
  await page.getByPlaceholder('QTY').click();
  await page.keyboard.type('3');
  await page.getByText('UPDATE', { exact: true }).click();
  await expect(page.getByText('3 PKT')).toBeVisible();
  // 3 packets at the new price of 10 give RM30.00, which also shows that the refused discount of 7
  // is gone.
  await expect(page.getByText('RM30.00').last()).toBeVisible();
});

/** The browser hands over each key so late that the app no longer waits for it. */
const scanLate = async (page: Page, code: string) => {
  // The keys go through the DevTools protocol, because the ordinary keyboard functions cannot set
  // the time of a key. This works in Chromium only.
  const keyboard = await page.context().newCDPSession(page);
  const start = Date.now();
  for (const [place, key] of [...code].entries()) {
    // The keys claim to be 45 ms apart but are delivered at least 60 ms apart. The third one is
    // stamped 90 ms after the start and arrives after 120 ms or more. The protocol counts in
    // seconds.
    const timestamp = (start + 45 * place) / 1000;
    await keyboard.send('Input.dispatchKeyEvent', { type: 'keyDown', key, text: key, timestamp });
    await page.waitForTimeout(60);
  }
};

test('a barcode scanned into a price or quantity changes nothing', async ({ page }) => {
  await enterFirst(page, 'sales');
  await press(page, 'LUMOSEARCH');
  await page.getByRole('searchbox').fill('KOPI01');
  await page.getByText('KOPI01', { exact: true }).click();
  const price = page.getByRole('textbox', { name: 'Price' });
  const quantity = page.getByRole('textbox', { name: 'QTY' });
  await expect(price).toBeFocused();
  const before = await price.inputValue();
  await scan(page, '9550001234567');
  await expect(price).toHaveValue(before);
  await expect(price).toBeFocused();
  await quantity.click();
  // A 5 typed by hand must stay, while the digits of the scans that follow must not be added to
  // it.
  await page.keyboard.type('5');
  await scan(page, '9550001234567');
  await expect(quantity).toHaveValue('5');
  await scanLate(page, '9550001234567');
  await expect(quantity).toHaveValue('5');
  await press(page, 'ADD & GO CART');
  await expect(page.getByText('5 PKT')).toBeVisible();
});

test('goods are returned at the price of their invoice, and no more than were sold', async ({ page }) => {
  await enterFirst(page, 'sales');
  await openSection(page, 'Credit Note', /^New$/);
  await chooseCustomer(page, /AH SENG/);
  await press(page, 'LUMOSEARCH');
  await page.getByRole('searchbox').fill('kopi02');
  await page.getByText('KOPI02', { exact: true }).click();
  const quantity = page.getByRole('textbox', { name: 'QTY' });
  await quantity.fill('50');
  await page.getByText('RETURN THIS ITEM').click();
  await page.getByText(/^IV-/).first().click();
  await press(page, 'ADD & GO CART');
  await expect(dialog(page)).toContainText('QTY cannot be more than last purchased QTY');
  await answer(page, 'OKAY');
  await quantity.fill('6');
  await press(page, 'ADD & GO CART');
  await expect(page.getByText('6 PKT')).toBeVisible();
  // 6 packets for RM87.00 make 14.50 each, the price on the chosen invoice.
  await expect(page.getByText('RM87.00').last()).toBeVisible();
});
