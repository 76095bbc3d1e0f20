import { SALES } from '@/foundation/constants/values';
import { readPreference, storePreference } from '@/storage/access/userPreferences';
import { sameAsAny } from '@/storage/engine/conditions';
import { activeSalesperson } from '@/storage/files/companyList';
import { type SelfOrderInfo, selfOrderInfo } from '@/storage/readers/productPages';
import { isSameUnit, unitNamed } from '@/storage/readers/units';
import type { CompanyStore } from '@/storage/schema/tables';
import { newDocument } from '../newDocument';
import type { CartListObj } from '../records';
import { orderedAmount } from './customerOrder';

type Line = Pick<CartListObj, 'product_code' | 'unit_uom' | 'unit_price' | 'offer_quantity'>;

/**
 * The present price of the offer by which the line's goods were taken; `undefined` if there is none. The offer is
 * known by its quantity, or else by its price. Of several for that quantity, it is the one with the nearest price.
 */
const offeredPrice = (offers: SelfOrderInfo['specialPrice'], line: Line): number | null | undefined => {
  if (line.offer_quantity === 0) return undefined;
  const away = (offer: (typeof offers)[number]): number =>
    Math.abs((offer.product_price ?? 0) - line.unit_price);
  const inUnit = offers
    .filter(({ product_uom }) => isSameUnit(product_uom, line.unit_uom))
    .sort((one, other) => away(one) - away(other));
  const own = inUnit.find(({ quantity }) => quantity === line.offer_quantity);
  return (own ?? inUnit.find((offer) => away(offer) === 0))?.product_price;
};

/**
 * The present price of the unit, or of the line's offer. `undefined` if the product or its unit is no longer
 * sold. Products that aren't stored keep their price.
 */
const presentPrice = (db: CompanyStore, line: Line): number | undefined => {
  const product = db.get('product_table', line.product_code ?? '');
  if (!product) return line.unit_price;
  if (product.product_status !== 1) return undefined;
  const { prices, specialPrice } = selfOrderInfo(db, product);
  const unit = unitNamed(prices, line.unit_uom);
  return offeredPrice(specialPrice, line) ?? (unit && (unit.product_std_price ?? 0));
};

/** When the oldest price of the products in the customer's cart was stored, in ms. */
const oldestInCart = (db: CompanyStore): number => {
  const lines = newDocument(db, SALES, activeSalesperson()).lines();
  const ofCart = sameAsAny(
    'product_code',
    lines.map((line) => line.product_code ?? ''),
  );
  const stored = (['product_uom_price_table', 'product_special_price'] as const).flatMap((name) =>
    db.from(name).where(ofCart).where({ active_status: 1 }).pick('updated_at'),
  );
  return Math.min(...stored.map(({ updated_at }) => Number(updated_at ?? Date.now())), Date.now());
};

/** Since when changes of the prices in the customer's cart are unknown. */
export const pricesStoredAt = (db: CompanyStore): Date => {
  const oldest = oldestInCart(db);
  const [since = Infinity, checked = 0] = JSON.parse(readPreference('checkedPrices', db) ?? '[]');
  return new Date(oldest < since ? oldest : Math.max(oldest, Math.min(checked, Date.now())));
};

/** Records that the stored prices were the present ones at this time. */
export const notePresentPrices = (db: CompanyStore, checked: Date): void =>
  storePreference('checkedPrices', JSON.stringify([oldestInCart(db), checked.getTime()]), db);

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
