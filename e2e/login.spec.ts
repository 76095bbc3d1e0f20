/*
 * Checks who gets into the app, with which data, and what happens when the connection or the
 * office fails at that moment. Most tests log in once online, so that the device knows the user,
 * and then cut the connection or let the simulated office misbehave before the next attempt.
 * Others interrupt the first download and check that the app reports what is missing instead of
 * opening empty. The menu button stands for a successful login, the LOGIN button for being logged
 * out.
 */
import type { BrowserContext, Page } from '@playwright/test';
import { expect, press, test } from './app';
import { enter, enterFirst, pressStart, slide } from './login';

/**
 * Present once the user is in the app, so the tests use it as the sign that login and download are
 * over.
 */
const menu = (page: Page) => page.getByRole('button', { name: 'Menu' });
const message = (page: Page, text: string) => page.getByRole('dialog').getByText(text);
const form = (page: Page) => page.getByRole('button', { name: 'LOGIN' });

/** Only the page itself still loads, as in an installed app. */
const cutConnection = async (context: BrowserContext) => {
  // An init script runs in documents loaded from now on, so the page that is already open still
  // believes it is online until the test reloads it.
  await context.addInitScript(() =>
    Object.defineProperty(Navigator.prototype, 'onLine', { get: () => false }),
  );
  // Aborts data calls and images, while the page and its scripts still come from the server.
  // Setting the whole context offline would stop those as well.
  await context.route(/handler\.php|\/webview\/|\/v1\/|\/images\//, (route) => route.abort());
};

test("the first login downloads a salesperson's data, which is available offline the next day", async ({
  page,
  context,
}) => {
  await page.goto('/');
  // Nothing has been typed yet, and without a username and password the button stays disabled.
  await expect(form(page)).toBeDisabled();
  // The other tests write this name in lower case. The capital letter checks that case doesn't
  // matter.
  await enter(page, 'Sales');

  // A drag over 60% of the way must not start the download: the options have to stay open for the
  // checkbox that follows.
  await slide(page, 0.6);
  const images = page.getByRole('checkbox', { name: 'Product image' });
  await images.click();
  await expect(images).toBeChecked();
  // Otherwise the page itself would prepare the products, and be busy for seconds.
  const worker = page.waitForEvent('worker');
  // The wait for the worker is set up before this drag, because an event that fires before anyone
  // listens is missed.
  await slide(page);
  await worker;
  await expect(page.getByRole('progressbar')).toBeVisible();
  await menu(page).click();
  await expect(page.getByText('SERIMAJU')).toBeVisible();

  // From here on, the company name can only come from what the first login stored on the device.
  await cutConnection(context);
  await page.reload();
  await menu(page).click();
  await expect(page.getByText('SERIMAJU')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Sales Order' })).toBeVisible();
});

test('wrong passwords and locked devices are rejected', async ({ page }) => {
  await page.goto('/');
  await enter(page, 'sales', 'guess');
  await expect(message(page, 'Please check your username or password')).toBeVisible();
  await press(page, 'OKAY');

  await enter(page, 'locked');
  await expect(message(page, 'You do not have the authorization to login from this device')).toBeVisible();
  // A reload must lead back to the form, so a rejected login leaves no session behind.
  await page.reload();
  await expect(form(page)).toBeVisible();
});

test('known users can log in offline', async ({ page, context }) => {
  await enterFirst(page, 'sales');
  await menu(page).click();
  await page.getByText('Logout').click();
  await press(page, 'Yes');
  // The button is disabled again, so logging out doesn't leave a complete username and password in
  // the form.
  await expect(form(page)).toBeDisabled();

  await context.setOffline(true);
  // The device can tell a wrong password without the office, but the message has to mention the
  // missing connection too, since the password may have been changed there.
  await enter(page, 'sales', 'guess');
  await expect(message(page, 'You are offline')).toBeVisible();
  await press(page, 'OKAY');
  await enter(page, 'sales');
  await menu(page).click();
  await expect(page.getByText('SERIMAJU')).toBeVisible();
});

test('wrong passwords offline no longer count once the office has accepted the right one', async ({
  page,
  context,
}) => {
  const logOut = async () => {
    await menu(page).click();
    await page.getByText('Logout').click();
    await press(page, 'Yes');
  };
  await enterFirst(page, 'sales');
  await logOut();
  await context.setOffline(true);
  // Five wrong passwords get the usual message, and the sixth is told that there were too many.
  for (const reason of [...Array(5).fill('You are offline'), 'Too many wrong passwords']) {
    await enter(page, 'sales', 'guess');
    await expect(message(page, reason)).toBeVisible();
    await press(page, 'OKAY');
  }
  await context.setOffline(false);
  // This login is accepted by the office and must clear the count. Otherwise the offline login at
  // the end would still be blocked, although its password is right.
  await enter(page, 'sales');
  await logOut();
  await context.setOffline(true);
  await enter(page, 'sales');
  await expect(menu(page)).toBeVisible();
});

test("known users can start work while the office doesn't answer, unless it refuses them", async ({
  page,
  office,
}) => {
  await enterFirst(page, 'sales');
  await menu(page).click();
  await page.getByText('Logout').click();
  await press(page, 'Yes');
  const html = '<html><h1>Welcome to our hotel</h1></html>';
  // Each call now gets a web page instead of data, as from the login page of a hotel's Wi-Fi. The
  // browser counts as online, so the app has to recognise from the reply that the office wasn't
  // reached.
  await office.misbehave({ match: '*', do: 'answer', times: 999, reply: html });
  // This user has not logged in on this device before, so there is nothing to check the password
  // against offline.
  await enter(page, 'sales2');
  await expect(message(page, 'were never used on this device')).toBeVisible();
  await press(page, 'OKAY');
  await enter(page, 'sales');
  await expect(page.getByText('You are working offline')).toBeVisible();
  await menu(page).click();
  await expect(page.getByText('SERIMAJU')).toBeVisible();

  await page.getByText('Logout').click();
  await press(page, 'Yes');
  // Replaces the web page with a real refusal. That is an answer from the office, so the app must
  // not fall back to the offline login that worked a moment ago with the same password.
  await office.misbehave({ match: 'login', do: 'refuse' });
  await enter(page, 'sales');
  await expect(message(page, 'Please check your username or password')).toBeVisible();
});

test('a customer starts on the tabs, also after a restart, until logging out', async ({ page }) => {
  await page.goto('/');
  await enter(page, 'shop');
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  // The session outlives a restart, and the start page still depends on the kind of user.
  await page.reload();
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  await page.getByRole('tab', { name: 'Settings' }).click();
  await press(page, 'Logout');
  await expect(page.getByRole('button', { name: 'LOGIN' })).toBeVisible();
  await page.reload();
  await expect(page.getByRole('button', { name: 'LOGIN' })).toBeVisible();
});

test('an interrupted first download is reported, can be retried and completes', async ({ page, office }) => {
  // With 99 failures, repeated attempts by the app itself fail too, and the error has to be shown.
  await office.misbehave({ match: 'product_download_batch', do: 'dropBefore', times: 99 });
  await page.goto('/');
  await enter(page, 'sales');
  await slide(page);
  await expect(page.getByRole('alert')).toHaveText('The download is not complete');
  await expect(page.getByText('Not downloaded yet: Product information')).toBeVisible();

  // Restarting the app now must not open it without data.
  await page.reload();
  // The slider is back after the reload, because an incomplete download doesn't count as the first
  // one.
  await slide(page);
  await expect(page.getByRole('alert')).toHaveText('The download is not complete');
  await office.misbehave();
  await press(page, 'Try again');
  await expect(menu(page)).toBeVisible();
  // Once complete, the download is remembered: this restart goes straight to the app.
  await page.reload();
  await expect(menu(page)).toBeVisible();
});

test('a first download that was aborted is reported offline, and completes on the next connection', async ({
  page,
  context,
  office,
}) => {
  // The company's default customer comes with the settings. It doesn't prove that anything else was
  // downloaded.
  const visitor = { cust_id: 99, cust_code: 'VISIT', cust_company_name: 'Visitor' };
  await office.set({ app_checkin: { enable: '1', default_customer: { a: visitor } } });
  await office.misbehave({ match: 'product_download_batch', do: 'silence', times: 99 });
  const asked: string[] = [];
  // The listener and its list belong to the test, not to the document, so requests from before a
  // reload stay counted.
  page.on('request', (request) => asked.push(request.url()));
  await page.goto('/');
  await enter(page, 'sales');
  await expect(page.getByRole('button', { name: 'START' })).toBeVisible();
  await page.reload();
  await pressStart(page);
  await expect(page.getByRole('progressbar')).toBeVisible();
  await expect.poll(() => asked.filter((url) => url.includes('product_download_batch'))).toHaveLength(1);
  // The app's page must be in the cache before the connection goes, or the reload below would have
  // nothing to open.
  await expect.poll(() => page.evaluate(async () => Boolean(await caches.match('/')))).toBe(true);

  await context.setOffline(true);
  await page.reload();
  await expect(page.getByText('The download is not complete')).toBeVisible();
  await expect(page.getByText(/Not downloaded yet: .*Product information/)).toBeVisible();
  await press(page, 'Go on without it');
  await expect(menu(page)).toBeVisible();

  await office.misbehave();
  await context.setOffline(false);
  // The list still holds the request that got no answer, so a second one is needed to show that
  // the download was started again.
  const isThere = () => asked.filter((url) => url.includes('product_download_batch')).length > 1;
  await expect.poll(isThere).toBe(true);
});

test('locking a device logs its user out', async ({ page, context, office }) => {
  await enterFirst(page, 'sales');
  await office.change('logins', 2, { device_locked: true });
  await context.setOffline(true);
  // Gives the app time to notice that it is offline. The lock is expected to be found when the
  // connection returns.
  await page.waitForTimeout(1500);
  await context.setOffline(false);
  await expect(message(page, 'You do not have the authorization to login from this device')).toBeVisible();
  await press(page, 'OKAY');
  await expect(form(page)).toBeVisible();
});
