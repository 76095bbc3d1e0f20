import type { Page } from '@playwright/test';
import { expect, test } from './app';
import { enterFirst } from './login';
import { openNewOrder, openSection, saveOrder } from './takeOrder';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const officePage = (page: Page) => page.frameLocator('iframe');

test('a document that the office has is opened there, becomes a PDF here, and its page stays out of the app', async ({
  page,
}) => {
  await enterFirst(page, 'sales');
  await openNewOrder(page);
  await saveOrder(page, 'AH SENG & SONS', 'MEE02', 3);
  await openSection(page, 'Sales Order', /^Transferred/);
  await expect(officePage(page).getByText('Ah Seng & Sons Mini Market')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Share PDF' })).toBeHidden();

  await officePage(page).getByRole('link').click();
  await page.getByRole('button', { name: 'Share PDF' }).waitFor();
  const reaches = await officePage(page)
    .locator('body')
    .evaluate(() => {
      try {
        return Boolean(window.localStorage);
      } catch {
        return false;
      }
    });
  expect(reaches).toBe(false);

  await press(page, 'Share PDF');
  await press(page, 'Okay');
  await expect(page.getByRole('heading', { name: 'Preview' })).toBeVisible();
  await page.getByRole('link', { name: /back$/ }).click();
  await page.getByRole('button', { name: 'Share PDF' }).waitFor();
  await press(page, 'Back');
  await expect(officePage(page).getByRole('link')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Share PDF' })).toBeHidden();
});
