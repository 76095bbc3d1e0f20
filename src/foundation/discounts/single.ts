/*
 * Handles a line that carries one discount in `discount_1`, with `discount_method` telling a
 * percentage from money. Offers, sales and document discounts are each brought into this shape on
 * top of `NO_DISCOUNT`; `less` then takes the result off an amount and `text` shows it.
 */
import { API_DiscountMoneyType, API_DiscountPercentType } from '../constants/values';
import { lessDiscount } from '../helper/discounts';
import { readNumber } from '../helper/numbers';
import { flags, isOn, runtime } from '../state/flags';
import { type DiscountKind, NO_DISCOUNT } from './discountKind';
import { firstPercentageInMoney, isPercent, percentOfSale } from './percentages';

/** One discount per line: a percentage, or an amount off the whole line. */
export const single: DiscountKind = {
  isOn: () => isOn(flags.discount),
  form: 'value',
  isPerPiece: () => false,
  // A null method becomes undefined, for which `lessDiscount` returns the amount unchanged.
  less: (amount, { discount_method, discount_1 }) =>
    lessDiscount(amount, discount_method ?? undefined, discount_1),
  fromOffer: ({ disc_1 }) => ({ ...NO_DISCOUNT, discount_1: disc_1 }),
  fromSale: (sale) => {
    const [only = '', ...others] = sale.steps;
    // Several steps don't fit in one field, so they are merged into one percentage of the sale.
    if (others.length > 0) return { ...NO_DISCOUNT, discount_1: percentOfSale(sale) };
    const discount_method = isPercent(only) ? API_DiscountPercentType : API_DiscountMoneyType;
    return { ...NO_DISCOUNT, discount_method, discount_1: readNumber(only) };
  },
  forDocument: (_gross, discount_1, discount_method) => ({ ...NO_DISCOUNT, discount_method, discount_1 }),
  moneyOff: firstPercentageInMoney,
  text: ({ discount_method, discount_1 }) => {
    // Without this, an empty discount would show as a bare "%" or currency.
    if (!discount_1) return '';
    return discount_method === API_DiscountPercentType
      ? `${discount_1}%`
      : `${runtime.currency ?? ''}${discount_1}`;
  },
};
