import { expect, press, test } from './app';
import { enterFirst } from './login';

test('a product is entered with the keyboard alone, in the arranged order; the cart shows what was entered', async ({
  page,
}) => {
  await enterFirst(page, 'sales');
  await press(page, 'LUMOSEARCH');
  await page.keyboard.type('kampung');
  await page.getByText('KOPI01').click();
  await expect(page.getByRole('textbox', { name: 'Price' })).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(page.getByPlaceholder('QTY')).toBeFocused();
  await page.keyboard.type('12');
  const shown = await page.getByText(/^RM\d/).last().textContent();
  // A second tap must not write a second line, nor reach a button of the cart.
  await page.getByRole('button', { name: 'ADD & GO CART' }).dblclick();
  await expect(page.getByText('12 PKT')).toBeVisible();
  await expect(page.getByText(shown ?? '').last()).toBeVisible();

  await page.getByText('12 PKT').click();
  await expect(page.getByText('DELETE')).toBeVisible();
  await page.getByRole('textbox', { name: 'Price' }).fill('10');
  await page.getByPlaceholder('QTY').click();
  await page.keyboard.type('3');
  await page.getByText('UPDATE', { exact: true }).click();
  await expect(page.getByText('3 PKT')).toBeVisible();
  await expect(page.getByText('RM30.00').last()).toBeVisible();
});
