/*
 * Follows saved orders from the draft to the final document at the office, under faults, missing
 * fields, double clicks, a reload and a logout while offline. The tests save a few orders, wait
 * until the office has the drafts, make the office misbehave for certain order numbers and then
 * transfer. They check both sides: the messages in the list of saved orders, and what the office
 * holds at the end. The rule behind them is that an order is neither lost nor entered twice, even
 * if its reply never arrives.
 */
import type { Page } from '@playwright/test';
import type { Fault } from '../backoffice/faults';
import { answer, dialog, expect, press, selectRow, test } from './app';
import { enterFirst } from './login';
import type { Office } from './office';
import { openNewOrder, openSavedOrders, saveOrder } from './takeOrder';

/**
 * A name given as text matches any part of the button's name, so the number is enough to find the
 * row.
 */
const row = (page: Page, number: string) => page.getByRole('button', { name: number });

/** Selects all saved orders, starting with this one, and transfers them. */
const transferAll = async (page: Page, number = ''): Promise<void> => {
  await selectRow(page, row(page, number));
  await press(page, 'Select all');
  await press(page, 'Transfer');
};

/**
 * An order has one entry at the office, however often it is sent. A draft followed by its final
 * document is a single entry with `times` 2.
 */
interface Arrived {
  readonly id: string;
  /** How often it was received. */
  readonly times: number;
  readonly object: Readonly<Record<string, unknown>>;
}

const arrived = (office: Office): Promise<Arrived[]> => office.received('transfer_order');

const CUSTOMERS = [
  'AH SENG & SONS',
  'BAKERI BUNGA RAYA',
  'CAHAYA PASAR MINI',
  'GREEN LANE GROCER',
  'HOCK LEE PROVISION',
  'INDAH CAFE',
];

/** Saves orders for 1, 2, 3 … packets and returns their ids once the office has the drafts. */
const saveOrders = async (page: Page, office: Office, count: number): Promise<string[]> => {
  await openNewOrder(page);
  // Each order gets its own quantity, so a mix-up between orders is noticed later. There are six
  // customers, and a higher count would wait below for orders that are never saved.
  for (const [place, customer] of CUSTOMERS.slice(0, count).entries()) {
    await saveOrder(page, customer, 'MEE02', place + 1);
  }
  // Faults are set up by order number, which a draft would match as well. With all drafts
  // received, they can only hit the transfers.
  await expect.poll(async () => (await arrived(office)).length).toBe(count);
  // The ids come in order of arrival. Callers rely on the first one having quantity 1, the second
  // one 2, and so on.
  return (await arrived(office)).map(({ id }) => id);
};

/** Expects each order at the office once, as final, with the quantity entered. */
const expectAll = async (
  office: Office,
  numbers: readonly string[],
  quantities = numbers.map((_, place) => place + 1),
): Promise<void> => {
  const documents = await arrived(office);
  // Both lists are sorted because a repeated order may arrive after later ones. Comparing whole
  // lists also finds duplicates and orders that should not be there.
  expect(documents.map(({ id }) => id).sort()).toEqual([...numbers].sort());
  for (const [place, id] of numbers.entries()) {
    // Fields not named here are ignored, but the list of items must have exactly one entry, as
    // arrays are compared with their length.
    expect(documents.find((document) => document.id === id)?.object).toMatchObject({
      order_status: 1,
      cancel_status: 0,
      OrderitemList: [{ product_code: 'MEE02', quantity: quantities[place] }],
    });
  }
};

/** Opens a saved order and changes the quantity of its only line. */
const change = async (page: Page, number: string, quantity: number): Promise<void> => {
  await row(page, number).click();
  await page.getByRole('button', { name: 'MEE02' }).click();
  await page.getByRole('textbox', { name: 'QTY' }).fill(String(quantity));
  await press(page, 'UPDATE');
  // Waits until the cart has taken the new quantity before leaving it.
  await expect(page.getByText(`1 Item, ${quantity} QTY`)).toBeVisible();
  await press(page, 'Back');
};

/**
 * The fault simulated for each order, with the expected message. Without a message, the order is accepted.
 */
const FAULTS: readonly (readonly [Omit<Fault, 'match'>, string?])[] = [
  [{ do: 'dropBefore' }, 'the office may or may not have it'],
  [{ do: 'dropAfter' }, 'the office may or may not have it'],
  [{ do: 'refuse', key: 5, message: 'Only 20 PKT left' }, 'Not accepted: Only 20 PKT left'],
  [{ do: 'wrongId' }, 'the office may or may not have it'],
  [{ do: 'invalidJson' }, 'the office may or may not have it'],
  [{ do: 'delay', ms: 1500 }],
];

test('transferring all orders sends what it can, and shows the reason for the rest', async ({
  page,
  office,
}) => {
  await enterFirst(page, 'sales');
  const numbers = await saveOrders(page, office, 6);
  await openSavedOrders(page);
  // The first order gets the first fault, and so on, so the messages can be checked by the same
  // place below.
  await office.misbehave(...FAULTS.map(([fault], place) => ({ match: numbers[place] ?? '', ...fault })));
  for (const number of numbers) await expect(row(page, number)).toContainText('Not ordered yet');

  await transferAll(page, numbers[0]);
  await press(page, 'Okay');
  // Five of the six faults end in a message. Only the delayed order gets a proper reply, and it
  // counts as the one transferred.
  await expect(page.getByText('1 of 6 documents transferred')).toBeVisible();
  await press(page, 'OKAY');
  for (const [place, [, told]] of FAULTS.entries()) {
    const document = row(page, numbers[place] ?? '');
    // An accepted order leaves the list, while the others stay there with their reason.
    if (told) await expect(document).toContainText(told);
    else await expect(document).toHaveCount(0);
  }

  // The third fault is the refusal. Its order goes from 3 to 20 packets, which is what the message
  // says is left.
  const refused = numbers[2] ?? '';
  await change(page, refused, 20);
  await expect(row(page, refused)).toContainText('Changed since the office refused it (Only 20 PKT left)');
  await transferAll(page, refused);
  await press(page, 'Okay');
  await expect(page.getByText('5 documents transferred')).toBeVisible();
  await expect(page.getByText('No record')).toBeVisible();
  // The second order had already reached the office when its reply was dropped. Sending it again
  // must not give it a second entry.
  await expectAll(office, numbers, [1, 2, 20, 4, 5, 6]);
});

test('required fields are filled in before a document is sent', async ({ page, office }) => {
  // Set before the login, so that the app knows the required field when it checks the orders.
  await office.set({ app_cart_req: ['delivery_note'] });
  await enterFirst(page, 'sales');
  const numbers = await saveOrders(page, office, 2);
  await openSavedOrders(page);
  await transferAll(page, numbers[0]);
  await expect(page.getByText('One or many documents need to fill required fields')).toBeVisible();
  await press(page, 'OKAY');
  for (const [place, number] of numbers.entries()) {
    await expect(row(page, number)).toContainText('Required field missing');
    // The first one is already open.
    if (place > 0) {
      // The first order has left the list by now, so the first button belongs to this one.
      await page.getByRole('button', { name: 'TRANSFER', exact: true }).first().click();
      await press(page, 'Fill now');
    }
    await page.getByPlaceholder('Delivery note').fill('Back door');
    await press(page, 'Close');
    await press(page, 'Transfer');
    await expect(page.getByText('Document is transferred successfully')).toBeVisible();
    await expect(row(page, number)).toHaveCount(0);
  }
  await expectAll(office, numbers);
  for (const { object } of await arrived(office)) {
    expect(object).toMatchObject({ order_delivery_note: 'Back door' });
  }
});

test('a document is sent once, however often its buttons are pressed', async ({ page, office }) => {
  await enterFirst(page, 'sales');
  const [number = ''] = await saveOrders(page, office, 1);
  await openSavedOrders(page);
  // The delay keeps the order in its sending state long enough to check the row and the disabled
  // button.
  await office.misbehave({ match: number, do: 'delay', ms: 1000 });
  await page.getByRole('button', { name: 'TRANSFER', exact: true }).dblclick();
  // Exact names are case-sensitive: the line above presses TRANSFER in the list, and this one
  // presses Transfer in the step that follows.
  await page.getByRole('button', { name: 'Transfer', exact: true }).dblclick();
  await expect(row(page, number)).toContainText('Being sent');
  await expect(page.getByRole('button', { name: 'DELETE' })).toBeDisabled();
  await expect(page.getByText('Document is transferred successfully')).toBeVisible();
  await expect(page.getByText('No record')).toBeVisible();
  // The second click of a pair must not leave another dialog open.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // The draft and the final document.
  expect(await arrived(office)).toMatchObject([{ id: number, times: 2 }]);
  await expectAll(office, [number]);
});

test('documents that were being sent when the app ended are kept, and arrive once', async ({
  page,
  office,
}) => {
  await enterFirst(page, 'sales');
  const numbers = await saveOrders(page, office, 3);
  await openSavedOrders(page);
  // The first order was accepted, the second has arrived without a reply, the third is waiting.
  await office.misbehave({ match: numbers[1] ?? '', do: 'delay', ms: 4000 });
  await transferAll(page, numbers[0]);
  // Starts waiting before the transfer is confirmed, since the request could otherwise go out
  // unnoticed. The order is recognised by its number in the request body.
  const isSent = page.waitForRequest((request) => request.postData()?.includes(numbers[1] ?? '') === true);
  await press(page, 'Okay');
  await isSent;
  await expect(row(page, numbers[0] ?? '')).toHaveCount(0);
  // The reply to the second order is held back for four seconds, so the reload comes while its
  // result is still unknown.
  await page.reload();

  await openSavedOrders(page);
  await expect(row(page, numbers[1] ?? '')).toContainText('the office may or may not have it');
  await expect(row(page, numbers[2] ?? '')).toContainText('Not ordered yet');
  await transferAll(page, numbers[1]);
  await press(page, 'Okay');
  await expect(page.getByText('2 documents transferred')).toBeVisible();
  await expectAll(office, numbers);
});

test('an order deleted offline is cancelled after its salesperson has logged out', async ({
  page,
  context,
  office,
}) => {
  await enterFirst(page, 'sales');
  // The office already has the draft, so deleting it on the device is not enough and a
  // cancellation has to be sent.
  const [number = ''] = await saveOrders(page, office, 1);
  await openSavedOrders(page);
  await context.setOffline(true);
  await press(page, 'DELETE');
  await answer(page, 'Delete');
  await expect(page.getByText('No record')).toBeVisible();
  await press(page, 'Menu');
  await press(page, 'Logout');
  await expect(dialog(page)).toContainText('Not at the office yet: 1 cancellation.');
  await answer(page, 'Yes');
  await expect(page.getByRole('button', { name: 'LOGIN' })).toBeVisible();
  // Still not cancelled at the office, which proves that the cancellation was waiting on the
  // device.
  expect(await arrived(office)).toMatchObject([{ id: number, object: { cancel_status: 0 } }]);
  await context.setOffline(false);
  // Nobody logs in again. The cancellation has to go out from the login page once there is a
  // connection.
  await expect.poll(() => arrived(office)).toMatchObject([{ id: number, object: { cancel_status: 1 } }]);
});
