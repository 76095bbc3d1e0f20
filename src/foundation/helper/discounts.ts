import { API_DiscountMoneyType, API_DiscountPercentType } from '@/foundation/constants/values';
import { type Amount, isNumeric, readNumber } from './numbers';
import { wrapped } from './text';

/** An empty discount field means no discount. */
const readDiscount = (discount: Amount): number => readNumber(discount || 0);

export const lessPercent = (amount: number, percent: Amount): number =>
  amount - (amount * readDiscount(percent)) / 100;

/** Takes one discount off an amount: a percentage, or money once for the whole line. */
export const lessDiscount = (amount: number, method: string | undefined, discount: Amount): number => {
  if (method === API_DiscountPercentType) return lessPercent(amount, discount);
  return method === API_DiscountMoneyType ? amount - readDiscount(discount) : amount;
};

/** Takes off up to three discounts in turn: "10%+5+2%". */
export const lessMixedDiscount = (amount: number, mixed: string | null | undefined): number =>
  (mixed ?? '')
    .split('+')
    .slice(0, 3)
    .reduce(
      (left, part) =>
        part.includes('%') ? lessPercent(left, part.replaceAll('%', '')) : left - readDiscount(part),
      amount,
    );

/** The money that a percentage took off to leave this amount. */
export const get_RM_discountedPrice = (net: Amount, percent: Amount): number => {
  const left = readNumber(net);
  return left / ((100 - readNumber(percent)) / 100) - left;
};

/** The value, when it is a percentage. */
export const isDiscount = <T extends Amount>(value: T): T | '' => {
  const percent = readNumber(value);
  return isNumeric(value) && percent >= 0 && percent <= 100 ? value : '';
};

/** Labels discounts: (10%/5%). Without any the label is empty; an empty list is handed back. */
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
