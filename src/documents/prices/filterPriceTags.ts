import { calculateThreeDicount } from '@/foundation/helper/lineTotals';
import { flags, isOn } from '@/foundation/state/flags';
import { isInForce } from '@/storage/readers/specialPrice';
import type { CompanyStore, Row } from '@/storage/schema/tables';

type PriceTag = Pick<
  Row<'product_special_price_portable'>,
  'price_cat' | 'cust_code' | 'product_price' | 'disc_1' | 'disc_2' | 'disc_3' | 'product_uom'
>;

interface TaggedPrice {
  readonly default_price: number | string | null;
  readonly default_uom: string | null;
}

type Text = string | null | undefined;

const isFor =
  (custCode: Text, priceCategory: Text) =>
  ({ cust_code, price_cat }: PriceTag): boolean =>
    Boolean((custCode && cust_code === custCode) || (price_cat && price_cat === priceCategory));

/** The first price tag for the customer or the customer's price category. */
export const filterPriceTags = (
  custCode: Text,
  priceCategory: Text,
  tags: readonly PriceTag[],
): TaggedPrice | undefined => {
  const tag = tags.find(isFor(custCode, priceCategory));
  if (!tag) return undefined;
  const { product_price, disc_1, disc_2, disc_3, product_uom } = tag;
  const default_price = isOn(flags.app_special_calc_disc)
    ? calculateThreeDicount(1, product_price, disc_1, disc_2, disc_3)
    : product_price;
  return { default_price, default_uom: product_uom };
};

/**
 * Like `filterPriceTags`, without prices that aren't valid today. Tags have no dates and quantity; the special price
 * with the same id has them. A tag that takes the place of the first one must hold for a single piece.
 */
export const presentPriceTag = (
  db: CompanyStore,
  custCode: Text,
  priceCategory: Text,
  tags: readonly (PriceTag & Pick<Row<'product_special_price'>, 'product_price_id'>)[],
): TaggedPrice | undefined => {
  const present = tags.filter(isFor(custCode, priceCategory)).filter(({ product_price_id }, place) => {
    const price = db.get('product_special_price', product_price_id);
    if (!price) return true;
    return price.active_status === 1 && isInForce(price) && (place === 0 || (price.quantity ?? 0) <= 1);
  });
  return filterPriceTags(custCode, priceCategory, present);
};
