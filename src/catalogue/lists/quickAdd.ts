import { lineAmount } from '@/documents/lines/lineAmount';
import { lineLimitMessage } from '@/documents/lines/lineLimitMessage';
import { withQuantity } from '@/documents/lines/lineQuantity';
import { sellsSimply } from '@/documents/lines/sameLine';
import { presentPriceTag } from '@/documents/prices/filterPriceTags';
import type { CartListObj } from '@/documents/records';
import type { WorkingDocument } from '@/documents/workingDocument';
import { EMPTY } from '@/foundation/constants/values';
import { NO_DISCOUNT } from '@/foundation/discounts/discountKind';
import { readNumber } from '@/foundation/helper/numbers';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { flags, isOn } from '@/foundation/state/flags';
import type { CompanyStore, Product } from '@/storage/schema/tables';

/** Adds products directly from a list, at the usual price and without a discount. */

export interface Buyer {
  readonly cust_code: string;
  readonly cust_price_tag: string;
}

/** Returns the product with the price and unit of a new line. */
export const offeredTo = (
  db: CompanyStore,
  product: Product,
  { cust_code, cust_price_tag }: Buyer,
): Product => {
  const tag = isOn(flags.app_special_price_first)
    ? presentPriceTag(db, cust_code, cust_price_tag, product.price_tags)
    : undefined;
  if (!tag) return product;
  return {
    ...product,
    search_price: readNumber(tag.default_price) || product.search_price,
    search_uom: tag.default_uom || product.search_uom,
  };
};

const newLine = (product: Product, quantity: number) => ({
  product_code: product.product_code,
  product_name: product.product_name,
  product_remark: product.product_remark,
  product_desc: product.product_desc,
  quantity,
  unit_price: product.search_price ?? 0,
  unit_uom: product.search_uom ?? EMPTY,
  unit_length: null,
  ...NO_DISCOUNT,
  isPackage: false,
  parent: EMPTY,
});

/** Maps product codes to their plain lines. If a product has several, the first one is used. */
export const simpleLines = (lines: readonly CartListObj[]): ReadonlyMap<string, CartListObj> => {
  const found = lines.filter((line) => sellsSimply(line, false));
  return new Map(found.reverse().map((line) => [line.product_code ?? EMPTY, line]));
};

/** Returns the amount that this quantity will have in the document. */
export const quickAmount = (product: Product, line: CartListObj | undefined, quantity: number): number => {
  if (quantity === line?.quantity) return line.sub_total;
  return line ? (withQuantity(line, quantity).sub_total ?? 0) : lineAmount(newLine(product, quantity));
};

/**
 * Sets the quantity in the document; 0 removes the line. An existing line keeps its price and discounts.
 * Returns the reason if this fails.
 */
export const setInDocument = (
  document: WorkingDocument,
  product: Product,
  shown: CartListObj | undefined,
  quantity: number,
): string | undefined => {
  const known = shown && document.line(shown.cart_id);
  const id = known?.cart_id ?? document.lineOf(product.product_code)?.id;
  const failure = currentLanguage.language().item_add_fail;
  if (id !== undefined) return document.setQuantity(id, quantity) ? undefined : failure;
  if (quantity === 0) return undefined;
  return lineLimitMessage(document) ?? (document.put(newLine(product, quantity)) ? undefined : failure);
};
