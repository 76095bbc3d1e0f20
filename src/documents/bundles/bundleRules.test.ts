/*
 * Checks the picking rules of bundle segments through small made-up goods. The helpers build items
 * and segments with neutral defaults, so each case spells out just the fields it depends on.
 * Selections are built with the same functions that change them in use, then passed to judge or
 * compared line by line. The later tests follow a segment from its lists of purchases and offers
 * to the opening selection, and to reopening with saved values.
 */
import { expect, it } from 'vitest';
import {
  type BundleItem,
  isTakenWhole,
  itemLists,
  judge,
  linesAtOpening,
  type PickedLines,
  withOffer,
  withQuantity,
} from './bundleRules';

const item = (product_code: string, given: Partial<BundleItem> = {}): BundleItem => ({
  product_code,
  product_name: product_code,
  unit_price: 5,
  unit_uom: 'PCS',
  is_foc: 0,
  is_parent: 1,
  parent_id: 0,
  s_quantity: -1,
  ...given,
});
/**
 * With is_parent 0 the key ends in "|0", which keeps a gift apart from a bought line of the same
 * product.
 */
const gift = (product_code: string, given: Partial<BundleItem> = {}) =>
  item(product_code, { is_parent: 0, is_foc: 1, ...given });

/**
 * The -1 values switch the limits off: judge applies a maximum above 0, and no count of purchases
 * is below -1.
 */
const segment = (d_condition: string, rules: Partial<Parameters<typeof isTakenWhole>[0]> = {}) => ({
  d_condition,
  d_min_item: -1,
  d_max_foc_item: -1,
  d_sameitem_foc: 0,
  d_lowest_foc: 0,
  ...rules,
});

const [tea, milk, cup, jug] = [item('TEA'), item('MILK', { s_quantity: 3 }), gift('CUP'), gift('JUG')];
/**
 * Goes through withQuantity, so a quantity of 0 adds no line; the first case below relies on that.
 */
const pick = (...picked: readonly (readonly [BundleItem, number])[]) =>
  picked.reduce<PickedLines>((lines, [each, quantity]) => withQuantity(lines, each, quantity), new Map());

const FINE = { lacksOffer: false };
const WITHOUT = { lacksOffer: true };

// Limits count lines, not pieces: nine pieces of TEA are one purchase, which fails a d_min_item of
// 2.
it.each([
  ['nothing', segment('1'), pick([tea, 0]), { refusal: 'no_item_add' }],
  [
    'too low a quantity',
    segment('1'),
    pick([tea, 1], [milk, 2]),
    { refusal: 'min_qty_req', faulty: ['MILK|1'] },
  ],
  ['a purchase alone', segment('1'), pick([tea, 1], [milk, 3]), WITHOUT],
  ['a gift alone', segment('1'), pick([cup, 1]), FINE],
  [
    'two of the same for free',
    segment('1', { d_sameitem_foc: 1 }),
    pick([tea, 1], [cup, 1], [jug, 1]),
    { refusal: 'min_foc', limit: 1 },
  ],
  ['any number of gifts', segment('1.*'), pick([tea, 1], [cup, 1], [jug, 1]), FINE],
  ['no gift of any number', segment('1.*'), pick([tea, 1]), FINE],
  ['no gift of one', segment('1.*', { d_max_foc_item: 1 }), pick([tea, 1]), WITHOUT],
  [
    'two gifts of one',
    segment('1.*', { d_max_foc_item: 1 }),
    pick([cup, 1], [jug, 1]),
    { refusal: 'min_foc', limit: 1 },
  ],
  [
    'two gifts with any purchase',
    segment('*.1'),
    pick([tea, 1], [cup, 1], [jug, 1]),
    { refusal: 'min_foc', limit: 1 },
  ],
  [
    'one purchase of two',
    segment('*.1', { d_min_item: 2 }),
    pick([tea, 9], [cup, 1]),
    { refusal: 'min_purchase', limit: 2 },
  ],
  ['a gift with any purchase', segment('*.1', { d_min_item: 1 }), pick([tea, 1], [cup, 1]), FINE],
  ['gifts without a limit', segment('*.*'), pick([tea, 1], [cup, 1], [jug, 1]), FINE],
  [
    'too many gifts',
    segment('*.*', { d_max_foc_item: 1 }),
    pick([cup, 1], [jug, 1]),
    { refusal: 'min_foc', limit: 1 },
  ],
  [
    'too few of a mix',
    segment('*.*', { d_min_item: 3 }),
    pick([tea, 1], [milk, 3]),
    { refusal: 'min_purchase', limit: 3 },
  ],
  ['an unknown rule', segment('2'), pick([tea, 1]), undefined],
])('judges %s', (_, rules, lines, verdict) => {
  expect(judge(rules, lines)).toEqual(verdict);
});

it('offers the cheapest item, the same items or both for free', () => {
  // P1 and P2 tie at 5, and the first of them counts as the cheapest. The items are marked as
  // offers because a new segment with condition '1' turns offers into purchases.
  const items = [8, 5, 5].map((unit_price, at) =>
    item(`P${at}`, { unit_price, is_parent: 0, s_quantity: 2 }),
  );
  const offered = (rules: object, isNew = true) =>
    itemLists(segment('1', rules), [...items, tea], isNew).offers.map((each) => each.product_code);
  expect(offered({})).toEqual([]);
  expect(offered({ d_lowest_foc: 1 })).toEqual(['P1']);
  // The cheapest comes first, followed by a copy of each item, so P1 appears twice.
  expect(offered({ d_lowest_foc: 1, d_sameitem_foc: 1 })).toEqual(['P1', 'P0', 'P1', 'P2']);
  // When reopened, the items stay as they were stored and no gifts are copied.
  expect(offered({ d_lowest_foc: 1 }, false)).toEqual(['P0', 'P1', 'P2']);

  const cheapest = segment('1', { d_lowest_foc: 1 });
  const { purchases, offers } = itemLists(cheapest, items, true);
  const bought = purchases.slice(0, 1).reduce((lines, each) => withQuantity(lines, each, 2), pick());
  expect(judge(cheapest, bought)).toEqual(WITHOUT);
  const taken = offers.reduce((lines, each) => withOffer(lines, each), pick());
  // The copied gift loses its s_quantity of 2, so it is taken with the default quantity of 1.
  expect([...taken.values()]).toMatchObject([{ product_code: 'P1', quantity: 1, sub_total: 0, is_foc: 1 }]);
  expect(judge(cheapest, taken)).toEqual(FINE);
});

it('starts with the automatic gifts or the saved lines', () => {
  const items = [item('TEA', { is_parent: 0 }), gift('CUP', { s_quantity: 2 }), gift('JUG')];
  const begun = (rules = segment('1')) =>
    [...linesAtOpening(rules, itemLists(rules, items, true)).values()].map((line) => [
      line.product_code,
      line.quantity,
    ]);
  // CUP takes its s_quantity of 2, JUG's -1 becomes 1, and TEA is left out because it isn't free.
  expect(begun()).toEqual([
    ['CUP', 2],
    ['JUG', 1],
  ]);
  expect(begun(segment('1', { d_lowest_foc: 1 }))).toEqual([]);
  expect(begun(segment('*.1'))).toEqual([]);

  // Price and unit differ from the item's 5 and 'PCS', which shows that saved values win: the
  // subtotal stays 12 instead of 4 × 5 = 20.
  const saved = { quantity: 4, unit_price: 3, unit_uom: 'BOX', sub_total: 12 };
  const lists = itemLists(segment('*.*'), [item('TEA', { saved })], false);
  expect(linesAtOpening(segment('*.*'), lists).get('TEA|1')).toMatchObject(saved);
});

// d_max_foc_item makes offers whole under '1.*' but not under '*.*', where it merely caps their
// number.
it.each([
  [true, segment('*.1')],
  [true, segment('1.*', { d_max_foc_item: 2 })],
  [true, segment('*.*', { d_lowest_foc: 1 })],
  [false, segment('1.*')],
  [false, segment('*.*', { d_max_foc_item: 2 })],
])('returns whether offers are taken as a whole: %s', (isWhole, rules) => {
  expect(isTakenWhole(rules)).toBe(isWhole);
});

it('adds an offer with its free quantity and removes it on the second call', () => {
  const cups = gift('CUP', { s_quantity: 2 });
  const taken = withOffer(pick(), cups);
  expect(taken.get('CUP|0')?.quantity).toBe(2);
  expect(withOffer(taken, cups).size).toBe(0);
});

it.each([
  ['*.*', 0],
  ['1.*', 0],
  ['*.1', 1],
  ['1', 1],
])('reopens a free offer of "%s" with an editable quantity or as a fixed gift', (rule, is_foc) => {
  // The subtotal of 10 is 2 × 5 although the saved price is 0. Under '*.*' and '1.*' the offer
  // becomes countable and its saved price is replaced by the item's 5; under '*.1' and '1' it
  // stays a gift at 0.
  const saved = { quantity: 2, unit_price: 0, unit_uom: 'PCS', sub_total: 10 };
  const { offers } = itemLists(segment(rule), [gift('CUP', { saved })], false);
  expect(offers).toMatchObject([{ is_foc, unit_price: 5, saved: { unit_price: is_foc ? 0 : 5 } }]);
});
