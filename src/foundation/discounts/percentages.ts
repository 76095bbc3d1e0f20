import { API_DiscountPercentType } from '../constants/values';
import { get_RM_discountedPrice, lessMixedDiscount, lessPercent } from '../helper/discounts';
import { fixed, readNumber } from '../helper/numbers';
import type { EarlierSale, GivenDiscounts } from './discountKind';

const MOST_DECIMALS = 6;

/** The shortest percentage that gives the same discount to the cent. */
export const percentFor = (gross: number, money: number): number => {
  if (gross <= 0) return 0;
  const exact = Math.min((money / gross) * 100, 100);
  const wanted = fixed(Math.max(gross - money, 0));
  for (let decimals = 2; decimals <= MOST_DECIMALS; decimals += 1) {
    const percent = Number(exact.toFixed(decimals));
    if (fixed(lessPercent(gross, percent)) === wanted) return percent;
  }
  return exact;
};

/** Converts a discount to a percentage. */
export const percentOf = (gross: number, discount: number, method: string): number =>
  method === API_DiscountPercentType ? discount : percentFor(gross, discount);

/** Combines all discounts of a sale into one percentage. */
export const percentOfSale = ({ gross, steps }: EarlierSale): number =>
  percentFor(gross, gross - lessMixedDiscount(gross, steps.join('+'))) || 0;

/** The server expects the money that the first percentage takes off, also when others follow. */
export const firstPercentageInMoney = (
  net: number,
  gross: number,
  { discount_1 }: GivenDiscounts,
): number => {
  const percent = readNumber(discount_1 ?? 0);
  return percent < 100 ? get_RM_discountedPrice(net, percent) : gross;
};

export const isPercent = (step: string): boolean => step.includes('%');

/** For example "10%+5%"; "" without a discount. */
export const percentText = (percentages: readonly (number | null | undefined)[]): string => {
  const [first = 0, ...others] = percentages.map((percent) => percent || 0);
  const shown = [first, ...others.filter((percent) => percent !== 0)];
  return shown.length > 1 || first !== 0 ? shown.map((percent) => `${percent}%`).join('+') : '';
};
