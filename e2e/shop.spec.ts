/*
 * Plays shops that fill a cart, order, pay and sign while the office changes its data or fails at
 * a chosen request. `enterShop` and `putCoffeeIntoCart` lead each test to the cart; from there the
 * test sets a fault with `office.misbehave`, acts in the page, and compares what the office
 * received. A fault or a listener has to be in place before the press that triggers the request.
 * Where a message may reach the office later than the screen changes, the check polls.
 */
import type { BrowserContext, Page } from '@playwright/test';
import { answer, dialog, ended, expect, held, press, pressInPage, test } from './app';
import { enter } from './login';
import type { Office } from './office';

/**
 * Playwright resolves this against the directory the tests are started from.
 */
const PHOTO = 'docs/cart.webp';

/** The id of its price. */
const COFFEE_PACKET = 20_001;
/** The id of the offer for twelve. */
const COFFEE_OFFER = 70_002;

/**
 * The pattern matches anywhere in the name, so the tab is found even if its name holds more than
 * this word.
 */
const cart = (page: Page) => page.getByRole('tab', { name: /Cart/ });

/** Logs a customer in and opens the products from a notice. */
const enterShop = async (page: Page, office: Office, login: string, reader: string) => {
  // `reader` is the customer code that belongs to `login`: '300-L001' for 'market' and '300-A001'
  // for 'shop'. The notice is stored before the login, because its button is the way to the
  // products. Each call writes notice 9, so a second customer in the same test becomes its reader.
  const buttons = [{ text: 'See products', action: 'Product' }];
  const set = { id: 9, reader, title: 'New in', message: 'Coffee', cancelable: 1, buttons };
  await office.change('notices', 9, set);
  await enter(page, login);
  await press(page, 'See products');
};

/**
 * `choose` runs on the opened product and has to leave something that can be added, since 'Add to
 * Cart' is pressed right after it. The products must be open at the start, and the cart is open at
 * the end.
 */
const putCoffeeIntoCart = async (page: Page, choose: () => Promise<unknown>) => {
  await page.getByRole('searchbox').fill('kopi');
  await page.getByRole('button', { name: /KOPI01/ }).click();
  await choose();
  await press(page, 'Add to Cart');
  await press(page, 'Back');
  await cart(page).click();
};

/**
 * Needs an open calendar. The 15th of the next month lies ahead on whatever day the test runs, and
 * unlike the first or last days of a month it can't show up twice among the days of neighbouring
 * months.
 */
const chooseNextMonth = async (page: Page) => {
  await press(page, 'Next');
  await page.getByText('15', { exact: true }).click();
};

// The steps build on each other: each 'Order' is stopped by one more obstacle, and the cart that
// survives it is used for the next try.
test('a shop pays for an offer once, whatever fails, and the next user sees none of it', async ({
  page,
  office,
}) => {
  await page.goto('/');
  await enterShop(page, office, 'market', '300-L001');
  await putCoffeeIntoCart(page, () => press(page, '12 PKT for RM11.61'));
  await expect(page.getByText('RM11.61/PKT x 12 = RM139.32')).toBeVisible();
  // The price rises while the goods are in the cart, so the first 'Order' only reports it. The
  // line goes from 12 x 11.61 = 139.32 to 12 x 11.70 = 140.40.
  await office.change('specialPrices', COFFEE_OFFER, { product_price: 11.7 });
  await press(page, 'Order');
  await answer(page, 'OKAY');
  await expect(page.getByText('RM11.70/PKT x 12 = RM140.40')).toBeVisible();

  // The date is missing, so the calendar opens.
  await press(page, 'Order');
  await answer(page, 'OKAY');
  // The 15th of the previous month has passed on whatever day the test runs.
  await press(page, 'Previous');
  await page.getByText('15', { exact: true }).click();
  await expect(dialog(page)).toContainText('This day has passed');
  await answer(page, 'OKAY');
  // This only undoes 'Previous'; `chooseNextMonth` then goes one month further.
  await press(page, 'Next');
  await chooseNextMonth(page);
  await page.getByRole('radio', { name: 'Lucky Star Kinrara' }).click();
  await answer(page, 'Close');
  await expect(page.getByText('Deliver To: Lucky Star Kinrara')).toBeVisible();
  // `entries()` gives [0, 'Lucky Star USJ'] and [1, 'Lucky Star Kinrara'], so the index doubles as
  // `branch_active`. While the chosen branch is inactive the delivery moves to USJ, and once it is
  // active again it moves back.
  for (const [branch_active, branch] of ['Lucky Star USJ', 'Lucky Star Kinrara'].entries()) {
    await office.change('branches', '300-L001-04', { branch_active });
    await press(page, 'Order');
    await expect(dialog(page)).toContainText(`delivered to: ${branch}`);
    await answer(page, 'OKAY');
  }
  // The state decides the delivery cost, so moving the branch makes the app announce RM25.00
  // before it lets the order go on.
  await office.change('branches', '300-L001-04', { branch_id: 'KINRARA', shipping_state: 'Sabah' });
  await press(page, 'Order');
  await expect(dialog(page)).toContainText('Delivery now costs: RM25.00');
  await answer(page, 'OKAY');

  // Online payers can remove the missing goods too.
  await office.misbehave({ match: 'transfer_order', do: 'refuse', key: 5, message: 'Only 3 are left' });
  await press(page, 'Order');
  await expect(dialog(page)).toContainText('Only 3 are left');
  await answer(page, 'OKAY');
  await expect(dialog(page)).toContainText('Some of the items do not have enough stock');
  await answer(page, 'Cancel');
  // A refused order must not leave a payment behind. This has to be checked before the real
  // payment below.
  expect(await office.received('transfer_payment')).toEqual([]);

  await press(page, 'Order');
  await pressInPage(page, 'Pay without telling the app');
  await expect(page.frameLocator('iframe').getByText('Paid')).toBeVisible();
  // Set only once the frame shows 'Paid', so the payment itself goes through and the app then
  // fails to ask about it. The high count covers repeated questions.
  await office.misbehave({ match: 'webview/payment', do: 'dropBefore', times: 20 });
  await answer(page, 'Close');
  await expect(dialog(page)).toContainText('You may already have paid');
  // The office gets the order but the app loses the reply, so 'Send again' repeats an order that
  // has already arrived.
  await office.misbehave({ match: 'transfer_order', do: 'dropAfter' });
  await answer(page, 'OKAY');
  await press(page, 'Order');
  await expect(page.getByText('We received your payment')).toBeVisible();
  await press(page, 'Send again');
  await expect(dialog(page)).toContainText('Your order has been places successfully!!!');
  await answer(page, 'OK');
  await expect(page.getByText('No Items')).toBeVisible();

  const orders = await office.received('transfer_order');
  // The total stays at 12 x 11.70 = 140.4, so the delivery cost of 25 travels beside it and isn't
  // added in.
  const placed = { order_status: '1', grand_total: 140.4, branch_code: '300-L001-04', shippingfee: 25 };
  // `toMatchObject` wants arrays of equal length, so this also fails if the repeated sending made
  // a second order.
  expect(orders).toMatchObject([{ object: placed }]);
  // The payment is sent apart from the order and may arrive later. Its id has to be that of the
  // order, which ties the two together.
  await expect
    .poll(() => office.received('transfer_payment'))
    .toMatchObject([{ id: orders[0].id, object: { status: 1, payment_amount: 140.4 } }]);

  // The same page goes on with another customer, whose cart has to be empty.
  await page.getByRole('tab', { name: 'Settings' }).click();
  await press(page, 'Logout');
  await enterShop(page, office, 'shop', '300-A001');
  await press(page, 'Back');
  await cart(page).click();
  await expect(page.getByText('No Items')).toBeVisible();
});

/**
 * Each key completes a test title, and each function brings the app back after a payment it wasn't
 * told about.
 */
const RETURNS = {
  'the shop opens after the app was closed': ({ page }) => page.reload(),
  'the connection returns': async ({ page, context }) => {
    // The connection is cut before the payment window closes, so the app can't learn that the
    // order is paid.
    await context.setOffline(true);
    await answer(page, 'Close');
    await expect(dialog(page)).toContainText('You may already have paid');
    await answer(page, 'OKAY');
    // Nothing is pressed after this, so the returning connection alone has to get the order
    // placed.
    await context.setOffline(false);
  },
} satisfies Record<string, (shop: { page: Page; context: BrowserContext }) => Promise<unknown>>;

// Registers one test for each entry. Both share the way to the payment and differ only in
// `comeBack`.
for (const [moment, comeBack] of Object.entries(RETURNS))
  test(`a paid order is placed when ${moment}`, async ({ page, context, office }) => {
    await page.goto('/');
    await enterShop(page, office, 'market', '300-L001');
    await putCoffeeIntoCart(page, () => press(page, '12 PKT for RM11.61'));
    await press(page, 'Order');
    await answer(page, 'OKAY');
    await chooseNextMonth(page);
    await answer(page, 'Close');
    await press(page, 'Order');
    await pressInPage(page, 'Pay without telling the app');
    await expect(page.frameLocator('iframe').getByText('Paid')).toBeVisible();
    await comeBack({ page, context });
    await expect(page.getByText('Your order has been places successfully!!!')).toBeVisible();
    expect(await office.received('transfer_order')).toMatchObject([{ object: { order_status: '1' } }]);
  });

test('a shop can repeat an order that may have arrived, and signs for the next one', async ({
  page,
  office,
}) => {
  await page.goto('/');
  await enterShop(page, office, 'shop', '300-A001');
  await putCoffeeIntoCart(page, () => page.getByRole('textbox', { name: 'Quantity' }).fill('3'));
  // The price of a single packet changes here, not that of the offer, so the line becomes 3 x
  // 99.00 = 297.00.
  await office.change('unitPrices', COFFEE_PACKET, { product_std_price: 99 });
  await press(page, 'Order');
  await expect(dialog(page)).toContainText('The price has changed: Kopi-O');
  await answer(page, 'OKAY');
  await expect(page.getByText('RM99.00/PKT x 3 = RM297.00')).toBeVisible();
  await office.misbehave({ match: 'transfer_order', do: 'dropAfter' });
  // The same steps run twice: the first time the reply is lost, the second time the order is
  // confirmed.
  for (const told of ['We got no reply', 'Your order has been places successfully!!!']) {
    await press(page, 'Order');
    await answer(page, 'Place Order');
    await expect(dialog(page)).toContainText(told);
    // The two dialogs name their buttons differently, so the first button is taken whatever it
    // says.
    await dialog(page).getByRole('button').first().click();
  }
  // One entry with `times: 2` means that both sendings counted as the same order. A new order for
  // the second try would make the list longer.
  expect(await office.received('transfer_order')).toMatchObject([
    { times: 2, object: { order_status: '1', OrderitemList: [{ quantity: 3 }] } },
  ]);

  // The login outlasts the reload, so the notice leads straight to the products.
  await page.reload();
  await press(page, 'See products');
  await putCoffeeIntoCart(page, () => page.getByRole('tab', { name: 'CTN' }).click());
  await press(page, 'Order');
  await answer(page, 'Request Approval');
  await expect(page.getByRole('heading', { name: 'Preview' })).toBeVisible();
  // The empty object matches any order and stands for the one placed above. The new one has status
  // '0' and not '1', because it still waits for a signature.
  await expect
    .poll(() => office.received('transfer_order'))
    .toMatchObject([{}, { object: { order_status: '0' } }]);
});

test('a shop sees that its order may have arrived, and can cancel it without the goods in its cart', async ({
  page,
  office,
}) => {
  await page.goto('/');
  await enterShop(page, office, 'shop', '300-A001');
  await putCoffeeIntoCart(page, () => page.getByRole('textbox', { name: 'Quantity' }).fill('3'));
  await office.misbehave({ match: 'transfer_order', do: 'dropAfter' });
  await press(page, 'Order');
  await answer(page, 'Place Order');
  await answer(page, 'OKAY');
  // The notice about the missing reply has to come from stored data, as the reload clears the
  // page's memory.
  await page.reload();
  await press(page, 'See products');
  await press(page, 'Back');
  await cart(page).click();
  await expect(page.getByText('We got no reply')).toBeVisible();
  // The goods are deleted one by one, which empties the cart but leaves the unanswered order in
  // place. It can then no longer be ordered again, only cleared.
  await page.getByRole('button', { name: /KOPI01/ }).click();
  await press(page, 'Delete');
  await answer(page, 'DELETE');
  await expect(page.getByText('Your cart is empty')).toBeVisible();
  await expect(page.getByText('We got no reply')).not.toContainText('Order again');
  await press(page, 'Clear cart');
  await answer(page, 'CLEAR');
  await expect(page.getByText('We got no reply')).toBeHidden();
  // The list still has one entry: the cancellation arrives under the id of the order and doesn't
  // add another.
  await expect
    .poll(() => office.received('transfer_order'))
    .toMatchObject([{ object: { cancel_status: '1' } }]);
});

test('only the shop itself is told that its order was not cancelled, also if it has logged out meanwhile', async ({
  page,
  office,
}) => {
  await page.goto('/');
  await enterShop(page, office, 'shop', '300-A001');
  await putCoffeeIntoCart(page, () => page.getByRole('textbox', { name: 'Quantity' }).fill('3'));
  // Both faults match the same request and are used in this order: the first loses the reply to
  // the order, the second refuses its cancellation.
  await office.misbehave(
    { match: 'transfer_order', do: 'dropAfter' },
    { match: 'transfer_order', do: 'refuse', key: 0, message: 'Already packed' },
  );
  await press(page, 'Order');
  await answer(page, 'Place Order');
  await answer(page, 'OKAY');
  // Begins to listen before the press, since the request could otherwise slip by. It is then held
  // until another shop has logged in.
  const sending = held(page, /transfer_order/);
  await press(page, 'Clear cart');
  await answer(page, 'CLEAR');
  const request = await sending;
  // They would be deleted with the order.
  await expect(page.getByRole('button', { name: 'Photos' })).toBeDisabled();
  const settings = page.getByRole('tab', { name: 'Settings' });
  await settings.click();
  await press(page, 'Logout');
  await enterShop(page, office, 'market', '300-L001');
  // Also set up before the request goes on. Waiting for its end makes sure that the refusal
  // arrives while the other shop is logged in.
  const refusal = ended(page, /transfer_order/);
  await request.continue();
  await refusal;
  await press(page, 'Back');
  await settings.click();
  await press(page, 'Logout');
  await enterShop(page, office, 'shop', '300-A001');
  await press(page, 'Back');
  await cart(page).click();
  // The refusal has been kept for the shop it concerns, together with the office's reason.
  await expect(page.getByText('did not agree to cancel it')).toContainText('Already packed');
  await press(page, 'Clear cart');
  await answer(page, 'CLEAR');
  await expect(page.getByText('Your cart is empty')).toBeVisible();
  await expect(page.getByText('did not agree to cancel it')).toBeHidden();
});

test('a shop that does something else while its orders are sent is led to the signature of each', async ({
  page,
  office,
}) => {
  await page.goto('/');
  await enterShop(page, office, 'shop', '300-A001');
  // Counts only the alerts about unsigned orders, so other alerts don't disturb the numbers below.
  const notices = page.getByRole('alert').filter({ hasText: 'is not placed until it is signed' });
  // `before` is the number of notices that already wait: 0 for the quantity 3 and 1 for the
  // quantity 5, so one more is expected after each round.
  for (const [before, quantity] of ['3', '5'].entries()) {
    await putCoffeeIntoCart(page, () => page.getByRole('textbox', { name: 'Quantity' }).fill(quantity));
    const sending = held(page, /transfer_order/);
    await press(page, 'Order');
    await answer(page, 'Request Approval');
    const request = await sending;
    // Leaves the cart while the order is held, so the reply finds the shop on another screen and
    // can't just open the signature there.
    await page.getByRole('tab', { name: 'Home' }).click();
    await request.continue();
    await expect(notices).toHaveCount(before + 1);
    await page.getByRole('button', { name: 'Products' }).click();
  }
  // The notice goes as soon as its signature opens, even though that is cancelled afterwards: two
  // become 1, then 0.
  for (const left of [1, 0]) {
    await press(notices.first(), 'SIGN');
    await expect(notices).toHaveCount(left);
    await expect(page.getByText('Scan this code')).toBeVisible();
    await press(page, 'Cancel');
  }
  const [first, second] = await office.received('transfer_order');
  // The ids come in the order of the orders, so the first notice belonged to the first order.
  expect(await office.received('uploadOrderPdf')).toMatchObject([{ id: first.id }, { id: second.id }]);
});

/** As slow as large photos on a phone. */
const slowPhotos = async (page: Page): Promise<void> => {
  // An init script runs before the page's own scripts at each load, so this has to be called
  // before `goto`.
  await page.addInitScript(() => {
    const { decode } = HTMLImageElement.prototype;
    // A `function` and not an arrow, because `this` has to be the image whose original `decode` is
    // called after the half second.
    HTMLImageElement.prototype.decode = async function () {
      await new Promise((done) => setTimeout(done, 500));
      return decode.call(this);
    };
  });
};

for (const scene of ['Attachment', 'Photos']) {
  test(`${scene}: a shop's photos are kept if it goes back while they are processed, and go with its order`, async ({
    page,
    office,
  }) => {
    // In the scene 'Attachment' two photos are chosen at once and need no category here. In
    // 'Photos' there is one, and it gets its category before the shop can leave.
    const isSortedLater = scene === 'Attachment';
    await office.set({ app_attachment: { scene } });
    await slowPhotos(page);
    await page.goto('/');
    await enterShop(page, office, 'shop', '300-A001');
    await putCoffeeIntoCart(page, () => page.getByRole('textbox', { name: 'Quantity' }).fill('3'));
    await press(page, 'Photos');
    // The wait begins before the press, or the event could pass unseen.
    const chooser = page.waitForEvent('filechooser');
    await press(page, 'Choose a photo');
    await (await chooser).setFiles(isSortedLater ? [PHOTO, PHOTO] : PHOTO);
    const back = page.getByRole(isSortedLater ? 'button' : 'link', { name: /back$/i });
    // Pressed at once, while the slowed decoding is still going on.
    await back.click();
    // The first step back leads to the categories here, so one is saved and a second step back is
    // needed to reach the cart.
    if (!isSortedLater) {
      await page.getByRole('checkbox', { name: 'SHELF' }).click();
      await press(page, 'SAVE');
      await back.click();
    }
    // The number stands beside the button, so it is read from their common parent.
    const badge = page.getByRole('button', { name: 'Photos' }).locator('..');
    await expect(badge).toContainText(isSortedLater ? '2' : '1');
    await press(page, 'Order');
    await answer(page, 'Place Order');
    await expect(dialog(page)).toContainText('Your order has been places successfully!!!');
    // The same file chosen twice counts as two photos, so nothing is merged on the way.
    expect(await office.received('uploadSalespersonImage')).toHaveLength(isSortedLater ? 2 : 1);
    await answer(page, 'OK');
    await expect(page.getByText('No Items')).toBeVisible();
  });
}

test('a shop that types more than is in stock is told the limit, and can only order what it corrects', async ({
  page,
  office,
}) => {
  await page.goto('/');
  await enterShop(page, office, 'market', '300-L001');
  await putCoffeeIntoCart(page, async () => {
    const quantity = page.getByRole('textbox', { name: 'Quantity' });
    await quantity.fill('9000');
    await expect(page.getByRole('alert')).toContainText('You can add at most');
    // Clicking another field takes the focus away. The message and the typed 9000 have to stay, so
    // that the shop corrects the number itself.
    await page.getByRole('textbox', { name: 'Note' }).click();
    await expect(page.getByRole('alert')).toBeVisible();
    await expect(quantity).toHaveValue('9000');
    await expect(page.getByRole('button', { name: 'Add to Cart' })).toBeDisabled();
    // Packets can't be split: of '2.5' only '2.' stays in the field, and it goes into the cart as
    // 2.
    await quantity.fill('2.5');
    await expect(quantity).toHaveValue('2.');
  });
  await expect(page.getByText(/PKT x 2 =/)).toBeVisible();
});
