/*
 * Enters stock takes through the app's screens and checks the counts on screen and, in the first
 * test, the object that reaches the office. A count is typed into a small window for one unit or a
 * larger one for the whole product, and the two treat a former count differently: the larger one
 * adds to it, the small one replaces it. The tests go back and forth between both, so each
 * expected number depends on the steps before it.
 */
import { answer, compose, dialog, expect, press, scan, test } from './app';
import { enterFirst } from './login';
import { chooseCustomer, openSection } from './takeOrder';

test('a stock take at a customer is counted, continued and sent', async ({ page, context, office }) => {
  await enterFirst(page, 'sales');
  await openSection(page, 'Stock Take', /^New$/);
  await chooseCustomer(page, 'AH SENG & SONS');

  await press(page, 'SEARCH');
  await page.getByRole('searchbox').fill('mee02');
  await press(page, /^PKT /);
  await dialog(page).getByRole('textbox', { name: 'CURRENT' }).fill('5');
  await dialog(page).getByRole('textbox', { name: 'SUGGESTED' }).fill('12');
  const shelf = dialog(page).getByRole('textbox', { name: '# SHELF' });
  // Text is typed in front of existing text to see that the caret stays in place. If it jumped to
  // the end after a key, “aisle ” and “b2” would be mixed up, and “AISLE B2” would not arrive
  // below.
  await shelf.fill('b2');
  await shelf.press('Home');
  await shelf.pressSequentially('aisle ');
  // Input is kept when the form shows more or fewer fields.
  await answer(page, 'Show all fields');
  await dialog(page).getByRole('textbox', { name: 'Remark' }).focus();
  await compose(page, ['d', 'du', 'dusty'], 'dusty');
  await answer(page, 'Show less');
  await answer(page, 'SAVE');
  await expect(page.getByText('C 5', { exact: true })).toBeVisible();

  await page.getByText('MEE02', { exact: true }).click();
  // Here the input is added to the saved count: 3 typed on top of 5 gives 8. After saving, the
  // field counts as empty again, so the sum reads +8 = 8.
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
  const count = {
    current_quantity: 8,
    suggested_quantity: 12,
    shelf_location: 'AISLE B2',
    salesperson_remark: 'DUSTY',
  };
  // The arrays must match in length too, so exactly one stock take with one item and one counted
  // unit may have arrived, despite the failed attempt.
  expect(received).toMatchObject([{ times: 1, object: { st_items: [{ uom_list: [count] }] } }]);
});

test('counts stay with their customer until they are saved, whatever is tapped meanwhile', async ({
  page,
}) => {
  await enterFirst(page, 'sales');
  await openSection(page, 'Stock Take', /^New$/);
  await chooseCustomer(page, 'AH SENG & SONS');
  await press(page, 'SEARCH');
  await page.getByRole('searchbox').fill('mee02');
  // Locators are resolved at each use, so this one finds the field in whichever window is open at
  // that moment.
  const current = dialog(page).getByRole('textbox', { name: 'CURRENT' });
  const question = (unit: string) => dialog(page).filter({ hasText: `Not saved yet: ${unit}` });

  await press(page, /^PKT /);
  // The scanned digits must not end up in the open window's field, which therefore still has to
  // show 0.
  await scan(page, '9550001234567');
  await expect(current).toHaveValue('0');
  await current.fill('5');
  // A click outside the window must not drop the 5, but ask about it.
  await page.mouse.click(200, 20);
  await press(question('PKT'), 'SAVE');
  await expect(page.getByText('C 5', { exact: true })).toBeVisible();

  // A correction in the small window isn't added to the former count.
  await press(page, /^PKT /);
  await current.fill('3');
  await answer(page, 'Show all fields');
  await expect(current).toHaveValue('3');
  await answer(page, 'SAVE');
  await expect(page.getByText('C 3', { exact: true })).toBeVisible();

  await page.getByText('MEE02', { exact: true }).click();
  // Different numbers for two units, of which one is saved: PKT becomes 3 + 4 = 7, while the 7 for
  // CTN is still pending when the window is closed, and is asked about.
  await current.first().fill('4');
  await current.last().fill('7');
  await dialog(page).getByText('Stktake History').click();
  await dialog(page).getByText('Stock Take', { exact: true }).click();
  await dialog(page).getByRole('button', { name: 'SAVE' }).first().click();
  await answer(page, 'Close');
  await press(question('CTN'), 'SAVE');
  await expect(page.getByText(/^C (7|10)$/)).toHaveCount(2);

  await page.getByRole('link', { name: /back/ }).click();
  await press(page, 'CLEAR');
  await expect(page.getByText('0 ITEM')).toBeVisible();
  await press(page, 'UNDO');
  await expect(page.getByText('1 ITEM')).toBeVisible();

  // Changing the customer empties the screen, but the former customer's count has to be found
  // among the saved ones.
  await press(page, /^AH SENG/);
  await page.getByRole('button', { name: 'HOCK LEE' }).first().click();
  await answer(page, 'Start over');
  await expect(page.getByText('0 ITEM')).toBeVisible();
  await openSection(page, 'Stock Take', /^Saved/);
  await press(page, /^Ah Seng/);
  await expect(page.getByText('MEE02')).toBeVisible();
});
