import { calculateThreeDicount } from '@/foundation/helper/lineTotals';
import { flags, isOn } from '@/foundation/state/flags';
import type { Row } from '@/storage/schema/tables';

type PriceTag = Pick<
  Row<'product_special_price_portable'>,
  'price_cat' | 'cust_code' | 'product_price' | 'disc_1' | 'disc_2' | 'disc_3' | 'product_uom'
>;

interface TaggedPrice {
  readonly default_price: number | string | null;
  readonly default_uom: string | null;
}

/** The first price tag for the customer or the customer's price category. */
export const filterPriceTags = (
  custCode: string | null | undefined,
  priceCategory: string | null | undefined,
  tags: readonly PriceTag[],
): TaggedPrice | undefined => {
  const tag = tags.find(
    (candidate) =>
      (custCode && candidate.cust_code === custCode) ||
      (candidate.price_cat && candidate.price_cat === priceCategory),
  );
  if (!tag) return undefined;
  const { product_price, disc_1, disc_2, disc_3, product_uom } = tag;
  const default_price = isOn(flags.app_special_calc_disc)
    ? calculateThreeDicount(1, product_price, disc_1, disc_2, disc_3)
    : product_price;
  return { default_price, default_uom: product_uom };
};
