/*
 * Handles a line with up to three percentages, each taken off what the one before it left.
 * Document discounts, and sales with a step in money, are first converted to one percentage. The
 * text falls back to `single` when only the first field is filled.
 */
import { lessPercent } from '../helper/discounts';
import { readNumber } from '../helper/numbers';
import { flags, isOn } from '../state/flags';
import { type DiscountKind, NO_DISCOUNT } from './discountKind';
import { firstPercentageInMoney, isPercent, percentOf, percentOfSale, percentText } from './percentages';
import { single } from './single';

/** Up to three percentages, applied in turn. */
export const threePercentages: DiscountKind = {
  isOn: () => isOn(flags.app_multi_discount),
  form: 'percentages',
  isPerPiece: () => false,
  // 100 less 10, 5 and 2 percent goes to 90, 85.5 and 83.79. An empty field counts as 0 and
  // changes nothing.
  less: (amount, { discount_1, discount_2, discount_3 }) =>
    [discount_1, discount_2, discount_3].reduce<number>(lessPercent, amount),
  fromOffer: ({ disc_1, disc_2, disc_3 }) => ({
    ...NO_DISCOUNT,
    discount_1: disc_1,
    discount_2: disc_2,
    discount_3: disc_3,
  }),
  fromSale: (sale) => {
    // Without steps, `every` is true and the three fields stay 0.
    const percentages = sale.steps.every(isPercent) ? sale.steps.map(readNumber) : [percentOfSale(sale)];
    const [discount_1 = 0, discount_2 = 0, discount_3 = 0] = percentages;
    return { ...NO_DISCOUNT, discount_1, discount_2, discount_3 };
  },
  forDocument: (gross, discount, method) => ({
    ...NO_DISCOUNT,
    discount_1: percentOf(gross, discount, method),
  }),
  moneyOff: firstPercentageInMoney,
  text: (discounts, join = percentText) => {
    const { discount_1, discount_2, discount_3 } = discounts;
    // A gap keeps its place: 10, null and 5 reach `join` as 10, 0 and 5.
    return discount_2 || discount_3
      ? join([discount_1 ?? 0, discount_2 ?? 0, discount_3 ?? 0])
      : single.text(discounts);
  },
};
