/*
 * Checks amounts of lines and members under the different kinds of discount a company can use, and
 * the conversion of an overall discount to the kind in force. Settings are written to shared flags
 * before each calculation, and the expected figures show the order of discount, tax and rounding.
 */
import { afterEach, expect, it } from 'vitest';
import { clearFlags, type FeatureFlags, flags } from '@/foundation/state/flags';
import type { CartListObj } from '../records';
import { lineAmount, memberAmount } from './lineAmount';
import { discounted } from './overallDiscount';

const PERCENT = 'PercentDiscountType';
const MONEY = 'MoneyDiscountType';

const SINGLE = { discount: '1' };
const THREE = { app_multi_discount: '1' };
const MIXED = { app_mix_discount: '1' };
const TAXED = { app_sst_percent: '6', apr_round_subtotal: '1' };

/**
 * The empty length record has no converted length, so the quantity counts unless a case brings its
 * own.
 */
const plain = {
  quantity: 1,
  unit_price: 0,
  discount_method: PERCENT,
  discount_1: 0,
  discount_2: 0,
  discount_3: 0,
  mix_discount: '',
  parent: '',
  unit_length: '{}',
  children: [],
};

// Flags left over from one case would change the discount kind or add tax in the next.
afterEach(() => {
  clearFlags();
});

// The first case is 3 × 12.5 = 37.5, less 10 % = 33.75, plus 6 % = 35.775, rounded to 35.78. Money
// off applies once per line: 4 × 2.5 − 1 = 9. The mixed text works from left to right: 100 − 10 %
// − 5 = 85, but per unit (50 − 10 % − 5) × 2 = 80. A converted length takes the place of the
// quantity: 15.6 × 2 = 31.2. The package stays at 100 because its members already include tax.
it.each<[string, FeatureFlags, Partial<typeof plain>, number]>([
  ['a taxed percentage', { ...SINGLE, ...TAXED }, { quantity: 3, unit_price: 12.5, discount_1: 10 }, 35.78],
  ['money off', SINGLE, { quantity: 4, unit_price: 2.5, discount_1: 1, discount_method: MONEY }, 9],
  [
    'three taxed percentages',
    { ...THREE, ...TAXED },
    { quantity: 10, unit_price: 8, discount_1: 10, discount_2: 5 },
    72.5,
  ],
  ['a mixed discount', MIXED, { quantity: 2, unit_price: 50, mix_discount: '10%+5' }, 85],
  [
    'a mixed discount per unit',
    { ...MIXED, apr_discount_per_unit: '1' },
    { quantity: 2, unit_price: 50, mix_discount: '10%+5' },
    80,
  ],
  ['mixed discounts of earlier days', SINGLE, { quantity: 2, unit_price: 50, mix_discount: '10%+5' }, 85],
  ['percentages of earlier days', SINGLE, { unit_price: 100, discount_1: 10, discount_2: 10 }, 81],
  ['a percentage of earlier days', MIXED, { unit_price: 100, discount_1: 10 }, 90],
  ['a length', {}, { quantity: 3, unit_price: 2, unit_length: '{"converted":"15.60"}' }, 31.2],
  ['money off above the price', SINGLE, { discount_1: 5, discount_method: MONEY }, 0],
  ['members', { ...SINGLE, ...TAXED }, { quantity: 2, unit_price: 50, parent: 'PACKAGE' }, 100],
])('calculates the amount of a line with %s', (_what, settings, line, amount) => {
  Object.assign(flags, settings);
  expect(lineAmount({ ...plain, ...line })).toBe(amount);
});

const member = (child_qty: number, child_unit_price: number) => ({
  child_qty,
  child_unit_price,
  child_total: child_qty * child_unit_price,
});

// The plain line is worth 100, so 5 off equals 5 %, which is what companies with three percentages
// store. The package is worth 30 + 10 = 40, and 5 off is shared by value: 3.75 and 1.25, leaving
// 26.25 and 8.75.
it.each<[string, FeatureFlags, { discount: number; type: string }, object, number[], number]>([
  ['10 %', SINGLE, { discount: 10, type: PERCENT }, { discount_1: 10, sub_total: 90 }, [27, 9], 36],
  ['5 off', SINGLE, { discount: 5, type: MONEY }, { discount_1: 5, sub_total: 95 }, [26.25, 8.75], 35],
  ['10 %', THREE, { discount: 10, type: PERCENT }, { discount_1: 10, sub_total: 90 }, [27, 9], 36],
  ['5 off', THREE, { discount: 5, type: MONEY }, { discount_1: 5, sub_total: 95 }, [26.25, 8.75], 35],
  ['10 %', MIXED, { discount: 10, type: PERCENT }, { mix_discount: '10%', sub_total: 90 }, [27, 9], 36],
  ['5 off', MIXED, { discount: 5, type: MONEY }, { mix_discount: '5', sub_total: 95 }, [26.25, 8.75], 35],
  [
    '5 off',
    { ...MIXED, apr_discount_per_unit: '1' },
    { discount: 5, type: MONEY },
    { mix_discount: '5%', sub_total: 95 },
    [26.25, 8.75],
    35,
  ],
  ['none', MIXED, { discount: 0, type: PERCENT }, { mix_discount: '', sub_total: 100 }, [30, 10], 40],
])("converts an overall discount of %s to the company's kind of discount %#", (...given) => {
  const [, settings, overall, onLine, onMembers, onPackage] = given;
  Object.assign(flags, settings, { app_item_package_qty_multi: '1' });
  // The second discount is a leftover that the overall discount must reset to 0 rather than add
  // to.
  const line = { ...plain, quantity: 10, unit_price: 10, discount_2: 50 } as unknown as CartListObj;
  expect(discounted(line, overall)).toMatchObject({ ...onLine, discount_2: 0 });
  const children = [member(3, 10), member(1, 10)] as CartListObj['children'];
  const set = discounted({ ...line, quantity: 2, sub_total: 40, parent: 'PACKAGE', children }, overall);
  expect(set.children?.map((child) => child.child_total)).toEqual(onMembers);
  // The discount of a package ends up in its members, so its own stays 0 and its unit price is the
  // new sum divided by 2 sets, such as 36 / 2 = 18.
  expect(set).toMatchObject({ sub_total: onPackage, unit_price: onPackage / 2, discount_1: 0 });
});

it('converts money off to the shortest percentage with the same amount, and leaves free lines unchanged', () => {
  Object.assign(flags, THREE);
  const money = { discount: 5, type: MONEY };
  const line = { ...plain, quantity: 1, unit_price: 417.36 } as unknown as CartListObj;
  // 1.198 % of 417.36 rounds to 5.00, while 1.2 % gives 5.01 and 1.19 % gives 4.97, so three
  // decimals are needed.
  expect(discounted(line, money)).toMatchObject({ discount_1: 1.198 });
  clearFlags();
  expect(discounted({ ...line, unit_price: 0 }, money)).toMatchObject({ discount_1: 0, sub_total: 0 });
  // Money off is cut to the price: 5 off a line of 3 is stored as 3.
  expect(discounted({ ...line, unit_price: 3 }, money)).toMatchObject({ discount_1: 3, sub_total: 0 });
});

// From 3 × 10 = 30: 5 off and 6 % tax make 26.5; 10 % off and tax make 28.62; 5 % off without tax
// makes 28.5.
it.each<[string, FeatureFlags, number]>([
  ['with the company tax', SINGLE, 26.5],
  ['with the tax after a mixed discount', MIXED, 28.62],
  ['without the tax where there are three discounts', THREE, 28.5],
])('calculates the amount of a member %s', (_, settings, total) => {
  Object.assign(flags, settings, TAXED);
  // The 5 means money or a percentage depending on the kind, and the text counts just for mixed
  // discounts.
  const discounts = { child_disc_1: 5, child_disc_2: 0, child_disc_3: 0, child_mix_discount: '10%' };
  expect(memberAmount({ quantity: 3, price: 10, ...discounts })).toBe(total);
});
