/*
 * Answers price questions for the customer that `chosenBuyer` reads from the open company
 * database. Special prices start from a product's stored rows, which are narrowed to the buyer
 * before the quantity picks a tier. Histories start from earlier sales, which `linesOf` joins with
 * their products and turns into display rows. Each query gives `withCompanyDB` a callback and a
 * fallback of the promised type, so callers handle the same shape in both cases.
 */
import { NO } from '@/foundation/constants/values';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { flags } from '@/foundation/state/flags';
import { same } from '@/storage/engine/conditions';
import { withCompanyDB } from '@/storage/files/activeStore';
import type { LastSelling } from '@/storage/readers/lastSelling';
import {
  codeAndName,
  discountText,
  lineTotal,
  ofCurrentType,
  readPurchases,
} from '@/storage/readers/priceHistory';
import { specialPrices, unitPrices } from '@/storage/readers/priceRows';
import { groupPrice } from '@/storage/readers/prices';
import { productsByCode } from '@/storage/readers/productsByCode';
import { candidates, defaultDiscounts, pickTier, type SpecialPrice } from '@/storage/readers/specialPrice';
import type { CompanyStore, Product, Row } from '@/storage/schema/tables';
import { chosenBuyer } from './chosenBuyer';
import { logger } from './logging';

/** Prices for the customer of the current document, and earlier prices. */

export {
  getLastSellingDataWithObject,
  getPriceHistory,
  getPriceHistoryByProdCust,
} from '@/storage/readers/priceHistory';

interface SpecialPricePick {
  /** Code of the selected customer; "-1" if there is none. */
  readonly customer: string;
  /** All rows for the customer, including expired ones and those for larger quantities. */
  readonly priceList: readonly SpecialPrice[];
  /** Empty if no row applies to the quantity. */
  readonly selected: Partial<SpecialPrice>;
}

interface PriceDetails {
  /** One row per unit. */
  readonly price: readonly Row<'product_uom_price_table'>[];
  /** Contains the discounts for a new line; empty if there are none. */
  readonly extraPrice: Partial<SpecialPrice>;
  readonly product: Row<'product_table'> | undefined;
}

/** Returns "0" if no special price applies, unless `listWhenNone` is set. */
export const getSpecialPriceV2 = (
  productCode: string,
  quantity: number,
  listWhenNone = false,
  generalOnly = false,
): Promise<SpecialPricePick | typeof NO> =>
  withCompanyDB<SpecialPricePick | typeof NO>((db) => {
    const buyer = chosenBuyer(db);
    const wanted = { ...buyer, productCode, generalOnly };
    // The quantity plays no part in this step. It is applied in `pickTier`, so the list can also
    // show tiers that the quantity doesn't reach.
    const priceList = candidates(specialPrices(db, productCode).all(), wanted, flags);
    const selected = pickTier(priceList, quantity);
    // With `listWhenNone` the function goes on without a tier and returns the list with an empty
    // `selected`. A caller that sets it must therefore check `selected` for content, not just
    // compare the result with `NO`.
    if (!selected && !listWhenNone) return NO;
    return { customer: buyer.customer, priceList, selected: selected ?? {} };
  }, NO);

/**
 * Leaves the choice of the row to `groupPrice` and turns a missing result into `NO`. Callers get a
 * single row here, without the list of other tiers.
 */
export const getSpecialPrice = (productCode: string, quantity: number): Promise<SpecialPrice | typeof NO> =>
  withCompanyDB<SpecialPrice | typeof NO>(
    (db) => groupPrice(db, productCode, quantity, chosenBuyer(db)) ?? NO,
    NO,
  );

/**
 * Discounts are picked for a quantity of 1, as a new line starts with one unit. A discount that
 * begins at a larger quantity is therefore not in `extraPrice`.
 */
export const getPriceDetailsByProductCode = (productCode: string): Promise<PriceDetails> =>
  withCompanyDB<PriceDetails>(
    (db) => ({
      price: unitPrices(db, productCode),
      extraPrice:
        pickTier(defaultDiscounts(specialPrices(db, productCode).all(), chosenBuyer(db), flags), 1) ?? {},
      product: db.get('product_table', productCode),
    }),
    { price: [], extraPrice: {}, product: undefined },
  );

/** A row of a price history. */
class LastSellingItemsObj {
  /**
   * The values are passed by position and several neighbours are plain strings. Swapping unit and
   * date in `linesOf`, for example, would still compile.
   */
  constructor(
    readonly type: string | null,
    readonly lastSelling_product: string,
    readonly lastSelling_price: number | null,
    readonly lastSelling_quantity: number,
    readonly lastSelling_uom: string,
    readonly lastSelling_date: string,
    /** Percentages are text, amounts are numbers. */
    readonly lastSelling_discount: string | number,
    readonly lastSelling_total: string,
  ) {}
}

/**
 * An `undefined` entry keeps the place of a row whose product wasn't found, so the remaining
 * entries stay at the index of their source row.
 */
type Lines = (LastSellingItemsObj | undefined)[];

/** Rows without a product become `undefined`; trailing ones are removed. */
const linesOf = (
  db: CompanyStore,
  rows: readonly LastSelling[],
  text: (product: Product) => string,
): Lines => {
  // Used for building the lookup and for asking it, so both sides see the same trimmed code. A
  // null code becomes an empty string.
  const codeOf = (row: LastSelling): string => (row.product_code ?? '').trim();
  const find = productsByCode(db, rows.map(codeOf));
  const lines = rows.map((row) => {
    const product = find(codeOf(row));
    if (!product) return undefined;
    return new LastSellingItemsObj(
      row.doc_type,
      text(product),
      row.product_unit_price,
      row.quantity,
      row.unit_uom ?? '',
      getFormattedDate(row.last_selling_date),
      discountText(row),
      lineTotal(row),
    );
  });
  // For [a, undefined, b, undefined] the last found index is 2, so three entries remain, including
  // the gap. If no product was found, -1 + 1 gives 0 and the list is empty.
  return lines.slice(0, lines.findLastIndex(Boolean) + 1);
};

export const getPriceHistoryByCust = (custCode: string, allTypes = false): Promise<Lines> =>
  withCompanyDB<Lines>((db) => {
    // Both conditions apply together. With `allTypes` the second one is an empty object, which
    // names no field to compare.
    const rows = db
      .from('last_sellingprice_table')
      .where(same('cust_code', custCode))
      .where(allTypes ? {} : ofCurrentType())
      .all();
    return linesOf(db, rows, codeAndName);
  }, []);

/**
 * Takes rows that the caller already has, so the database serves just to find the products. A
 * product without name and description gives the text " . ".
 */
export const getPriceHistoryItems = (rows: readonly LastSelling[]): Promise<Lines> =>
  withCompanyDB<Lines>(
    (db) => linesOf(db, rows, (product) => `${product.product_name ?? ''} . ${product.product_desc ?? ''}`),
    [],
  );

export const getProductPurchaseHistory = (product_code: string): Promise<Row<'product_purchase_price'>[]> =>
  withCompanyDB((db) => readPurchases(db, product_code), []);

export const countNumOfPriceHistory = (): Promise<void> =>
  withCompanyDB((db) => logger(db.from('last_sellingprice_table').count()), undefined);
