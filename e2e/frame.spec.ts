/*
 * Tests the frame around the screens: that the header, menu, tabs and login survive a screen that
 * throws or fails to load, and that a phone's Back button and long lists behave. `makeBreakable`
 * wraps the screens while their code is being loaded, so it has to run before the page is opened.
 * `setBroken` then turns the fault on and off in the running page, and `fault` finds the message
 * shown in its place. The phone tests use touch and a small screen instead.
 */
import { devices, type Page } from '@playwright/test';
import { answer, dialog, expect, press, test } from './app';
import { enter, enterFirst, slide } from './login';
import { enterOrder, openNewOrder } from './takeOrder';

/**
 * These exist only in pages prepared by `makeBreakable`, whose script runs before the app's own.
 */
declare global {
  interface Window {
    isBroken: boolean;
    breakable(component: (props: object) => unknown): (props: object) => unknown;
  }
}

/** Makes every screen throw while `isBroken` is set. */
const makeBreakable = async (page: Page): Promise<void> => {
  await page.addInitScript(() => {
    // One wrapper is kept for each component. A new one on every call would count as a different
    // component and be mounted afresh, losing its state.
    const breakable = new Map<unknown, (props: object) => unknown>();
    window.breakable = (component) => {
      const known = breakable.get(component);
      if (known) return known;
      const made = (props: object) => {
        // The flag is read at each render, so a change takes effect without loading or wrapping
        // anything again.
        if (window.isBroken) throw new Error('Out of order');
        return component(props);
      };
      breakable.set(component, made);
      return made;
    };
  });
  await page.route(/\/areas-\w+\.js$/, async (route) => {
    const response = await route.fetch();
    const code = await response.text();
    // Turns `getComponent:()=>(0,a.componentOf)(b.screen)` into
    // `getComponent:()=>window.breakable((0,a.componentOf)(b.screen))`. Only the first match is
    // replaced, so this relies on the screens sharing that one place.
    const broken = code.replace(
      /getComponent:\(\)=>(\(0,[^,]+\.componentOf\)\(\w+\.screen\))/,
      'getComponent:()=>window.breakable($1)',
    );
    // If the pattern no longer fits the built code, the test stops here and doesn't go on with
    // screens that can't break.
    expect(broken).not.toBe(code);
    await route.fulfill({ response, body: broken });
  });
};

/**
 * The value is passed as an argument, because the function runs in the page and can't see the
 * test's variables.
 */
const setBroken = (page: Page, isBroken: boolean) =>
  page.evaluate((value) => {
    window.isBroken = value;
  }, isBroken);

const fault = (page: Page) => page.getByRole('alert').filter({ hasText: 'Out of order' });

test.describe('without service workers, which would serve the page themselves', () => {
  // Requests answered by a service worker would pass by the routes below, which change or abort
  // the screens' code.
  test.use({ serviceWorkers: 'block' });

  test('a screen that throws leaves the header and menu usable in every stack, and can be retried', async ({
    page,
  }) => {
    test.slow();
    await makeBreakable(page);
    await enterFirst(page, 'sales');
    // Only now, because the login needs a first screen that works.
    await setBroken(page, true);
    const drawer = page.getByRole('navigation');
    const openMenu = async () => {
      await press(page, 'Menu');
      await expect(drawer).toBeVisible();
    };
    await openMenu();
    // The lines are the icon, the name and, for sections, an arrow.
    const entries = await drawer.locator('[aria-pressed]').allInnerTexts();
    // Guards the loop: with few or no entries found, it would pass without testing much.
    expect(entries.length).toBeGreaterThan(20);
    // An entry reads, for example, icon, `Sales Order`, arrow on three lines, so index 1 is the
    // name.
    for (const entry of entries.map((text) => text.split('\n')[1] ?? '')) {
      if (entry === 'Logout') continue;
      const row = drawer.getByRole('button', { name: entry, exact: true });
      // Opens one of the section's entries.
      const isSection = (await row.getAttribute('aria-expanded')) !== null;
      await row.click();
      if (isSection) {
        // A section may lack `New`, so its first entry of either kind will do.
        await drawer
          .getByRole('button', { name: /^(New|Saved)/ })
          .first()
          .click();
      }
      await expect(fault(page)).toBeVisible();
      await expect(page.getByRole('heading').first()).toBeVisible();
      // Reopening the menu proves that it still works and prepares the next round. After the last
      // round it stays open, hence the Escape.
      await openMenu();
    }
    await page.keyboard.press('Escape');
    // Has to come before the retry, which would otherwise throw again.
    await setBroken(page, false);
    await press(page, 'Try again');
    await expect(fault(page)).toHaveCount(0);
  });

  test("a customer's screen that throws leaves the tabs usable", async ({ page }) => {
    await makeBreakable(page);
    await page.goto('/');
    await enter(page, 'shop');
    await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
    await setBroken(page, true);
    for (const tab of ['Cart', 'Favourites', 'Settings']) {
      await page.getByRole('tab', { name: tab }).click();
      await expect(fault(page)).toBeVisible();
      await expect(page.getByRole('tab', { name: tab })).toBeVisible();
    }
  });

  test('screens that failed to load behind the login form are loaded on the next attempt', async ({
    page,
  }) => {
    // The login form still loads, since only the file with the screens is blocked.
    await page.route(/\/areas-\w+\.js$/, (route) => route.abort());
    await page.goto('/');
    await enter(page, 'sales');
    await slide(page);
    await expect(dialog(page)).toContainText('Internet connection is required');
    await page.unrouteAll();
    await answer(page, 'OKAY');
    // The form has kept its input, so LOGIN alone starts the next attempt, which has to ask for
    // the failed file again.
    await press(page, 'LOGIN');
    await expect(page.getByRole('button', { name: 'Menu' })).toBeVisible();
  });
});

/** More than a list renders initially. */
const PRODUCTS = [
  'KOPI01',
  'KOPI02',
  'TEH01',
  'TEH02',
  'COKLAT1',
  'SIRAP1',
  'SOYA01',
  'KRIS01',
  'LYCI01',
  'AIR500',
  'AIR1500',
  'BISK01',
];

/**
 * Playwright doesn't allow the browser type to be set within a `describe`, so it is taken out of
 * the device's settings.
 */
const { defaultBrowserType: _browser, ...phone } = devices['Pixel 7'];

test.describe("in a phone's browser", () => {
  test.use(phone);

  test('menu dialogs fit the screen, Back closes them without leaving, and a cart shows all its lines', async ({
    page,
  }) => {
    test.slow();
    await enterFirst(page, 'sales');
    await page.getByRole('button', { name: 'Menu' }).tap();
    await page.getByRole('navigation').getByRole('button', { name: 'Logout' }).tap();
    await expect(dialog(page).getByRole('button', { name: 'Yes' })).toBeInViewport({ ratio: 1 });
    // Back doesn't dismiss a question.
    await page.goBack();
    await dialog(page).getByRole('button', { name: 'No' }).tap();
    await expect(dialog(page)).toHaveCount(0);
    await page.goBack();
    // The closed menu stays in the page beyond the edge, so its position is checked and not its
    // presence.
    await expect(page.getByRole('navigation')).not.toBeInViewport();

    await openNewOrder(page);
    await page.getByRole('button', { name: 'SELECT CUSTOMER' }).tap();
    // Names that are too long scroll.
    await page.getByRole('button', { name: 'BINTANG HYPERMART' }).first().tap();
    await page.getByRole('button', { name: 'Save without branch' }).tap();
    await page.getByRole('button', { name: 'LUMOSEARCH' }).tap();
    for (const [place, code] of PRODUCTS.entries()) {
      await page.getByRole('searchbox').fill(code);
      await page.getByText(code, { exact: true }).tap();
      // Eleven products return to the list for the next search, and the twelfth opens the cart.
      const isLast = place === PRODUCTS.length - 1;
      await page.getByRole('button', { name: isLast ? 'ADD & GO CART' : 'ADD & STAY' }).tap();
    }
    // The cart has to scroll to the line added last, here `12 . `. The next check counts all
    // twelve, which fails if only the initial part of the list is rendered.
    await expect(page.getByRole('button', { name: `${PRODUCTS.length} . ` })).toBeInViewport();
    await expect(page.getByRole('button', { name: /^\d+ \. / })).toHaveCount(PRODUCTS.length);
    await page.goBack();
    await expect(page.getByRole('button', { name: `${PRODUCTS.length} . ` })).toBeInViewport();

    // A cart opened with many lines correctly shows the fewer lines of the next order.
    await page.reload();
    await expect(page.getByRole('button', { name: `${PRODUCTS.length} . ` })).toBeInViewport();
    await page.getByRole('button', { name: 'SAVE', exact: true }).tap();
    await expect(page.getByText('Document is saved')).toBeVisible();
    await enterOrder(page, 'AH SENG & SONS', 'MEE02', 2);
    // This order has a single line. A scroll position kept from the twelve lines would leave it
    // out of view.
    await expect(page.getByText('MEE02')).toBeInViewport();
  });
});
