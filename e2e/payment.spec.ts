/*
 * Takes payments from customers and follows them through applying, saving, printing, refusal, lost
 * connections and transfer. The tests enter data on the payment screen while the office double
 * supplies open invoices, holds or refuses replies, and keeps what it received. oweMoney must run
 * before the customer is chosen, so that the account which the app then loads contains its
 * invoices. Several tests leave a payment halfway and come back, to prove that the entry stays
 * with its customer.
 */
import type { Page } from '@playwright/test';
import { printedText } from '../src/output/printer/printedText';
import { collectingBluetooth } from '../src/platform/testPrinter';
import { answer, button, dialog, ended, expect, held, press, test } from './app';
import { enter, enterFirst } from './login';
import type { Office } from './office';
import { openSection } from './takeOrder';

const CUSTOMER = 'HOCK LEE PROVISION';

/** Twelve open invoices of 90.10, 90.20 … 91.20 on consecutive days. */
const oweMoney = async (office: Office, cust_code: string): Promise<void> => {
  // Runs from OLD-10 on 10 January to OLD-21 on 21 January. Starting at 10 keeps the day at two
  // digits without padding.
  for (let place = 0; place < 12; place += 1) {
    const [date, amount] = [`2020-01-${String(place + 10)}`, 90.1 + place / 10];
    const code = `OLD-${place + 10}`;
    const owed = { type: 'Invoice', code, cust_code, date, due: date, amount, open: amount };
    // `open` equals the full amount, so nothing has been paid on these invoices yet. Tests set it
    // to 0 later to settle one at the office.
    await office.change('ledger', `invoice ${code}`, { ...owed, signed: '', lines: [] });
  }
};

/** Enters a payment of 30.00 that isn't saved yet. */
const enterCash = async (page: Page): Promise<void> => {
  // Stops after the amount, so the caller decides whether the payment is saved or transferred, and
  // whether the connection is still there.
  await enterFirst(page, 'sales');
  await openSection(page, 'Payment', /^New/);
  await press(page, 'Select Customer');
  await page.getByRole('button', { name: CUSTOMER }).first().click();
  await press(page, 'Payment Method');
  await answer(page, 'CASH');
  await page.getByRole('textbox', { name: 'Amount' }).fill('30.00');
};

test('a payment for twelve documents is applied, saved, printed and sent to the cent, with its photo', async ({
  page,
  office,
}) => {
  // The function's source is pasted into the page and called there, so it can't use anything from
  // this module. It's installed before the login because an init script only affects pages loaded
  // afterwards.
  await page.addInitScript(
    `Object.defineProperty(navigator, 'bluetooth', { value: (${collectingBluetooth})() })`,
  );
  await enterFirst(page, 'sales');
  await openSection(page, 'Payment', /^New/);
  await press(page, 'Select Customer');
  const row = page.getByRole('button', { name: CUSTOMER }).first();
  // Reads the customer code from the row, such as 300-G001, so the invoices go to the same
  // customer that is clicked below.
  const [code = ''] = /\d{3}-\w+/.exec(await row.innerText()) ?? [];
  await oweMoney(office, code);
  await row.click();
  await expect(page.getByText('OLD-10')).toBeVisible();

  await press(page, 'Payment Method');
  await answer(page, 'CHEQUE');
  await page.getByLabel('Cheque No/Ref.No.').click();
  // Types key by key, as a user would. The space and the # don't appear in the saved number, which
  // reads A-123/4.
  await page.keyboard.type('A-12 3/4#');
  await press(page, 'Capture Photo');
  await press(page, 'Take picture');
  await expect(page.getByLabel('Photo of the receipt')).toBeVisible();
  await press(page, 'SAVE');
  await expect(page.getByText('A-123/4')).toBeVisible();

  // The twelve invoices add up to 1087.80, so this amount can't pay all of them. In order of date,
  // the first eleven take 996.60 and 3.40 remains for OLD-21.
  await page.getByRole('textbox', { name: 'Amount' }).fill('1000.00');
  await press(page, 'APPLY');
  await expect(page.getByText('APPLIED: 90.10')).toBeVisible();
  await expect(page.getByText('RM1,000.00').last()).toBeVisible();

  // Without a printer, the user selects one first.
  await press(page, 'Print');
  await page.getByRole('button', { name: 'BT Printer 58' }).click();
  // These answers complete the setup of the printer in the order in which the dialogs appear.
  for (const choice of ['80mm', '203 dpi', 'OKAY']) await answer(page, choice);
  await press(page, 'Close');
  await expect(page.getByText('Payment is saved')).toBeVisible();
  await expect(page.getByText('Do you want to print again?')).toBeVisible();
  await answer(page, 'Close');
  // The page hands over the printed bytes as plain numbers, which are turned back into bytes here
  // before the text is read from them.
  const paper = printedText(
    Uint8Array.from(
      await page.evaluate(
        () => (navigator as unknown as { bluetooth: { printed: number[] } }).bluetooth.printed,
      ),
    ),
  );
  expect(paper).toContain('OLD-10');
  expect(paper).toContain('RM1,000.00');

  await openSection(page, 'Payment', /^Saved/);
  await expect(page.getByText('Not transferred yet · draft at the office')).toBeVisible();
  // Settles one invoice at the office after the payment was saved. Opening the payment must then
  // warn about OLD-10, but the invoice stays in the payment, as the twelve documents below show.
  await office.change('ledger', 'invoice OLD-10', { open: 0 });
  await page.getByRole('button', { name: CUSTOMER }).click();
  await expect(dialog(page)).toContainText('in full or in part: OLD-10.');
  await answer(page, 'OKAY');
  await page.getByRole('link', { name: /back$/ }).click();
  // The saved payment is already at the office as a draft. Its id selects the request that is to
  // fail, and the repeated transfer has to end in that same record.
  const [draft] = await office.received('transfer_payment');
  await office.misbehave({ match: draft?.id ?? '', do: 'dropAfter' });
  await press(page, 'TRANSFER');
  await answer(page, 'Transfer');
  await expect(page.getByText('Payment transfer is failed')).toBeVisible();
  await answer(page, 'Transfer again');
  await expect(page.getByText('Payment is successfully transferred')).toBeVisible();
  await expect(page.getByText('No record')).toBeVisible();

  const payments = await office.received('transfer_payment');
  // An array given to toMatchObject must also have the same length, so a second payment from the
  // repeated transfer would fail here.
  expect(payments).toMatchObject([{ id: draft?.id, object: { payment_amount: 1000, status: 1 } }]);
  const settled: { knockoff_amount: number }[] = payments[0].object.payment_doc;
  expect(settled).toHaveLength(12);
  // Rounds each amount to cents before adding, as 1.1 * 100 is 110.00000000000001 in binary. The
  // 100,000 cents are the whole 1000.00, with nothing lost between the documents.
  const cents = settled.reduce((sum, { knockoff_amount }) => sum + Math.round(knockoff_amount * 100), 0);
  expect(cents).toBe(100_000);
  // The photo is uploaded separately and finds its payment only through this id.
  expect(await office.received('uploadSalespersonImage')).toMatchObject([
    { object: { bind_id: draft?.id, bind_type: 'PMC' } },
  ]);
});

test("a late account reply isn't shown for the next customer", async ({ page }) => {
  await enterFirst(page, 'sales');
  await openSection(page, 'Payment', /^New/);
  // The button reads Select Customer at first and Ah Seng afterwards, so one pattern serves both
  // calls.
  const choose = async (customer: string) => {
    await page.getByRole('button', { name: /Select Customer|Ah Seng/ }).click();
    await page.getByRole('button', { name: customer }).first().click();
  };
  const late = /agingDetailed.*custCode=300-A002/;
  // Both waits are set up before the customer is chosen, or the request could leave unnoticed.
  const asked = held(page, late);
  const answered = ended(page, late);
  await choose('AH SENG & SONS');
  const request = await asked;
  // A dash stands where an amount isn't known yet. Two of them show that the first account is
  // still awaited.
  const unknownAmounts = page.getByText('–', { exact: true });
  await expect(unknownAmounts).toHaveCount(2);
  await choose('BAKERI BUNGA RAYA');
  await expect(page.getByText(/^IV-/).first()).toBeVisible();
  await expect(unknownAmounts).toHaveCount(0);
  // Remembers the second customer's documents before the first reply is released. The list is
  // compared only after that reply has ended, when it could have replaced them.
  const shown = await page.getByText(/^(IV|DN)-/).allInnerTexts();
  await request.continue();
  await answered;
  expect(await page.getByText(/^(IV|DN)-/).allInnerTexts()).toEqual(shown);
});

test("an entered payment stays its customer's through other screens, a restart and a logout", async ({
  page,
  office,
}) => {
  await enterFirst(page, 'sales');
  await openSection(page, 'Payment', /^New/);
  await press(page, 'Select Customer');
  const row = page.getByRole('button', { name: CUSTOMER }).first();
  // An empty code is used if the row shows none. The invoices would then belong to no listed
  // customer, and isFilled would fail.
  await oweMoney(office, /\d{3}-\w+/.exec(await row.innerText())?.[0] ?? '');
  await row.click();
  await press(page, 'Payment Method');
  await answer(page, 'CHEQUE');
  await page.getByLabel('Cheque No/Ref.No.').fill('A-77');
  await press(page, 'Capture Photo');
  await press(page, 'Take picture');
  await expect(page.getByLabel('Photo of the receipt')).toBeVisible();
  await press(page, 'SAVE');
  const amount = page.getByRole('textbox', { name: 'Amount' });
  await amount.fill('100.00');
  await press(page, 'APPLY');
  // Checks the applied invoice, the cheque number and the amount together, and is repeated after
  // each interruption. The photo isn't covered, so it's checked separately after UNDO. Of the
  // 100.00, OLD-10 takes 90.10.
  const isFilled = async () => {
    await expect(page.getByText('APPLIED: 90.10')).toBeVisible();
    await expect(page.getByText('A-77')).toBeVisible();
    await expect(amount).toHaveValue('RM100.00');
  };
  await isFilled();

  await press(page, 'CLEAR');
  await expect(amount).toHaveValue('');
  await press(page, 'UNDO');
  await isFilled();
  await press(page, /^Payment Method/);
  await answer(page, 'CHEQUE');
  await expect(page.getByLabel('Photo of the receipt')).toBeVisible();
  await press(page, 'SAVE');

  await openSection(page, 'Payment', /^Saved/);
  await openSection(page, 'Payment', /^New/);
  await isFilled();
  // A reload empties the page's memory, so what is shown afterwards must come from storage.
  await page.reload();
  await openSection(page, 'Payment', /^New/);
  await isFilled();
  await press(page, 'Menu');
  await press(page, 'Logout');
  await press(page, 'Yes');
  await enter(page, 'sales');
  // Loses the account request, so the payment has to be restored without the customer's invoices.
  // Only after Try again does OLD-20 appear, and the entry must still be the same.
  await office.misbehave({ match: 'agingDetailed', do: 'dropBefore' });
  await openSection(page, 'Payment', /^New/);
  await isFilled();
  await press(page, 'Try again');
  await expect(page.getByText('OLD-20')).toBeVisible();
  await isFilled();

  // Picks another customer and answers the question that follows. After CANCEL the list is still
  // open, which is why the test goes back by itself.
  const chooseOther = async (next: string) => {
    await page.getByRole('button', { name: CUSTOMER }).click();
    await page.getByRole('button', { name: 'BAKERI BUNGA RAYA' }).first().click();
    await answer(page, next);
  };
  await chooseOther('CANCEL');
  await page.getByRole('link', { name: 'Payment, back' }).click();
  await isFilled();
  await chooseOther('Start over');
  await expect(page.getByText(/^IV-/).first()).toBeVisible();
  await expect(page.getByText('A-77')).toBeHidden();
  await amount.fill('30.00');
  await press(page, 'Payment Method');
  await answer(page, 'CASH');
  await press(page, 'SAVE');
  await expect(page.getByText('Payment is saved. Unapplied: RM30.00')).toBeVisible();
  const [payment] = await office.received('transfer_payment');
  // The cheque and its photo were discarded by Start over. The cash payment must carry no
  // attachment, and no image may have been uploaded.
  expect(payment.object).toMatchObject({ payment_amount: 30, payment_dtl: [{ payment_attachment: '' }] });
  expect(await office.received('uploadSalespersonImage')).toEqual([]);
});

test('a refused payment is opened from the message, and closes to the saved payments', async ({
  page,
  office,
}) => {
  await enterCash(page);
  await office.misbehave({ match: 'transfer_payment', do: 'refuse', key: 5, message: 'The month is closed' });
  await press(page, 'TRANSFER');
  await answer(page, 'Open it');
  // A payment opened from the message shows a dash until its unpaid invoices are asked for.
  await expect(page.getByText('–', { exact: true })).toBeVisible();
  await press(page, 'Show unpaid invoices');
  await expect(page.getByText(/^(IV|DN)-/).first()).toBeVisible();
  // Changes the refused payment before saving, so the message with RM25.00 proves that the
  // correction was kept, not the first 30.00.
  await page.getByRole('textbox', { name: 'Amount' }).fill('25.00');
  await press(page, 'SAVE');
  await expect(page.getByText('Payment is saved. Unapplied: RM25.00')).toBeVisible();
  await expect(page.getByText('Not transferred yet · draft at the office')).toBeVisible();
});

test('a notice that a payment could not leave ends when the payment is transferred', async ({
  page,
  context,
}) => {
  await enterCash(page);
  // Goes offline only once the payment is entered, because choosing the customer still needs the
  // office.
  await context.setOffline(true);
  await press(page, 'TRANSFER');
  await press(page, 'Menu');
  // The same locator is used again at the end, so the notice that was seen is also the one that
  // has to go.
  const notice = page.getByText('There is no connection. It is saved on this phone');
  await expect(notice).toBeVisible();
  await context.setOffline(false);
  await page
    .getByRole('navigation')
    .getByRole('button', { name: /^Saved/ })
    .last()
    .click();
  await press(page, 'TRANSFER');
  await answer(page, 'Transfer');
  await expect(page.getByText('Payment is successfully transferred')).toBeVisible();
  await expect(notice).toBeHidden();
});

test('refused payments open above what is being entered, which keeps its changes', async ({
  page,
  office,
}) => {
  await enterFirst(page, 'sales');
  await openSection(page, 'Payment', /^New/);
  const amount = page.getByRole('textbox', { name: 'Amount' });
  const choose = async (customer: string, method: string) => {
    await press(page, 'Select Customer');
    await page.getByRole('button', { name: customer }).first().click();
    await press(page, 'Payment Method');
    await answer(page, method);
  };
  // Holds back the transfers until answerAll is called. The promise sets answerAll at once, so
  // it's ready long before its use. Without the gate, refusals would arrive while the next
  // payments are still being entered.
  let answerAll = () => {};
  const isBusy = new Promise<void>((resolve) => {
    answerAll = resolve;
  });
  await page.route(/transfer_payment/, async (route) => {
    await isBusy;
    await route.continue();
  });
  // Three refusals, one for each payment in the loop below.
  await office.misbehave({ match: 'transfer_payment', do: 'refuse', key: 5, message: 'Closed', times: 3 });
  for (const [customer, cash] of [
    [CUSTOMER, '30.00'],
    ['BAKERI BUNGA RAYA', '40.00'],
    ['FAJAR MAJU ENTERPRISE', '50.00'],
  ] as const) {
    await choose(customer, 'CASH');
    await amount.fill(cash);
    await press(page, 'TRANSFER');
  }
  await oweMoney(office, '300-G001');
  // This cheque is still open in its dialog when the refusals arrive. It's the entry that must
  // survive all that follows.
  await choose('GREEN LANE GROCER', 'CHEQUE');
  await page.getByLabel('Cheque No/Ref.No.').fill('A-78');
  answerAll();

  // Three alerts can be open at once, so the customer's name picks the right one.
  const openRefused = async (customer: string) => {
    await press(page.getByRole('alert').filter({ hasText: customer }), 'See');
    await answer(page, 'Open it');
  };
  await openRefused('Hock Lee');
  await expect(amount).toHaveValue('RM30.00');
  // Opens something above the first refused payment before the next one is opened, so the way back
  // has to pass through it.
  await press(page, /Unapplied/);
  await openRefused('Fajar');
  await expect(amount).toHaveValue('RM50.00');
  await page.getByRole('link', { name: /back$/ }).click();
  // Going back leads to Hock Lee's payment again. Its new amount must still be there after
  // Bakeri's payment was opened, given to Lucky Star and saved above it.
  await amount.fill('31.00');
  await amount.blur();
  await press(page, 'Hock Lee Provision Store');
  await openRefused('Bakeri');
  await press(page, 'Bakeri Bunga Raya');
  await page.getByRole('button', { name: 'LUCKY STAR' }).first().click();
  await expect(button(page, 'Lucky Star Supermarket')).toBeVisible();
  await expect(amount).toHaveValue('RM40.00');
  await press(page, 'SAVE');
  await page.getByRole('link', { name: /back$/ }).click();
  await expect(amount).toHaveValue('RM31.00');
  await press(page, 'SAVE');

  // Settles Green Lane's first invoice while its cheque waits. The entry is kept, but its account
  // is up to date: OLD-11 is listed and OLD-10 is gone.
  await office.change('ledger', 'invoice OLD-10', { open: 0 });
  await openSection(page, 'Payment', /^New/);
  await answer(page, 'Keep editing');
  await press(page, 'SAVE');
  await expect(page.getByText(/A-78/)).toBeVisible();
  await expect(page.getByText('OLD-11')).toBeVisible();
  await expect(page.getByText('OLD-10')).toBeHidden();
});

test("a chosen date is kept for the day's other payments, but not for those of the next day", async ({
  page,
}) => {
  // Fixes the time before the app loads, so the dates below don't depend on the day of the run.
  await page.clock.install({ time: new Date('2027-03-10T09:00:00+08:00') });
  await enterFirst(page, 'sales');
  await openSection(page, 'Payment', /^New/);
  const chooseCustomer = async () => {
    await press(page, 'Select Customer');
    await page.getByRole('button', { name: CUSTOMER }).first().click();
  };
  await chooseCustomer();
  await page.getByText('10/03/2027').click();
  // Picks the fifth of the shown month, which gives 05/03/2027 in place of 10/03/2027.
  await page.getByText('5', { exact: true }).click();
  await answer(page, 'APPLY');
  // Leaves the payment screen and returns, so a date held only by the open screen would be lost.
  const lookElsewhere = async () => {
    await openSection(page, 'Payment', /^Saved/);
    await openSection(page, 'Payment', /^New/);
  };
  await lookElsewhere();
  await press(page, 'Payment Method');
  await answer(page, 'CASH');
  await page.getByRole('textbox', { name: 'Amount' }).fill('30.00');
  await press(page, 'SAVE');
  await expect(page.getByText('Payment is saved')).toBeVisible();
  await lookElsewhere();
  await chooseCustomer();
  await expect(page.getByText('05/03/2027')).toBeVisible();
  await press(page, 'CLEAR');
  // Moves the clock to 09:00 on 11 March. The date chosen the day before no longer applies, and
  // the new day is proposed.
  await page.clock.fastForward('24:00:00');
  await chooseCustomer();
  await expect(page.getByText('11/03/2027')).toBeVisible();
});
