import { SALES } from '@/foundation/constants/values';
import { activeSalesperson } from '@/storage/files/companyList';
import { selfOrderInfo } from '@/storage/readers/productPages';
import { isSameUnit, unitNamed } from '@/storage/readers/units';
import type { CompanyStore } from '@/storage/schema/tables';
import { newDocument } from '../newDocument';
import type { CartListObj } from '../records';
import { orderedAmount } from './customerOrder';

type Line = Pick<CartListObj, 'product_code' | 'unit_uom' | 'unit_price'>;

/**
 * The unit's present price, or the line's own if that is an offer in force. `undefined` if the product or its
 * unit is no longer sold. Products that aren't stored keep their price.
 */
const presentPrice = (db: CompanyStore, line: Line): number | undefined => {
  const product = db.get('product_table', line.product_code ?? '');
  if (!product) return line.unit_price;
  if (product.product_status !== 1) return undefined;
  const { prices, specialPrice } = selfOrderInfo(db, product);
  const isOffered = specialPrice.some(
    ({ product_uom, product_price }) =>
      isSameUnit(product_uom, line.unit_uom) && product_price === line.unit_price,
  );
  if (isOffered) return line.unit_price;
  const unit = unitNamed(prices, line.unit_uom);
  return unit && (unit.product_std_price ?? 0);
};

/** Names of the products in the customer's cart that were changed. */
export interface Renewed {
  readonly repriced: readonly string[];
  readonly removed: readonly string[];
}

/** Renews prices in the customer's cart that no longer hold, and removes what is no longer sold. */
export const renewPrices = (db: CompanyStore): Renewed =>
  db.write(() => {
    const cart = newDocument(db, SALES, activeSalesperson());
    const repriced: string[] = [];
    const removed: string[] = [];
    for (const line of cart.lines()) {
      const unit_price = presentPrice(db, line);
      if (unit_price === line.unit_price) continue;
      (unit_price === undefined ? removed : repriced).push(line.product_name ?? line.product_code ?? '');
      if (unit_price === undefined) cart.remove(line.cart_id);
      else cart.put({ unit_price, sub_total: orderedAmount(line.quantity, unit_price) }, line.cart_id);
    }
    return { repriced, removed };
  });
