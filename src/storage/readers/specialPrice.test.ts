/*
 * Checks which special prices a buyer gets and in what order, then which of them fits a quantity
 * on a given day. The first suite runs one shared list of rows through the selection functions
 * under different feature flags and compares only ids. The second fixes the clock, because
 * validity depends on the current date, and checks quantity tiers and date limits through
 * pickTier.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { FeatureFlags } from '@/foundation/state/flags';
import { candidates, groupCandidates, pickTier, type SpecialPrice } from './specialPrice';

/**
 * Acts as an unset date: the date cases below expect a range to be open on the side that has it.
 */
const NONE = new Date('1971-12-16T00:00:00Z');

/**
 * The defaults describe a price for everybody, from quantity 1, without date limits, so a test
 * names only the fields that matter to it.
 */
const row = (product_price_id: number, more: Partial<SpecialPrice> = {}): SpecialPrice => ({
  product_price_id,
  product_code: 'MILO',
  price_cat: '',
  cust_code: '',
  product_price: 5,
  disc_1: 0,
  disc_2: 0,
  disc_3: 0,
  date_from: NONE,
  date_to: NONE,
  product_uom: 'PKT',
  quantity: 1,
  price_remark: '',
  updated_at: NONE,
  active_status: 1,
  mix_discount: '',
  ...more,
});

const ids = (rows: readonly SpecialPrice[]) => rows.map((price) => price.product_price_id);

describe('special prices of a customer', () => {
  // Spellings differ on purpose. Category and customer are compared without regard to case, so
  // "gold" and "300-a" match, but app_either_one compares exactly and leaves out row 5.
  const rows = [
    row(1, { price_cat: 'GOLD', price_remark: 'b', product_price: 9 }),
    row(2, { price_cat: 'gold', price_remark: 'b', product_price: 7 }),
    row(3, { price_cat: 'GOLD', price_remark: 'a' }),
    row(4, { cust_code: '300-A', price_remark: 'c' }),
    row(5, { cust_code: '300-a', product_code: 'milo' }),
    row(6, { price_remark: 'd' }),
  ];
  const gold = { customer: '300-A', category: 'GOLD' };
  // Has own rows (4 and 5) but no category: candidates finds nothing for this buyer, while
  // groupCandidates falls back to the own rows.
  const plain = { customer: '300-A', category: '' };
  const other = { customer: '300-B', category: 'SILVER' };
  const nobody = { customer: '-1', category: '' };

  // Apart from app_either_one, which keeps the input order, results are sorted by remark, then
  // price. The remarks "", a, b, b, c, d give 5, 3, 2, 1, 4, 6, where row 2 precedes row 1 because
  // 7 is less than 9. Category rows have no customer code, so they also count as prices for
  // everybody.
  it.each<[string, FeatureFlags, typeof gold, boolean, number[]]>([
    ['category first, by remark and price', {}, gold, false, [3, 2, 1]],
    ['customer first', { first_priority_cust: '1' }, gold, false, [5, 4]],
    ['no category, no rows', { app_special_price_cust: '1' }, plain, false, []],
    ['neither', {}, other, false, []],
    ['whatever the customer', { app_special_price_cust: '0' }, nobody, false, [5, 3, 2, 1, 4, 6]],
    ['for everybody only', { app_special_price_cust: '0' }, gold, true, [3, 2, 1, 6]],
    ['either own rows', { app_either_one: '1' }, gold, false, [4]],
    ['or general ones', { app_either_one: '1' }, other, false, [1, 2, 3, 6]],
  ])('%s', (_, flags, buyer, generalOnly, found) => {
    expect(ids(candidates(rows, { ...buyer, productCode: 'MILO', generalOnly }, flags))).toEqual(found);
  });

  // Unlike candidates, item groups keep the order of the input, and the category goes before the
  // customer's own rows whatever first_priority_cust says.
  it.each<[string, FeatureFlags, typeof gold, number[]]>([
    ['category', {}, gold, [1, 2, 3]],
    ['own rows without category', {}, plain, [4, 5]],
    ['nobody chosen', {}, nobody, []],
    ['nobody chosen, prices for any customer', { app_special_price_cust: '0' }, nobody, [1, 2, 3, 4, 5, 6]],
  ])('of an item group: %s', (_, flags, buyer, found) => {
    expect(ids(groupCandidates(rows, buyer, flags))).toEqual(found);
  });
});

describe('pickTier', () => {
  beforeEach(() => {
    // Replaces only Date, so real timers keep running.
    vi.useFakeTimers({ toFake: ['Date'] });
  });
  afterEach(() => {
    vi.useRealTimers();
  });

  it('picks the highest tier that the quantity reaches, and the first of equal ones', () => {
    // For 15 the distances are 14, 5, -5 and 5: row 10 wins, and row 11 can't replace it because
    // an equal distance isn't nearer. For 0.5 even the first tier is out of reach.
    const rows = [row(1), row(10, { quantity: 10 }), row(20, { quantity: 20 }), row(11, { quantity: 10 })];
    const picks: [number, number | undefined][] = [
      [15, 10],
      [9, 1],
      [20, 20],
      [0.5, undefined],
    ];
    for (const [quantity, id] of picks) expect(pickTier(rows, quantity)?.product_price_id).toBe(id);
    // The distance from tier 1 is 999,998 here and 999,999 in the next line, where it reaches the
    // limit and no longer matches.
    expect(pickTier([row(1)], 999_999)).toBeDefined();
    expect(pickTier([row(1)], 1_000_000)).toBeUndefined();
  });

  it('applies from the start of the first day to the end of the last', () => {
    // Row dates are midnight UTC, but the moments below are local times, in which month 2 is
    // March. Away from UTC, the cases hold only if the limits are taken as calendar days.
    const march = (day: number) => new Date(`2026-03-${String(day).padStart(2, '0')}T00:00:00Z`);
    const cases: [from: Date, to: Date, now: Date, inForce: boolean][] = [
      [march(5), march(7), new Date(2026, 2, 4, 23, 59), false],
      [march(5), march(7), new Date(2026, 2, 5, 0, 1), true],
      [march(5), march(7), new Date(2026, 2, 7, 23, 59), true],
      [march(5), march(7), new Date(2026, 2, 8, 0, 1), false],
      [NONE, march(7), new Date(2026, 2, 6), true],
      [march(5), NONE, new Date(2026, 2, 6), true],
      [march(7), NONE, new Date(2026, 2, 6), false],
      [NONE, NONE, new Date(2026, 2, 6), true],
    ];
    for (const [date_from, date_to, now, inForce] of cases) {
      vi.setSystemTime(now);
      // The moment is part of both values so that a failure shows which case it was.
      expect([now, pickTier([row(1, { date_from, date_to })], 1) !== undefined]).toEqual([now, inForce]);
    }
  });
});
