/*
 * Reads earlier sales and purchase prices from the company database and shapes the sales for
 * display or transfer. The readers filter rows by customer and product or by salesperson, some
 * also by document type, and then map each row to a result object. Discount text and line total
 * are computed from the sale row itself, so they don't depend on the product's present price.
 */
import { API_DiscountMoneyType, API_DiscountPercentType } from '@/foundation/constants/values';
import { calculate, calculateThreeDicount } from '@/foundation/helper/lineTotals';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { same } from '../engine/conditions';
import { withCompanyDB } from '../files/activeStore';
import type { CompanyStore, Product, Row } from '../schema/tables';
import {
  type LastSelling,
  type LastSellingAPIObj,
  type PriceHistory,
  toLastSellingAPIObj,
  toPriceHistory,
} from './lastSelling';
import { type Id, wholeNumber } from './wholeNumber';

/** Prices of earlier sales and purchases. */

export const discountText = (row: LastSelling): string | number => {
  // Other discount methods use only the first discount and return it as a plain number, so callers
  // must accept both a number and a text.
  if (row.discount_method !== API_DiscountPercentType) return row.discount_1 ?? 0;
  const percentages = [row.discount_1, row.discount_2, row.discount_3].map((discount) => `${discount ?? 0}%`);
  // Drops zero discounts after the first: 10, 0 and 5 become "10%+0%+5%" and then "10%+5%". The
  // first has no plus sign before it, so three zeros still give "0%".
  return percentages.join('+').replaceAll('+0%', '');
};

/**
 * A money discount has a single amount, while up to three percentages are taken off one after the
 * other. For 3 x 50 with 10% and 5% that is 150, 135 and then 128.25.
 */
export const lineTotal = (row: LastSelling): string =>
  row.discount_method === API_DiscountMoneyType
    ? calculate(row.quantity, row.product_unit_price, row.discount_method, row.discount_1)
    : calculateThreeDicount(
        row.quantity,
        row.product_unit_price,
        row.discount_1,
        row.discount_2,
        row.discount_3,
      );

export const codeAndName = (product: Product): string =>
  `${product.product_code} . ${product.product_name ?? ''}`;

/**
 * A function rather than a constant, so that each query uses the document type at the time of the
 * call.
 */
export const ofCurrentType = () => ({ doc_type: currentDocumentType() ?? '' });

const historyEntry = (row: LastSelling, product: Product) => ({
  id: row.last_selling_id,
  type: row.doc_type,
  lastSelling_product: codeAndName(product),
  lastSelling_price: row.product_unit_price,
  lastSelling_quantity: row.quantity,
  lastSelling_uom: row.unit_uom,
  lastSelling_date: row.last_selling_date,
  lastSelling_discount: discountText(row),
  lastSelling_total: lineTotal(row),
  // Values that a new line copies from this sale.
  fill_remark: row.sp_remark,
  fill_discount1: row.discount_1,
  fill_discount2: row.discount_2,
  fill_discount3: row.discount_3,
});

type PriceHistoryEntry = ReturnType<typeof historyEntry>;

export const getPriceHistoryByProdCust = (
  custCode: string,
  productCode: string,
  doc_type = currentDocumentType() ?? '',
): Promise<PriceHistoryEntry[]> =>
  withCompanyDB(
    (db) =>
      db
        .from('last_sellingprice_table')
        .where(same('cust_code', custCode), same('product_code', productCode))
        .where({ doc_type })
        .all()
        .flatMap((row) => {
          // Looked up by the code stored in the row, as the caller's may differ in case. Sales of
          // products that are no longer stored are dropped, because an entry needs the product's
          // code and name.
          const product = db.get('product_table', row.product_code ?? undefined);
          return product ? [historyEntry(row, product)] : [];
        }),
    [],
  );

export const getPriceHistory = (salespersonId: Id, allTypes = false): Promise<PriceHistory[]> =>
  withCompanyDB(
    (db) =>
      db
        .from('last_sellingprice_table')
        .where({ salesperson_id: wholeNumber(salespersonId) })
        .where(allTypes ? {} : ofCurrentType())
        .all()
        .map(toPriceHistory),
    [],
  );

/**
 * The id is converted to a number for the query, but passed on as given for the result: "8" finds
 * rows of salesperson 8 and comes back as "8".
 */
export const getLastSellingDataWithObject = (salespersonId: Id): Promise<LastSellingAPIObj[]> =>
  withCompanyDB(
    (db) =>
      db
        .from('last_sellingprice_table')
        .where({ salesperson_id: wholeNumber(salespersonId) })
        .all()
        .map((row) => toLastSellingAPIObj(row, salespersonId)),
    [],
  );

export const readPurchases = (db: CompanyStore, product_code: string): Row<'product_purchase_price'>[] =>
  db.from('product_purchase_price').where({ product_code }).sort('purchase_date', 'down').all();
