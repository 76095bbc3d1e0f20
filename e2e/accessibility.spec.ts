/*
 * Walks through the app as a salesperson and as a shop, and has axe check the screens, messages
 * and dialogs on the way. `barriers` runs axe in the page and turns its findings into lines of
 * text, and `expectNoBarriers` repeats that until the list is empty or time runs out. The last
 * three tests cover the keyboard: Enter in a search, Tab past unusable controls, and Space on
 * switches and radio buttons.
 */
import type { Locator, Page } from '@playwright/test';
import axe, { type NodeResult } from 'axe-core';
import { answer, button, expect, press, test } from './app';
import { enter, enterFirst } from './login';
import { enterOrder, openNewOrder, openSection } from './takeOrder';

/**
 * Document types, weekends, amounts owed and the default warehouse have fixed colours, some of them with a lower
 * contrast.
 */
const GIVEN_COLOURS = new Set(['#147efb', '#f57f17', '#3cb371', '#ff7f50', '#ff552d', '#ffae42', '#cfe4fc']);

/**
 * One fixed colour is enough to excuse an element, be it the text or the background. The set is
 * compared as text, so its colours must be written as axe reports them, in lower-case hex.
 */
const isGiven = ({ any }: NodeResult): boolean =>
  any.some(({ data }) => GIVEN_COLOURS.has(data?.bgColor) || GIVEN_COLOURS.has(data?.fgColor));

/** Returns the accessibility violations of the page, one line per element. */
const barriers = async (page: Page): Promise<string[]> => {
  // Running the source defines `axe` as a global of the page, which the next call uses. A
  // navigation would discard it, so it is added for each check.
  await page.evaluate(axe.source);
  const { violations } = await page.evaluate(() =>
    (window as unknown as { axe: typeof axe }).axe.run({ resultTypes: ['violations'] }),
  );
  // Lesser violations are ignored. A line holds the rule and the element, such as "color-contrast:
  // " and its HTML, so a failed test shows where to look.
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ id, nodes }) => nodes.filter((node) => !isGiven(node)).map(({ html }) => `${id}: ${html}`));
};

/** Retries, because text has a low contrast while it fades in. */
const expectNoBarriers = (page: Page, place: string): Promise<void> =>
  expect(async () => expect(await barriers(page), place).toEqual([])).toPass();

/** The sections of other documents open the same screens. */
const SECTIONS: Readonly<Record<string, readonly RegExp[]>> = {
  'Check In': [/^New/, /^Saved/, /^Transferred/],
  'Purchase Req.': [/^New/, /^History/],
  'Stock Transfer': [/^New/, /^Saved/],
  'Stock Take': [/^New/, /^Saved/],
  'Sales Order': [/^New/, /^Saved/, /^Bundle Purchase/, /^Outstanding SO/],
  Payment: [/^New/, /^Saved/],
};
const SCREENS = [
  'Activities',
  'Dashboard',
  'Service Request',
  'Customer',
  'Catalogue',
  'Products',
  'Settings',
];

test('every screen in the menu is accessible', async ({ page }) => {
  // Triples the time limit, as one test goes through the whole menu.
  test.slow();
  await enterFirst(page, 'sales');
  await press(page, 'Menu');
  await expectNoBarriers(page, 'the menu');
  // Closes the menu, because the loop opens it afresh for each screen.
  await page.keyboard.press('Escape');
  for (const name of SCREENS) {
    await press(page, 'Menu');
    await press(page.getByRole('navigation'), name);
    await expectNoBarriers(page, name);
  }
  for (const [section, entries] of Object.entries(SECTIONS)) {
    for (const entry of entries) {
      await openSection(page, section, entry);
      await expectNoBarriers(page, `${section} ${entry}`);
    }
  }
});

test('every tab of a customer is accessible', async ({ page }) => {
  await page.goto('/');
  await enter(page, 'shop');
  for (const name of ['Home', 'Cart', 'Statement', 'Favourites', 'Settings']) {
    await page.getByRole('tab', { name }).click();
    await expectNoBarriers(page, name);
  }
});

test('screens with content and the windows over them are accessible', async ({ page }) => {
  test.slow();
  await enterFirst(page, 'sales');
  await openNewOrder(page);
  await press(page, 'LUMOSEARCH');
  await page.getByRole('searchbox').fill('TEH01');
  await page.getByText('TEH01', { exact: true }).click();
  // Waits for the content first. A check that ran too early could pass on the previous screen or
  // on an empty one. The waits for an order and for an invoice number below serve the same
  // purpose.
  await expect(page.getByRole('textbox', { name: 'QTY' })).toBeVisible();
  await expectNoBarriers(page, 'product entry');
  await press(page, 'ADD & GO CART');
  await expectNoBarriers(page, 'cart');
  await press(page, 'SAVE');
  await expectNoBarriers(page, 'a message');
  // The message has been checked and must be closed, since it lies over the list that the next
  // step uses.
  await answer(page, 'OKAY');
  await page.getByRole('button', { name: /^Kedai Kopi Sin Fatt/i }).click();
  await press(page, 'TRANSFER');
  await expectNoBarriers(page, 'a question');
  // Declines the transfer, so that the order remains as it was saved.
  await answer(page, 'CANCEL');

  await openSection(page, 'Sales Order', /^Outstanding SO/);
  await press(page, /two months/i);
  await expect(page.getByText(/^SO-/).first()).toBeVisible();
  await expectNoBarriers(page, 'outstanding goods');

  await openSection(page, 'Payment', /^New$/);
  await press(page, 'Select Customer');
  await page.getByRole('button', { name: /^Kedai Kopi Sin Fatt/i }).click();
  await expect(page.getByText('IV-00346')).toBeVisible();
  await expectNoBarriers(page, 'payment');
  await page.getByRole('button', { name: /Date$/ }).click();
  await expectNoBarriers(page, 'a calendar');
});

test('Enter in a search opens the only hit, and keeps the focus if there are several', async ({ page }) => {
  await enterFirst(page, 'sales');
  await press(page, 'Menu');
  await press(page.getByRole('navigation'), 'Customer');
  const customers = page.getByPlaceholder('Search by customer...');
  await customers.fill('kedai');
  // The hits must be listed before Enter is pressed, or the kept focus would prove nothing about
  // several hits.
  await expect(page.getByRole('button', { name: 'KEDAI KOPI SIN FATT' })).toBeVisible();
  await customers.press('Enter');
  await expect(customers).toBeFocused();
  // The longer text leaves one customer, so the same key now opens it.
  await customers.fill('kedai kopi');
  await customers.press('Enter');
  await expect(page.getByRole('heading', { name: 'Kedai Kopi Sin Fatt' })).toBeVisible();

  await page.getByRole('link', { name: /back$/ }).click();
  await openNewOrder(page);
  await press(page, 'LUMOSEARCH');
  const products = page.getByPlaceholder('Search product...');
  // Enter follows directly on the typed keys, without a wait for the hits, as with a fast typist.
  await products.pressSequentially('TEH01');
  await products.press('Enter');
  await expect(page.getByRole('heading', { name: "Teh Tarik Kurang Manis 15's" })).toBeVisible();
  await expect(products).toBeHidden();
});

test("keys reach no control that can't be used yet", async ({ page, office }) => {
  // The restriction has to be set before the login, so that the app starts with it. The last check
  // expects it to lock the discount field.
  await office.set({ app_restrictions: { add_product: ['discount'] } });
  await enterFirst(page, 'sales');
  await openNewOrder(page);
  await button(page, 'LUMOSEARCH').focus();
  await page.keyboard.press('Tab');
  // Counts focused buttons anywhere in the page, so Tab must not have landed on another button
  // either.
  await expect(page.locator('button:focus')).toHaveCount(0);

  await press(page, 'LUMOSEARCH');
  await page.getByPlaceholder('Search product...').fill('TEH01');
  await page.getByText('TEH01', { exact: true }).click();
  await expect(page.getByPlaceholder('%').first()).not.toBeEditable();
});

test('Space presses each control once and does not scroll the page', async ({ page }) => {
  await enterFirst(page, 'sales');
  await openSection(page, 'Invoice', /^New$/);
  await enterOrder(page, 'AH SENG & SONS', 'MEE02', 2);
  await page.getByLabel('Payment', { exact: true }).click();
  const pressSpace = async (control: Locator) => {
    // Not awaited yet: the promise settles with the key press that follows, so waiting here would
    // never end. The listener sits on the window and so runs after those of the control, and sees
    // whether one of them has prevented the default, which for Space is scrolling.
    const isTaken = page.evaluate(
      () =>
        new Promise((resolve) => {
          addEventListener('keydown', (event) => resolve(event.defaultPrevented), { once: true });
        }),
    );
    await control.press(' ');
    expect(await isTaken).toBe(true);
  };
  const full = page.getByRole('switch', { name: 'Collect full amount' });
  await pressSpace(full);
  // Also proves that the key counted once. If both the key handler and the browser's own click had
  // switched it, it would be off again.
  await expect(full).toBeChecked();
  const wire = page.getByRole('radio', { name: /wire/i });
  await pressSpace(wire);
  await expect(wire).toBeChecked();
  const reference = page.getByLabel('Reference or cheque number');
  await reference.pressSequentially('TT 1');
  // In a text field Space must still type a character, so the handling of the controls above must
  // not reach it.
  await expect(reference).toHaveValue('TT 1');
});
