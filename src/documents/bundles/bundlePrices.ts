/*
 * Combines the items of a bundle with the prices that apply to a customer now. bundleItems loads
 * the prices of all its items together through pricesFor, then keeps an earlier pick's values in
 * `saved` next to the current ones. itemsAtOtherPrices builds on that pairing to find picks whose
 * price has moved.
 */
import { EMPTY } from '@/foundation/constants/values';
import { among } from '@/storage/engine/conditions';
import type { CompanyStore, Row } from '@/storage/schema/tables';
import { presentPriceTag } from '../prices/filterPriceTags';
import type { BundleItem } from './bundleRules';

/** Customer prices of bundle items. */

type Bundle = Row<'bundle_event_cart'>;
type SavedItem = Bundle['dtl'][number]['subdtl'][number];
type OfferedItem = Row<'bundle_event_subdtl'>;

interface Price {
  readonly product_name: string;
  readonly unit_price: number;
  readonly unit_uom: string;
}

/** By product code. Without a customer, standard prices apply. */
const pricesFor = (
  db: CompanyStore,
  cust_code: string,
  codes: readonly (string | null)[],
): ReadonlyMap<string, Price> => {
  const category = db.get('customer_table', cust_code)?.cust_price_tag;
  const products = db
    .from('product_table')
    .where(
      among(
        'product_code',
        codes.flatMap((code) => code ?? []),
      ),
    )
    .pick('product_code', 'product_name', 'search_price', 'search_uom', 'price_tags');
  return new Map(
    products.map(({ product_code, product_name, search_price, search_uom, price_tags }) => {
      const own = presentPriceTag(db, cust_code, category, price_tags);
      // Price and unit fall back separately. A missing, zero or non-numeric tag price gives way to
      // the standard one: a tag price of 0 with a search_price of 12 results in 12.
      const price = {
        product_name: product_name ?? EMPTY,
        unit_price: Number(own?.default_price) || (search_price ?? 0),
        unit_uom: own?.default_uom || (search_uom ?? EMPTY),
      };
      return [product_code, price];
    }),
  );
};

/**
 * Tests whether the field exists, not its value, so a picked item with a null price still counts
 * as saved.
 */
const isSaved = (item: SavedItem | OfferedItem): item is SavedItem => 'unit_price' in item;

/** Leaves out products that are no longer sold, unless they were picked before. */
export const bundleItems = (
  db: CompanyStore,
  cust_code: string,
  items: readonly (SavedItem | OfferedItem)[],
): BundleItem[] => {
  const prices = pricesFor(
    db,
    cust_code,
    items.map((item) => item.s_pr_code),
  );
  return items.flatMap((item) => {
    const product_code = item.s_pr_code ?? EMPTY;
    const saved = isSaved(item)
      ? {
          quantity: item.quantity ?? 0,
          unit_price: item.unit_price ?? 0,
          unit_uom: item.unit_uom ?? EMPTY,
          sub_total: item.sub_total ?? 0,
        }
      : undefined;
    // A picked item whose product is gone keeps its saved price and unit and takes its name from
    // the bundle. An item that was merely offered has no such fallback and is dropped below.
    const price = prices.get(product_code) ?? (saved && { ...saved, product_name: item.s_desc ?? EMPTY });
    if (!price) return [];
    const { product_name, unit_price, unit_uom } = price;
    // A missing s_quantity becomes -1, which means neither a minimum nor a free quantity.
    return {
      ...{ product_code, product_name, unit_price, unit_uom, saved },
      is_foc: item.s_is_foc ?? 0,
      is_parent: item.s_is_parent ?? 0,
      parent_id: item.s_parent_id ?? 0,
      s_quantity: item.s_quantity ?? -1,
    };
  });
};

/** Returns the picked items whose price for this customer has changed. */
export const itemsAtOtherPrices = (
  db: CompanyStore,
  cust_code: string,
  bundles: readonly Pick<Bundle, 'dtl'>[],
): BundleItem[] => {
  // Free items can be saved at price 0, which would differ from the product's price without any
  // price change.
  const sold = bundles
    .flatMap(({ dtl }) => dtl.flatMap((segment) => segment.subdtl))
    .filter((item) => item.s_is_foc !== 1);
  const items = bundleItems(db, cust_code, sold);
  // Saved at 5 and now 6 is reported. A product no longer stored falls back to its saved price, so
  // it isn't.
  return items.filter(({ saved, unit_price }) => saved?.unit_price !== unit_price);
};
