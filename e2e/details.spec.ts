/*
 * Follows the details of an order from the form to the document that the office receives. Both
 * tests fill a cart through `add`, which needs an open order with a customer, and edit the
 * details. They then compare what `office.received` returns with what was entered. In between, a
 * reload or a moved clock shows which values are kept and which are worked out anew.
 */
import type { Page } from '@playwright/test';
import { answer, button, expect, press, test } from './app';
import { enterFirst } from './login';
import { chooseCustomer, openNewOrder } from './takeOrder';

const add = async (page: Page, product: string): Promise<void> => {
  await press(page, 'LUMOSEARCH');
  await page.getByRole('searchbox').fill(product);
  await page.getByText(product, { exact: true }).click();
  await page.getByRole('textbox', { name: 'QTY' }).fill('2');
  await press(page, 'ADD & GO CART');
};

/**
 * The order matters, because the sent field contains the option's index: Devi is the fourth
 * driver, hence `selected: 3` below.
 */
const DRIVERS = ['Ali', 'Bala', 'Chong', 'Devi', 'Eng', 'Farid'].map((name) => ({ name, value: name }));
const SETTINGS = {
  app_cart_req: ['delivery_note', 'shipment', 'warehouse'],
  app_shipment_date: ['Monday', 'Thursday'],
  app_cart_udf: [{ code: 'drv', name: 'Driver', type: 'select', required: 1, options: DRIVERS }],
};

test('required fields are filled in, survive a restart and are sent with the reordered lines', async ({
  page,
  office,
}) => {
  await office.set(SETTINGS);
  await enterFirst(page, 'sales');
  await openNewOrder(page);
  await chooseCustomer(page, 'Kedai Runcit Pak Mat');
  await add(page, 'KOPI01');
  await add(page, 'TEH01');

  await press(page, 'TRANSFER');
  // The warehouse is required as well but isn't listed as missing: `HQ` is sent at the end without
  // being chosen here.
  await expect(page.getByText('* DELIVERY NOTE\n* SHIPMENT DATES\n* DRIVER')).toBeVisible();
  await press(page, 'Fill now');
  await page.getByLabel('Delivery note').fill('Back door');
  await page.getByRole('radio', { name: 'Thursday' }).click();
  await press(page, 'Choose Driver');
  await page.getByPlaceholder('Search...').fill('dev');
  await press(page, 'Devi');
  await expect(button(page, 'Devi')).toBeVisible();

  // Reloads without closing the screen, as if the phone had shut down.
  await page.waitForTimeout(1000);
  await page.reload();
  await expect(page.getByText('BACK DOOR')).toBeVisible();

  await press(page, 'Sequence');
  // The code also appears in the cart behind the dialog, so the last match is taken.
  const line = page.getByText('TEH01', { exact: true }).last();
  // Waits for the end of the animation.
  await line.hover();
  // The hover above has also put the pointer on the line, which is where the button goes down.
  const last = await line.boundingBox();
  if (!last) throw new Error('The lines are missing');
  await page.mouse.down();
  // The line has to be held for a moment before it can be dragged. Moving 80 pixels up then
  // carries TEH01 above KOPI01.
  await page.waitForTimeout(500);
  await page.mouse.move(last.x, last.y - 80, { steps: 5 });
  await page.mouse.up();
  await answer(page, 'SAVE');

  await press(page, 'TRANSFER');
  await answer(page, 'TRANSFER');
  await expect(page.getByText('Document is transferred')).toBeVisible();
  const [sent] = await office.received('transfer_order');
  // The custom fields arrive as a JSON string and the lines as an array, so both are split off and
  // checked separately.
  const { order_udf, OrderitemList, ...header } = sent.object;
  // The shipment day has no field of its own here: it travels in `order_remark`.
  expect(header).toMatchObject({
    order_delivery_note: 'BACK DOOR',
    order_remark: 'Thursday',
    warehouse_code: 'HQ',
  });
  expect(JSON.parse(order_udf)).toMatchObject([{ code: 'drv', title: 'Driver', selected: 3, value: 'Devi' }]);
  expect(OrderitemList.map((line: { product_code: string }) => line.product_code)).toEqual([
    'TEH01',
    'KOPI01',
  ]);
});

test("an order isn't dated by a look at its details", async ({ page, office }) => {
  // The offset fixes the moment, whatever time zone the tests run in.
  await page.clock.setSystemTime(new Date('2027-03-01T09:00:30+08:00'));
  await enterFirst(page, 'sales');
  await openNewOrder(page);
  await chooseCustomer(page, 'Kedai Runcit Pak Mat');
  await add(page, 'KOPI01');
  await press(page, 'Add-On');
  await page.clock.setSystemTime(new Date('2027-03-01T09:02:00+08:00'));
  await page.getByLabel('Delivery note').fill('Back door');
  await page.waitForTimeout(1000);
  await press(page, 'Close');
  await expect(page.getByText('BACK DOOR')).toBeVisible();
  // The details were edited on 1 March and are looked at again the next morning. The order must
  // take the date of 2 March, in spite of the earlier edit.
  await page.clock.setSystemTime(new Date('2027-03-02T08:00:00+08:00'));
  await press(page, 'Add-On');
  await expect(page.getByRole('button', { name: 'Document date 02 Mar 2027' })).toBeVisible();
  await press(page, 'Close');
  await press(page, 'SAVE');
  // Sending goes on after the click, so the office is asked repeatedly until the document is
  // there.
  await expect.poll(async () => (await office.received('transfer_order')).length).toBe(1);
  const [{ object: sent }] = await office.received('transfer_order');
  expect([sent.order_date, sent.delivery_date]).toEqual(['2027-03-02 08:00', '2027-03-02']);
});
