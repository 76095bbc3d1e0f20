/*
 * Plays a warehouse user who fills stock transfers and purchase requests, sends them, corrects
 * refused ones and prints them. Each test sets the company's warehouses first, then works in the
 * editor opened by `openSection`, and in the end compares the quantities on the screen or in the
 * requests the office received. The source warehouse decides how a transfer goes: if it equals the
 * user's own, the app has to ask for another. The printing test also controls a simulated printer
 * inside the page.
 */
import type { Page } from '@playwright/test';
import { collectingBluetooth } from '../src/platform/testPrinter';
import { dialog, expect, press, scan, test } from './app';
import { enterFirst } from './login';
import { openSection } from './takeOrder';

/**
 * Dialogs can lie on top of each other, and the last one is meant. The exact name keeps 'Transfer'
 * from also matching 'Transfer again'.
 */
const answer = (page: Page, name: string) =>
  dialog(page).last().getByRole('button', { name, exact: true }).click();
const goBack = (page: Page) => page.getByRole('link', { name: /back/ }).click();

test('goods are transferred to another warehouse, and more are requested', async ({ page, office }) => {
  // The company's source is the user's own warehouse, which is also the destination.
  await office.set({ app_stock_transfer: { enable: 1, wh_code: 'HQ' } });
  await enterFirst(page, 'sales');
  await openSection(page, 'Stock Transfer', /^New$/);
  // The header has a button of the same name.
  await page.getByRole('button', { name: 'Add products' }).last().click();
  await page.getByRole('searchbox').fill('mee0');
  await expect(page.getByText('MEE02', { exact: true })).toBeVisible();
  // A late reply leaves the open window alone.
  await office.misbehave({ match: 'mysqlSearchProductV2', do: 'delay', ms: 1000 });
  // Waits from before the search is sent. The delay of a second leaves time to open the product
  // first, so the reply arrives behind its window.
  const reply = page.waitForResponse(/mysqlSearchProductV2/);
  await page.getByRole('searchbox').press('Enter');
  await page.getByText('MEE02', { exact: true }).click();
  await reply;
  const quantity = dialog(page).getByRole('textbox', { name: 'Quantity PKT' });
  await quantity.focus();
  // A scanned code must not land in the focused field as a quantity.
  await scan(page, '9550001234567');
  await expect(quantity).toHaveValue('');
  // Typed key by key, because the field reacts to the comma while it is being typed. What can't be
  // read as a number is dropped when the field loses the focus.
  await quantity.pressSequentially('1,5');
  await expect(dialog(page)).toContainText('For example 1.5');
  await quantity.blur();
  await expect(quantity).toHaveValue('');
  await quantity.fill('0.75');
  await answer(page, 'SAVE');
  await goBack(page);
  await expect(page.getByText('0.75 PKT')).toBeVisible();

  // The app asks for other warehouses.
  await press(page, 'TRANSFER');
  await answer(page, 'Transfer');
  await expect(dialog(page)).toContainText('cannot be same');
  await answer(page, 'OKAY');
  await answer(page, 'YES');
  // HQ becomes the source, and since it was also the destination, that one is emptied to '-'.
  await dialog(page).getByText('HQ', { exact: true }).click();
  await expect(page.getByRole('button', { name: /^To LOC/ })).toContainText('-');
  await press(page, /^To LOC/);
  await dialog(page).getByText('NORTH', { exact: true }).click();
  await answer(page, 'NO');
  // Leaving the editor and coming back shows that the unfinished transfer keeps its new
  // destination.
  await openSection(page, 'Stock Transfer', /^Saved/);
  await openSection(page, 'Stock Transfer', /^New$/);
  await expect(page.getByRole('button', { name: /^To LOC/ })).toContainText('NORTH');

  // The transfer arrives but its reply is lost. The single entry with `times: 2` below shows that
  // the second sending wasn't taken for a new transfer.
  await office.misbehave({ match: 'transferStockTransfer', do: 'dropAfter' });
  await press(page, 'TRANSFER');
  await answer(page, 'Transfer');
  await expect(dialog(page)).toContainText('Transfer failed');
  await answer(page, 'Transfer again');
  await expect(page.getByText('Transfer successful')).toBeVisible();
  await openSection(page, 'Stock Transfer', /^New$/);
  // A sent transfer leaves an empty editor, and the destination is the user's own warehouse again.
  await expect(page.getByText('0.75 PKT')).toHaveCount(0);
  await expect(page.getByRole('button', { name: /^To LOC/ })).toContainText('HQ');
  const transfers = await office.received('transferStockTransfer');
  expect(transfers).toMatchObject([{ times: 2, object: { details: [{ quantity: 0.75 }] } }]);

  await office.set({ app_stock_transfer: { enable: 1, wh_code: 'HQ', lock: 1 } });
  // Reloading closes the menu's sections.
  await page.reload();
  // The settings may arrive after the screen has opened.
  await expect(async () => {
    await openSection(page, 'Stock Transfer', /^New$/);
    // The short timeout lets a try fail quickly, so that the block opens the section again once
    // the settings are there.
    await expect(page.getByRole('button', { name: /^From LOC/ })).toBeDisabled({ timeout: 1000 });
  }).toPass();
  await press(page, /^To LOC/);
  await dialog(page).getByText('NORTH', { exact: true }).click();
  await expect(page.getByRole('button', { name: /^To LOC/ })).toContainText('NORTH');
  await answer(page, 'NO');

  await openSection(page, 'Purchase Req.', /^New$/);
  await press(page, 'ADD NEW ITEM');
  await page.getByRole('searchbox').fill('mee02');
  await dialog(page).getByRole('textbox', { name: 'Quantity MEE02' }).fill('12');
  await answer(page, 'Close');
  await press(page, /^DOCUMENT DATE/);
  await answer(page, 'Next');
  // The word boundaries find 15 as a whole number inside a longer label, but not in one such as
  // 2015.
  await press(dialog(page), /\b15\b/);
  await press(page, 'DRAFT');
  await openSection(page, 'Purchase Req.', /^History$/);
  await press(page, /^Two months/);
  await press(page, 'TRANSFER');
  await expect(page.getByText('Document is transferred successfully')).toBeVisible();
  await page.getByRole('tab', { name: /^Pending/ }).click();
  await page.getByText('1 ITEM').click();
  await expect(dialog(page)).toContainText('12');
});

/**
 * Starts and ends in the editor. Several buttons may have this name, and without `first()`
 * Playwright would refuse to click.
 */
const addProduct = async (page: Page, code: string, quantity: string): Promise<void> => {
  await page.getByRole('button', { name: 'Add products' }).first().click();
  await page.getByRole('searchbox').fill(code);
  await page.getByText(code, { exact: true }).click();
  await dialog(page).getByRole('textbox', { name: 'Quantity PKT' }).fill(quantity);
  await answer(page, 'SAVE');
  await goBack(page);
};

test('a refused transfer is corrected, then sent from the saved ones', async ({ page, office }) => {
  // The source differs from the user's own warehouse here, so no question about warehouses comes
  // up.
  await office.set({ app_stock_transfer: { enable: 1, wh_code: 'NORTH' } });
  await enterFirst(page, 'sales');
  await openSection(page, 'Stock Transfer', /^New$/);
  await addProduct(page, 'MEE02', '10');
  await addProduct(page, 'MEE03', '4');
  await office.misbehave({ match: 'transferStockTransfer', do: 'refuse', key: 0, message: 'Only 6 left' });
  await press(page, 'TRANSFER');
  await answer(page, 'Transfer');
  await expect(dialog(page)).toContainText('Only 6 left');
  // 'Later' keeps the refused transfer, so its quantity can be lowered from 10 to 6 and its other
  // product deleted.
  await answer(page, 'Later');
  await page.getByText('10 PKT').click();
  await dialog(page).getByRole('textbox', { name: 'Quantity PKT' }).fill('6');
  await answer(page, 'SAVE');
  await page.getByText('4 PKT').click();
  await answer(page, 'Delete item');
  await openSection(page, 'Stock Transfer', /^Saved/);
  await press(page, 'TRANSFER');
  await expect(dialog(page)).toContainText('Items in this transfer: 1');
  await answer(page, 'Transfer');
  await expect(page.getByText('Transfer successful')).toBeVisible();
  // Only the last sending is compared, as the refused one may be in the list too.
  expect((await office.received('transferStockTransfer')).at(-1)).toMatchObject({
    object: { details: [{ product_code: 'MEE02', quantity: 6 }] },
  });
});

test('printing a new transfer saves it, and leaves in the editor what was added meanwhile', async ({
  page,
  office,
}) => {
  // Passed as text, because it runs in the page.
  await page.addInitScript(
    `Object.defineProperty(navigator, 'bluetooth', { value: (${collectingBluetooth})() })`,
  );
  // Only the type is needed here; the function itself runs in the page.
  type Printer = ReturnType<typeof collectingBluetooth>;
  await office.set({ app_stock_transfer: { enable: 1, wh_code: 'NORTH' } });
  await enterFirst(page, 'sales');
  await openSection(page, 'Stock Transfer', /^New$/);
  await addProduct(page, 'MEE02', '5');
  await press(page, 'Print');
  await page.getByRole('button', { name: 'BT Printer 58' }).click();
  for (const choice of ['80mm', '203 dpi', 'OKAY']) await answer(page, choice);
  // A handle keeps hold of the living object in the page. A plain `evaluate` would return a copy,
  // and changes to that wouldn't reach the printer the app uses.
  const printer = await page.evaluateHandle(() => (navigator as unknown as { bluetooth: Printer }).bluetooth);
  await printer.evaluate(({ state }) => {
    state.isInReach = false;
  });
  await press(page, 'Close');
  await expect(dialog(page)).toContainText('The printer does not answer');
  // Printing failed, so the transfer isn't saved and its product stays in the editor.
  await expect(page.getByText('5 PKT')).toBeVisible();

  // Puts the printer back in reach but lets its availability stay unanswered until the page gets
  // an 'on' event, so a print can be stopped midway. Each call makes a new promise, so it is
  // needed again before the next print that should wait.
  const holdPaper = () =>
    printer.evaluate((bluetooth) => {
      bluetooth.state.isInReach = true;
      const isOn = new Promise<boolean>((resolve) => addEventListener('on', () => resolve(true)));
      bluetooth.getAvailability = () => isOn;
    });
  // Has to come after `holdPaper`, because an event sent before the listener exists is lost.
  const releasePaper = () => page.evaluate(() => dispatchEvent(new Event('on')));
  await holdPaper();
  await answer(page, 'TRY AGAIN');
  await answer(page, 'Close');
  // While the print waits, one product is added and the printed one goes from 5 to 6.
  await addProduct(page, 'MEE03', '4');
  await page.getByText('5 PKT').click();
  await dialog(page).getByRole('textbox', { name: 'Quantity PKT' }).fill('6');
  await answer(page, 'SAVE');
  await expect(page.getByText('Stock Transfer Saved')).toHaveCount(0);
  await releasePaper();
  await expect(page.getByText('Stock Transfer Saved')).toBeVisible();
  // The printed product has moved to the saved transfer with its new quantity of 6, as the last
  // check confirms. The 4 added meanwhile stay behind as a transfer of their own.
  await expect(page.getByText('6 PKT')).toHaveCount(0);
  await expect(page.getByText('4 PKT')).toBeVisible();

  // The next one is printed while the user is asked whether to send it.
  const printed = () => printer.evaluate((bluetooth) => bluetooth.printed.length);
  // The earlier print already left output, so only growth beyond this count shows that the second
  // one ran.
  const before = await printed();
  await holdPaper();
  await press(page, 'Print');
  await answer(page, 'Close');
  await press(page, 'TRANSFER');
  // Released while the question is open, so saving after the print happens under the user's hands.
  // The answer must still send this transfer.
  await releasePaper();
  await expect.poll(printed).toBeGreaterThan(before);
  await answer(page, 'Transfer');
  await expect(page.getByText('Transfer successful')).toBeVisible();
  await openSection(page, 'Stock Transfer', /^Saved/);
  await press(page, 'TRANSFER');
  await answer(page, 'Transfer');
  // Both are gone, so the print didn't leave a second copy of the transfer sent from the editor.
  await expect(page.getByText('No stock transfers are waiting on this phone.')).toBeVisible();
  const received = await office.received('transferStockTransfer');
  // The one from the editor was sent first, the saved one after it.
  expect(received).toMatchObject([
    { object: { details: [{ product_code: 'MEE03', quantity: 4 }] } },
    { object: { details: [{ product_code: 'MEE02', quantity: 6 }] } },
  ]);
});

test('a quantity typed into a template may begin with the decimal point', async ({ page }) => {
  await enterFirst(page, 'sales');
  await openSection(page, 'Stock Transfer', /^New$/);
  await press(page, 'Stock templates');
  await dialog(page).getByText('Van, first load').click();
  const quantity = dialog(page).getByRole('textbox', { name: 'Quantity' }).first();
  await quantity.focus();
  // The field selects its text a moment after it gets the focus.
  await expect.poll(() => page.evaluate(() => getSelection()?.toString())).toBe('0');
  // The first key replaces the selected '0', so the field holds just '.' before the 5 follows.
  // That half-typed state has to be accepted for the result to be 0.5.
  await quantity.pressSequentially('.5', { delay: 80 });
  await answer(page, 'Close');
  await answer(page, 'Close');
  await expect(page.getByText(/^0\.5 /)).toBeVisible();
});
