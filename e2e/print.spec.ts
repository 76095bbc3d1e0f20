/*
 * Prints a receipt for seven kinds of document and checks three places against each other: the
 * amount in the cart, the text on the paper and the document received by the office. A simulated
 * Bluetooth printer in the page collects the bytes, which are turned back into text here. The
 * first document also goes through the choice of a printer, and the others rely on that choice
 * surviving a reload. The sales report must then equal the sum of what the office received.
 */
import type { Page } from '@playwright/test';
import { printedText } from '../src/output/printer/printedText';
import { collectingBluetooth } from '../src/platform/testPrinter';
import { answer, expect, press, test } from './app';
import { enterFirst } from './login';
import { chooseCustomer, openSection } from './takeOrder';

const OTHERS = ['Quotation', 'Cash Sales', 'Invoice', 'Delivery Order', 'Credit Note', 'Consignment'];

/** The printed text, line by line. */
const paper = async (page: Page): Promise<string[]> => {
  const bytes = await page.evaluate(
    () => (navigator as unknown as { bluetooth: { printed: number[] } }).bluetooth.printed,
  );
  // Column padding shrinks to two spaces, so a row matches as `AMOUNT DUE  RM12.30` whatever the
  // width of the paper.
  return printedText(Uint8Array.from(bytes))
    .split('\n')
    .map((row) => row.trim().replace(/ {2,}/g, '  '));
};

const enterDocument = async (page: Page, menu: string): Promise<string> => {
  await openSection(page, menu, /^New/);
  await chooseCustomer(page, 'Kedai Runcit Pak Mat');
  await press(page, 'LUMOSEARCH');
  await page.getByPlaceholder('Search product').fill('tarik');
  await page.getByText('Teh Tarik Kurang Manis').click();
  await page.getByPlaceholder('QTY').fill('3');
  await press(page, 'ADD & GO CART');
  const totals = page.getByText(/Total:$/).locator('..');
  // The amount is read only after it has become at least RM1, because a total of RM0.00 may still
  // be showing while the cart is calculated.
  await expect(totals).toContainText(/RM[1-9]/);
  return (await totals.innerText()).match(/RM\S+/)?.[0] ?? '';
};

test('a receipt of each document matches the cart and the office, and the report adds them up', async ({
  page,
  office,
}) => {
  test.slow();
  // Passed as text, because it runs in the page. The paper is empty after each reload.
  await page.addInitScript(
    `Object.defineProperty(navigator, 'bluetooth', { value: (${collectingBluetooth})() })`,
  );
  await enterFirst(page, 'sales');

  // Without a printer, the user selects one first.
  const first = await enterDocument(page, 'Sales Order');
  await press(page, 'Print');
  await page.getByRole('button', { name: 'BT Printer 58' }).click();
  await answer(page, '80mm');
  await answer(page, '203 dpi');
  await answer(page, 'OKAY');
  await press(page, 'Close');
  await expect(page.getByText('Document is saved')).toBeVisible();
  // Polls because the bytes arrive some time after the button is pressed. Other rows may stand
  // between the expected ones.
  const hasPrinted = (heading: string, amount: string) =>
    expect
      .poll(() => paper(page))
      .toEqual(expect.arrayContaining([heading, `AMOUNT DUE  ${amount}`, 'Customer Signature']));
  await hasPrinted('Sales Order', first);

  const shown = [first];
  for (const menu of OTHERS) {
    await page.reload();
    const amount = await enterDocument(page, menu);
    await press(page, 'Print');
    await hasPrinted(menu, amount);
    shown.push(amount);
  }
  const received = async (): Promise<{ grand_total: number; gst_amount: number }[]> => {
    const calls = await office.received('transfer_order');
    return calls.map(({ object }: { object: object }) => object);
  };
  // Compares whole lists, so the office must hold exactly these seven documents, in the order in
  // which they were entered.
  await expect
    .poll(async () => (await received()).map(({ gst_amount }) => `RM${gst_amount.toFixed(2)}`))
    .toEqual(shown);

  // The day's report includes all documents.
  await press(page, 'Menu');
  await press(page.getByRole('navigation'), 'Dashboard');
  await press(page, /^Sales Summary/);
  await answer(page, 'BT Printer');
  await answer(page, 'SIMPLE REPORT');
  const sales = (await received()).reduce((sum, { grand_total }) => sum + grand_total, 0);
  await expect.poll(() => paper(page)).toContain(`Total Sales: ${sales.toFixed(2)}`);
});
