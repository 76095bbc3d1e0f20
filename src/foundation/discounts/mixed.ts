import { API_DiscountMoneyType } from '../constants/values';
import { lessMixedDiscount, mergeDiscount } from '../helper/discounts';
import { flags, isOn } from '../state/flags';
import { type DiscountKind, NO_DISCOUNT } from './discountKind';
import { firstPercentageInMoney, isPercent, percentOf, percentOfSale } from './percentages';
import { single } from './single';

const isPerPiece = (): boolean => isOn(flags.apr_discount_per_unit);

/** Up to three successive discounts, each a percentage or an amount: "10%+5". */
export const mixed: DiscountKind = {
  isOn: () => isOn(flags.app_mix_discount),
  form: 'text',
  isPerPiece,
  less: (amount, { mix_discount }) => lessMixedDiscount(amount, mix_discount),
  fromOffer: ({ mix_discount, disc_1, disc_2, disc_3 }) => ({
    ...NO_DISCOUNT,
    mix_discount: mix_discount || mergeDiscount([disc_1, disc_2, disc_3], '+', '', true),
  }),
  fromSale: (sale) => {
    // An amount off the whole line differs from the same amount off each unit.
    const isAlike = sale.isMixed || sale.steps.every(isPercent) || !isPerPiece();
    return { ...NO_DISCOUNT, mix_discount: isAlike ? sale.steps.join('+') : `${percentOfSale(sale)}%` };
  },
  forDocument: (gross, discount, method) => {
    const isMoney = method === API_DiscountMoneyType && !isPerPiece();
    return {
      ...NO_DISCOUNT,
      mix_discount: isMoney ? String(discount) : `${percentOf(gross, discount, method)}%`,
    };
  },
  moneyOff: firstPercentageInMoney,
  text: (discounts) =>
    discounts.mix_discount
      ? discounts.mix_discount
          .split('+')
          .filter((step) => Number.parseFloat(step) !== 0)
          .join('+')
      : single.text(discounts),
};
