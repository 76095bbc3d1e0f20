import { test as base, expect, type Locator, type Page, type Request, type Route } from '@playwright/test';
import type { Received } from '../backoffice/office';
import { startBackOffice } from '../backoffice/server';
import { type Office, officeAt } from './office';

type BackOffice = Awaited<ReturnType<typeof startBackOffice>>;

/** Each test has its own app and back office at one address. */
export const test = base.extend<{ webRoot: string; backOffice: BackOffice; office: Office }>({
  webRoot: [process.env.WEB_ROOT ?? '', { option: true }],
  backOffice: async ({ webRoot }, use) => {
    const backOffice = await startBackOffice({ port: 0, webRoot, large: false });
    await use(backOffice);
    const documents = await (await fetch(`${backOffice.url}/received?kind=transfer_order`)).json();
    await backOffice.close();
    const leftOut = documents.flatMap((document: Received) => document.leftOut);
    expect(leftOut, 'lines that the office would still deliver').toEqual([]);
  },
  baseURL: ({ backOffice }, use) => use(backOffice.url),
  office: ({ request }, use) => use(officeAt(request)),
});

/** The open dialog. Buttons on the screen behind it can have the same names. */
export const dialog = (page: Page): Locator => page.getByRole('dialog');

/** Finds a button by its full name. */
export const button = (place: Page | Locator, name: string | RegExp): Locator =>
  place.getByRole('button', { name, exact: true });

export const press = (place: Page | Locator, name: string | RegExp): Promise<void> =>
  button(place, name).click();

/**
 * Holds a row until the list lets the user select several. On a busy machine, a fixed time can count as a tap, and a
 * list that still scrolls into place ends the first touch.
 */
export const selectRow = async (page: Page, row: Locator): Promise<void> => {
  await expect(async () => {
    // Away from the row, so that letting go doesn't open it.
    await page.mouse.move(0, 0);
    await page.mouse.up();
    await row.hover();
    await page.mouse.down();
    await expect(button(page, 'Select all')).toBeVisible({ timeout: 5000 });
  }).toPass();
  await page.mouse.up();
};

/** Presses a button of the framed page. Chromium ignores clicks on one that has just opened. */
export const pressInPage = (page: Page, name: string): Promise<void> =>
  page.frameLocator('iframe').getByRole('button', { name }).press('Enter');

/** Presses a button of the open dialog. */
export const answer = (page: Page, name: string): Promise<void> => press(dialog(page), name);

/**
 * Types a code as a barcode scanner does, with a pause between it and what the user types. The browser is busy after
 * the fourth key. Playwright's own keys arrive too slowly on a busy machine.
 */
export const scan = (page: Page, code: string): Promise<void> =>
  page.evaluate(async (keys) => {
    const pause = () => new Promise((resolve) => setTimeout(resolve, 100));
    await pause();
    for (const [place, key] of [...keys].entries()) {
      document.execCommand('insertText', false, key);
      for (const end = performance.now() + 60; place === 3 && performance.now() < end; );
    }
    const enter = new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true });
    document.activeElement?.dispatchEvent(enter);
    await pause();
  }, code);

/** Types a word with a keyboard that replaces the word's earlier stages until it is finished. */
export const compose = async (page: Page, stages: readonly string[], word: string): Promise<void> => {
  const keyboard = await page.context().newCDPSession(page);
  for (const text of stages) {
    const end = text.length;
    await keyboard.send('Input.imeSetComposition', { text, selectionStart: end, selectionEnd: end });
  }
  await keyboard.send('Input.insertText', { text: word });
  await keyboard.detach();
};

/** Resolves when the next such request is made. It waits for `continue()`. */
export const held = (page: Page, address: RegExp): Promise<Route> =>
  new Promise((resolve, reject) => {
    page.route(address, resolve, { times: 1 }).catch(reject);
  });

/**
 * Resolves when the next such request has ended. The app discards a call as soon as it has read the reply, which some
 * browsers count as a failure.
 */
export const ended = (page: Page, address: RegExp): Promise<Request> => {
  const isMeant = (call: Request): boolean => address.test(call.url());
  return Promise.race([
    page.waitForEvent('requestfinished', isMeant),
    page.waitForEvent('requestfailed', isMeant),
  ]);
};

export { expect };
