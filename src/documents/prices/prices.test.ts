/*
 * Checks how earlier discounts are displayed and which price tag supplies the default price. The
 * tag tests run the plain filter on bare objects, then `presentPriceTag` against a test database
 * whose special prices decide which tags still count.
 */
import { beforeEach, expect, it } from 'vitest';
import { clearFlags, flags } from '@/foundation/state/flags';
import { specialPriceRow } from '@/storage/access/rows/products';
import { openTestCompany } from '../testCompany';
import { filterPriceTags, presentPriceTag } from './filterPriceTags';
import { newPriceHistoryObjToOld } from './priceHistoryRows';

beforeEach(clearFlags);

it.each([
  [[], '', '%', [0, 0, 0]],
  [
    [
      { type: '%', value: 10 },
      { type: '%', value: 5 },
    ],
    '10%+5%',
    '%',
    [10, 5, 0],
  ],
  [[{ type: '$', value: 7 }], '7.00', '$', [7, 0, 0]],
  [[{ type: 'mix', value: '10%+2' }], '10%+2', 'mix', [0, 0, 0]],
])('shows the discount of an earlier sale %#', (discount, label, type, fill) => {
  const row = { doc_code: 12, unit_price: 5, quantity: 2, sub_total: 10, discount };
  const [shown] = newPriceHistoryObjToOld([row as never]);
  expect(shown).toMatchObject({ lastSelling_discount: label, discount_type: type, lastSelling_id: '12' });
  expect([shown?.fill_discount1, shown?.fill_discount2, shown?.fill_discount3]).toEqual(fill);
});

it('uses the first price tag for the customer or the price category', () => {
  const tag = {
    cust_code: '',
    price_cat: '',
    product_price: 9,
    disc_1: 10,
    disc_2: 0,
    disc_3: 0,
    product_uom: 'PCS',
  };
  // The category tag stands before the customer's, so list order decides when both match.
  const tags = [
    tag,
    { ...tag, price_cat: 'B', product_price: 8 },
    { ...tag, cust_code: 'C1', product_price: 7 },
  ];
  // Empty codes match nothing, not even the tag whose own codes are empty.
  expect(filterPriceTags('', '', tags)).toBeUndefined();
  expect(filterPriceTags('C1', 'A', tags)).toMatchObject({ default_price: 7 });
  flags.app_special_calc_disc = '1';
  // The category tag comes first here: 8 less 10% is 7.20. The customer's tag would give 6.30.
  expect(filterPriceTags('C1', 'B', tags)).toMatchObject({ default_price: '7.20' });
});

const WITHDRAWN = Array(3).fill({ active_status: 0 });

// Stored rows belong to the tags by position: the first object describes price 1, the second price
// 2. Tags without a stored row count as valid. In the last case the fourth row has no tag and is
// found only as a renewal.
it.each<[string, object[], number | undefined]>([
  ['not stored with dates', [], 1],
  ['valid only for more pieces', [{ quantity: 12 }], 1],
  ['ended', [{ date_to: '2026-03-05' }], 2],
  ['beginning later', [{ date_from: '2999-01-01' }], 2],
  ['withdrawn', [{ active_status: 0 }], 2],
  ['withdrawn, the next valid only for more pieces', [{ active_status: 0 }, { quantity: 12 }], 3],
  ['withdrawn, as all others', WITHDRAWN, undefined],
  ['withdrawn, but renewed under another id', [...WITHDRAWN, { product_price: 4 }], 4],
])("passes over price tags that aren't valid today. The first is %s", async (_, stored, price) => {
  const db = await openTestCompany();
  const tags = [1, 2, 3].map((id) => ({
    ...{ product_price_id: id, cust_code: 'C1', price_cat: '', product_price: id, product_uom: 'PCS' },
    ...{ disc_1: 0, disc_2: 0, disc_3: 0 },
  }));
  const prices = stored.map((more, at) => ({
    product_price_id: at + 1,
    cust_code: 'C1',
    active_status: 1,
    ...more,
  }));
  db.upsert('product_special_price', prices.map(specialPriceRow));
  // The foreign tag in front shows that "first" means first among the customer's own tags, not
  // index 0 of the list.
  const others = [{ ...tags[0], product_price_id: 9, cust_code: 'C2' }, ...tags] as typeof tags;
  expect(presentPriceTag(db, 'C1', '', others)?.default_price).toBe(price);
  // The plain filter ignores dates and status, so it gives 1 in every case.
  expect(filterPriceTags('C1', '', others)?.default_price).toBe(1);
});
