import { describe, expect, it } from 'vitest';
import type { ShelfEntry } from '@/fieldwork/counting';
import { countOf, expiryOf, formOf, inOtherView } from './countForm';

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

describe('a count', () => {
  it.each([
    ['the full form adds another shelf', STORED, true, { current: 3, suggested: 0 }, [8, 12]],
    ['the short form replaces the quantities', STORED, false, { current: 3, suggested: 12 }, [3, 12]],
    ['the first count is stored as entered', undefined, true, { current: 2.7, suggested: 4 }, [2, 4]],
  ])('%s', (_name, stored, isFull, typed, [current_quantity, suggested_quantity]) => {
    const form = { ...formOf(stored, isFull), ...typed };
    expect(countOf(form, stored, isFull)).toMatchObject({ current_quantity, suggested_quantity });
  });

  it.each([
    ['empty', {}],
    ['counted', { current: 3, shelf_location: 'B1' }],
    ['corrected', { current: 1, suggested: 0 }],
  ])('stores the same in both views: %s', (_name, typed) => {
    for (const [stored, isFull] of [
      [undefined, true] as const,
      [STORED, true] as const,
      [STORED, false] as const,
    ]) {
      const form = { ...formOf(stored, isFull), ...typed };
      const other = inOtherView(form, stored, !isFull);
      expect(countOf(other, stored, !isFull)).toEqual(countOf(form, stored, isFull));
      expect(inOtherView(other, stored, isFull)).toEqual(form);
    }
  });

  it('clears the form after saving, so that a second tap adds nothing', () => {
    const saved = { ...STORED, ...countOf({ ...formOf(STORED, true), current: 3 }, STORED, true) };
    expect(countOf(formOf(saved, true), saved, true)).toMatchObject({
      current_quantity: 8,
      suggested_quantity: 12,
    });
  });

  it("keeps the notes, and stores a missing expiry date in the office's format", () => {
    const count = countOf({ ...formOf(STORED, false), expiry: undefined }, STORED, false);
    const { current_quantity, suggested_quantity, foc_qty, shelf_location } = STORED;
    expect(count).toMatchObject({ current_quantity, suggested_quantity, foc_qty, shelf_location });
    expect(count.expiry_date).toEqual(new Date(1970, 1, 1));
    expect(expiryOf(count)).toBeUndefined();
    expect(expiryOf(STORED)).toEqual(STORED.expiry_date);
  });
});
