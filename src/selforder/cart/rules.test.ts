/*
 * Pins down, in tables of cases, how a delivery charge is computed from formulas, which required
 * cart entry is reported as missing, and when a customer pays online. The flags are shared by the
 * whole module graph, so the tests set the ones they need and `clearFlags` resets them after each
 * case.
 */
import { afterEach, expect, it } from 'vitest';
import { clearFlags, flags } from '@/foundation/state/flags';
import { deliveryCharge } from './deliveryCharge';
import { missingEntry, paysOnline } from './requirements';

afterEach(clearFlags);

const small = { grandTotal: 80, itemCount: 1, totalQuantity: 4 };
const large = { ...small, grandTotal: 150 };
const item_base = 'grandTotal > 100 ? 0 : 10';
const address_base = 'shipping_state == "Sabah" ? 25 : ""';

// The address formula wins where it yields a number: Sabah costs 25, not 10. In Selangor it yields
// an empty text, and the item formula's 10 applies. An unknown name such as `weight`, or a cart
// without items, gives `undefined` rather than 0.
it.each([
  [{ item_base }, small, 'Selangor', 10],
  [{ item_base }, large, 'Selangor', 0],
  [{ item_base, address_base }, small, 'Selangor', 10],
  [{ item_base, address_base }, small, 'Sabah', 25],
  [{ item_base: 5, address_base: 0 }, small, 'Selangor', 5],
  [{ item_base: 'grandTotal * weight' }, small, 'Sabah', undefined],
  [{ item_base }, { ...small, itemCount: 0 }, 'Sabah', undefined],
  ['-1', small, 'Sabah', undefined],
])('computes delivery by %j of %j to %s as %s', (formulas, ordered, shipping_state, charge) => {
  expect(deliveryCharge(formulas, ordered, { shipping_state })).toBe(charge);
});

it.each([
  [['delivery_note', 'attachment'], 'attachment'],
  [['attachment', 'delivery_date', 'signature'], 'delivery_date'],
  [['signature', 'toString'], undefined],
  ['0', undefined],
])('reports the last missing entry of %j: %s', (required, missing) => {
  flags.app_cart_req = required;
  expect(missingEntry({ photos: 0, note: ' ', date: undefined })).toBe(missing);
  expect(missingEntry({ photos: 1, note: 'Ring', date: '2027-01-05' })).toBeUndefined();
});

// Any text within `cust_filter` may match a part of '45 DAYS', whatever its key. Case matters, so
// 'days' fails.
it.each([
  ['1', [{ anything: ['CASH', 'DAYS'] }], true],
  [true, [{ a: ['CASH'] }, { b: ['45'] }], true],
  ['1', [{ a: ['', 'days'] }], false],
  ['1', undefined, false],
  ['0', [{ a: ['DAYS'] }], false],
])('online payment %s for %j: %s', (isOn, cust_filter, pays) => {
  flags.app_payment_online = isOn;
  flags.app_payment_selforder = cust_filter ? { cust_filter } : {};
  expect(paysOnline({ termcode: '45 DAYS' })).toBe(pays);
});
