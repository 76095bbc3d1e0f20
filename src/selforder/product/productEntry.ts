import type { OrderedGoods } from '@/documents/selfOrder/customerOrder';
import { NO } from '@/foundation/constants/values';
import { flags, isOn } from '@/foundation/state/flags';
import { getProductActualQty } from '@/server/writers/actualQuantity';
import type { SelfOrderInfo } from '@/storage/readers/productPages';
import { isSameUnit, unitNamed } from '@/storage/readers/units';
import type { CatalogueProduct } from './catalogueProduct';

/** The form values for a product: unit, quantity, note and offer. */

type Unit = SelfOrderInfo['prices'][number];
export type Offer = SelfOrderInfo['specialPrice'][number];
type Info = Pick<SelfOrderInfo, 'prices' | 'specialPrice'>;

export interface ProductEntry {
  /** "" until one is chosen. */
  readonly unit: string;
  /** The number of smallest units that it contains. */
  readonly rate: number;
  readonly price: number;
  readonly quantity: number;
  readonly note: string;
  /** Sets unit, price and quantity. */
  readonly offer?: Offer;
}

const inUnit = (unit: Unit | undefined): Pick<ProductEntry, 'unit' | 'rate' | 'price'> => ({
  unit: unit?.product_uom ?? '',
  rate: unit?.product_uom_rate || 1,
  price: unit?.product_std_price ?? 0,
});

export const newEntry = (info: Info): ProductEntry => ({
  ...inUnit(info.prices.find((unit) => unit.product_default_price === 1)),
  quantity: 1,
  note: '',
});

export const withUnit = (entry: ProductEntry, info: Info, name: string): ProductEntry => ({
  ...entry,
  ...inUnit(unitNamed(info.prices, name)),
});

export const withOffer = (entry: ProductEntry, info: Info, offer: Offer): ProductEntry => {
  const { unit, rate } = inUnit(unitNamed(info.prices, offer.product_uom));
  return {
    ...entry,
    // Offers are stored separately from units, and may spell them differently.
    unit: unit || (offer.product_uom ?? ''),
    rate,
    price: offer.product_price ?? 0,
    quantity: offer.quantity ?? 1,
    offer,
  };
};

export const withoutOffer = ({ note }: ProductEntry, info: Info): ProductEntry => ({
  ...newEntry(info),
  note,
});

type Line = Pick<OrderedGoods, 'unit_uom' | 'unit_price' | 'quantity'> & {
  readonly salesperson_remark: string | null;
};

/**
 * Keeps the line's price until another unit is chosen. A price equal to an offer's means that the offer was
 * used.
 */
export const entryOfLine = (info: Info, line: Line): ProductEntry => {
  const { unit_price: price, quantity } = line;
  const note = line.salesperson_remark ?? '';
  const unit = unitNamed(info.prices, line.unit_uom);
  const offer = info.specialPrice.find(
    ({ product_uom, product_price }) => isSameUnit(product_uom, line.unit_uom) && product_price === price,
  );
  if (offer && unit?.product_std_price !== price) {
    return { ...withOffer(newEntry(info), info, offer), quantity, note };
  }
  if (!unit) return { ...newEntry(info), ...inUnit(undefined) };
  return { ...inUnit(unit), price, quantity, note };
};

const MOST = 9999;

/** The stock available for orders, in the smallest unit; `undefined` if the company sets no limit. */
const stockLimit = (product: CatalogueProduct, customer: string): number | undefined => {
  const rule = String(flags.app_restrict_qty ?? NO);
  if (rule === 'ready_qty') return getProductActualQty(product, customer);
  const figure = Object.entries(product).find(([field]) => field === rule)?.[1];
  return typeof figure === 'number' ? figure : undefined;
};

interface Limits {
  /** In the chosen unit. */
  readonly most: number;
  /** In the smallest unit. Shown when the quantity exceeds it. */
  readonly left: number;
  readonly isBeyond: boolean;
  readonly canSave: boolean;
}

/** `inCart` is the quantity of the product in other lines, in the smallest unit. */
export const limitsOf = (
  { unit, rate, quantity }: ProductEntry,
  product: CatalogueProduct,
  customer: string,
  inCart: number,
): Limits => {
  const limit = stockLimit(product, customer);
  const left = limit === undefined ? MOST * rate : Math.min(MOST * rate, Math.max(0, limit - inCart));
  const isBeyond = quantity * rate > left;
  const isMissing = isOn(flags.app_min_qty) && getProductActualQty(product, customer) < 1;
  return {
    most: Math.floor(left / rate),
    left,
    isBeyond,
    canSave: unit !== '' && !isBeyond && !isMissing,
  };
};
