import type { PriceHistoryRow } from '@/documents/prices/priceHistoryRows';
import { API_DiscountMoneyType } from '@/foundation/constants/values';
import type { LineDiscounts } from '@/foundation/discounts/discountKind';
import { discountKind, discountsOfSale, offersDiscounts } from '@/foundation/discounts/kinds';
import { readNumber } from '@/foundation/helper/numbers';
import { flags, isOn } from '@/foundation/state/flags';
import type { SpecialPrice } from '@/storage/readers/specialPrice';

/** The discount fields of a line. Only those of the company's own kind are filled. */
export interface DiscountFields {
  /** 0 for a percentage, 1 for an amount; applies to the single discount. */
  readonly selectedDiscountIdx: number;
  readonly discount_1_amt: string;
  readonly discount_2_amt: string;
  readonly discount_3_amt: string;
  readonly mix_discount: string;
}

export const NO_DISCOUNTS: DiscountFields = {
  selectedDiscountIdx: 0,
  discount_1_amt: '',
  discount_2_amt: '',
  discount_3_amt: '',
  mix_discount: '',
};

export const discountText = (discount: unknown): string =>
  Number(discount ?? 0) === 0 ? '' : String(discount);

export const hasDiscounts = (fields: DiscountFields): boolean =>
  Boolean(fields.discount_1_amt || fields.discount_2_amt || fields.discount_3_amt || fields.mix_discount);

/** Converts stored discounts to field texts. */
export const discountFieldsOf = (stored: LineDiscounts): DiscountFields => ({
  selectedDiscountIdx: stored.discount_method === API_DiscountMoneyType ? 1 : 0,
  discount_1_amt: discountText(stored.discount_1),
  discount_2_amt: discountText(stored.discount_2),
  discount_3_amt: discountText(stored.discount_3),
  mix_discount: stored.mix_discount ?? '',
});

/** Returns the discounts of a special price. */
export const offeredDiscounts = (offer: SpecialPrice): DiscountFields => {
  if (!offersDiscounts()) return NO_DISCOUNTS;
  // If the percentages are already included in the price, they must not be applied again.
  const percentages = isOn(flags.app_special_calc_disc) && { disc_1: 0, disc_2: 0, disc_3: 0 };
  return discountFieldsOf(discountKind().fromOffer({ ...offer, ...percentages }));
};

/** Successive discounts such as "10%" or "5". */
const stepsOf = ({ discount }: PriceHistoryRow): string[] =>
  (discount ?? [])
    .flatMap(({ type, value }) =>
      type === 'mix' ? String(value).split('+') : `${value}${type === '%' ? '%' : ''}`,
    )
    .filter((step) => readNumber(step) > 0);

/** Returns the discounts of an earlier sale. */
export const earlierDiscounts = (sale: PriceHistoryRow): DiscountFields => {
  if (!offersDiscounts()) return NO_DISCOUNTS;
  const gross = readNumber(sale.unit_price) * readNumber(sale.quantity);
  return discountFieldsOf(
    discountsOfSale({ gross, steps: stepsOf(sale), isMixed: sale.discount_type === 'mix' }),
  );
};
