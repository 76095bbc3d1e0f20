import { mkdirSync, writeFileSync } from 'node:fs';
import { type BrowserContext, chromium, type Page } from '@playwright/test';
import { answer, dialog, expect, press, test } from './app';
import { enterFirst, pressStart } from './login';
import { openStoragePage, STORAGE_PAGE } from './openStoragePage';
import { enterOrder, openNewOrder } from './takeOrder';

const check = (page: Page) => page.evaluate(() => window.storagePage.check());
const addOrder = (page: Page) => page.evaluate(() => window.storagePage.addOrder());

/** Must be called before the address is first opened, because the browser caches the available space. */
const limitSpace = async (page: Page, address: string, bytes: number) => {
  const session = await page.context().newCDPSession(page);
  const limit = (quotaSize?: number) =>
    session.send('Storage.overrideQuotaForOrigin', { origin: new URL(address).origin, quotaSize });
  await limit(bytes);
  return { lift: () => limit() };
};

const WORKS = ['addOrders', 'addOrdersAndPack', 'addOrdersAndPack', 'addOrdersAndPack'] as const;

test('data reported as saved survives a browser crash, completely or not at all', async ({
  launchOptions,
}, testInfo) => {
  let saved = 0;
  for (const [round, work] of WORKS.entries()) {
    const context = await chromium.launchPersistentContext(testInfo.outputPath('profile'), launchOptions);
    const page = await openStoragePage(context);
    const { orders, faults } = await check(page);
    expect(faults).toEqual([]);
    expect(orders).toBeGreaterThanOrEqual(saved);

    await page.exposeFunction('saved', (count: number) => {
      saved = count;
    });
    const gone = context.waitForEvent('close');
    const session = await context.newCDPSession(page);
    page.evaluate((name) => window.storagePage[name](), work).catch(() => {});
    await expect.poll(() => saved).toBeGreaterThan(orders);
    await page.waitForTimeout(300 + round * 170);
    session.send('Browser.crash').catch(() => {});
    await gone;
  }
});

test('a full device refuses to save, keeps its data and saves the rest once there is space', async ({
  context,
}) => {
  const space = await limitSpace(await context.newPage(), STORAGE_PAGE, 500_000);
  const page = await openStoragePage(context);
  let saved = 0;
  const fill = async () => {
    for (;;) saved = await addOrder(page);
  };
  await expect(fill()).rejects.toThrow('QuotaExceeded');
  expect(saved).toBeGreaterThan(0);

  const after = await openStoragePage(context);
  expect(await check(after)).toEqual({ orders: saved, faults: [] });
  await after.close();

  await space.lift();
  expect(await addOrder(page)).toBe(saved + 2);
  await page.reload();
  expect(await check(page)).toEqual({ orders: saved + 2, faults: [] });
});

test('data that the browser deleted while the app is running is saved again', async ({ context }) => {
  const page = await openStoragePage(context);
  await addOrder(page);
  const session = await context.newCDPSession(page);
  await session.send('Storage.clearDataForOrigin', {
    origin: new URL(STORAGE_PAGE).origin,
    storageTypes: 'indexeddb',
  });
  // A save in progress is refused.
  await expect(async () => expect(await addOrder(page)).toBeGreaterThan(1)).toPass();
  const { orders } = await check(page);
  await page.reload();
  expect(await check(page)).toEqual({ orders, faults: [] });
});

const opensElsewhere = async (context: BrowserContext, address: string): Promise<void> => {
  const first = await context.newPage();
  await first.goto(address);
  await expect(first.locator('#root')).toHaveText(/\w/);
  const second = await context.newPage();
  await second.goto(address);
  const notice = second.getByText('Ventora is open in another window');
  await expect(notice).toBeVisible();
  await first.close();
  await expect(notice).toBeHidden();
};

test('a second window reports that the app is already open, and continues when the first one closes', async ({
  context,
  backOffice,
}) => {
  await opensElsewhere(context, backOffice.url);
  // Opened over the network without https.
  await opensElsewhere(context, backOffice.url.replace('localhost', 'plain.test'));
});

test('changes that a full device refuses are reported until they are saved', async ({ page, backOffice }) => {
  const space = await limitSpace(page, backOffice.url, 1000);
  await page.goto('/');
  const notice = page.getByText('your latest changes are not saved');
  await expect(notice).toBeVisible();
  await space.lift();
  await press(page, 'Try again');
  await expect(notice).toBeHidden();
});

test("a full device reports nothing as saved that isn't, and never reuses an order number", async ({
  page,
  context,
  office,
}) => {
  await enterFirst(page, 'sales');
  await page.evaluate(() => {
    IDBObjectStore.prototype.put = () => {
      throw new DOMException('No space', 'QuotaExceededError');
    };
  });
  await openNewOrder(page);
  await enterOrder(page, 'AH SENG & SONS', 'MEE02', 1);
  await press(page, 'SAVE');
  await expect(dialog(page).getByText('This device is full')).toBeVisible();
  await answer(page, 'OKAY');
  await enterOrder(page, 'AH SENG & SONS', 'MEE02', 2);
  await press(page, 'TRANSFER');
  await answer(page, 'TRANSFER');
  const sent = async () => {
    const orders: { object: { order_status: number } }[] = await office.received('transfer_order');
    return orders.filter(({ object }) => object.order_status === 1);
  };
  await expect.poll(sent).toHaveLength(1);
  await page.close();

  const reopened = await context.newPage();
  await reopened.goto('/');
  await openNewOrder(reopened);
  await enterOrder(reopened, 'KEDAI RUNCIT PAK MAT', 'MEE02', 3);
  await press(reopened, 'TRANSFER');
  await answer(reopened, 'TRANSFER');
  await expect.poll(sent).toHaveLength(2);
});

test('users are told when the browser has deleted their data, and can download it again', async ({
  page,
  backOffice,
}) => {
  await enterFirst(page, 'sales');
  await page.goto('about:blank');
  const session = await page.context().newCDPSession(page);
  const deleted = { origin: new URL(backOffice.url).origin, storageTypes: 'indexeddb' };
  await session.send('Storage.clearDataForOrigin', deleted);
  await page.goto('/');
  await expect(dialog(page).getByText('serimaju’s data is no longer on this device')).toBeVisible();
  await answer(page, 'OKAY');
  await pressStart(page);
  await expect(page.getByRole('button', { name: 'Menu' })).toBeVisible();
});

test('users of a browser that stores nothing are warned before they lose any work', async ({
  launchOptions,
  backOffice,
}, testInfo) => {
  const profile = testInfo.outputPath('profile');
  mkdirSync(`${profile}/Default`, { recursive: true });
  const preferences = { profile: { default_content_setting_values: { cookies: 2 } } };
  writeFileSync(`${profile}/Default/Preferences`, JSON.stringify(preferences));
  const context = await chromium.launchPersistentContext(profile, launchOptions);
  const page = await context.newPage();
  await page.goto(backOffice.url);
  await expect(page.getByText('Ventora can’t save anything here')).toBeVisible();
  await context.close();
});
