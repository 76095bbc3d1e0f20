/*
 * Lets two users take turns on one phone and checks that neither sees or receives anything of the
 * other. The first test compares their unfinished orders, online and offline. The others delay an
 * answer until its user has logged out and the next one may be at work, because a late result must
 * not reach the wrong screen. Such an answer is held back first, then the user is changed, and
 * only then is it let go.
 */
import type { Page } from '@playwright/test';
import { answer, dialog, expect, held, press, test } from './app';
import { enter, enterFirst, slide } from './login';
import { enterOrder, openNewOrder } from './takeOrder';

const customer = (page: Page, name: string) => page.getByRole('button', { name });
/**
 * The empty customer button is awaited first. The product's absence alone would also be true of a
 * screen that is still loading.
 */
const hasNoOrder = async (page: Page): Promise<void> => {
  await expect(customer(page, 'SELECT CUSTOMER')).toBeVisible();
  await expect(page.getByText('MEE02')).toHaveCount(0);
};

const logOut = async (page: Page): Promise<void> => {
  await press(page, 'Menu');
  await press(page.getByRole('navigation'), 'Logout');
  await answer(page, 'Yes');
  await expect(page.getByRole('button', { name: 'LOGIN' })).toBeVisible();
};

test("two users of one phone each find their own input, and none of the other's", async ({
  page,
  context,
  office,
}) => {
  const entered = { sales: 'AH SENG & SONS', sales2: 'PENANG ROAD COFFEE' };
  await page.goto('/');
  for (const [name, shop] of Object.entries(entered)) {
    await enter(page, name);
    await slide(page);
    await openNewOrder(page);
    // For the second user this is the real check, as the first one's order was entered on the same
    // phone just before.
    await hasNoOrder(page);
    await enterOrder(page, shop, 'MEE02', 3);
    await expect(page.getByText('MEE02')).toBeVisible();
    await page.reload();
    await openNewOrder(page);
    await expect(customer(page, shop)).toBeVisible();
    await logOut(page);
  }

  // Without a connection, both the login and the unfinished orders have to come from the phone.
  await context.setOffline(true);
  for (const [name, shop] of Object.entries(entered)) {
    await enter(page, name);
    await openNewOrder(page);
    await expect(customer(page, shop)).toBeVisible();
    await expect(page.getByText('MEE02')).toBeVisible();
    await logOut(page);
  }

  await context.setOffline(false);
  await enter(page, 'sales');
  await openNewOrder(page);
  await press(page, 'SAVE');
  await expect(page.getByText('Document is saved')).toBeVisible();
  // Saving sends the order in the background, so its arrival is polled. One order and no more: the
  // other user's input must not go along.
  await expect.poll(async () => (await office.received('transfer_order')).length).toBe(1);
  const [{ object }] = await office.received('transfer_order');
  expect(object).toMatchObject({ cust_code: '300-A002' });
});

test("a report that arrives after its user has logged out isn't opened", async ({ page }) => {
  await enterFirst(page, 'sales');
  await press(page, 'Menu');
  await press(page.getByRole('navigation'), 'Dashboard');
  // A placeholder until the promise below hands over its resolve function, which happens at once,
  // as the promise runs its callback immediately.
  let release = () => {};
  const isReleased = new Promise<void>((resolve) => {
    release = resolve;
  });
  const report = /getDailySalesSummary/;
  await page.route(report, async (route) => {
    await isReleased;
    await route.continue();
  });
  const isAsked = page.waitForRequest(report);
  await page.getByRole('button', { name: /^Sales Summary/ }).click();
  await answer(page, 'PDF Format');
  // Logging out before the request is on its way would test nothing.
  await isAsked;
  await logOut(page);

  // Waiting starts before the release, or the response could be missed.
  const hasArrived = page.waitForResponse(report);
  release();
  await hasArrived;
  await enter(page, 'sales2');
  await slide(page);
  // Makes sure that the second user's screen is there before the preview is found missing.
  await expect(page.getByRole('button', { name: 'Menu' })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Preview' })).toHaveCount(0);
});

test("a service request that fails after its user has logged out isn't offered to the next one", async ({
  page,
}) => {
  const choose = async (field: string, name: string): Promise<void> => {
    await press(page, field);
    await dialog(page).getByRole('button', { name }).first().click();
  };
  const openRequest = async (): Promise<void> => {
    await press(page, 'Menu');
    await press(page.getByRole('navigation'), 'Service Request');
    await press(page, 'CREATE NEW');
  };
  await enterFirst(page, 'sales');
  await openRequest();
  await choose('CHOOSE CUSTOMER', 'Bakeri Bunga Raya');
  await choose('CHOOSE PIC', 'Rosnah');
  // Set up before SEND, so that the request is caught and stays unanswered until abort is called.
  const sending = held(page, /checkin\/sched$/);
  await press(page, 'SEND');
  const request = await sending;
  await logOut(page);

  await enter(page, 'sales2');
  await slide(page);
  await openRequest();
  await request.abort();
  // Works only if the field is still empty. With the failed request filled in, the button would no
  // longer be called CHOOSE PIC. It must then disappear, which shows that this user's own choice
  // was taken.
  await choose('CHOOSE PIC', 'Rosnah');
  await expect(page.getByRole('button', { name: 'CHOOSE PIC' })).toBeHidden();
});
