/*
 * Turns a stock take into a document of a given type. Lines without a suggested quantity are
 * dropped, the others are matched with stored products for price and unit, and a single missing
 * product stops the conversion. The document number, the mark on the stock take and the document
 * itself are then written together inside saveWhole. The result is YES only if that succeeded.
 */
import { udfFieldsOf } from '@/documents/enteredHeader';
import { lineAmount } from '@/documents/lines/lineAmount';
import { newLineId } from '@/documents/lines/lineIds';
import type { OrderItemObj, OrderObj, Warehouse } from '@/documents/records';
import { saveWhole } from '@/documents/saveWhole';
import { writeDocument } from '@/documents/writeDocument';
import {
  API_DiscountPercentType,
  EMPTY,
  FOC,
  NO,
  NOT_DELETED,
  TAG_FOC,
  TRANSFER_CART,
  YES,
  type YesNo,
} from '@/foundation/constants/values';
import { NO_DISCOUNT } from '@/foundation/discounts/discountKind';
import { getFormattedDate } from '@/foundation/helper/dateTexts';
import { randomId } from '@/foundation/helper/ids';
import { tell } from '@/foundation/messages';
import { setDocumentType } from '@/foundation/state/currentDocumentType';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { takeDocumentId } from '@/storage/access/documentNumbers';
import { among } from '@/storage/engine/conditions';
import { withCompanyDB } from '@/storage/files/activeStore';
import type { CompanyStore, Product, Row } from '@/storage/schema/tables';

/** Creates a document from the suggested quantities of a stock take. */

type Line = Pick<
  Row<'saved_stocktake_items'>,
  'product_code' | 'product_name' | 'product_remark' | 'product_desc'
> & {
  readonly salesperson_remark?: string | null;
  readonly suggested_quantity?: number | null;
  readonly foc_qty?: number | null;
};

/** A saved stock take with the header fields for its document. */
export interface StockTake extends Pick<Row<'saved_stock_take'>, 'st_id' | 'cust_code' | 'created_date'> {
  readonly salesperson_id: number;
  readonly st_items: readonly Line[];
  readonly deliveryNote?: string;
  readonly deliveryDate?: Date | string | null;
  readonly udf_values?: string | null;
  readonly warehouse?: Warehouse | null;
}

/**
 * The free goods are the same product again, as a child of its own line. Price and total are 0, so
 * they add no amount.
 */
const freeItem = ({ product_code, product_name }: Product, quantity: number, uom: string) => ({
  child_name: product_name,
  child_code: product_code,
  child_desc: FOC,
  child_parent: product_code,
  child_salesperson_remark: FOC,
  child_qty: quantity,
  child_unit_price: 0,
  child_total: 0,
  child_uom: uom,
  child_disc_1: 0,
  child_disc_2: 0,
  child_disc_3: 0,
  child_mix_discount: EMPTY,
});

/**
 * Price and unit come from the product as stored now, while names and texts come from the stock
 * take.
 */
const documentLine = (db: CompanyStore, line: Line, product: Product): OrderItemObj => {
  const order_item_id = newLineId(db);
  const quantity = line.suggested_quantity ?? 0;
  const unit_price = product.search_price ?? 0;
  const unit_uom = product.search_uom ?? EMPTY;
  // A foc_qty of null, undefined or 0 gives no child and an EMPTY parent.
  const hasFoc = Boolean(line.foc_qty);
  // The same values go into the line and into lineAmount, so sub_total agrees with the stored
  // quantity, price and discounts. For example, 4 at 2.5 gives 10, with or without free goods.
  const sold = { quantity, unit_price, ...NO_DISCOUNT, parent: hasFoc ? TAG_FOC : EMPTY };
  return {
    order_item_id,
    random: String(order_item_id),
    product_code: line.product_code,
    product_name: line.product_name,
    product_remark: line.product_remark,
    product_desc: line.product_desc,
    salesperson_remark: line.salesperson_remark ?? EMPTY,
    ...sold,
    unit_uom,
    sub_total: lineAmount({ ...sold, unit_length: null }),
    status: NOT_DELETED,
    isPackage: hasFoc,
    hasFoc,
    children: hasFoc ? [freeItem(product, line.foc_qty ?? 0, unit_uom)] : [],
  };
};

/**
 * Builds the header alone. Its totals are 0, and the lines are handed to writeDocument separately.
 */
const documentOf = (stockTake: StockTake, order_id: string): OrderObj => ({
  random: String(randomId()),
  order_id,
  order_date: getFormattedDate(stockTake.created_date),
  order_remark: EMPTY,
  order_status: TRANSFER_CART,
  order_reference: EMPTY,
  order_delivery_note: stockTake.deliveryNote ?? EMPTY,
  order_delivery_date: getFormattedDate(stockTake.deliveryDate),
  discount_method: API_DiscountPercentType,
  total_discount: 0,
  grand_total: 0,
  grand_total_tax: 0,
  sales_person_id: stockTake.salesperson_id,
  cust_code: stockTake.cust_code,
  consignment_type: 0,
  delivery_location: EMPTY,
  updated_at: new Date(),
  udf_fields: udfFieldsOf(stockTake.udf_values ?? null),
  warehouse: stockTake.warehouse ?? null,
  log: [],
});

/** Products that are no longer stored have no price. Their names are shown in an error message. */
const productsOf = (db: CompanyStore, lines: readonly Line[]): ReadonlyMap<string, Product> | undefined => {
  const codes = lines.map((line) => line.product_code);
  const rows = db.from('product_table').where(among('product_code', codes)).all();
  // Keyed by code, so two lines of the same product share one entry.
  const products = new Map(rows.map((product) => [product.product_code, product]));
  const missing = lines.filter((line) => !products.has(line.product_code));
  if (missing.length === 0) return products;
  // A line without a name is listed by its code.
  const names = missing.map((line) => line.product_name || line.product_code).join(', ');
  tell(`${currentLanguage.language().no_product}: ${names}`, 'danger');
  return undefined;
};

/** Saves the document and marks the stock take as converted in one transaction. */
export const convertStockTakeToDocument = (stockTake: StockTake, type: string): Promise<YesNo> =>
  withCompanyDB<YesNo>(async (db) => {
    // Drops 0, null and undefined, even if the line has a foc_qty.
    const lines = stockTake.st_items.filter((line) => line.suggested_quantity);
    const products = productsOf(db, lines);
    // With no lines left, productsOf returns an empty map and shows no message, so the length
    // needs its own check.
    if (!products || lines.length === 0) return NO;
    // Every code was found above; the empty list only satisfies the type of get.
    const items = lines.flatMap((line) => {
      const product = products.get(line.product_code);
      return product ? [documentLine(db, line, product)] : [];
    });
    const isSaved = await saveWhole(db, stockTake.warehouse ?? null, () => {
      const { st_id, salesperson_id } = stockTake;
      // Prevents a second document after a double tap.
      if (db.get('saved_stock_take', st_id)?.doc_ref_id) return undefined;
      // Taken after the check, so a repeated tap uses up no number.
      const order_id = takeDocumentId(db, salesperson_id, type);
      // Sets the doc_ref_id that the check above looks for.
      db.from('saved_stock_take').where({ st_id }).update({ deleted: true, doc_ref_id: order_id });
      return writeDocument(db, { document: documentOf(stockTake, order_id), lines: items, type });
    });
    if (!isSaved) return NO;
    // Comes after the save, so a failed conversion leaves the current type as it was.
    setDocumentType(type);
    return YES;
  }, NO);
