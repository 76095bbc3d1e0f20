/*
 * Runs the same cases against a new document and a stored one, using an in-test company with two
 * products. Each case starts from a freshly opened document, changes it through its own methods
 * and compares the resulting lines, totals or header. Some cases open the document a second time,
 * which shows that a change reached the store and not just the object in hand.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { clearFlags, flags } from '@/foundation/state/flags';
import { openDocument } from './openDocument';
import { openTestCompany, product, soldLine } from './testCompany';
import type { WorkingDocument } from './workingDocument';

const PERCENT = 'PercentDiscountType';
const MONEY = 'MoneyDiscountType';

const member = (child_code: string, child_qty: number, child_unit_price: number) => ({
  child_code,
  child_name: child_code,
  child_desc: '',
  child_parent: 'SET',
  child_qty,
  child_unit_price,
  child_total: child_qty * child_unit_price,
  child_uom: 'PCS',
  child_salesperson_remark: 'cold',
});

/**
 * One set is worth its members: 1 × 8 for the tea plus 3 × 4 for the milk gives the unit price of
 * 20. Keep them in step, since the expected taxes are worked out from the members.
 */
const packageLine = (quantity: number) => ({
  ...soldLine('SET', quantity, 20),
  parent: 'PACKAGE',
  isPackage: true,
  children: [member('TEA', 1, 8), member('MILK', 3, 4)],
});

/** New and saved documents must behave the same. */
describe.each(['', 'SO-1'])('the lines of a document (saved as "%s")', (documentId) => {
  // Kept as a function so that a case can reopen the same document from the same store.
  let open: () => WorkingDocument;
  let document: WorkingDocument;

  beforeEach(async () => {
    const db = await openTestCompany();
    // Milk is taxed at 10 percent through its own rate, which is why totals with and without tax
    // differ below.
    db.upsert('product_table', [product('TEA'), { ...product('MILK'), sst_amount: 10 }]);
    open = () => {
      const opened = openDocument(db, 'sales', documentId);
      if (!opened) throw new Error('no document');
      return opened;
    };
    document = open();
  });

  // Flags are shared module state. The company tax set by one case would otherwise change the
  // amounts of the next.
  afterEach(() => {
    clearFlags();
  });

  const shown = () => document.lines().map((line) => [line.product_code, line.quantity, line.sub_total]);

  it('changes only the edited line when two lines are alike', () => {
    document.put({ ...soldLine('TEA', 2, 5), salesperson_remark: 'A' });
    document.put({ ...soldLine('TEA', 2, 5), salesperson_remark: 'B' });
    const [, second] = document.lines();
    document.put({ quantity: 3 }, second?.cart_id);
    expect(document.lines().map((line) => [line.salesperson_remark, line.quantity])).toEqual([
      ['A', 2],
      ['B', 3],
    ]);
    expect(document.totals().grand_total).toBe(25);
    expect(document.lineLike(soldLine('TEA', 1, 5))).toBeUndefined();
  });

  it('joins goods only with a line that has the same price, unit and kind of sale', () => {
    document.put(soldLine('TEA', 2, 5));
    const [line] = document.lines();
    const more = soldLine('TEA', 1, 5);
    // The quantity is what the line already holds, not the sum with the new piece.
    expect(document.lineLike(more)).toEqual({ id: line?.cart_id, quantity: 2 });
    for (const other of [
      { unit_price: 6 },
      { unit_uom: 'BOX' },
      { is_return: true },
      { is_exchange: true },
    ]) {
      expect(document.lineLike({ ...more, ...other })).toBeUndefined();
    }
  });

  it('applies the company tax when a price changes but not for a remark', () => {
    flags.app_sst_percent = '10';
    document.put({ ...soldLine('TEA', 2, 5), sub_total: 10 });
    const [line] = document.lines();
    // The given amount of 10 must survive. A recalculation would add the tax and show 11.
    document.put({ salesperson_remark: 'COLD' }, line?.cart_id);
    expect(shown()).toEqual([['TEA', 2, 10]]);
    // A new price forces a recalculation: 2 × 6 = 12, plus 10 percent is 13.2.
    document.put({ unit_price: 6 }, line?.cart_id);
    expect(shown()).toEqual([['TEA', 2, 13.2]]);
  });

  it('keeps the members of a package and includes them in the total', () => {
    document.put(packageLine(2));
    const [line] = document.lines();
    expect(line?.children.map((child) => [child.child_code, child.child_remark])).toEqual([
      ['TEA', 'cold'],
      ['MILK', 'cold'],
    ]);
    // Only the milk members are taxed: 2 sets × 3 × 4 = 24, so the tax is 2.4.
    expect(document.totals()).toEqual({ grand_total: 40, grand_total_tax: 42.4 });
    document.setQuantity(line?.cart_id ?? 0, 3);
    document.put({ children: [member('TEA', 2, 8)], unit_price: 16 }, line?.cart_id);
    expect(document.lines()[0]?.children).toHaveLength(1);
    expect(document.totals().grand_total).toBe(48);
  });

  it('prices cut pieces by their total length', () => {
    // 15 feet 8 inches is 15 2/3 feet, so three pieces make 47 feet and cost 470. Multiplying the
    // rounded 15.67 would give 470.1.
    document.put({ ...soldLine('MILK', 1, 10), unit_length: '{"formatted":"15\'8\\"","converted":"15.67"}' });
    document.setQuantity(document.lines()[0]?.cart_id ?? 0, 3);
    expect(shown()).toEqual([['MILK', 3, 470]]);
  });

  it('applies one discount to all lines and package members', () => {
    document.put({ ...soldLine('TEA', 3, 5), discount_1: 50 });
    document.put({ ...soldLine('MILK', 2, 10), unit_length: '{"formatted":"2\'","converted":"4.00"}' });
    document.put(packageLine(2));
    expect(document.discountAll({ discount: 10, type: PERCENT })).toBe(true);
    // The earlier 50 on the tea is replaced, not combined: 15, 40 and 40 each lose 10 percent.
    expect(shown()).toEqual([
      ['TEA', 3, 13.5],
      ['MILK', 2, 36],
      ['SET', 2, 36],
    ]);
    // Members and the product of the second line have their own tax rates.
    expect(document.totals()).toEqual({ grand_total: 85.5, grand_total_tax: 91.26 });
    // Removing the discount brings back the full 15 + 40 + 40; the tea's former 50 doesn't return.
    document.discountAll({ discount: 0, type: PERCENT });
    expect(document.totals().grand_total).toBe(95);
  });

  it('credits returned goods in full when other lines are discounted', () => {
    document.put(soldLine('TEA', 1, 5));
    document.put({ ...soldLine('MILK', 1, 10), is_return: true });
    document.discountAll({ discount: 10, type: PERCENT });
    expect(shown()).toEqual([
      ['TEA', 1, 4.5],
      ['MILK', 1, 10],
    ]);
  });

  it('keeps a line whose time comes again after the clock was set back', () => {
    const time = Date.now() + 1e9;
    document.put(soldLine('TEA', 1, 1), time);
    // New lines take their id from the clock, so the milk would get the id the tea already has and
    // must not overwrite it.
    vi.useFakeTimers({ toFake: ['Date'], now: time });
    document.put(soldLine('MILK', 1, 1));
    vi.useRealTimers();
    expect(document.lines()).toHaveLength(2);
  });

  it('keeps the arranged order and adds new lines at the end', () => {
    for (const code of ['TEA', 'MILK', 'RICE']) document.put(soldLine(code, 1, 1));
    const ids = document.lines().map((line) => line.cart_id);
    // 99 belongs to no line and must not disturb the order of the others.
    document.arrange([ids[2], ids[0], 99, ids[1]].map(Number));
    document.put(soldLine('SALT', 1, 1), (ids.at(-1) ?? 0) + 10_000);
    expect(
      open()
        .lines()
        .map((line) => line.product_code),
    ).toEqual(['RICE', 'TEA', 'MILK', 'SALT']);
  });

  it('removes a line with quantity 0, and changes nothing if one line is rejected', () => {
    document.put(soldLine('TEA', 1, 5));
    document.put(soldLine('MILK', 1, 7));
    const [tea, milk] = document.lines();
    document.setQuantity(tea?.cart_id ?? 0, 0);
    expect(shown()).toEqual([['MILK', 1, 7]]);
    // An amount that is not a number is refused, and the milk line stays as it was.
    expect(document.put({ quantity: Number.NaN }, milk?.cart_id)).toBe(false);
    expect(document.discountAll({ discount: Number.NaN, type: MONEY })).toBe(false);
    expect(shown()).toEqual([['MILK', 1, 7]]);
  });

  it('keeps the entered header fields', () => {
    const udf_fields = [{ code: 'P', type: 'input', value: "Tom & Co's" }];
    document.changeHeader({ order_delivery_note: 'BACK DOOR', order_remark: 'A & B', udf_fields });
    // This second change names other fields, so the note, remark and custom fields from the first
    // must remain.
    document.changeHeader({
      order_delivery_date: '2026-03-09',
      warehouse: { wh_code: 'W1', wh_name: 'Main' },
    });
    expect(open().header()).toMatchObject({
      order_delivery_note: 'BACK DOOR',
      order_remark: 'A & B',
      order_delivery_date: '2026-03-09',
      udf_fields,
      warehouse: { wh_code: 'W1' },
    });
  });
});
