import type { Page } from '@playwright/test';
import { answer, expect, press } from './app';

/** Entering a sales order and checking the cart. */

export const openSection = async (page: Page, name: string, entry: RegExp): Promise<void> => {
  await press(page, 'Menu');
  const drawer = page.getByRole('navigation');
  const section = drawer.getByRole('button', { name, exact: true });
  if ((await section.getAttribute('aria-expanded')) === 'false') await section.click();
  await drawer.getByRole('button', { name: entry }).click();
};

export const openNewOrder = async (page: Page): Promise<void> => {
  await openSection(page, 'Sales Order', /^New$/);
  await expect(page.getByRole('heading', { name: 'Sales Order' })).toBeVisible();
};

export const openSavedOrders = async (page: Page): Promise<void> => {
  await openSection(page, 'Sales Order', /^Saved/);
  await expect(page.getByRole('heading', { name: 'Saved Order' })).toBeVisible();
};

export const chooseCustomer = async (page: Page, customer: string | RegExp): Promise<void> => {
  await press(page, 'SELECT CUSTOMER');
  await page.getByRole('button', { name: customer }).first().click();
};

export const enterProduct = async (page: Page, product: string, quantity: number): Promise<void> => {
  await press(page, 'LUMOSEARCH');
  await page.getByRole('searchbox').fill(product);
  await page.getByText(product, { exact: true }).click();
  await page.getByRole('textbox', { name: 'QTY' }).fill(String(quantity));
  await press(page, 'ADD & GO CART');
};

/** Enters one product for a customer into the open, empty cart. */
export const enterOrder = async (
  page: Page,
  customer: string,
  product: string,
  quantity: number,
): Promise<void> => {
  await chooseCustomer(page, customer);
  await enterProduct(page, product, quantity);
};

export const saveOrder = async (
  page: Page,
  customer: string,
  product: string,
  quantity: number,
): Promise<void> => {
  await enterOrder(page, customer, product, quantity);
  await press(page, 'SAVE');
  await expect(page.getByText('Document is saved')).toBeVisible();
};

/** Enters the whole amount of the open document as paid, without saving it yet. */
export const collectAll = async (page: Page): Promise<void> => {
  await page.getByLabel('Payment', { exact: true }).click();
  await page.getByRole('switch', { name: 'Collect full amount' }).check();
};

/** Enters an invoice for AH SENG & SONS and takes its full amount, without asking for it online. */
export const enterPaidInvoice = async (page: Page): Promise<void> => {
  await openSection(page, 'Invoice', /^New$/);
  await enterOrder(page, 'AH SENG & SONS', 'MEE02', 2);
  await collectAll(page);
  await answer(page, 'SAVE');
  await answer(page, 'CANCEL');
};
