/*
 * Follows the price of packages, groups and catalogue items from their own screens to the cart,
 * through saving and reopening, and on to the office. The amount that total reads on a screen is
 * handed to expectAmounts, which looks for it in the cart line and in the sum. Later steps replace
 * single amounts in that list, so the order of the amounts has to stay the order of the cart
 * lines.
 */
import type { Page } from '@playwright/test';
import { answer, dialog, expect, press, test } from './app';
import { enterFirst } from './login';
import { chooseCustomer, openNewOrder, openSavedOrders } from './takeOrder';

const openWay = async (page: Page, name: RegExp): Promise<void> => {
  await press(page, 'Options');
  await dialog(page).getByRole('button', { name }).click();
};

/** The total shown for the open package or group, once it has changed. */
const total = async (page: Page, before = 'RM0.00'): Promise<string> => {
  // Waits until the total differs from `before`, since innerText reads only once and could catch
  // the old value. A change that leaves the total equal would therefore time out.
  const shown = page.getByRole('status').filter({ hasText: /^RM/ });
  await expect(shown).not.toHaveText(before);
  return shown.innerText();
};

const lines = (page: Page) => page.getByRole('button', { name: /^\d+ \. / });

/** Expects these amounts in the cart's lines, and their sum as the total. */
const expectAmounts = async (page: Page, amounts: readonly string[]): Promise<void> => {
  for (const [place, amount] of amounts.entries()) {
    await expect(lines(page).nth(place).getByText(amount, { exact: true }).last()).toBeVisible();
  }
  // Adds in whole cents, because 0.1 + 0.2 is 0.30000000000000004 in binary. RM0.10 and RM0.20
  // become 10 + 20 = 30 cents, and then RM0.30. An amount with a thousands comma would become NaN,
  // so the amounts must stay below RM1,000.00.
  const sum = amounts.reduce((cents, amount) => cents + Math.round(100 * Number(amount.slice(2))), 0);
  // The label is a separate element from the amount, so its parent is checked.
  const footer = page.getByText(/Total:$/).locator('..');
  await expect(footer).toContainText(`RM${(sum / 100).toFixed(2)}`);
};

test('packages, groups and catalogue items cost the same on their screen, in the cart, when saved and when sent', async ({
  page,
  office,
}) => {
  await enterFirst(page, 'sales');
  await openNewOrder(page);
  await chooseCustomer(page, 'Kedai Runcit Pak Mat');

  await openWay(page, /^Item Package/);
  await dialog(page).getByPlaceholder('Search').fill('break');
  await dialog(page).getByText('Breakfast set').click();
  const one = await total(page);
  await page.getByLabel('Pkg QTY').fill('2');
  const packages = await total(page, one);
  await press(page, 'ADD');
  await expectAmounts(page, [packages]);

  await openWay(page, /^Item Group/);
  await dialog(page).getByText('Noodles').click();
  const group = await total(page);
  await press(page, 'ADD');
  await expectAmounts(page, [packages, group]);

  await openWay(page, /^Item Catalogue/);
  await page.getByRole('button', { name: /^Noodles/ }).click();
  await page.getByLabel('Quantity MEE01').fill('3');
  const threeOfOne = await total(page);
  await page.getByText('MEE02', { exact: true }).click();
  await dialog(page).getByLabel('% 1').fill('10');
  await answer(page, 'Done');
  // Waits for the total to move on from three MEE01, which shows that the discounted MEE02 is
  // counted too.
  const catalogue = await total(page, threeOfOne);
  await press(page, 'ADD');
  await expect(page.getByPlaceholder('Search by catalog name...')).toBeVisible();
  await page.getByRole('link', { name: /back$/ }).click();
  await expectAmounts(page, [packages, group, catalogue]);

  // The group is the second line, at index 1. It must keep that place after the edit, as
  // expectAmounts compares by position.
  await lines(page).nth(1).click();
  await expect(page.getByRole('heading', { name: 'Edit Group' })).toBeVisible();
  await page.getByLabel('Quantity MEE01').fill('4');
  const largerGroup = await total(page, group);
  await press(page, 'UPDATE');
  await expectAmounts(page, [packages, largerGroup, catalogue]);

  await press(page, 'SAVE');
  await openSavedOrders(page);
  await page.getByText('Kedai Runcit Pak Mat').click();
  await expectAmounts(page, [packages, largerGroup, catalogue]);
  // Changes the package after the order was saved and reopened, so the cart line must still lead
  // back to its own screen.
  await lines(page).first().click();
  await expect(page.getByRole('heading', { name: 'Item Package / Template' })).toBeVisible();
  await page.getByLabel('Pkg QTY').fill('3');
  const threePackages = await total(page, packages);
  await press(page, 'EDIT');
  const amounts = [threePackages, largerGroup, catalogue];
  await expectAmounts(page, amounts);

  await press(page, 'TRANSFER');
  await answer(page, 'TRANSFER');
  await expect(page.getByText('Document is transferred successfully')).toBeVisible();
  const received = await office.received('transfer_order');
  const sent: Record<string, string | number>[] = received.at(-1).object.OrderitemList;
  // A head carries the number 1 and its members the text '0', and the strict comparisons depend on
  // these types.
  const heads = sent.filter((line) => line.isParent === 1);
  // Formats the sent subtotals like the screen, so 12.5 becomes RM12.50 and can be compared with
  // the amounts in the cart.
  expect(heads.map((line) => `RM${Number(line.sub_total).toFixed(2)}`)).toEqual(amounts);
  for (const head of heads) {
    const members = sent.filter((line) => line.isParent === '0' && line.parent_code === head.product_code);
    expect(members.length).toBeGreaterThan(1);
  }
});
