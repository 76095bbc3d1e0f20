import { percentFor } from '@/documents/lines/overallDiscount';
import type { PriceHistoryRow } from '@/documents/prices/priceHistoryRows';
import { lessMixedDiscount, mergeDiscount } from '@/foundation/helper/discounts';
import { discountKind, offersDiscounts } from '@/foundation/helper/lineTotals';
import { readNumber } from '@/foundation/helper/numbers';
import { flags, isOn } from '@/foundation/state/flags';
import type { SpecialPrice } from '@/storage/readers/specialPrice';

/** The discounts of a line as its fields hold them; only those of the company's own kind are filled. */
export interface DiscountFields {
  /** 0 for a percentage, 1 for money; of the single discount. */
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

/** What a special price takes off, unless it is told net of it. */
export const offeredDiscounts = (offer: SpecialPrice): DiscountFields => {
  const isNet = isOn(flags.app_special_calc_disc);
  const { disc_1, disc_2, disc_3 } = offer;
  if (discountKind() === 'mixed') {
    const steps = isNet ? '' : mergeDiscount([disc_1, disc_2, disc_3], '+', '', true);
    return { ...NO_DISCOUNTS, mix_discount: offer.mix_discount || steps };
  }
  if (isNet || !offersDiscounts()) return NO_DISCOUNTS;
  const isThreeStep = discountKind() === 'three';
  return {
    ...NO_DISCOUNTS,
    discount_1_amt: discountText(disc_1),
    discount_2_amt: isThreeStep ? discountText(disc_2) : '',
    discount_3_amt: isThreeStep ? discountText(disc_3) : '',
  };
};

/** "10%" or "5", in turn. */
const stepsOf = ({ discount }: PriceHistoryRow): string[] =>
  (discount ?? [])
    .flatMap(({ type, value }) =>
      type === 'mix' ? String(value).split('+') : `${value}${type === '%' ? '%' : ''}`,
    )
    .filter((step) => readNumber(step) > 0);

const isPercent = (step: string): boolean => step.includes('%');

const numberIn = (step = ''): string => discountText(readNumber(step) || 0);

/** What an earlier sale took off; where the company enters discounts in another way, as one percentage. */
export const earlierDiscounts = (sale: PriceHistoryRow): DiscountFields => {
  const steps = stepsOf(sale);
  const [first = ''] = steps;
  if (steps.length === 0 || !offersDiscounts()) return NO_DISCOUNTS;
  const gross = readNumber(sale.unit_price) * readNumber(sale.quantity);
  const taken = gross - lessMixedDiscount(gross, steps.join('+'));
  const inOnePercentage = `${percentFor(gross, taken) || 0}%`;
  const isInPercent = steps.every(isPercent);
  switch (discountKind()) {
    case 'mixed': {
      const isAlike = isInPercent || sale.discount_type === 'mix' || !isOn(flags.apr_discount_per_unit);
      return { ...NO_DISCOUNTS, mix_discount: isAlike ? steps.join('+') : inOnePercentage };
    }
    case 'three': {
      const [one, two, three] = isInPercent ? steps : [inOnePercentage];
      return {
        ...NO_DISCOUNTS,
        discount_1_amt: numberIn(one),
        discount_2_amt: numberIn(two),
        discount_3_amt: numberIn(three),
      };
    }
    case 'single': {
      const only = steps.length === 1 ? first : inOnePercentage;
      return {
        ...NO_DISCOUNTS,
        discount_1_amt: numberIn(only),
        selectedDiscountIdx: isPercent(only) ? 0 : 1,
      };
    }
  }
};
