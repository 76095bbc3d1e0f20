/*
 * Checks the texts of cart rows: titles and info, discounts of lines and members, and badges. Each
 * test builds a partial line and compares the finished strings, so wording, separators and order
 * are all fixed here. Flags, currency and language are shared module state that the tests set
 * before they call the helpers.
 */
import { afterEach, expect, it } from 'vitest';
import type { CartListObj } from '@/documents/records';
import { TAG_CATALOG, TAG_PACKAGE } from '@/foundation/constants/values';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { flags, runtime } from '@/foundation/state/flags';
import {
  badgesOf,
  childDiscountOf,
  discountOf,
  infoOf,
  inSteps,
  lineTitles,
  treeBadgesOf,
} from './lineTexts';

/**
 * Fills in what the helpers read unconditionally, such as the empty lists. The cast allows the
 * remaining fields to be absent, and given fields replace the defaults.
 */
const line = (fields: Partial<CartListObj>): CartListObj =>
  ({
    product_code: 'TEA',
    product_name: 'Green tea',
    product_desc: '<b>Leaves</b> of spring',
    product_remark: 'KEEP DRY',
    salesperson_remark: '',
    discount_method: 'PercentDiscountType',
    children: [],
    attributes: [],
    ...fields,
  }) as unknown as CartListObj;

// The flag would otherwise stay on for the tests that follow.
afterEach(() => {
  delete flags.app_multi_discount;
});

// Each case lists the chosen fields, then titles and info in one list. The salesperson's remark
// comes last whatever is chosen.
it.each<[string[], string[]]>([
  [[], ['3 . Green tea', 'ASK AH SENG']],
  [['product_code'], ['3 . TEA', 'ASK AH SENG']],
  [
    ['product_code', 'product_name', 'product_desc', 'product_remark'],
    ['3 . TEA', 'Green tea', 'Leaves of spring', 'KEEP DRY', 'ASK AH SENG'],
  ],
  // The first field is replaced by the title.
  [
    ['product_desc', 'product_remark'],
    ['3 . Green tea', 'KEEP DRY', 'ASK AH SENG'],
  ],
])('shows the fields %j', (fields, shown) => {
  // Place 2 is zero-based and is shown as 3.
  const tea = line({ salesperson_remark: 'ASK AH SENG' });
  expect([...lineTitles(tea, 2, fields), ...infoOf(tea, fields)]).toEqual(shown);
});

it('shows the text of custom fields, not their record', () => {
  const remark = JSON.stringify({ obj: [{ code: 'C' }], str: 'Colour: red' });
  expect(infoOf(line({ salesperson_remark: remark }), ['product_name'])).toEqual(['Colour: red']);
});

// The first expected text is for rows, with the steps joined by slashes; the second uses the
// default join, which leaves out the zero step.
it.each<[Partial<CartListObj>, string, string]>([
  [{ discount_1: 0 }, '', ''],
  [{ discount_1: 10 }, '(10%)', '(10%)'],
  [{ discount_1: 2.5, discount_method: 'MoneyDiscountType' }, '(RM2.5)', '(RM2.5)'],
  [{ discount_1: 10, discount_2: 5, discount_3: 0 }, '(10/5/0)', '(10%+5%)'],
  [{ discount_1: 10, mix_discount: '10%+5' }, '(10%+5)', '(10%+5)'],
])('names the discounts %j', (fields, inRow, inTree) => {
  runtime.currency = 'RM';
  flags.app_multi_discount = '1';
  expect([discountOf(line(fields), inSteps), discountOf(line(fields))]).toEqual([inRow, inTree]);
});

it('shows the discounts of members', () => {
  const child = { child_disc_1: 10, child_disc_2: 5, child_disc_3: 0, child_mix_discount: '' };
  const of = (fields: object, parent = TAG_CATALOG) =>
    childDiscountOf({ parent }, { ...child, ...fields } as never);
  // The mixed text wins unless it starts with zero: "0+5" is passed over, and the zero first step
  // then gives "". In a package the 10 is money, not a percentage.
  expect([
    of({}),
    of({ child_mix_discount: '10+5' }),
    of({ child_disc_1: 0, child_mix_discount: '0+5' }),
    of({}, TAG_PACKAGE),
  ]).toEqual(['(10%+5%)', '(10+5)', '', '(RM10.00)']);
});

// The line has neither project nor warehouse, so the batch is the one badge expected.
it('names a batch without a description by its code', () => {
  currentLanguage.setLang('en');
  const batch = { batch_code: 'B7', batch_desc: '' };
  expect(treeBadgesOf(line({ batch_no: JSON.stringify(batch) }))).toMatchObject([{ text: 'Batch: B7' }]);
});

it("labels lines that aren't plain sales", () => {
  currentLanguage.setLang('en');
  const returned = { invoice_code: 'INV-1', invoice_details: [{ quantity: 2 }, { quantity: 3 }] };
  // The empty project record and the serial "0" are there to show that they yield no badge.
  const special = line({
    is_return: true,
    return_item: JSON.stringify(returned),
    is_exchange: true,
    batch_no: JSON.stringify({ batch_desc: 'B7' }),
    project_no: '{}',
    serial_no: '0',
    sub_total: 7,
    unit_length: JSON.stringify({ formatted: "3'", converted: '0.91' }),
  });
  expect(badgesOf(special, 'sales').map(({ text }) => text)).toEqual([
    'Invoice: INV-1 - QTY 2+QTY 3',
    'Credit Note: RM7.00',
    'AS EXCHANGE ITEM',
    'Batch: B7',
    "Length: 3' Converted: 0.91",
  ]);
  // The credit badge is second, right after the return. With a hidden subtotal it keeps its label
  // but loses the amount.
  expect(badgesOf(special, 'sales', ['sub_total'])[1]?.text).toBe('Credit Note');
});
