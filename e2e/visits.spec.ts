/*
 * Plays salespeople's visits to customers, from check-in to the transfer to the office. The
 * helpers fill in fields, attach a file and create documents from a visit, and each returns to the
 * open visit so that steps can be chained. The app keeps an unfinished visit, which “New” opens
 * again; the tests rely on this after restarts and detours. They end by comparing what the office
 * received or by having the transfer succeed after refusals.
 */
import type { Locator, Page } from '@playwright/test';
import { answer, dialog, expect, press, test } from './app';
import { enterFirst } from './login';
import { openNewOrder, openSection } from './takeOrder';

// Applies to all tests here, though one of them replaces the browser's geolocation by its own.
test.use({ geolocation: { latitude: 3.1, longitude: 101.62 }, permissions: ['geolocation'] });

/**
 * A string matches any part of a name, regardless of case, so several buttons may fit and the
 * first is taken. Patterns with ^ and $ are used where the difference matters.
 */
const button = (page: Page | Locator, name: string | RegExp) => page.getByRole('button', { name }).first();
/**
 * Exact, because “IN” would otherwise also match longer names that contain it.
 */
const side = (page: Page, name: string) => page.getByRole('radio', { name, exact: true });

/** Longer than the screen. */
const REMARK = Array(120).fill('Wants a chiller.').join(' ');

const write = async (page: Page, field: string, text: string): Promise<void> => {
  await button(page, field).click();
  await page.getByRole('textbox', { name: field }).fill(text);
  await dialog(page).getByRole('button', { name: 'Done' }).first().click();
  // A filled field carries its text in the button's name, such as “Phone: 012”. An empty one has
  // the bare name, which is how the tests recognise that nothing was carried over.
  await expect(button(page, `${field}: ${text}`)).toBeVisible();
};

/** Adds a file to the visit and returns to it. */
const attach = async (page: Page, name: string): Promise<void> => {
  // Matches only while the visit has no photos; with one, the button is called “Photos: 1”.
  await button(page, /^Photos$/).click();
  // Waiting has to start before the click that opens the file dialog.
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Add a PDF').click();
  await (await chooser).setFiles({ name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });
  await page.getByRole('checkbox', { name: 'SHELF' }).click();
  await press(page, 'SAVE');
  await page.getByRole('link', { name: 'New Check In, back' }).click();
  await expect(button(page, 'Photos: 1')).toBeVisible();
};

/** Creates a document with one product from the visit and returns to it. */
const sell = async (page: Page, type: string, product: string): Promise<void> => {
  await button(page, 'Create a document').click();
  await dialog(page).getByRole('button', { name: type }).click();
  // The customer comes from the visit and isn't chosen here, so the helper suits visits to this
  // customer only.
  await expect(button(page, 'AH SENG & SONS MINI MARKET')).toBeVisible();
  await button(page, 'LUMOSEARCH').click();
  await page.getByRole('searchbox').fill(product);
  await page.getByText(product, { exact: true }).click();
  await page.getByRole('textbox', { name: 'QTY' }).fill('2');
  await button(page, 'ADD & GO CART').click();
  await press(page, 'SAVE');
  await expect(page.getByText('Document is saved')).toBeVisible();
  // The visit is still open, so “New” leads back to it and not to an empty one.
  await openSection(page, 'Check In', /^New$/);
};

test('a day of visits, from the appointment to the transfer, with nothing carried over', async ({
  page,
  office,
}) => {
  // Gives Bakeri Bunga Raya a second job.
  await office.change('schedules', 3010, { cust_code: '300-B002' });
  await enterFirst(page, 'sales');
  await press(page, 'Menu');
  await press(page.getByRole('navigation'), 'Activities');
  await button(page, /^Ah Seng/).click();
  await expect(side(page, 'IN')).toBeChecked();
  await write(page, 'Person to meet', 'Mei');

  // Restarts the app.
  await page.reload();
  await openSection(page, 'Check In', /^New$/);
  await expect(side(page, 'IN')).toBeChecked();
  await expect(button(page, 'Person to meet: Mei')).toBeVisible();

  await attach(page, 'shelf.pdf');
  await sell(page, 'SALES ORDER', 'MEE02');
  await sell(page, 'INVOICE', 'MEE02');
  await sell(page, 'CASH SALES', 'MEE02');

  await side(page, 'OUT').click();
  // The result of the visit is still missing, so the check-out is refused. The message names the
  // field, and confirming it must bring the whole field into view.
  await answer(page, 'SAVE');
  await expect(dialog(page)).toContainText('Result of the visit'.toUpperCase());
  await answer(page, 'OKAY');
  await expect(page.getByRole('group', { name: 'Result of the visit' })).toBeInViewport({ ratio: 1 });
  await page.getByRole('radio', { name: 'Order taken' }).click();
  await side(page, 'OUT').click();
  await answer(page, 'SAVE');
  await expect(dialog(page)).toContainText('CREATE A NEW DOCUMENT?');
  await dialog(page).getByRole('button', { name: 'close' }).last().click();

  // The next visit starts empty.
  await expect(side(page, 'CHECK')).toBeChecked();
  await button(page, 'Select Customer').click();
  await button(page, /^BAKERI BUNGA RAYA/).click();
  await dialog(page)
    .getByRole('button', { name: /Noraini/ })
    .click();
  await side(page, 'IN').click();
  await answer(page, 'Okay');
  // “Mei” was entered for the first visit and must not show up here.
  await expect(button(page, /^Person to meet$/)).toBeVisible();
  await write(page, 'Remark', REMARK);
  // The remark has 2,039 characters, yet the button has to fit on the screen completely, so it
  // can't show the text at full length.
  await expect(button(page, 'Remark: ')).toBeInViewport({ ratio: 1 });

  // The first click opens the choice of customers, the second picks the same customer again, which
  // leads to the question about the other job. After “No” the visit keeps its former job.
  await button(page, /^BAKERI/).click();
  await button(page, /^BAKERI/).click();
  await button(dialog(page), /^New shelf display/).click();
  await expect(dialog(page)).toContainText('Does this visit belong to the new one?');
  await answer(page, 'No, check out first');
  await expect(page.getByText('COLLECT EMPTY CRATES')).toBeVisible();

  // The first visit is edited and transferred in the meantime.
  await openSection(page, 'Check In', /^Saved/);
  await button(page, /^Ah Seng/).click();
  await write(page, 'Phone', '999');
  await page.getByRole('link', { name: /back$/ }).click();
  // Leaving drops the unsaved 999, so the phone field is empty when the visit is opened again.
  await answer(page, 'Leave');
  await button(page, /^Ah Seng/).click();
  await expect(button(page, /^Phone$/)).toBeVisible();
  await write(page, 'Phone', '012');
  // A document made from the visit saves it.
  await button(page, 'Create a document').click();
  // The order opened here stays empty. It serves to save the visit and must not be among the
  // documents sent.
  await button(dialog(page), 'SALES ORDER').click();
  await openSection(page, 'Check In', /^Saved/);
  await button(page, /^Ah Seng/).click();
  await expect(button(page, 'Phone: 012')).toBeVisible();
  await button(page, 'UPDATE').click();
  await press(page, 'TRANSFER');
  await answer(page, 'Okay');
  await expect(page.getByText('Check In is transferred successfully')).toBeVisible();
  await expect(page.getByText('No visits are waiting')).toBeVisible();

  const visits: { id: string; object: object }[] = await office.received('transfer_check_in');
  // The empty remark1 shows that the long remark of the other visit, still open, hasn't got into
  // this one.
  const sent = { status: 2, person_meet: 'Mei', remark1: '', remark2: '012', cust_code: '300-A002' };
  expect(visits.map(({ object }) => object)).toEqual([expect.objectContaining(sent)]);
  const photos: { object: object }[] = await office.received('uploadSalespersonImage');
  // The visit's id ties everything together: the photo refers to it in bind_id, and each document
  // in checkin.
  expect(photos).toMatchObject([{ object: { bind_id: visits[0]?.id, type_name: 'SHELF' } }]);
  const documents: { object: object }[] = await office.received('transfer_order');
  // Sales order, invoice and cash sale.
  expect(documents).toHaveLength(3);
  for (const { object } of documents) {
    expect(object).toMatchObject({ order_status: 1, checkin: [visits[0]?.id] });
  }

  await openSection(page, 'Check In', /^New$/);
  // The second visit is still checked in, and its remark has survived the editing and transfer of
  // the first.
  await expect(side(page, 'IN')).toBeChecked();
  await expect(button(page, `Remark: ${REMARK}`)).toBeVisible();
});

test('a visit whose position is found only at check-out is saved with it', async ({ page, office }) => {
  // The phone finds no position at first, and later only when `find` is called.
  await page.addInitScript(`window.waiting = []; Object.defineProperty(navigator, 'geolocation', { value: {
    getCurrentPosition: (found, failed) => (window.isSlow ? window.waiting.push(found) : failed()),
    watchPosition: () => 0,
    clearWatch: () => {},
  } });
  window.find = () => window.waiting.forEach((found) => found({ coords: { latitude: 3.1, longitude: 101.62 } }))`);
  // At this point isSlow isn't set, so each request for a position fails at once and the check-in
  // is made without one.
  await enterFirst(page, 'sales');
  await openSection(page, 'Check In', /^New$/);
  await button(page, 'Select Customer').click();
  await button(page, /^BAKERI BUNGA RAYA/).click();
  await button(dialog(page), /Noraini/).click();
  await side(page, 'IN').click();
  await answer(page, 'Okay');
  await write(page, 'Person to meet', 'Mei');
  await page.getByRole('radio', { name: 'Order taken' }).click();
  const shelf = page.getByRole('textbox', { name: 'Metres of shelf' });
  // Typed key by key, for over a second in all, so that anything that redraws or saves the field
  // meanwhile would show as lost characters in remark3.
  await shelf.pressSequentially('3 near the door', { delay: 80 });
  await side(page, 'OUT').click();
  await answer(page, 'SAVE');
  await expect(dialog(page)).toContainText('Cannot capture your current location');
  // From now on requests for a position are collected and stay unanswered until find is called.
  // This has to be set before RETRY, or that would fail at once too.
  await page.evaluate('window.isSlow = true');
  // The visit is saved without the name of the place.
  await office.misbehave({ match: 'mapbox', do: 'silence', times: 9 });
  await answer(page, 'RETRY');
  // The user moves on while the position is still being sought. The visit must be saved without
  // taking them away from the new order.
  await openNewOrder(page);
  await page.evaluate('window.find()');
  await expect(page.getByText('The visit to Bakeri Bunga Raya is saved.')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Sales Order' })).toBeVisible();
  const [visit] = await office.received('transfer_check_in');
  // The position from the check-out is also used for the check-in, which had none.
  expect(visit?.object).toMatchObject({
    latitude: 3.1,
    longtitude: 101.62,
    checkout_latitude: 3.1,
    checkout_longtitude: 101.62,
    remark3: expect.stringContaining('Shelf: 3 near the door'),
  });
});

test('a visit can be left while its documents lack required fields, and leads to the one that was refused', async ({
  page,
  office,
}) => {
  // Makes the delivery note a required field, which both documents lack when they are saved.
  await office.set({ app_cart_req: ['delivery_note'] });
  await enterFirst(page, 'sales');
  await press(page, 'Menu');
  await press(page.getByRole('navigation'), 'Activities');
  await button(page, /^Ah Seng/).click();
  await write(page, 'Person to meet', 'Mei');
  await sell(page, 'SALES ORDER', 'MEE02');
  await sell(page, 'INVOICE', 'MEE02');
  await page.getByRole('radio', { name: 'Order taken' }).click();
  await side(page, 'OUT').click();
  await answer(page, 'SAVE');
  // The visit is checked out all the same; the missing notes matter only at the transfer.
  await dialog(page).getByRole('button', { name: 'close' }).last().click();
  await openSection(page, 'Check In', /^Saved/);

  const missing = dialog(page).filter({ hasText: 'required fields that are still empty' });
  const note = page.getByPlaceholder('Delivery note');
  await press(page, 'TRANSFER');
  // Both documents are named, the sales order first. The s flag lets the pattern run across line
  // breaks.
  await expect(missing).toContainText(/SO-.*INV-/s);
  await answer(page, 'OKAY');
  await expect(note).toBeVisible();
  // Closed without input, so the next transfer has to ask for the same note again.
  await press(page, 'Close');
  await expect(note).toBeHidden();
  await press(page, 'TRANSFER');
  await answer(page, 'OKAY');
  await note.fill('Back door');
  await press(page, 'Close');
  // The sales order is complete, so closing its window leads straight to the next document, the
  // invoice.
  await expect(missing).not.toContainText('SO-');
  await answer(page, 'OKAY');
  await note.fill('Back door');
  await press(page, 'Close');
  // Has to be set before the transfer is confirmed. The first document passes and the second, the
  // invoice, is refused, so the message must name the invoice and lead to it.
  await office.misbehave({ match: 'transfer_order', after: 1, do: 'refuse', key: 5, message: 'Only 1 left' });
  await answer(page, 'Okay');
  await expect(dialog(page)).toContainText(/INV-.*Only 1 left/s);
  await answer(page, 'Open it');
  await expect(page.getByRole('heading', { name: 'Edit INV' })).toBeVisible();
  await press(page, 'Back');
  await openSection(page, 'Check In', /^Saved/);
  // Now the reply is missing instead of a refusal. The app can't know whether the invoice arrived,
  // so it must not blame the document, but offer to transfer again.
  await office.misbehave({ match: 'transfer_order', do: 'dropAfter' });
  await press(page, 'TRANSFER');
  await answer(page, 'Okay');
  await expect(dialog(page)).toContainText('No reply');
  await expect(dialog(page)).not.toContainText('INV-');
  await answer(page, 'Transfer again');
  await expect(page.getByText('Check In is transferred successfully')).toBeVisible();
});
