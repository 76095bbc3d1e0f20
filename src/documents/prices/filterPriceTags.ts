import { calculateThreeDicount } from '@/foundation/helper/lineTotals';
import { flags, isOn } from '@/foundation/state/flags';
import { specialPrices } from '@/storage/readers/priceRows';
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

type SpecialPrice = Row<'product_special_price'>;

/** Offices can renew a price under another id without sending the products again, whose tags copy the former one. */
const renewal = (
  db: CompanyStore,
  { product_code, cust_code, price_cat, product_uom, quantity }: SpecialPrice,
): SpecialPrice | undefined =>
  specialPrices(db, product_code ?? '')
    .where({ cust_code, price_cat, product_uom, quantity })
    .all()
    .find(isInForce);

/**
 * Like `filterPriceTags`, without prices that aren't valid today. Tags have no dates and quantity; the special price
 * with the same id has them. What takes the place of the first tag must hold for a single piece.
 */
export const presentPriceTag = (
  db: CompanyStore,
  custCode: Text,
  priceCategory: Text,
  tags: readonly (PriceTag & Pick<SpecialPrice, 'product_price_id'>)[],
): TaggedPrice | undefined => {
  const present = tags.filter(isFor(custCode, priceCategory)).flatMap((tag, place): readonly PriceTag[] => {
    const price = db.get('product_special_price', tag.product_price_id);
    if (!price) return [tag];
    const isForOne = (price.quantity ?? 0) <= 1;
    if (price.active_status === 1 && isInForce(price)) return place === 0 || isForOne ? [tag] : [];
    const renewed = isForOne && renewal(db, price);
    return renewed ? [renewed] : [];
  });
  return filterPriceTags(custCode, priceCategory, present);
};
