/*
 * Checks that the number in the field and the number stored agree, in the short form as well as
 * the full one. The cases go through the form's functions in the order of real use: fill the form
 * from a stored entry, change it, and compute the count.
 */
import { describe, expect, it } from 'vitest';
import type { ShelfEntry } from '@/fieldwork/counting';
import { countOf, expiryOf, formOf, shownOf } from './countForm';

/**
 * Months count from 0, so this expiry date is 5 March 2027.
 */
const STORED: ShelfEntry = {
  own_key: 'bag 7:TEA:ctn',
  random_id: 'TEACTN',
  unit_uom: 'CTN',
  shelf_location: 'A2',
  current_quantity: 5,
  suggested_quantity: 12,
  suggest_return: true,
  suggest_transfer: false,
  expiry_date: new Date(2027, 2, 5),
  notify_pic: false,
  salesperson_remark: 'DUSTY',
  foc_qty: 2.5,
  req_markdown: false,
  markdown_price: 0,
};

const added = (typed: number) => ({ typed, isTotal: false });
const corrected = (typed: number) => ({ typed, isTotal: true });

// With 5 stored, adding 3 shows 3 in the full form and 8 in the short one, and stores 8.
// Correcting to 3 stores 3. Without a stored entry, 2.7 is cut to 2.
describe('a count', () => {
  it.each([
    ['untouched', STORED, {}, { full: 0, short: 5, stored: 5 }],
    ['of another shelf', STORED, { current: added(3) }, { full: 3, short: 8, stored: 8 }],
    ['corrected in the short form', STORED, { current: corrected(3) }, { full: 3, short: 3, stored: 3 }],
    ['the first one', undefined, { current: added(2.7) }, { full: 2.7, short: 2, stored: 2 }],
  ])('stores what both forms show: %s', (_name, stored, typed, expected) => {
    const form = { ...formOf(stored), ...typed };
    const shown = (isFull: boolean) => shownOf(form.current, stored?.current_quantity, isFull);
    const { current_quantity } = countOf(form, stored);
    expect({ full: shown(true), short: shown(false), stored: current_quantity }).toEqual(expected);
  });

  it('clears the form after saving, so that a second tap adds nothing', () => {
    // Saving makes 5 + 3 = 8. The new form has 0 typed, so a second save gives 0 + 8.
    const saved = { ...STORED, ...countOf({ ...formOf(STORED), current: added(3) }, STORED) };
    expect(countOf(formOf(saved), saved)).toMatchObject({ current_quantity: 8, suggested_quantity: 12 });
  });

  it("keeps the notes, and stores a missing expiry date in the office's format", () => {
    // Only the two counted quantities are cut to whole numbers, so 2.5 free items remain 2.5.
    const count = countOf({ ...formOf(STORED), expiry: undefined }, STORED);
    const { current_quantity, suggested_quantity, foc_qty, shelf_location } = STORED;
    expect(count).toMatchObject({ current_quantity, suggested_quantity, foc_qty, shelf_location });
    expect(count.expiry_date).toEqual(new Date(1970, 1, 1));
    expect(expiryOf(count)).toBeUndefined();
    expect(expiryOf(STORED)).toEqual(STORED.expiry_date);
  });
});
