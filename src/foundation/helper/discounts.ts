import { API_DiscountMoneyType, API_DiscountPercentType } from '@/foundation/constants/values';
import { type Amount, readNumber } from './numbers';
import { wrapped } from './text';

/** Treats an empty field as no discount. */
const readDiscount = (discount: Amount): number => readNumber(discount || 0);

export const lessPercent = (amount: number, percent: Amount): number =>
  amount - (amount * readDiscount(percent)) / 100;

/** Subtracts a percentage, or a fixed amount off the whole line. */
export const lessDiscount = (amount: number, method: string | undefined, discount: Amount): number => {
  if (method === API_DiscountPercentType) return lessPercent(amount, discount);
  return method === API_DiscountMoneyType ? amount - readDiscount(discount) : amount;
};

/** Subtracts up to three successive discounts, such as "10%+5+2%". */
export const lessMixedDiscount = (amount: number, mixed: string | null | undefined): number =>
  (mixed ?? '')
    .split('+')
    .slice(0, 3)
    .reduce(
      (left, part) =>
        part.includes('%') ? lessPercent(left, part.replaceAll('%', '')) : left - readDiscount(part),
      amount,
    );

/** Returns the amount that a percentage discount saved, given the discounted price. */
export const get_RM_discountedPrice = (net: Amount, percent: Amount): number => {
  const left = readNumber(net);
  return left / ((100 - readNumber(percent)) / 100) - left;
};

/**
 * Formats discounts, for example as "(10%/5%)". Returns "" if there are none, and an empty list unchanged.
 */
export function mergeDiscount(
  parts: readonly [Amount, ...Amount[]],
  separator?: string,
  wrap?: string,
  percent?: boolean,
): string;
export function mergeDiscount<T>(parts: T, separator?: string, wrap?: string, percent?: boolean): T | string;
export function mergeDiscount(parts: unknown, separator = '/', wrap = '()', percent = false): unknown {
  if (!Array.isArray(parts) || parts.length === 0) return parts;
  const shown = parts.map((part) => String(part ?? '').trim()).filter((part) => part !== '' && part !== '0');
  if (shown.length === 0) return '';
  return wrapped(shown.map((part) => (percent ? `${part}%` : part)).join(separator.trim()), wrap);
}
