/*
 * Buys bundles as a user would and follows them from the cart to the office. `SEGMENTS` is a table
 * of steps, which the test runs through the functions in `STEPS`; the same table later gives the
 * expected free items. The totals read from the screen link the stages: one finds the saved order,
 * and the one after editing must reappear in the list, on the PDF and in the order that is sent.
 */
import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { answer, dialog, expect, press, test } from './app';
import { enterFirst } from './login';
import { pdfText } from './pdfText';
import { chooseCustomer, openSavedOrders, openSection } from './takeOrder';

const told = async (page: Page, message: string): Promise<void> => {
  // This ADD is meant to be turned down. Closing the message leaves the segment open, so the
  // following steps correct the same selection.
  await press(page, 'ADD');
  await expect(dialog(page)).toContainText(message);
  await answer(page, 'OKAY');
};

/** The bundle is added, with a remark. */
const noted = async (page: Page, message: string): Promise<void> => {
  // Unlike in `told`, the message needs no answer and the bundle is already in the cart, so ADD
  // must not be pressed again.
  await press(page, 'ADD');
  await expect(page.getByText(message)).toBeVisible();
};

/**
 * The keys are the first words of the steps. All functions accept the same arguments, so that one
 * call can run any step; those that need no quantity ignore it.
 */
const STEPS = {
  // Filling replaces the old value: SOYA01 gets 0.5 and then 6, which leaves 6 and not 6.5.
  // Without a quantity, 1 is entered.
  buy: (page: Page, code: string, quantity = 1) =>
    page.getByLabel(`Quantity ${code}`, { exact: true }).fill(String(quantity)),
  // A second tap takes the choice back. KICAP02 is tapped twice, so KICAP01 remains as the free
  // item.
  tap: (page: Page, code: string) => page.getByRole('checkbox', { name: code }).click(),
  told,
  noted,
};

type Step = readonly [does: keyof typeof STEPS, what: string, quantity?: number];

/** For each type of rule, the messages about missing items and the resulting free items. */
const SEGMENTS: readonly { name: string; steps: readonly Step[]; free: readonly string[] }[] = [
  {
    name: 'Cheapest one free',
    steps: [
      ['told', 'No items to be added'],
      ['buy', 'KOPI01', 2],
      ['tap', 'TEH02'],
    ],
    free: ['TEH02'],
  },
  {
    name: 'One more of the same',
    steps: [
      ['buy', 'KICAP01', 3],
      ['tap', 'KICAP01'],
      ['tap', 'KICAP02'],
      ['told', 'Only 1 FOC item is allowed'],
      ['tap', 'KICAP02'],
    ],
    free: ['KICAP01'],
  },
  {
    name: 'Buy two, choose a gift',
    steps: [
      ['buy', 'SOYA01', 0.5],
      ['told', 'Min QTY is required to be ordered'],
      ['buy', 'SOYA01', 6],
      ['tap', 'LYCI01'],
    ],
    free: ['LYCI01'],
  },
  {
    name: 'Buy any two, one gift',
    steps: [
      ['buy', 'MEE01', 2],
      ['tap', 'MEE03'],
      ['told', 'Min 2 item purchase is required'],
      ['buy', 'MEE02', 2],
      ['tap', 'BIHUN1'],
      ['told', 'Only 1 FOC item is allowed'],
      ['tap', 'MEE03'],
    ],
    free: ['BIHUN1'],
  },
  {
    name: 'Mix any three',
    steps: [
      ['buy', 'BISK02'],
      ['buy', 'BISK03'],
      ['told', 'Min 3 item purchase is required'],
      ['buy', 'KERO01'],
      ['noted', 'You are going to proceed without any FOC item'],
    ],
    free: [],
  },
];

const openBundles = async (page: Page): Promise<void> => {
  await openSection(page, 'Sales Order', /^Bundle Purchase/);
  await expect(page.getByRole('heading', { name: 'Bundle Cart' })).toBeVisible();
};

/**
 * Other status messages can be on the screen, so the total is recognised by its currency.
 */
const total = (page: Page) => page.getByRole('status').filter({ hasText: /^RM/ });

test('bundles are selected by the rules of each segment, saved, edited and sent once, including free items', async ({
  page,
  office,
}) => {
  // Triples the time limit for this long run.
  test.slow();
  await enterFirst(page, 'sales');
  await openBundles(page);
  await chooseCustomer(page, 'Kedai Runcit Pak Mat');
  await press(page, 'LUMOSEARCH');
  await press(page, /^Festive season deals/);
  for (const { name, steps } of SEGMENTS) {
    await press(page, new RegExp(`^${name}`));
    for (const [does, what, quantity] of steps) await STEPS[does](page, what, quantity);
    // A last step of `noted` has added the bundle itself. After other steps the selection is
    // complete but still has to be added.
    if (steps.at(-1)?.[0] !== 'noted') await press(page, 'ADD');
  }
  await press(page, 'Go to cart');
  // Four of the five segments give one free item, and "Mix any three" gives none.
  await expect(page.getByText('FOC', { exact: true })).toHaveCount(4);
  const whole = await total(page).innerText();
  await press(page, 'SAVE');

  // The cart has an order for another customer while the saved one is edited.
  await chooseCustomer(page, 'Bakeri Bunga Raya');
  await openSavedOrders(page);
  await expect(page.getByText(whole)).toBeVisible();
  await page.getByText('Kedai Runcit Pak Mat').click();
  await press(page, /^Mix any three/);
  await press(page, 'Delete');
  // Waits for the new total, since reading at once could still return the old one.
  await expect(total(page)).not.toHaveText(whole);
  const rest = await total(page).innerText();
  await press(page, /^KEDAI RUNCIT PAK MAT/);
  await press(page, /^Hock Lee Provision Store/i);
  await answer(page, 'OKAY');
  await page.getByRole('link', { name: /back$/ }).click();
  await expect(page.getByText(rest)).toBeVisible();
  await openBundles(page);
  // Editing the saved order must not have replaced the cart of the other customer.
  await expect(page.getByRole('button', { name: 'BAKERI BUNGA RAYA' })).toBeVisible();

  await openSavedOrders(page);
  await press(page, 'TRANSFER');
  await press(page, 'Preview & Transfer');
  // The wait starts before the press, or a quick download could be missed.
  const [download] = await Promise.all([page.waitForEvent('download'), press(page, 'Share')]);
  const paper = pdfText(readFileSync(await download.path())).flat();
  expect(paper.at(-1)).toBe(rest);

  const sent = await office.received('transfer_order');
  // The array has one element, so a second copy of the order would fail here. Cutting off two
  // characters turns a total such as "RM12.50" into 12.5.
  expect(sent).toMatchObject([
    {
      object: {
        order_status: 1,
        cust_company_name: 'Hock Lee Provision Store',
        grand_total: Number(rest.slice(2)),
      },
    },
  ]);
  // Free items are the lines with a price of 0. They must come in the order of the segments:
  // TEH02, KICAP01, LYCI01, BIHUN1. The deleted bundle had none, so the list is still complete.
  const lines: { product_code: string; unit_price: number }[] = sent[0].object.OrderitemList;
  const free = lines.filter((line) => line.unit_price === 0).map((line) => line.product_code);
  expect(free).toEqual(SEGMENTS.flatMap((segment) => segment.free));
});
