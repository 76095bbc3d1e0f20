/*
 * Checks that packages and groups keep their amounts on the way from the tables to a document line
 * and back. Each test opens a fresh test company with one package and one group, sets feature
 * flags, and compares totals worked out by hand. The cases cover scanning, reopening, discounts
 * over the whole document, typed changes to a member, and group prices that depend on size or
 * customer.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { v3db_insertPkgIntoOrderAfterScan, v3db_insertPkgIntoOrderCartAfterScan } from '@/api/scannedGoods';
import { newDocument } from '@/documents/newDocument';
import { openDocument } from '@/documents/openDocument';
import { openTestCompany, product } from '@/documents/testCompany';
import type { WorkingDocument } from '@/documents/workingDocument';
import { API_DiscountPercentType } from '@/foundation/constants/values';
import { clearFlags, type FeatureFlags, flags } from '@/foundation/state/flags';
import { linesAtOtherPrices } from '@/products/entry/otherPrices';
import type { CompanyStore } from '@/storage/schema/tables';
import { changedMember, type MemberEntry } from './memberEntry';
import {
  groupOffer,
  lineOfOffer,
  type Offer,
  offerOfLine,
  packageOffer,
  withoutMember,
} from './packageOffer';

// The flags are one shared object that the tests write to directly, so settings left behind would
// change the sums of the next test.
afterEach(() => {
  clearFlags();
});

/**
 * `more` is spread last and can replace a default, as the MILK detail does with `dtl_status: 0`.
 */
const detail = (dtl_id: number, dtl_code: string, more: object) => ({
  ...{ dtl_id, dtl_code, dtl_name: dtl_code, dtl_parent: 'SET', dtl_uom: 'BOX', dtl_status: 1 },
  ...more,
});

/**
 * Group 4 gets TEA, MILK, RICE and the inactive OLD. ASST stays outside it with group id 0, since
 * it is the product that lends the group its code and name. The group therefore has three members
 * to sell.
 */
const openCompany = async (): Promise<CompanyStore> => {
  const db = await openTestCompany();
  const codes = ['TEA', 'MILK', 'RICE', 'ASST'];
  db.upsert('product_table', [
    ...codes.map((code, at) => ({ ...product(code), product_status: 1, product_group_id: at < 3 ? 4 : 0 })),
    { ...product('OLD'), product_status: 0, product_group_id: 4 },
  ]);
  // Two of the four details must drop out: MILK by its own status and OLD because the product is
  // inactive. What remains costs 25 + 8 = 33 per package, where TEA is 3 × 10 less 5.
  db.upsert('product_package', {
    ...{ pkg_id: 1, pkg_code: 'SET', pkg_name: 'Breakfast', pkg_status: 1, pkg_uom: 'SET' },
    pkg_dtl: [
      detail(1, 'TEA', { dtl_qty: 3, dtl_unit_price: 10, dtl_total: 25, dtl_disc_1: 5 }),
      detail(2, 'MILK', { dtl_qty: 1, dtl_unit_price: 7, dtl_total: 7, dtl_status: 0 }),
      detail(3, 'OLD', { dtl_qty: 1, dtl_unit_price: 9, dtl_total: 9 }),
      detail(4, 'RICE', { dtl_qty: 2, dtl_unit_price: 4, dtl_total: 8 }),
    ],
  });
  db.upsert('product_group_table_v2', {
    grp_id: 4,
    grp_code: 'ASST',
    grp_name: 'Assorted',
    active_status: 1,
  });
  return db;
};

/**
 * Uses a single package, so the unit price equals the sum of the members.
 */
const amount = (offer: Offer | undefined): number | undefined => offer && lineOfOffer(offer, 1).unit_price;

describe.each(['', 'SO-1'])('a package in a document (saved as "%s")', (documentId) => {
  let db: CompanyStore;
  let document: WorkingDocument;
  beforeEach(async () => {
    db = await openCompany();
    const opened = openDocument(db, 'sales', documentId);
    if (!opened) throw new Error('The document was not opened');
    document = opened;
  });

  it.each(['0', '1'])(
    'has the same total when selected, scanned and opened again (members times packages: %s)',
    (multiply) => {
      Object.assign(flags, { discount: '1', app_item_package_qty_multi: multiply });
      const chosen = packageOffer(db, 'SET');
      if (!chosen) throw new Error('The package was not found');
      expect(chosen.members.map(({ code }) => code)).toEqual(['TEA', 'RICE']);
      document.put(lineOfOffer(chosen, 2));
      // The scan has separate entry points for an order with an id and for the cart; both must add
      // the same line as choosing by hand.
      if (documentId) v3db_insertPkgIntoOrderAfterScan('SET', documentId, { quantity: 2 });
      else v3db_insertPkgIntoOrderCartAfterScan('SET', 'sales', { quantity: 2 });
      const [line, scanned] = document.lines();
      // Two packages at 33 make 66 for each line, and the chosen and the scanned line together
      // make 132.
      expect([line?.sub_total, scanned?.sub_total, document.totals().grand_total]).toEqual([66, 66, 132]);

      if (!line) throw new Error('The line was not found');
      // The members read back must be per package again, whichever way the flag made the line
      // store them.
      expect(offerOfLine(line).members.map(({ quantity, total }) => [quantity, total])).toEqual([
        [3, 25],
        [2, 8],
      ]);
      // Typing the quantity that is already there makes the member's total be worked out anew, and
      // that must not move the line. The line is read again by its id because the previous `put`
      // has replaced it.
      const expectSameRetyped = (unit_price: number) => {
        const again = offerOfLine(document.line(line.cart_id) ?? line);
        const [tea, ...others] = again.members as [MemberEntry, MemberEntry];
        const retyped = { ...again, members: [changedMember(tea, { quantity: '3' }), ...others] };
        document.put(lineOfOffer(retyped, 2), line.cart_id);
        const same = { sub_total: 2 * unit_price, unit_price, quantity: 2 };
        expect(document.line(line.cart_id)).toMatchObject(same);
      };
      expectSameRetyped(33);
      document.discountAll({ discount: 10, type: API_DiscountPercentType });
      // The 10% takes the place of the 5 off TEA: 30 becomes 27 and 8 becomes 7.2, together 34.2
      // per package.
      expectSameRetyped(34.2);
    },
  );

  it('costs the same as in the total after it was opened or counted, whatever the setting is today', () => {
    Object.assign(flags, { discount: '1', app_item_package_qty_multi: '1' });
    const chosen = packageOffer(db, 'SET');
    if (chosen) document.put(lineOfOffer(chosen, 4));
    document.discountAll({ discount: 3.33, type: API_DiscountPercentType });
    const amounts = () => {
      const [line] = document.lines();
      return [line?.sub_total, document.totals().grand_total];
    };
    // Each member is rounded over all four packages before adding: 120 less 3.33% is 116.00 and 32
    // less 3.33% is 30.93. Rounding the sum of 152 once would give 146.94, and rounding per
    // package 146.92.
    expect(amounts()).toEqual([146.93, 146.93]);
    // Each pass changes the flag before it reads the line, so the second and third passes open a
    // line that was stored under the other setting.
    for (const multiply of ['1', '0', '1']) {
      flags.app_item_package_qty_multi = multiply;
      const [line] = document.lines();
      if (line) document.put(lineOfOffer(offerOfLine(line), 4), line.cart_id);
      expect(amounts()).toEqual([146.93, 146.93]);
    }
    const [line] = document.lines();
    document.setQuantity(line?.cart_id ?? 0, 3);
    // Three packages are rounded afresh, 87.00 + 23.20, and not scaled down from the earlier
    // total.
    expect(amounts()).toEqual([110.2, 110.2]);
  });
});

/**
 * Base member for the table below; each row overrides only the fields it needs.
 */
const tea: MemberEntry = {
  ...{ code: 'TEA', name: 'Tea', remark: '', description: '', uom: 'BOX', salesperson_remark: '' },
  ...{ quantity: 1, price: 10, total: 10 },
};
const PERCENTS = { app_multi_discount: '1' };
const MIXED = { app_mix_discount: '1' };

// Columns are the description, the flags, the member's state beforehand, the typed change and the
// expected total. Two percentages apply in turn, so 100 becomes 90 and then 81. The mixed discount
// makes 100 into 85 on the whole, but per piece 50 becomes 40, which gives 80 for two. Where a
// formula sets both a discount and `total = 1`, the discount counts and the result is 18.
it.each<[string, FeatureFlags, Partial<MemberEntry>, Partial<MemberEntry>, number]>([
  ['less money', {}, { child_disc_1: 5 }, { quantity: '3' }, 25],
  [
    'less three percentages',
    PERCENTS,
    { child_disc_1: 10, child_disc_2: 10 },
    { quantity: '2', price: '50' },
    81,
  ],
  ['less a mixed discount', MIXED, {}, { quantity: '2', price: '50', child_mix_discount: '10%+5' }, 85],
  [
    'less a mixed discount on each piece',
    { ...MIXED, apr_discount_per_unit: '1' },
    { quantity: 2 },
    { price: '50', child_mix_discount: '10%+5' },
    80,
  ],
  ['as one piece while the quantity is empty', {}, {}, { quantity: '' }, 10],
  ['as zero with a typed 0', {}, {}, { quantity: '0' }, 0],
  ['never below zero', {}, { child_disc_1: 50 }, { quantity: '2' }, 0],
  [
    "after the company's own sums",
    { apr_custom_calc: 'unitPrice = unitPrice * 0.9' },
    {},
    { quantity: '2' },
    18,
  ],
  [
    "less a percentage set by the company's formulas",
    { apr_custom_calc: 'selectedDiscountIdx = 0; discount_1_amt = 10; total = 1' },
    {},
    { quantity: '2' },
    18,
  ],
  ['unchanged by invalid formulas', { apr_custom_calc: 'fetch(1)' }, {}, { quantity: '2' }, 20],
])('a member counts %s', (_how, settings, before, change, total) => {
  // `changedMember` receives no settings as an argument, so the flags must be in place before it
  // is called.
  Object.assign(flags, settings);
  expect(changedMember({ ...tea, ...before }, change).total).toBe(total);
});

it('adjusts group prices to the number of members', async () => {
  const db = await openCompany();
  Object.assign(flags, { app_special_price: '1', app_special_price_cust: '0' });
  const step = (product_price_id: number, quantity: number, product_price: number) => ({
    ...{ product_price_id, product_code: 'ASST', product_uom: 'CTN', active_status: 1 },
    ...{ disc_1: 0, disc_2: 0, disc_3: 0, mix_discount: '' },
    ...{ quantity, product_price, date_from: new Date('2020-01-01'), date_to: new Date('2099-01-01') },
  });
  // The price is 4 each from two members and 3 each from three, so a smaller group costs more per
  // member.
  db.upsert('product_special_price', [step(1, 2, 4), step(2, 3, 3)]);
  const group = groupOffer(db, 'ASST', '');
  // Three members at 3 each.
  expect(amount(group)).toBe(9);
  const remove = (offer: Offer | undefined) =>
    offer && withoutMember(db, offer, offer.members[0] as MemberEntry, '');
  const two = remove(group);
  // With two members left, the other step applies: 2 × 4 = 8.
  expect(amount(two)).toBe(8);
  const one = remove(two);
  // No step covers a single member, so price and unit both return from the step's 4 per CTN to the
  // product's own 5 per PCS.
  expect(one?.members).toMatchObject([{ price: 5, uom: 'PCS', total: 5 }]);
  expect(remove(one)).toBeUndefined();
});

it("finds groups and catalogue groups at a former customer's price", async () => {
  const db = await openCompany();
  Object.assign(flags, { app_special_price: '1' });
  db.upsert('product_special_price', {
    ...{ product_price_id: 1, product_code: 'ASST', product_uom: 'PCS', active_status: 1, cust_code: 'C1' },
    ...{ disc_1: 0, disc_2: 0, disc_3: 0, mix_discount: '', quantity: 1, product_price: 3 },
    ...{ date_from: new Date('2020-01-01'), date_to: new Date('2099-01-01') },
  });
  const document = newDocument(db, 'sales', 7);
  const giveTo = (cust_code: string) => document.keepCustomer({ ...document.customer(), cust_code });
  const others = () => linesAtOtherPrices(db, document).map((line) => line.parent);
  giveTo('C1');
  const group = groupOffer(db, 'ASST', 'C1');
  if (!group) throw new Error('The group was not found');
  document.put(lineOfOffer(group, 2));
  // These prices fit neither customer: C1 pays 3, and the first member's 4 also differs from the
  // product's own 5. If all were 5, the line would match for C2.
  const members = group.members.map((member, at) => ({ ...member, price: at === 0 ? 4 : 5 }));
  document.put(lineOfOffer({ ...group, tag: 'CATALOG', members }, 1));
  expect(others()).toEqual(['CATALOG']);
  giveTo('C2');
  // The group line was made at C1's price of 3, so it only stands out once the document belongs to
  // C2.
  expect(others()).toEqual(['GROUP', 'CATALOG']);
});
