/*
 * Checks the price history readers, and two API functions related to them, against one small
 * company database. The database is filled once before the tests, which only read from it, so the
 * expected values all derive from the same five sales.
 */
import { beforeAll, expect, it } from 'vitest';
import { getPriceHistoryByCust } from '@/api/prices';
import { getProductImageAndInfoByCode_selfOrder } from '@/api/productCards';
import { setDocumentType } from '@/foundation/state/currentDocumentType';
import { openEmptyCompany } from '../files/testCompanyFile';
import type { Draft } from '../schema/tables';
import { getLastSellingDataWithObject, getPriceHistory, getPriceHistoryByProdCust } from './priceHistory';

/**
 * Each sale is 3 x 50 = 150 before discount unless a test row overrides it.
 */
const sale = (
  last_selling_id: number,
  more: Draft<'last_sellingprice_table'>,
): Draft<'last_sellingprice_table'> => ({
  last_selling_id,
  salesperson_id: 7,
  product_id: 1,
  product_code: 'MILO',
  product_unit_price: 50,
  uom_id: 0,
  cust_id: 1,
  cust_code: 'C1',
  quantity: 3,
  last_selling_date: '2026-03-05',
  discount_method: 'PercentDiscountType',
  doc_type: 'sales',
  ...more,
});

beforeAll(async () => {
  const db = await openEmptyCompany();
  // GONE is left out on purpose, so sales 2 and 5 refer to a product that isn't stored.
  db.upsert(
    'product_table',
    ['MILO', ...Array.from({ length: 45 }, (_, index) => `P${index}`)].map((product_code, product_id) => ({
      product_id,
      product_code,
      product_name: 'Milo',
      updated_at: new Date(),
    })),
  );
  db.upsert('last_sellingprice_table', [
    sale(1, { discount_1: 10, discount_2: 0, discount_3: 5 }),
    sale(2, { product_code: 'GONE' }),
    sale(3, { discount_1: 7, discount_method: 'MoneyDiscountType', product_code: 'milo ' }),
    sale(4, { doc_type: 'invoice', discount_1: 12.5, salesperson_id: 8 }),
    sale(5, { product_code: 'GONE' }),
  ]);
  // Readers that are called without a document type fall back to this one.
  setDocumentType('sales');
});

it('shows discounts and totals as they were entered', async () => {
  // 150 less 10% is 135, less 5% is 128.25. The money discount gives 150 - 7 = 143, and 12.5%
  // leaves 131.25.
  const lines = await getPriceHistoryByCust('c1', true);
  expect(lines.map((line) => line && [line.lastSelling_discount, line.lastSelling_total])).toEqual([
    ['10%+5%', '128.25'],
    undefined,
    [7, '143.00'],
    ['12.5%', '131.25'],
  ]);
  // Lower-case codes still find the sale. Sale 3 is left out for its trailing space and sale 4 for
  // its document type.
  expect(await getPriceHistoryByProdCust('c1', 'milo')).toMatchObject([
    { id: 1, lastSelling_product: 'MILO . Milo', lastSelling_discount: '10%+5%', fill_discount3: 5 },
  ]);
});

it("backs up only the salesperson's own rows", async () => {
  expect(await getPriceHistory('7', true)).toHaveLength(4);
  // Salesperson 8 has only an invoice, which the current type "sales" excludes. The next reader
  // doesn't filter by type and finds it.
  expect(await getPriceHistory('8')).toEqual([]);
  expect(await getLastSellingDataWithObject('8')).toMatchObject([{ salesperson_id: '8', discount: 12.5 }]);
});

it('returns recent purchases in pairs', async () => {
  const bought = Array.from({ length: 45 }, (_, index) => ({
    lastSelling_product_code: `p${index}`,
    lastSelling_price: '5.5',
    lastSelling_uom: 'PKT',
  }));
  const pairs = await getProductImageAndInfoByCode_selfOrder(bought);
  expect(pairs).toHaveLength(21);
  // The last group holds p40 alone, so 20 full pairs before it make 41 of the 45 purchases.
  expect(pairs.at(-1)).toMatchObject([{ product_code: 'p40', product_display_price: '5.50/PKT' }]);
});
