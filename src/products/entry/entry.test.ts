/*
 * Tests product entry from opening a line to the stored row, against a real company store that is
 * filled once and partly reset after each test. Most tests set flags and special prices first,
 * then run a list of steps on a freshly opened line, and compare either the priced figures or the
 * lines in the draft document. Saving goes through the same checks and dialogs as in use, so tests
 * also answer questions and read messages. Flags, device settings and the store are shared, which
 * makes the set-up order and the clean-up below matter.
 */
import { afterEach, beforeAll, beforeEach, describe, expect, it, test } from 'vitest';
import { storePref } from '@/api/preferences';
import { LOST_INVOICE } from '@/documents/lines/lineRecords';
import { newDocument } from '@/documents/newDocument';
import { newPriceHistoryObjToOld } from '@/documents/prices/priceHistoryRows';
import { savedDocument } from '@/documents/savedDocument';
import { ORDER_CUSTCODE } from '@/foundation/constants/keys';
import { PREF_LIST_PRICE } from '@/foundation/constants/preferenceValues';
import { API_DiscountMoneyType, SALES } from '@/foundation/constants/values';
import { setDocumentType } from '@/foundation/state/currentDocumentType';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { clearFlags, type FeatureFlags, type FlagValue, flags } from '@/foundation/state/flags';
import { UiTexts } from '@/foundation/texts/UiTexts';
import { deviceStore } from '@/platform/deviceStore';
import { tapInDialog } from '@/platform/testDialogs';
import { earlierSale, outstandingInvoice } from '@/server/rest/replies';
import { openEmptyCompany } from '@/storage/files/testCompanyFile';
import { type CompanyStore, type Draft, tables } from '@/storage/schema/tables';
import { listPrices } from '../pricing/priceList';
import { addedText } from './addedText';
import {
  changed,
  foundHistory,
  pickedDiscountKind,
  pickedPrice,
  pickedUnit,
  typedDiscount,
  typedLength,
  typedMix,
  typedPrice,
  typedQuantity,
} from './entryState';
import { entryText } from './entryTexts';
import { checked } from './lineChecks';
import type { Step } from './lineEntry';
import { writeLine } from './lineWriter';
import {
  exceedsInvoice,
  pickedInvoice,
  startedReturn,
  stoppedReturn,
  toggledDeliveryOnBehalf,
  withoutInvoice,
} from './markSteps';
import { openLine } from './openLine';
import { linesAtOtherPrices } from './otherPrices';
import { priced } from './pricedEntry';
import { priceInForce } from './priceInForce';
import { priceOfUnit } from './priceOfUnit';
import { enteredField, fieldText, isEditable, type LineGroup } from './udfEntry';
import { changedVariant, getAttributeLabel } from './variants';

/**
 * Also serves as the end date of expired offers, so the clock must be past this moment when the
 * tests run.
 */
const MADE = new Date('2026-03-05T01:30:00Z');
/**
 * Offers with this value in both date columns are valid in the tests below, so it acts as "no
 * limit" and not as a date long past.
 */
const NONE = new Date('1971-12-16T00:00:00Z');
const texts = UiTexts.en;

/**
 * Shared by the whole file. Rows that a test adds stay until the clean-up or a later upsert
 * changes them.
 */
let db: CompanyStore;

/**
 * The id identifies the row: upserting id 2 again replaces the carton's price and minimum. The
 * rate is 1 even for cartons, so a test that converts between units has to set its own.
 */
const unit = (id: number, product_uom: string, price: number, min: number, isUsual = 0) => ({
  product_uom_price_id: id,
  product_code: 'TEA',
  product_uom,
  product_uom_rate: 1,
  product_std_price: price,
  product_min_price: min,
  product_default_price: isUsual,
  updated_at: MADE,
  active_status: 1,
});

/**
 * An offer for customer C1 without a price, quantity or unit. The overrides are spread last, so a
 * test can also blank the customer to address a category or everybody.
 */
const tier = (product_price_id: number, more: Draft<'product_special_price'>) => ({
  product_price_id,
  product_code: 'TEA',
  cust_code: 'C1',
  disc_1: 0,
  disc_2: 0,
  disc_3: 0,
  date_from: NONE,
  date_to: NONE,
  active_status: 1,
  mix_discount: '',
  ...more,
});

// The numbers that most expectations build on: a piece costs 5 and at least 4, a carton costs 48
// and at least 40, and warehouse HQ holds 5 pieces. The piece is the default unit, and C1 belongs
// to category GOLD.
beforeAll(async () => {
  currentLanguage.setLang('en');
  db = await openEmptyCompany();
  setDocumentType(SALES);
  db.upsert('product_table', {
    product_id: 1,
    product_code: 'TEA',
    product_name: 'Tea',
    updated_at: MADE,
    wh_stock: [{ uniqueCode: '1', wh_code: 'HQ', uom_name: 'PCS', ready_st_qty: 5, active_status: 1 }],
  });
  db.upsert('product_uom_price_table', [unit(1, 'PCS', 5, 4, 1), unit(2, 'CTN', 48, 40)]);
  db.upsert('customer_table', { cust_id: 1, cust_code: 'C1', cust_price_tag: 'GOLD' });
  await storePref(ORDER_CUSTCODE, 'C1');
});

// Restores the autofill settings before each test, because several tests switch the price off with
// '-1'.
beforeEach(() => {
  deviceStore.set('autofill_price', '1');
  deviceStore.set('autofill_discount', '1');
  deviceStore.set('lastdiscount', '1');
});

// Removes offers, priorities and draft lines, and returns to customer C1. Unit prices aren't reset
// here, so a change to them lasts into later tests unless the test puts them back.
afterEach(() => {
  clearFlags();
  deviceStore.set('forceReplacePricePriority', '-1');
  db.from('product_special_price').delete();
  db.from('preference_user').where({ pref_name: 'pricePriorityAction' }).delete();
  newDocument(db, SALES).clear();
  storePref(ORDER_CUSTCODE, 'C1');
});

/** Opens a line, applies the steps, and returns the entry with the figures to store. */
const enter = (steps: readonly Step[] = [], cart_id?: number) => {
  const { context, entry } = openLine(db, newDocument(db, SALES), { product_code: 'TEA', cart_id });
  // Each step gets the entry left by the one before it, and all of them share the context made on
  // opening. Prices are calculated once at the end, so the order of the steps matters only through
  // what they leave in the entry.
  const after = steps.reduce((before, step) => step(before, context), entry);
  return { context, entry: after, figures: priced(after, context) };
};

/**
 * Makes a step that acts as if the server's reply about an earlier sale had just arrived. It
 * passes through the same conversion to the old row format as real replies. The remark 'chilled'
 * is there to show that it is not copied to the new line.
 */
const lastSale = (unit_price: number, unit_uom: string, discount: '%' | '$' | 'mix' = '%', value = 10) =>
  foundHistory(
    newPriceHistoryObjToOld([
      earlierSale({
        doc_code: 'INV1',
        product_code: 'TEA',
        product_name: 'Tea',
        unit_price,
        unit_uom,
        quantity: 1,
        sub_total: unit_price,
        discount: [{ type: discount, value }],
        salesperson_remark: 'chilled',
        doc_date: '2026-03-01',
        cust_code: 'C1',
        cust_company_name: 'Ali',
      }),
    ]),
  );

/**
 * Writes the line only if the checks return figures, and otherwise resolves to false. A plain
 * refusal resolves without an answer, and its message can be read afterwards. A question keeps the
 * promise pending, so such tests start saving, tap in the dialog and only then await the result.
 */
const save = async (steps: readonly Step[], cart_id?: number): Promise<boolean> => {
  const { context, figures } = enter(steps, cart_id);
  const verdict = await checked(figures, context, texts);
  return typeof verdict === 'object' && writeLine(verdict, context, texts);
};

/**
 * Opens the draft anew each time, so the result shows what was stored and not what an earlier
 * object remembers.
 */
const lines = () => newDocument(db, SALES).lines();

describe('the price of a new line', () => {
  // In the net case, 10 less 10% and then 5% is 8.55, and two pieces cost 17.10. The second
  // discount field stays empty, because the reductions are already in the price. A price from 12
  // pieces isn't suggested for one piece, and a typed price survives a sale that arrives later.
  test.each<[string, FeatureFlags, Draft<'product_special_price'>[], Step[], object]>([
    ['the list price', {}, [], [], { unitPrice: '5.00', defUOM: 'PCS', total: 5 }],
    [
      'the special price for one piece, in its unit',
      { app_special_price: '1' },
      [{ product_price: 45, product_uom: 'CTN', quantity: 1 }],
      [],
      { unitPrice: '45.00', defUOM: 'CTN' },
    ],
    [
      'the list price while no special price holds for one piece',
      { app_special_price: '1' },
      [{ product_price: 4.2, product_uom: 'PCS', quantity: 12 }],
      [],
      { unitPrice: '5.00', defUOM: 'PCS' },
    ],
    [
      'a special price net of its discounts',
      { app_special_price: '1', app_special_calc_disc: '1', app_multi_discount: '1' },
      [{ product_price: 10, disc_1: 10, disc_2: 5, quantity: 1 }],
      [typedQuantity('2')],
      { unitPrice: '8.55', discount_2_amt: '', total: 17.1 },
    ],
    [
      'unchanged by an earlier sale that arrives after the user typed a price',
      {},
      [],
      [typedPrice('4.5'), lastSale(3, 'CTN')],
      { unitPrice: '4.5', defUOM: 'PCS' },
    ],
  ])('is %s', (_what, settings, tiers, steps, expected) => {
    // Flags and offers must be in place before the line is opened, as its context and first
    // suggestion depend on them.
    Object.assign(flags, settings);
    db.upsert(
      'product_special_price',
      tiers.map((more, index) => tier(index + 1, more)),
    );
    expect(enter(steps).figures).toMatchObject(expected);
  });

  const ended = { date_to: MADE };
  const later = { date_from: new Date('2999-01-01') };
  const forCategory = { cust_code: '', price_cat: 'GOLD' };
  const forAll = { cust_code: '' };

  // Each offer's price equals its id, so '2.00' proves that the second one was used. The last
  // column lists the ids in the context's offers. It can contain an ended one: when all have
  // ended, the list price 5.00 applies although id 1 is still listed.
  test.each<[string, FeatureFlags, Draft<'product_special_price'>[], string, number[]]>([
    ["the category's has ended", {}, [{ ...forCategory, ...ended }, {}, ended], '2.00', [1, 2]],
    ["the category's begins later", {}, [{ ...forCategory, ...later }, {}], '2.00', [1, 2]],
    ["the customer's has ended", { first_priority_cust: '1' }, [ended, forCategory], '2.00', [1, 2]],
    ['their own has ended', { app_either_one: '1' }, [ended, forAll], '2.00', [1, 2]],
    ['one of the category is valid', {}, [{ ...forCategory, ...ended }, forCategory, {}], '2.00', [1, 2]],
    ['all have ended', {}, [{ ...forCategory, ...ended }, ended], '5.00', [1]],
  ])('is the next special price that is valid today if %s', (_what, settings, tiers, unitPrice, offered) => {
    Object.assign(flags, { app_special_price: '1' }, settings);
    // The overrides come after the price and quantity, so a case only states what sets its offer
    // apart, such as the customer or the dates.
    db.upsert(
      'product_special_price',
      tiers.map((more, index) => tier(index + 1, { product_price: index + 1, quantity: 1, ...more })),
    );
    const { figures, context } = enter();
    expect(figures.unitPrice).toBe(unitPrice);
    expect(context.offers.map(({ product_price_id }) => product_price_id)).toEqual(offered);
  });

  const MIXED = { app_special_price: '1', app_mix_discount: '1' };
  // From 1 piece the price is 12 less 5%, from 12 pieces it is 10 without a discount. Thus 11
  // pieces cost 11 x 12 x 0.95 = 125.40, and 12 pieces cost 120.
  const inSteps = [
    { product_price: 12, mix_discount: '5%', quantity: 1 },
    { product_price: 10, quantity: 12 },
  ];
  const over = { disc_1: 30, date_to: MADE };

  // An offer's discount counts only while its dates and quantity hold: 100 pieces at 5 less 30%
  // make 350, while one piece stays at 5. An offer without a price reduces the list price, so 12
  // pieces less 10% cost 54. Once the user types a price, the discount that belongs to the
  // replaced price is gone as well. With two kinds switched on, the second percentage is ignored,
  // and 5 less 10% is 4.50.
  test.each<[string, FeatureFlags, Draft<'product_special_price'>[], Step[], object]>([
    ['an expired offer', { discount: '1' }, [over], [], { discount_1_amt: '', total: 5 }],
    ['an offer for a larger quantity', { discount: '1' }, [{ disc_1: 30, quantity: 100 }], [], { total: 5 }],
    [
      'an offer for this quantity',
      { discount: '1' },
      [{ disc_1: 30, quantity: 100 }],
      [typedQuantity('100')],
      { discount_1_amt: '30', total: 350 },
    ],
    [
      'an offer without a price, applied to the list price',
      { app_special_price: '1', discount: '1' },
      [{ disc_1: 10, quantity: 12 }],
      [typedQuantity('12')],
      { displayUnitPrice: '5.00', discount_1_amt: '10', total: 54 },
    ],
    [
      'its quantity, even without special prices',
      { discount: '1', on_qty_disc: '1' },
      [
        { disc_1: 5, quantity: 1 },
        { disc_1: 30, quantity: 12 },
      ],
      [typedQuantity('12')],
      { discount_1_amt: '30', total: 42 },
    ],
    ['the offer from 1 piece', MIXED, inSteps, [typedQuantity('11')], { mix_discount: '5%', total: 125.4 }],
    ['the offer from 12 pieces', MIXED, inSteps, [typedQuantity('12')], { mix_discount: '', total: 120 }],
    [
      'the offer whose price the user replaced',
      MIXED,
      inSteps,
      [typedQuantity('12'), typedPrice('9'), typedQuantity('1')],
      { mix_discount: '', total: 9 },
    ],
    [
      'the first of two kinds that are switched on',
      { discount: '1', app_multi_discount: '1' },
      [{ disc_1: 10, disc_2: 5 }],
      [],
      { discount_1_amt: '10', discount_2_amt: '', total: 4.5 },
    ],
  ])('has the discount of %s', (_what, settings, tiers, steps, expected) => {
    Object.assign(flags, settings, { first_priority_cust: '1' });
    // Without autofill the price field stays empty, so the totals come from the price that holds
    // for the quantity after the last step.
    deviceStore.set('autofill_price', '-1');
    db.upsert(
      'product_special_price',
      tiers.map((more, index) => tier(index + 1, more)),
    );
    expect(enter(steps).figures).toMatchObject(expected);
  });

  // Choosing a carton leaves the suggested 5.00 of a piece in the field, and the warning names
  // both prices. Typing a price or returning to pieces ends the mismatch, and the text is empty
  // again.
  it('warns while it is that of another unit', () => {
    const warning = (...steps: Step[]) => priceOfUnit(enter(steps).figures, true);
    expect(warning(pickedUnit('CTN'))).toBe('5.00 per PCS, 48.00 per CTN');
    expect(warning(pickedUnit('CTN'), typedPrice('47'))).toBe('');
    expect(warning(pickedUnit('CTN'), pickedUnit('PCS'))).toBe('');
  });

  // Clearing the field after choosing the carton's price must fall back to 48 for a carton, not to
  // 5 for the default piece.
  it('is that of the selected unit after its field is cleared', () => {
    const [carton] = listPrices(enter().context.units, texts).filter(({ uom }) => uom === 'CTN');
    if (!carton) throw new Error('No list price for a carton');
    const { figures } = enter([pickedPrice(carton), typedPrice('')]);
    expect(figures).toMatchObject({ defUOM: 'CTN', displayUnitPrice: '48.00', total: 48 });
  });

  // Six pieces miss the offer from 12 and cost 6 x 5 = 30, twelve cost 12 x 4 = 48. Two cartons
  // miss the offer from 6 and cost 2 x 48 = 96. Although the field is empty, the stored line gets
  // the unit price 4 that was used for the total.
  it('follows the quantity while the price field is empty, and is stored as shown', async () => {
    flags.app_special_price = '1';
    deviceStore.set('autofill_price', '-1');
    db.upsert('product_special_price', [
      tier(1, { product_price: 4, product_uom: 'PCS', quantity: 12 }),
      tier(2, { product_price: 30, product_uom: 'CTN', quantity: 6 }),
    ]);
    expect(enter([typedQuantity('6')]).figures).toMatchObject({ unitPrice: '', total: 30 });
    expect(enter([typedQuantity('12')]).figures.total).toBe(48);
    expect(enter([typedQuantity('2'), pickedUnit('CTN')]).figures.total).toBe(96);
    await save([typedQuantity('12')]);
    expect(lines()).toMatchObject([{ quantity: 12, unit_price: 4, unit_uom: 'PCS', sub_total: 48 }]);
  });
});

describe('an earlier sale that arrives late', () => {
  // Puts earlier sales ahead of list and special prices, as the position in the array becomes the
  // priority. Without these rows an arriving sale would not be shown to take over the price. The
  // outer clean-up deletes them by their preference name.
  beforeEach(() => {
    flags.discount = '1';
    const order = ['historyPriceAction', 'listPriceAction', 'specialPriceAction'];
    db.upsert(
      'preference_user',
      order.map((pref_key, pref_seq) => ({
        pref_key,
        pref_seq,
        pref_name: 'pricePriorityAction',
        pref_active: true,
        pref_salesperson: 7,
      })),
    );
  });

  // Money off is converted if the company only uses percentages: 1 off a price of 10 becomes 10%,
  // so the total is 9. As a mixed discount, 1% leaves 9.90. If no kind of discount is switched on,
  // the sale's price is used without its discount.
  test.each<[string, FeatureFlags, '%' | '$', object]>([
    ['money as a percentage', { app_multi_discount: '1' }, '$', { discount_1_amt: '10', total: 9 }],
    ['a percentage as text', { app_mix_discount: '1' }, '%', { mix_discount: '1%', total: 9.9 }],
    ['nothing without discounts', {}, '%', { discount_1_amt: '', total: 10 }],
  ])("applies its discount in the company's own kind: %s", (_what, settings, kind, expected) => {
    // Switches off the plain discount that the hook above has turned on; the case then adds its
    // own kind.
    Object.assign(flags, { discount: '0' }, settings);
    expect(enter([lastSale(10, 'PCS', kind, 1)]).figures).toMatchObject(expected);
  });

  // What the user has already chosen decides how much of the sale is used. A typed quantity or a
  // selected unit keeps both price and unit. A typed percentage is kept too but still lets the
  // price change to 4.00, whereas a typed mixed discount also holds the price at 5.00.
  test.each<[string, Step[], object]>([
    [
      'fills empty fields',
      [lastSale(45, 'CTN')],
      { unitPrice: '45.00', defUOM: 'CTN', discount_1_amt: '10', salesperson_remark: '' },
    ],
    [
      'keeps the unit after a quantity was typed',
      [typedQuantity('3'), lastSale(45, 'CTN')],
      { unitPrice: '5.00', defUOM: 'PCS', quantityVal: '3' },
    ],
    [
      'keeps a selected unit and its price',
      [pickedUnit('CTN'), lastSale(4, 'PCS')],
      { unitPrice: '5.00', defUOM: 'CTN' },
    ],
    [
      'keeps a typed discount and its kind',
      [typedDiscount(0, '2'), lastSale(4, 'PCS', '$')],
      { discount_1_amt: '2', selectedDiscountIdx: 0, unitPrice: '4.00' },
    ],
    [
      'applies an amount as an amount',
      [lastSale(4, 'PCS', '$', 1)],
      { discount_1_amt: '1', selectedDiscountIdx: 1 },
    ],
    [
      'keeps a typed mixed discount',
      [typedMix('5%+0+0'), lastSale(4, 'PCS', 'mix', 20)],
      { mix_discount: '5%+0+0', unitPrice: '5.00' },
    ],
  ])('%s', (_what, steps, expected) => {
    expect(enter(steps).figures).toMatchObject(expected);
  });
});

// The first line has C1's price of 4 for 12 pieces, the second the list price of a carton. For C1
// both match. C2 gets pieces at 3, so only the line in pieces differs, while the carton has no
// special price for either customer.
it('finds lines at other prices after a change of customer', async () => {
  Object.assign(flags, { app_special_price: '1' });
  db.upsert('customer_table', { cust_id: 2, cust_code: 'C2', cust_price_tag: 'SILVER' });
  db.upsert('product_special_price', [
    tier(1, { product_price: 4, product_uom: 'PCS', quantity: 12 }),
    tier(2, { product_price: 3, product_uom: 'PCS', quantity: 1, cust_code: 'C2' }),
  ]);
  await save([typedQuantity('12'), changed({ salesperson_remark: 'A' })]);
  await save([typedQuantity('2'), pickedUnit('CTN'), typedPrice('48')]);
  // A function, because the same lines have to be compared again after the customer has changed.
  const others = () => linesAtOtherPrices(db, newDocument(db, SALES)).map((line) => line.unit_uom);
  expect(others()).toEqual([]);
  await storePref(ORDER_CUSTCODE, 'C2');
  expect(others()).toEqual(['PCS']);
});

describe('an existing line', () => {
  // Puts a line straight into the document, past the entry screen's steps and checks. Its total is
  // 2 x 48 - 3 = 93, as the discount is an amount of money and not a percentage.
  const put = (): number => {
    newDocument(db, SALES).put({
      product_code: 'TEA',
      product_name: 'Tea',
      quantity: 2,
      unit_price: 48,
      unit_uom: 'CTN',
      discount_method: API_DiscountMoneyType,
      discount_1: 3,
      salesperson_remark: 'COLD',
    });
    return lines()[0]?.cart_id ?? 0;
  };

  it('is opened unchanged, whatever the current prices are, and stays the same when saved', async () => {
    // Each of these settings could alter the line if it were priced afresh: the custom calculation
    // doubles the quantity, and the special price is far below the stored one. The earlier sale
    // applied below must not change anything either.
    Object.assign(flags, {
      discount: '1',
      app_special_price: '1',
      apr_custom_calc: 'quantityVal = quantityVal * 2',
    });
    deviceStore.set('forceReplacePricePriority', '1');
    db.upsert('product_special_price', tier(1, { product_price: 4, product_uom: 'PCS', quantity: 1 }));
    const id = put();
    const before = lines();
    expect(before).toMatchObject([{ sub_total: 93 }]);
    expect(enter([lastSale(1, 'CTN')], id).figures).toMatchObject({
      unitPrice: '48.00',
      defUOM: 'CTN',
      quantityVal: '2',
      discount_1_amt: '3',
      selectedDiscountIdx: 1,
      salesperson_remark: 'COLD',
      total: 93,
    });
    expect(await save([], id)).toBe(true);
    // Includes the random id, so the test also fails if saving replaced the row with a similar new
    // one.
    expect(lines()).toMatchObject(
      before.map(({ cart_id, quantity, unit_price, unit_uom, discount_1, sub_total, random_id }) => ({
        ...{ cart_id, quantity, unit_price, unit_uom, discount_1, sub_total, random_id },
      })),
    );
  });

  it('keeps every text when it is saved unchanged', async () => {
    flags.app_mix_discount = '1';
    const product = {
      product_code: 'TEA',
      product_name: 'Tea',
      product_remark: 'Green',
      product_desc: 'Bags',
    };
    db.upsert('product_table', product);
    // Takes the text columns from the schema, so a text column added later is covered without
    // changing this test.
    const columns = Object.entries(tables.order_cart_table.fields).filter(([, { kind }]) => kind === 'text');
    // The later spreads overwrite the generated texts where a column needs a meaningful value, so
    // their order matters.
    const line = {
      // Valid as a plain text and as a JSON record.
      ...Object.fromEntries(columns.map(([name]) => [name, `{"CODE":"${name.toUpperCase()}"}`])),
      ...{ ...product, cust_code: 'C1', doc_type: SALES, parent: '', unit_uom: 'CTN' },
      ...{ discount_method: 'PercentDiscountType', discount_1: 0, discount_2: 0, discount_3: 0 },
      ...{ mix_discount: '5%', quantity: 2, unit_price: 48 },
    };
    newDocument(db, SALES).put(line);
    const before = lines();
    expect(before).toMatchObject([line]);
    expect(await save([], before[0]?.cart_id)).toBe(true);
    expect(lines()).toEqual(before);
  });

  it('of a saved document gets the special price for its unit, if the salesperson has chosen that', () => {
    flags.app_special_price = '1';
    deviceStore.set('forceReplacePricePriority', '1');
    db.upsert('order_table', {
      ...{ order_id: 'SO1', random_id: '1', order_date: '2026-03-05', order_remark: '', order_status: 0 },
      ...{ salesperson_id: 7, doc_type: SALES, cust_code: 'C1' },
    });
    const document = savedDocument(db, 'SO1');
    if (!document) throw new Error('The document was not found');
    document.put({ product_code: 'TEA', quantity: 2, unit_price: 47, unit_uom: 'CTN' });
    // Opens the line again on each call, because the offers change between the two expectations.
    const opened = () =>
      openLine(db, document, { product_code: 'TEA', cart_id: document.lines()[0]?.cart_id });
    // This offer is for pieces, so the line in cartons keeps its price of 47. Only the carton's
    // offer added next replaces it with 45.
    db.upsert('product_special_price', tier(1, { product_price: 4, product_uom: 'PCS', quantity: 1 }));
    expect(opened().entry).toMatchObject({ unitPrice: '47.00', defUOM: 'CTN' });
    db.upsert('product_special_price', tier(2, { product_price: 45, product_uom: 'CTN', quantity: 1 }));
    expect(opened().entry).toMatchObject({ unitPrice: '45.00', defUOM: 'CTN' });
  });

  // Merging adds up each part: 6 + 4 pieces make 10 at 5 each, so 50, the free pieces grow from 2
  // to 3, and the variant's own quantity becomes 10. If one part were left behind, the label or
  // the free goods would contradict the line's quantity.
  it('is merged with more of the same goods, including free pieces and variants', async () => {
    const size = { unique_id: '8', product_attribute_id: 8, product_code: 'TEA', attribute_name: 'Size' };
    const variant = { ...size, attribute_value: 'S', available_qty: 9, sequence_no: 1, active_status: 1 };
    await save([changedVariant(variant, 6), changed({ focItemQuantity: 2 })]);
    const saving = save([changedVariant(variant, 4), changed({ focItemQuantity: 1 })]);
    expect(await tapInDialog(texts.merge_qty)).toBe(texts.existing_item);
    expect(await saving).toBe(true);
    const [line, ...others] = lines();
    expect(others).toEqual([]);
    expect(line).toMatchObject({ quantity: 10, sub_total: 50, children: [{ child_qty: 3 }] });
    expect(line?.attributes.map(({ attribute_quantity }) => attribute_quantity)).toEqual([10]);
    expect(getAttributeLabel(enter([], line?.cart_id).entry, texts)).toBe('Size: S x 10');
  });

  // The first remark wins, stored in capitals, and the second one is dropped while the quantities
  // are added.
  it('keeps its remark when more of the same goods are merged', async () => {
    await save([changed({ salesperson_remark: 'cold' })]);
    const saving = save([changed({ salesperson_remark: 'warm' })]);
    await tapInDialog(texts.merge_qty);
    await saving;
    expect(lines()).toMatchObject([{ quantity: 2, salesperson_remark: 'COLD' }]);
  });

  // Both discounts have the value 1, but one is a percentage and the other an amount, so merging
  // them would change the price of one. Together with the two batches this makes four lines.
  it('stays separate from the same goods of another batch or with another kind of discount', async () => {
    flags.discount = '1';
    await save([changed({ batch_no: { batch_code: 'A' } })]);
    await save([changed({ batch_no: { batch_code: 'B' } })]);
    await save([typedDiscount(0, '1')]);
    await save([typedDiscount(0, '1'), pickedDiscountKind(1)]);
    expect(lines()).toHaveLength(4);
  });
});

/**
 * The same goods appear in two rows of 3 and 2 pieces. The quantity that can be returned is their
 * sum, so 5 is accepted and 6 refused in the tests below.
 */
const invoice = {
  invoice_code: 'INV9',
  invoice_details: [3, 2].map((quantity) => ({
    ...{ item_code: 'TEA', item_name: 'Tea', uom: 'PCS', ref_no: '' },
    item_price: 4.5,
    quantity,
  })),
};

describe('returned goods', () => {
  // Two cartons at 110 each. The unit is in small letters, whereas the product's unit is 'CTN', so
  // the tests also cover matching without regard to case.
  const byCarton = {
    invoice_code: 'INV8',
    invoice_details: [{ ...invoice.invoice_details[0], item_price: 110, quantity: 2, uom: 'ctn' }],
  } as typeof invoice;
  // The steps follow the order in use: the return starts, the invoice sets price and unit, then
  // the quantity is typed.
  const back = (quantity: string) => [startedReturn, pickedInvoice(byCarton), typedQuantity(quantity)];

  it("have the invoice's price and unit, without today's minimum and offers, until the return is cancelled", async () => {
    Object.assign(flags, { app_minimum_price: '1', app_special_price: '1', app_special_price_prompt: '1' });
    db.upsert('product_special_price', tier(1, { product_price: 60, product_uom: 'CTN', quantity: 1 }));
    // Raises the carton's minimum to 120, above the invoice's 110. The return is still saved at
    // 110, while the same line without the return gets the offer of 60.
    db.upsert('product_uom_price_table', unit(2, 'CTN', 48, 120));
    expect(enter([...back('1'), stoppedReturn]).figures).toMatchObject({ unitPrice: '60.00', defUOM: 'CTN' });
    expect(await save(back('1'))).toBe(true);
    expect(lines()).toMatchObject([{ quantity: 1, unit_price: 110, unit_uom: 'CTN', is_return: true }]);
    // Puts the carton's usual minimum back, since the clean-up after each test doesn't touch unit
    // prices.
    db.upsert('product_uom_price_table', unit(2, 'CTN', 48, 40));
  });

  // During a return an empty field means the invoice's 110 and not a current price. After the
  // return is cancelled, it means the usual 5 for a piece.
  it("keep the invoice's price while the field is empty", () => {
    expect(enter([...back('1'), typedPrice('')]).figures).toMatchObject({ defUOM: 'CTN', total: 110 });
    expect(enter([...back('1'), stoppedReturn, typedPrice('')]).figures.total).toBe(5);
  });

  // A missing price must not be read as 0, or the goods would be returned for nothing. The line
  // keeps its own price of 5.
  it.each([undefined, null, '', false])('keep their price if the invoice has none (%j)', (item_price) => {
    const [sold] = invoice.invoice_details;
    const untidy = outstandingInvoice({ ...invoice, invoice_details: [{ ...sold, item_price }] });
    expect(enter([startedReturn, pickedInvoice(untidy)]).figures.total).toBe(5);
  });

  it('still lack the invoice of a former customer if none is found for the present one', async () => {
    await save(back('1'));
    const [line] = lines();
    // Updates the saved return in place, as the line's id is passed along, and marks its invoice
    // as lost.
    newDocument(db, SALES).put({ return_item: LOST_INVOICE }, line?.cart_id);
    // Saving without an invoice keeps the mark, so the line doesn't pass for a settled return.
    // Choosing an invoice replaces the mark with that invoice as JSON.
    expect(await save([startedReturn, withoutInvoice], line?.cart_id)).toBe(true);
    expect(lines()).toMatchObject([{ is_return: true, return_item: LOST_INVOICE }]);
    expect(await save([startedReturn, pickedInvoice(byCarton)], line?.cart_id)).toBe(true);
    expect(lines()).toMatchObject([{ return_item: JSON.stringify(byCarton) }]);
  });

  // Two cartons were sold. With one already on a line, two more would make three and are refused,
  // and changing the first line's quantity directly obeys the same limit.
  it("can't exceed the sold quantity, across all lines and in each unit", async () => {
    await save(back('1'));
    expect(await save(back('2'))).toBe(false);
    expect(await tapInDialog(0)).toBe(texts.quantity_not_more_outs);
    const [line] = lines();
    expect(newDocument(db, SALES).setQuantity(line?.cart_id ?? 0, 3)).toBe(false);
    expect(newDocument(db, SALES).setQuantity(line?.cart_id ?? 0, 2)).toBe(true);
    db.upsert('product_uom_price_table', { ...unit(2, 'CTN', 48, 40), product_uom_rate: 12 });
    // With 12 pieces to a carton, the invoice's price becomes 110 / 12 = 9.17 per piece. The two
    // sold cartons equal 24 pieces, so 25 are too many. The opened line already holds two cartons,
    // which aren't counted a second time.
    const { figures, context } = enter([...back('1'), pickedUnit('PCS')], line?.cart_id);
    expect(figures.unitPrice).toBe('9.17');
    expect(['24', '25'].map((quantityVal) => exceedsInvoice({ ...figures, quantityVal }, context))).toEqual([
      false,
      true,
    ]);
  });
});

describe('before it is saved, a line', () => {
  // Each case breaks one rule and expects that rule's message. The carton at 39 shows that the
  // minimum belongs to the unit: it is far above the 4 of a piece but below the 40 of a carton.
  test.each<[string, FeatureFlags, Step[], string]>([
    ['needs a batch', { app_restrictions: { add_product: ['must_batch'] } }, [], texts.sel_batch],
    [
      'needs enough stock in its batch',
      { app_restrictions: { add_product: ['must_batch'] } },
      [changed({ batch_no: { quantity: 2 } }), typedQuantity('3')],
      texts.neg_batch,
    ],
    [
      'needs a length that can be read',
      {},
      [typedLength({ formatted: '6' }), changed({ isLengthWrong: true })],
      entryText('no_length'),
    ],
    ['needs a unit', {}, [changed({ defUOM: '' })], texts.no_uom],
    ['needs a price', { app_zero_price: { sales: '1' } }, [typedPrice('0')], texts.zero_price_alert],
    [
      "can't return more than was sold",
      {},
      [startedReturn, pickedInvoice(invoice), typedQuantity('6')],
      texts.quantity_not_more_outs,
    ],
    ['needs an invoice for a return', {}, [startedReturn, typedQuantity('50')], entryText('awaits_invoices')],
    ['needs a plausible quantity', {}, [typedQuantity('955000000')], texts.invalid_qty],
    [
      "costs at least its own unit's minimum",
      { app_minimum_price: '1' },
      [pickedUnit('CTN'), typedPrice('39')],
      texts.na_sell,
    ],
  ])('%s', async (_what, settings, steps, message) => {
    Object.assign(flags, settings);
    expect(await save(steps)).toBe(false);
    expect(await tapInDialog(0)).toBe(message);
    // Besides showing the message, a refusal must leave the document empty.
    expect(lines()).toEqual([]);
  });

  // The total is left out if either the cart or product entry hides it. The line is saved first,
  // so that the document's total already contains it; the second line is opened only for its
  // figures and never saved.
  it.each<[string, object, string]>([
    ['the total', {}, 'Document total: 10.00'],
    ['no total that the cart hides', { cart: ['grand_total'] }, ''],
    ['no total that product entry hides', { add_product: ['sub_total'] }, ''],
  ])('is named after it was added, with %s', async (_what, app_restrictions, total) => {
    flags.app_restrictions = app_restrictions as FlagValue;
    await save([typedQuantity('2')]);
    const { context, figures } = enter([typedQuantity('2')]);
    expect(addedText(figures, context)).toBe(['2 PCS Tea added', total].filter(Boolean).join('\n'));
  });

  // Seven pieces cost 35, and 7 off is shown as 20%, leaving 28. The stored line still holds the
  // amount: at 14 pieces the total is 70 - 7 = 63, whereas 20% would have given 56.
  it('keeps money off as a percentage after the company changed to three percentages', async () => {
    flags.discount = '1';
    await save([typedQuantity('7'), typedDiscount(0, '7'), pickedDiscountKind(1)]);
    clearFlags();
    flags.app_multi_discount = '1';
    const [line] = lines();
    const { figures } = enter([], line?.cart_id);
    expect(figures).toMatchObject({ discount_1_amt: '20', total: 28 });
    newDocument(db, SALES).setQuantity(line?.cart_id ?? 0, 14);
    expect(lines()).toMatchObject([{ sub_total: 63 }]);
  });

  // Without a suggestion, an empty price is refused, but a typed 0 counts as a decision and is
  // accepted. Delivery on behalf needs no price at all. The last line resets the setting, which
  // the shared hooks don't cover.
  it('needs an entered price where none is suggested, if only 0', async () => {
    deviceStore.set('disablepricepriority', '1');
    expect(await save([])).toBe(false);
    expect(await tapInDialog(0)).toBe(texts.zero_price_alert);
    expect(await save([toggledDeliveryOnBehalf])).toBe(true);
    expect(await save([typedPrice('0')])).toBe(true);
    deviceStore.set('disablepricepriority', '-1');
  });

  // These lines are free or returned and must still pass. Without a price, 3 off would give a
  // total of -3, so the discount is stored as 0 too. Returning 5 pieces uses up exactly what the
  // invoice's two rows contain.
  test.each<[string, FeatureFlags, Step[], object]>([
    [
      'can be free when delivered on behalf',
      { app_zero_price: { sales: '1' }, app_minimum_price: '1' },
      [toggledDeliveryOnBehalf],
      { unit_price: 0, sub_total: 0, is_dob: true },
    ],
    [
      'never has a negative total when it is free',
      { discount: '1' },
      [typedDiscount(0, '3'), pickedDiscountKind(1), toggledDeliveryOnBehalf],
      { discount_1: 0, sub_total: 0 },
    ],
    [
      'can be free when it includes free pieces',
      { app_zero_price: { sales: '1' } },
      [typedPrice('0'), changed({ focItemQuantity: 2 })],
      { unit_price: 0, parent: 'FOC', hasFoc: true },
    ],
    [
      'can return sold goods at their original price',
      {},
      [startedReturn, pickedInvoice(invoice), typedQuantity('5')],
      { quantity: 5, unit_price: 4.5, is_return: true, children: [] },
    ],
  ])('%s', async (_what, settings, steps, expected) => {
    Object.assign(flags, settings);
    expect(await save(steps)).toBe(true);
    expect(lines()).toMatchObject([expected]);
  });

  // The minimum is 4, and the offer of 3.50 starts at 12 pieces. One piece at 3.50 fails because
  // the offer doesn't hold yet, and 12 pieces at 3.40 fail because the price is below the offer
  // itself.
  it("can cost less than the minimum only at the company's own offer for that quantity", async () => {
    Object.assign(flags, { app_minimum_price: '1', app_special_price: '1' });
    db.upsert('product_special_price', tier(1, { product_price: 3.5, product_uom: 'PCS', quantity: 12 }));
    expect(await save([typedPrice('3.5'), typedQuantity('12')])).toBe(true);
    for (const steps of [[typedPrice('3.5')], [typedPrice('3.4'), typedQuantity('12')]]) {
      expect(await save(steps)).toBe(false);
      expect(await tapInDialog(0)).toBe(texts.na_sell);
    }
  });

  // The limit of one is reached by the first save. Saving again with that line's id changes it
  // without adding another, so the limit doesn't stand in the way.
  it("can't be added beyond the limit, but an existing one can change", async () => {
    flags.restrict_num_items = '1';
    await save([]);
    expect(await save([typedPrice('4')])).toBe(false);
    expect(await tapInDialog(0)).toBe('Cannot add more than 1 item');
    expect(await save([typedPrice('4')], lines()[0]?.cart_id)).toBe(true);
    expect(lines()).toMatchObject([{ unit_price: 4 }]);
  });

  // Both offers start at 12, but only the one in pieces fits the line. After the user accepts, the
  // line is saved at the offered price, 12 x 4 = 48.
  it('is offered the special price for its quantity and unit', async () => {
    Object.assign(flags, { app_special_price: '1', app_special_price_prompt: '1' });
    db.upsert('product_special_price', [
      tier(1, { product_price: 4, product_uom: 'PCS', quantity: 12 }),
      tier(2, { product_price: 30, product_uom: 'CTN', quantity: 12 }),
    ]);
    const saving = save([typedQuantity('12')]);
    expect(await tapInDialog(texts.yes_caps)).toBe(
      "Equal or more than 12 PCS of 'Tea' can be offered at 4.00 . Do you want to replace price 5.00 to 4.00 ?",
    );
    await saving;
    expect(lines()).toMatchObject([{ unit_price: 4, sub_total: 48 }]);
  });

  // Five pieces equal the stock and are saved without a question. Six exceed it, and cancelling
  // leaves only the first line.
  it('asks for confirmation when the default warehouse has too little stock', async () => {
    flags.app_insufficient_qty = '1';
    await storePref('default_warehouse', 'HQ');
    expect(await save([typedQuantity('5')])).toBe(true);
    const saving = save([typedQuantity('6'), typedPrice('4')]);
    expect(await tapInDialog('CANCEL')).toBe(texts.not_enough_stock);
    expect(await saving).toBe(false);
    expect(lines()).toHaveLength(1);
  });
});

test('a reopened line shows which price it uses', async () => {
  flags.app_special_price = '1';
  db.upsert('product_special_price', [tier(1, { product_price: 4.5, quantity: 1, product_uom: 'PCS' })]);
  db.upsert('product_special_price', [tier(2, { product_price: 4.2, quantity: 12, product_uom: 'PCS' })]);
  // Saves a line, reopens it and finds the price it matches. The draft is cleared afterwards, so
  // each call starts with an empty document and isn't affected by the line before.
  const sourceAfter = async (...steps: Step[]) => {
    await save(steps);
    const { context, entry } = enter([], lines().at(-1)?.cart_id);
    newDocument(db, SALES).clear();
    await storePref(ORDER_CUSTCODE, 'C1');
    return priceInForce(entry, context);
  };
  // The source is recognised by its price: 4.20 belongs to the offer from 12 pieces, and 4.50 to
  // the one from a single piece even though 12 were ordered. A price of 5 is the list price, and
  // 4.90 matches nothing.
  expect(await sourceAfter(typedPrice('4.2'), typedQuantity('12'))).toMatchObject({ quantity: 12 });
  expect(await sourceAfter(typedPrice('4.5'), typedQuantity('12'))).toMatchObject({ quantity: 1 });
  expect(await sourceAfter(typedPrice('5'))).toMatchObject({ price_type: PREF_LIST_PRICE });
  expect(await sourceAfter(typedPrice('4.9'))).toBeUndefined();
});

test("calculates the company's fields and stores them in the remark", async () => {
  // The first option's formula fills the state 'weight', which the second option displays through
  // its key. The third has no key and stays empty until something is entered.
  const group: LineGroup = {
    code: 'g',
    name: 'Weights',
    type: 'input',
    document: SALES,
    options: [
      { name: 'Pieces', value: 'a', formula: '@value*2', state: 'weight' },
      { name: 'Weight', value: 'b', format: { key: '@weight', type: 'number' } },
      { name: 'Grade', value: 'c', format: { key: null, type: 'text' } },
    ],
  };
  const typed = (value: string) =>
    enteredField(group, {
      ...{ code: 'g', title: 'Weights', item: group.options[0], selected: 0, type: 'input' },
      value,
    });
  const { figures } = enter([typed('3.5')]);
  // The entered 3.5 stays as typed, and the calculated 3.5 x 2 appears as 7.00.
  expect([0, 1, 2].map((place) => fieldText(figures, group, place))).toEqual(['3.5', '7.00', '']);
  const perPiece = { ...group.options[0], formula: '@value*quantityVal' };
  const weighed = enteredField(group, {
    ...{ code: 'g', title: 'Weights', item: perPiece, selected: 0, type: 'input', value: '3.5' },
  });
  // The setting holds the groups, and the options in them, as objects with numbered keys instead
  // of arrays.
  flags.app_addproduct_udf = { 1: { ...group, options: { ...group.options } } } as unknown as FlagValue;
  // The quantity is typed after the value, so the formula has to be calculated again: 3.5 x 4 =
  // 14.00.
  expect(fieldText(enter([weighed, typedQuantity('4')]).figures, group, 1)).toBe('14.00');
  // A value that isn't a number leaves the earlier selections as they were.
  expect(enter([typed('3.5'), typed('x')]).figures.udfSelections).toEqual(figures.udfSelections);
  await save([typed('3.5')]);
  const [line] = lines();
  // The remark column holds JSON, whose str is the readable text. The empty grade is left out of
  // it.
  expect(JSON.parse(line?.salesperson_remark ?? '').str).toBe('Weights: 3.5\nWeight: 7.00');
  expect(enter([], line?.cart_id).entry.udfSelections).toEqual(figures.udfSelections);

  // With prefilled remarks, the chosen text goes before the groups in the same column. Reopening
  // the line has to take both apart again, or the groups' text would be added to the remark on the
  // next save.
  flags.app_remark_prefilled = ['Keep cool'];
  await save([changed({ salesperson_remark: 'KEEP COOL' })], line?.cart_id);
  expect(JSON.parse(lines()[0]?.salesperson_remark ?? '').str).toBe('KEEP COOL\nWeights: 3.5\nWeight: 7.00');
  expect(enter([], line?.cart_id).entry).toMatchObject({
    salesperson_remark: 'KEEP COOL',
    udfSelections: figures.udfSelections,
  });
});

// Only an explicit 0, '0' or false switches editing off here. A missing, empty or 'null' value
// leaves the option editable, so an ordinary truth test would be wrong.
it.each([
  [undefined, true],
  [null, true],
  ['', true],
  ['null', true],
  ['1', true],
  [0, false],
  ['0', false],
  [false, false],
])('offers a text whose option is editable: %j', (editable, isOffered) => {
  expect(isEditable({ editable })).toBe(isOffered);
});
