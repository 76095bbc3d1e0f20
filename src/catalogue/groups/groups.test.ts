/*
 * Checks catalogue groups from the user's input to the saved document line, and the search and
 * filter that lead to a group. The cart tests chain calls, as each returns a new cart that the
 * next one takes. The tests of documents, search and filtering open a test company with three
 * products in two named groups. Expected totals are worked out from the prices in `members`, so
 * changing those prices changes the results throughout.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { openDocument } from '@/documents/openDocument';
import { openTestCompany, product } from '@/documents/testCompany';
import type { WorkingDocument } from '@/documents/workingDocument';
import { clearFlags, flags } from '@/foundation/state/flags';
import { groupDetails } from '@/storage/readers/catalogue';
import type { CompanyStore } from '@/storage/schema/tables';
import { chosenTags, entryOf, filterOf, noFilter, offeredTags, toggled } from './catalogFilter';
import { cartOfLine, catalogLine, unlistedMembers } from './catalogLine';
import type { Member } from './groupMember';
import {
  changedRow,
  emptyCart,
  type InmemoryCart,
  onQuantityChanged,
  overallAdd,
  resetAllQuantity,
} from './inmemoryCart';
import { groupSearch, offeredGroups } from './offeredGroups';
import { atHistoryPrice, historyOf } from './priceHistory';

// The tests write to the shared `flags` object. Without clearing it, `restrict_minprice` would
// still reject low prices in the tests that follow.
afterEach(() => {
  clearFlags();
});

const codes = ['TEA', 'MILK', 'RICE'];
/**
 * TEA costs 10, MILK 11 and RICE 12, each with a minimum price of 4.
 */
const members = codes.map((code, at) => ({
  ...product(code),
  ...{ product_desc: '', search_price: 10 + at, search_min_price: 4 },
})) as unknown as readonly Member[];
const [tea, milk] = members as [Member, Member];

/**
 * Replaces a rejected change with an empty cart, so that calls can be nested. Tests of the
 * rejection itself call `onQuantityChanged` directly.
 */
const changed = (
  cart: InmemoryCart,
  ...given: [Member, Parameters<typeof onQuantityChanged>[2]]
): InmemoryCart => onQuantityChanged(cart, ...given) ?? emptyCart;

const shown = ({ rows }: InmemoryCart) =>
  [...rows.values()].map(({ code, quantity, price, uom, sub_total }) => [
    code,
    quantity,
    price,
    uom,
    sub_total,
  ]);

describe('input for all members', () => {
  it('applies to each at its own price, except members that were removed individually', () => {
    const all = overallAdd(emptyCart, members, { quantity: 3 });
    expect(shown(all).map(([, , , , total]) => total)).toEqual([30, 33, 36]);
    // Setting MILK to 0 individually puts it in `recentlyDeleted`, so the quantity of 2 for all
    // members reaches only TEA and RICE.
    const without = overallAdd(changed(all, milk, { quantity: 0 }), members, { quantity: 2 });
    expect(shown(without).map(([code]) => code)).toEqual(['TEA', 'RICE']);
    // A quantity of 0 for all members also empties `recentlyDeleted`, so the following 1 brings
    // MILK back. `resetAllQuantity` instead keeps the exclusion.
    const again = overallAdd(overallAdd(without, members, { quantity: 0 }), members, { quantity: 1 });
    expect(again.rows.size).toBe(3);
    expect(resetAllQuantity(without)).toMatchObject({ rows: new Map(), recentlyDeleted: new Set(['MILK']) });
  });

  it('remains in effect; a price implies its unit, and clearing it restores the usual price', () => {
    const carton = changed(emptyCart, tea, { quantity: 1, price: '120', uom: 'CTN' });
    // Only TEA has a quantity, so the discount creates no rows for the others. No price was typed
    // for all, so TEA keeps its carton price: 120 less 10% is 108.
    const discounted = overallAdd(carton, members, { disc1: '10' });
    expect(shown(discounted)).toEqual([['TEA', 1, 120, 'CTN', 108]]);
    // The 10% is still in `all` and applies to the new price: 5 less 10% is 4.5. The unit returns
    // to the member's usual one.
    const priced = overallAdd(discounted, members, { price: '5' });
    expect(shown(priced)).toEqual([['TEA', 1, 5, 'PCS', 4.5]]);
    // The `price` key is present although its text is empty, which tells a cleared field from an
    // untouched one. The row therefore drops 5 for the usual 10, and the discount leaves 9.
    expect(shown(overallAdd(priced, members, { price: '' }))).toEqual([['TEA', 1, 10, 'PCS', 9]]);
  });
});

it('rejects a price below the minimum, but allows removing the member', () => {
  flags.restrict_minprice = '1';
  const cart = changed(emptyCart, tea, { quantity: 2, price: '5' });
  // An empty price counts as 0, so it is below the minimum of 4 just like 3.99.
  for (const price of ['3.99', '']) expect(onQuantityChanged(cart, tea, { price })).toBeUndefined();
  // `overallAdd` doesn't compare prices with the minimum, so the row can hold a price of 1.
  // Setting the quantity to 0 must still work then, as `isTooCheap` only applies to quantities
  // above 0.
  const cheap = overallAdd(cart, members, { price: '1' });
  expect(changed(cheap, tea, { quantity: 0 }).rows.size).toBe(0);
  // The minimum for the unit takes precedence over `search_min_price`: 89 per carton fails
  // although it exceeds 4, while exactly 90 passes.
  const inCartons = { ...tea, least_prices: { PCS: 4, CTN: 90 } };
  expect(onQuantityChanged(cart, inCartons, { price: '89', uom: 'CTN' })).toBeUndefined();
  expect(shown(changed(cart, inCartons, { price: '90', uom: 'CTN' }))).toEqual([['TEA', 2, 90, 'CTN', 180]]);
});

it('keeps a discount or remark when its field is empty, removes a discount with 0, and ignores negative prices', () => {
  const row = changedRow(undefined, tea, { quantity: 2, disc1: '10', remark: 'cold' });
  expect(changedRow(row, tea, { disc1: '', remark: '' })).toMatchObject({ sub_total: 18, remark: 'cold' });
  // The text `'0'` counts as input, unlike an empty text or the number 0, so the discount goes and
  // 2 × 10 gives 20.
  expect(changedRow(row, tea, { disc1: '0' }).sub_total).toBe(20);
  expect(changedRow(row, tea, { price: '-5' }).sub_total).toBe(0);
});

it("starts members at the customer's last price", () => {
  // The second TEA row wins over the first. MILK's row has no price, so the member is returned as
  // the same object, which `toBe` checks.
  const history = historyOf([
    { item_code: 'TEA', item_price: 8, discount: '' },
    { item_code: 'TEA', item_price: 1007.5, discount: '5%' },
    { item_code: 'MILK', item_price: undefined, discount: '' },
  ]);
  const [first, second] = members.map(atHistoryPrice(history));
  expect(first).toMatchObject({ search_price: 1007.5, old_price: 10, history_discount: '5%' });
  expect(second).toBe(milk);
});

const openCompany = async (): Promise<CompanyStore> => {
  const db = await openTestCompany();
  // A brand can be a list or a single text, and `Boh ` has a trailing space that the filter for
  // `Boh` must still match.
  const tags = ['{"Brand":["Boh "]}', '{"Brand":"Sun"}', '{}'];
  db.upsert(
    'product_table',
    codes.map((code, at) => ({
      ...{ ...product(code), product_status: 1, product_group_id: at < 2 ? 1 : 2 },
      ...{ search_free_text: tags[at], product_current_quantity: 10 * at },
    })),
  );
  const group = (grp_id: number, grp_name: string) => ({
    ...{ grp_id, grp_name, grp_code: `G${grp_id}`, grp_description: 'Café', active_status: 1 },
  });
  // The third group has neither a name nor products, and must not be offered.
  db.upsert('product_group_table_v2', [group(1, 'Drinks'), group(2, 'Dry goods'), group(3, '')]);
  return db;
};

describe.each(['', 'SO-1'])('a catalogue group in a document (saved as "%s")', (documentId) => {
  let db: CompanyStore;
  let document: WorkingDocument;
  beforeEach(async () => {
    db = await openCompany();
    const opened = openDocument(db, 'sales', documentId);
    if (!opened) throw new Error('The document was not opened');
    document = opened;
  });

  it.each(['0', '1'])(
    'has the same total as when entered, also when opened again (members times packages: %s)',
    (multiply) => {
      Object.assign(flags, { discount: '1', app_item_package_qty_multi: multiply });
      const head = { code: 'G1', name: 'Drinks', description: '', remark: '', uom: 'PCS' };
      // TEA gives 0.5 × 10 = 5 and MILK 2 × 11 less 10% = 19.8, together 24.8.
      const entered = changed(changed(emptyCart, tea, { quantity: 0.5 }), milk, { quantity: 2, disc1: 10 });
      document.put(catalogLine(head, entered));
      const [line] = document.lines();
      if (!line) throw new Error('The line was not found');
      expect(line).toMatchObject({ sub_total: 24.8, quantity: 1, parent: 'CATALOG' });

      document.setQuantity(line.cart_id, 3);
      const tripled = document.line(line.cart_id);
      if (!tripled) throw new Error('The line was not found');
      // Reopening merges the three packages into one, so the quantity returns to 1 while the total
      // stays 3 × 24.8 = 74.4. Passing `cart_id` replaces the line instead of adding another.
      document.put(catalogLine(head, cartOfLine(tripled)), line.cart_id);
      expect(document.line(line.cart_id)).toMatchObject({ sub_total: 74.4, quantity: 1 });
      expect(document.totals().grand_total).toBe(74.4);

      document.discountAll({ discount: 50, type: 'PercentDiscountType' });
      const halved = document.line(line.cart_id);
      const reopened = halved && changed(cartOfLine(halved), milk, { quantity: 1 });
      // The document's 50% has taken the place of MILK's 10%, so one piece costs 11 less 50%,
      // which is 5.5.
      expect(reopened?.rows.get('MILK')).toMatchObject({ disc1: 50, sub_total: 5.5 });
      expect(halved && unlistedMembers(halved, [tea]).map((member) => member.product_code)).toEqual(['MILK']);
    },
  );
});

it('finds filtered groups by words in any of their texts', async () => {
  const db = await openCompany();
  const names = (text: string, filter?: ReturnType<typeof filterOf>) =>
    groupSearch(offeredGroups(db, filter))(text).map((group) => group.grp_name);
  expect(names('')).toEqual(['Drinks', 'Dry goods']);
  // `cafe` matches the description `Café` and `dri` the start of the name, so accents, case and
  // the trailing space don't matter.
  expect(names('cafe dri ')).toEqual(['Drinks']);
  expect(names('(')).toEqual([]);
  const boh = toggled(noFilter, 'Brand', 'Boh');
  expect(names('', filterOf(boh))).toEqual(['Drinks']);
  expect(names('dry', filterOf(boh))).toEqual([]);
  expect(names('', filterOf({ ...noFilter, a_qty_from: '15' }))).toEqual([]);
  // The current quantities are 0, 10 and 20, so only RICE reaches 15, and with it its group.
  expect(names('', filterOf({ ...noFilter, r_qty_from: '15' }))).toEqual(['Dry goods']);
  expect(groupDetails(db, 'G3')).toBeUndefined();
});

it('restores the input from a filter, and returns no filter for empty input', () => {
  expect(offeredTags([{ k: 'Brand', v: { a: 'sun', b: 'Boh ', c: 'Boh', d: '' } }, { k: 'Size' }])).toEqual([
    { name: 'Brand', values: ['Boh', 'sun'] },
    { name: 'Size', values: [] },
  ]);
  expect(offeredTags('0')).toBeUndefined();
  const entry = { ...toggled(toggled(noFilter, 'Brand', 'Boh'), 'Brand', 'Sun'), r_qty_to: '5' };
  const filter = filterOf(entry);
  expect(chosenTags(filter)).toBe(2);
  expect(entryOf(filter)).toEqual(entry);
  // Selecting `Boh` twice leaves an empty list under `Brand`, and a limit of 0 counts as open, so
  // nothing remains to filter by.
  const takenBack = toggled(toggled(noFilter, 'Brand', 'Boh'), 'Brand', 'Boh');
  expect(filterOf({ ...takenBack, a_qty_from: '0' })).toBeUndefined();
});
