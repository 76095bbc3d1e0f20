/*
 * Checks the functions behind the product form with one product that is sold in pieces and in
 * cartons of 24. The entries go through changes of unit and offer, are rebuilt from cart lines,
 * and are then measured against the stock limits. Those limits depend on the shared `flags`, which
 * the tests set before calling `limitsOf`.
 */
import { afterEach, expect, it } from 'vitest';
import { clearFlags, flags } from '@/foundation/state/flags';
import { catalogueProduct } from './catalogueProduct';
import { entryOfLine, limitsOf, newEntry, withOffer, withoutOffer, withUnit } from './productEntry';

// Flags outlive a test, so a limit left behind by one row would change the results of the next.
afterEach(clearFlags);

const unit = (product_uom: string, product_uom_rate: number, product_std_price: number, isDefault = 0) => ({
  product_uom,
  product_uom_rate,
  product_std_price,
  product_default_price: isDefault,
});
/**
 * The unit is spelled differently from "CTN" in the price list, so the expected rate of 24 is
 * reached only if the lookup ignores case and outer spaces.
 */
const offer = { product_price_id: 1, product_uom: 'ctn ', quantity: 10, product_price: 11 };
const info = {
  prices: [unit('PCS', 1, 0.6), unit('CTN', 24, 12, 1)],
  specialPrice: [offer],
} as unknown as Parameters<typeof newEntry>[0];
const [TEN_CARTONS = offer as never] = info.specialPrice;
const line = { unit_uom: 'CTN', unit_price: 12, quantity: 3, salesperson_remark: 'cold' };

/** In the back office's format. */
const product = catalogueProduct({
  product_code: 'TEA',
  product_current_quantity: '50',
  product_available_quantity: 120,
  customer_qty: [{ cust_code: 'C7', quantity: '48', active_status: '1' }],
});

it('starts with the default unit, and returns to it when an offer is removed', () => {
  const first = newEntry(info);
  expect(first).toMatchObject({ unit: 'CTN', rate: 24, price: 12, quantity: 1 });
  const noted = { ...withUnit(first, info, ' pcs'), note: 'cold' };
  expect(noted).toMatchObject({ unit: 'PCS', rate: 1, price: 0.6 });
  const offered = withOffer(noted, info, TEN_CARTONS);
  expect(offered).toMatchObject({ unit: 'CTN', rate: 24, price: 11, quantity: 10, offer });
  // Removing the offer leads back to the default carton, not to the pieces chosen before it; only
  // the note survives.
  expect(withoutOffer(offered, info)).toEqual({ ...first, note: 'cold' });
  expect(newEntry({ ...info, prices: [] })).toMatchObject({ unit: '', price: 0 });
});

it.each([
  ['its own price', line, { unit: 'CTN', price: 12, quantity: 3, note: 'cold', offer: undefined }],
  ['an older price', { ...line, unit_price: 13 }, { price: 13, offer: undefined }],
  ['the price of an offer', { ...line, unit_price: 11, quantity: 10 }, { price: 11, quantity: 10, offer }],
  ['a unit that no longer exists', { ...line, unit_uom: 'BOX' }, { unit: '', price: 0 }],
])('edits a line with %s', (_, edited, expected) => {
  // `toMatchObject` wants an expected `offer: undefined` to exist as a property, and `entryOfLine`
  // leaves it out when there is no offer. A real offer overwrites this default.
  expect({ offer: undefined, ...entryOfLine(info, edited) }).toMatchObject(expected);
});

it.each([
  // Limit, rule, quantity in the cart, maximum number of cartons, whether 2 can be saved
  ['0', undefined, 0, 9999, true],
  ['ready_qty', undefined, 0, 2, true],
  ['ready_qty', undefined, 5, 1, false],
  ['ready_qty', ['available'], 0, 2, true],
  ['product_available_quantity', undefined, 0, 5, true],
])(
  'applies the limit %s and the rule %j with %i pieces in the cart',
  (restrict, rule, inCart, most, canSave) => {
    flags.app_restrict_qty = restrict;
    flags.app_qty_rule = rule;
    // Two cartons are 48 pieces. An available stock of 120 allows 120 / 24 = 5 cartons.
    const two = { ...newEntry(info), quantity: 2 };
    expect(limitsOf(two, product, 'C7', inCart)).toMatchObject({ most, canSave });
  },
);

it("can't be saved without stock if the company requires it", () => {
  flags.app_min_qty = '1';
  const none = { ...product, product_current_quantity: 0 };
  expect(limitsOf(newEntry(info), none, 'C7', 0).canSave).toBe(false);
  expect(limitsOf(newEntry(info), product, 'C7', 0).canSave).toBe(true);
});
