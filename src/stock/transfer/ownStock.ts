/*
 * Finds the stock of a warehouse that can be loaded into a transfer and leaves out what has
 * already been entered. Stock, products and prices are read separately and joined in memory
 * through normalised keys. The same keys compare the stock with the transfer's lines.
 */
import { gt, sameAsAny } from '@/storage/engine/conditions';
import type { CompanyStore, Product } from '@/storage/schema/tables';
import type { TransferLine } from './transferData';

/** A product's stock in one unit. */
export interface StockEntry {
  readonly product: Pick<Product, 'product_code' | 'product_name' | 'product_desc'>;
  readonly unit: string;
  readonly price: number;
  readonly available: number;
}

type EnteredLine = Pick<TransferLine, 'product_code' | 'unit_uom'>;

/**
 * Ignores case and outer spaces and treats a missing code as blank, so " Own-1 " and "CTN" become
 * "own-1" and "ctn". The line break between them keeps "ab", "c" apart from "a", "bc".
 */
const keyOf = (...codes: readonly (string | null | undefined)[]): string =>
  codes.map((code) => (code ?? '').trim().toLowerCase()).join('\n');

/** The stock of a warehouse, each product in the unit in which its stock is counted. */
export const stockIn = (db: CompanyStore, wh_code: string): StockEntry[] => {
  const stocks = db
    .from('warehouse_stock')
    .where({ wh_code, active_status: 1 })
    .where(gt('available_st_qty', 0))
    .pick('product_code', 'available_st_qty', 'uom_name');
  // Limits both reads below to the products that are in stock.
  const ofThese = sameAsAny(
    'product_code',
    stocks.map(({ product_code }) => product_code ?? ''),
  );
  const products = new Map(
    db
      .from('product_table')
      .where(ofThese)
      .pick('product_code', 'product_name', 'product_desc', 'search_uom')
      .map((product) => [keyOf(product.product_code), product]),
  );
  const prices = new Map(
    db
      .from('product_uom_price_table')
      .where(ofThese)
      .where({ active_status: 1 })
      .pick('product_code', 'product_uom', 'product_std_price')
      .map((price) => [keyOf(price.product_code, price.product_uom), price]),
  );
  return stocks.flatMap(({ product_code, available_st_qty, uom_name }) => {
    const product = products.get(keyOf(product_code));
    // A blank unit name falls back to the product's `search_uom`, which is why this uses `||` and
    // not `??`.
    const price = prices.get(keyOf(product_code, uom_name || product?.search_uom));
    // Stock without a known product or an active price in that unit is left out.
    if (!product || !price) return [];
    // The unit is spelled as in the price row: stock counted in "ctn" is returned as "CTN".
    const { product_uom, product_std_price } = price;
    return { product, unit: product_uom ?? '', price: product_std_price, available: available_st_qty ?? 0 };
  });
};

/** Excludes stock that is already in the transfer, so that loading it again creates no duplicates. */
export const notEntered = (stock: readonly StockEntry[], lines: readonly EnteredLine[]): StockEntry[] => {
  const entered = new Set(lines.map(({ product_code, unit_uom }) => keyOf(product_code, unit_uom)));
  return stock.filter(({ product, unit }) => !entered.has(keyOf(product.product_code, unit)));
};
