/*
 * Tests price lookups on one small company that is filled once and shared by all tests. The first
 * test starts without a selected customer and then selects one, which changes the prices found.
 * The others read the product's details and the offers in a customer's own order. The last one
 * adds a price and sets flags, so the order of the tests matters.
 */
import { beforeAll, expect, it } from 'vitest';
import { storePref } from '@/api/preferences';
import { ORDER_CUSTCODE } from '@/foundation/constants/keys';
import { SALES } from '@/foundation/constants/values';
import { setDocumentType } from '@/foundation/state/currentDocumentType';
import { flags, runtime } from '@/foundation/state/flags';
import { deviceStore } from '@/platform/deviceStore';
import { companyDB } from '@/storage/files/companyDB';
import { openEmptyCompany } from '@/storage/files/testCompanyFile';
import type { Draft } from '@/storage/schema/tables';
import { getPriceDetailsByProductCode, getSpecialPrice, getSpecialPriceV2 } from './prices';
import { getProductInfoByCode_SelfOrder, getProductWithImageByCode } from './products';

/**
 * Both dates of a special price default to this one; the product details show it as an empty text.
 */
const NONE = new Date('1971-12-16T00:00:00Z');
const MADE = new Date('2026-03-05T01:30:00Z');

/**
 * By default a price is active and applies to no particular category or customer. `more` is spread
 * last, so it overrides any default.
 */
const special = (
  product_price_id: number,
  more: Draft<'product_special_price'>,
): Draft<'product_special_price'> => ({
  product_price_id,
  product_code: 'MILO',
  price_cat: '',
  cust_code: '',
  price_remark: '',
  disc_1: 0,
  disc_2: 0,
  disc_3: 0,
  date_from: NONE,
  date_to: NONE,
  active_status: 1,
  mix_discount: '',
  product_uom: 'pkt',
  ...more,
});

// Codes deliberately differ in case, such as 'milo' and 'MILO' or 'Gold' and 'GOLD', because the
// lookups have to match them regardless.
beforeAll(async () => {
  const db = await openEmptyCompany();
  db.upsert('product_table', {
    product_id: 4,
    product_code: 'MILO',
    product_name: 'Milo 1kg',
    product_desc: '<b>Malt</b> drink',
    search_def_image_web: 'milo.png',
    updated_at: MADE,
    wh_stock: [
      { uniqueCode: '1', wh_code: 'HQ', ready_st_qty: 3 },
      { uniqueCode: '2', wh_code: 'HQ', ready_st_qty: 4 },
      { uniqueCode: '3', wh_code: 'OLD' },
    ],
  });
  db.upsert('client_warehouse', [{ wh_code: 'HQ' }, { wh_code: 'OLD', wh_status: 0 }]);
  db.upsert('product_uom_price_table', {
    product_uom_price_id: 1,
    product_code: 'milo',
    product_uom: 'pkt',
    product_uom_rate: 1,
    product_std_price: 20,
    product_min_price: 18,
    updated_at: MADE,
    active_status: 1,
  });
  db.upsert('customer_table', {
    cust_id: 1,
    cust_code: '300-A',
    cust_company_name: 'Kedai Ali',
    cust_price_tag: 'GOLD',
  });
  // For MILO there is a category price from 10 pieces, one for the customer, an inactive one and
  // one for everybody from 3 pieces. For TEA, the category's price has ended while the customer's
  // has no end.
  db.upsert('product_special_price', [
    special(1, { price_cat: 'Gold', product_price: 15, quantity: 10, disc_1: 5 }),
    special(2, { cust_code: '300-A', product_price: 16, quantity: 1, date_to: MADE }),
    special(3, { price_cat: 'GOLD', product_price: 1, active_status: 0 }),
    special(4, { product_price: 19, quantity: 3 }),
    special(6, { product_code: 'TEA', price_cat: 'GOLD', product_price: 3, quantity: 1, date_to: MADE }),
    special(7, { product_code: 'TEA', cust_code: '300-A', product_price: 4, quantity: 1 }),
  ]);
  setDocumentType(SALES);
});

it('uses the customer selected for the document', async () => {
  // Without a customer the short form returns '0'; with `true` the same lookup returns an object
  // whose customer is "-1".
  expect(await getSpecialPriceV2('MILO', 12)).toBe('0');
  expect(await getSpecialPriceV2('MILO', 12, true)).toEqual({ customer: '-1', priceList: [], selected: {} });
  expect(await getPriceDetailsByProductCode('MILO')).toMatchObject({ extraPrice: {} });

  await storePref(ORDER_CUSTCODE, '300-a');
  // 12 pieces reach the minimum of 10, so the category's price of 15 is selected.
  expect(await getSpecialPriceV2('milo', 12)).toMatchObject({
    customer: '300-a',
    priceList: [{ product_price_id: 1 }],
    selected: { product_price: 15 },
  });
  // 9 pieces are too few for it. The short form returns '0', while the long form still lists the
  // price but selects none.
  expect(await getSpecialPriceV2('MILO', 9)).toBe('0');
  expect(await getSpecialPriceV2('MILO', 9, true)).toMatchObject({ priceList: [{}], selected: {} });
  // An ended price of the category still takes precedence over the customer's own.
  expect(await getSpecialPriceV2('TEA', 1)).toBe('0');
  // The list holds the category's price 6, not the customer's price 7.
  expect(await getSpecialPriceV2('TEA', 1, true)).toMatchObject({ priceList: [{ product_price_id: 6 }] });
  expect(await getSpecialPrice('MILO', 12)).toMatchObject({ product_price_id: 1 });
  const details = await getPriceDetailsByProductCode('MILO');
  expect(details).toMatchObject({ price: [{ product_std_price: 20 }], product: { product_id: 4 } });
  // The discount requires ten pieces.
  expect(details.extraPrice).toEqual({});
});

it('returns a product with pictures, prices and stock', async () => {
  expect(await getProductWithImageByCode('none')).toBeUndefined();
  // The customer's price comes first, then the one for everybody, then the category's; the
  // inactive one is missing. Of the stock, only the first HQ entry remains: 3, not the sum of 7.
  // OLD is left out, as its status is 0.
  expect(await getProductWithImageByCode('MILO')).toMatchObject({
    product_desc: 'Malt drink',
    images: [{ illustration: 'milo.png' }],
    normalPrice: [{ product_price: 20, product_min_price: 18, uom_name: 'pkt', uom_rate: 1 }],
    specialPrice: [
      { title: 'Kedai Ali', date_from: '', date_to: '05 Mar 2026', product_price: 16 },
      { title: '', product_price: 19, date_to: '' },
      { title: '(Gold)', price_cat: '(Gold) ' },
    ],
    wh_stock: [{ ready_st_qty: 3 }],
  });
});

it("returns special prices for a customer's own order, but not mere discounts", async () => {
  // Has a discount but no `product_price`, so it mustn't appear in any of the offers below.
  companyDB().upsert('product_special_price', special(5, { disc_1: 10, quantity: 50 }));
  deviceStore.set('customer_code', '300-A');
  runtime.currency = 'RM';
  const offered = async () => (await getProductInfoByCode_SelfOrder({ product_code: 'MILO' })).specialPrice;
  // Nothing is offered until `app_special_price` is on.
  expect(await offered()).toEqual([]);
  flags.app_special_price = '1';
  // The text combines quantity, unit in capitals and price with two decimals. The discount of 5 on
  // the first price doesn't change the RM15.00 shown.
  expect(await offered()).toMatchObject([
    { display: '10 PKT for RM15.00' },
    { display: '3 PKT for RM19.00' },
  ]);
  // With this flag the price for everybody disappears, and only the one for the customer's
  // category is left.
  flags.app_special_price_cust = '1';
  expect(await offered()).toMatchObject([{ display: '10 PKT for RM15.00' }]);
  // The flags are shared module state, so they are reset for whatever runs afterwards.
  Object.assign(flags, { app_special_price: undefined, app_special_price_cust: undefined });
});
