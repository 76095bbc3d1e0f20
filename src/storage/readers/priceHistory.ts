import { API_DiscountMoneyType, API_DiscountPercentType } from '@/foundation/constants/values';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { calculate, calculateThreeDicount } from '@/foundation/helper/lineTotals';
import { logger } from '@/foundation/helper/logging';
import { currentDocument } from '@/foundation/state/currentDocument';
import { same } from '../engine/conditions';
import { withCompanyDB } from '../files/activeStore';
import type { CompanyStore, Product, Row } from '../schema/tables';
import {
  type LastSelling,
  type LastSellingAPIObj,
  LastSellingItemsObj,
  type PriceHistory,
  toLastSellingAPIObj,
  toPriceHistory,
} from './lastSelling';
import { productsByCode } from './productsByCode';
import { type Id, wholeNumber } from './wholeNumber';

/** At what prices products were last sold and bought. */

const discountText = (row: LastSelling): string | number => {
  if (row.discount_method !== API_DiscountPercentType) return row.discount_1 ?? 0;
  const percentages = [row.discount_1, row.discount_2, row.discount_3].map((discount) => `${discount ?? 0}%`);
  return percentages.join('+').replaceAll('+0%', '');
};

const lineTotal = (row: LastSelling): string =>
  row.discount_method === API_DiscountMoneyType
    ? calculate(row.quantity, row.product_unit_price, row.discount_method, row.discount_1)
    : calculateThreeDicount(
        row.quantity,
        row.product_unit_price,
        row.discount_1,
        row.discount_2,
        row.discount_3,
      );

const codeAndName = (product: Product): string => `${product.product_code} . ${product.product_name ?? ''}`;

const ofCurrentType = () => ({ doc_type: currentDocument.doc() ?? '' });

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
  // What a new line takes over from this sale
  fill_remark: row.sp_remark,
  fill_discount1: row.discount_1,
  fill_discount2: row.discount_2,
  fill_discount3: row.discount_3,
});

type PriceHistoryEntry = ReturnType<typeof historyEntry>;

export const getPriceHistoryByProdCust = (
  custCode: string,
  productCode: string,
): Promise<PriceHistoryEntry[]> =>
  withCompanyDB(
    (db) =>
      db
        .from('last_sellingprice_table')
        .where(same('cust_code', custCode), same('product_code', productCode))
        .where(ofCurrentType())
        .all()
        .flatMap((row) => {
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

type Lines = (LastSellingItemsObj | undefined)[];

/** A row without product leaves its place empty; empty places at the end are cut off. */
const linesOf = (
  db: CompanyStore,
  rows: readonly LastSelling[],
  text: (product: Product) => string,
): Lines => {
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
  return lines.slice(0, lines.findLastIndex(Boolean) + 1);
};

export const getPriceHistoryByCust = (custCode: string, allTypes = false): Promise<Lines> =>
  withCompanyDB<Lines>((db) => {
    const rows = db
      .from('last_sellingprice_table')
      .where(same('cust_code', custCode))
      .where(allTypes ? {} : ofCurrentType())
      .all();
    return linesOf(db, rows, codeAndName);
  }, []);

export const getPriceHistoryItems = (rows: readonly LastSelling[]): Promise<Lines> =>
  withCompanyDB<Lines>(
    (db) => linesOf(db, rows, (product) => `${product.product_name ?? ''} . ${product.product_desc ?? ''}`),
    [],
  );

/** Newest first. */
export const readPurchases = (db: CompanyStore, product_code: string): Row<'product_purchase_price'>[] =>
  db.from('product_purchase_price').where({ product_code }).sort('purchase_date', 'down').all();

export const getProductPurchaseHistory = (product_code: string): Promise<Row<'product_purchase_price'>[]> =>
  withCompanyDB((db) => readPurchases(db, product_code), []);

export const countNumOfPriceHistory = (): Promise<void> =>
  withCompanyDB((db) => logger(db.from('last_sellingprice_table').count()), undefined);
