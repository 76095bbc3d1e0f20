import { flags, runtime } from '@/foundation/state/flags';
import { type Amount, fixed, readNumber, withThousands } from './numbers';

/** Removes trailing zeros but keeps at least two decimals. Whole numbers stay unchanged. */
export function trimCurrency(value: string): string;
export function trimCurrency(value: number): string | number;
export function trimCurrency(value: string | number): string | number {
  const text = String(value);
  if (!text.includes('.')) return value;
  const shortest = text.replace(/0+$/, '');
  const decimals = shortest.length - shortest.lastIndexOf('.') - 1;
  return shortest + '0'.repeat(Math.max(0, 2 - decimals));
}

/**
 * Formats a stored price for an input field; "" without a price. It isn't rounded, since the field's text can
 * become the price again.
 */
export const priceInField = (price: number | null | undefined): string => {
  if (!price) return '';
  const text = fixed(price);
  return trimCurrency(Number(text) === price ? text : String(price));
};

export const trimTrailingDecimal = (value: Amount): number => (value ? Number(fixed(readNumber(value))) : 0);

/** Rounds each amount before adding, so that a total is the sum of the amounts shown above it. */
export const sumAmounts = (amounts: readonly number[]): number =>
  trimTrailingDecimal(amounts.reduce((total, amount) => total + trimTrailingDecimal(amount), 0));

/** Rounds a subtotal up to the cent if the company has enabled this. */
export function roundedSubtotal(amount: number): number;
export function roundedSubtotal(amount: Amount): Amount;
export function roundedSubtotal(amount: Amount): Amount {
  if (String(flags.apr_round_subtotal ?? '0') === '0') return amount;
  const exact = Number(amount);
  const cents = Math.round(exact * 100) / 100;
  return trimTrailingDecimal(fixed(Math.max(cents, exact) || 0, 3));
}

/** Rounds to five cents, the smallest coin. Half of that is rounded down. */
export const roundFigure = (amount: Amount): string => fixed(Math.ceil(20 * Number(amount) - 0.5) / 20, 2);

/** Formats an amount without its sign, in the company's currency. Invalid numbers are shown as zero. */
export const withoutSign = (value: Amount, noUnit = false): string => {
  const size = Math.abs(readNumber(value)) || 0;
  return (noUnit ? '' : (runtime.currency ?? '')) + trimCurrency(withThousands(fixed(size)));
};

/** Formats an amount in the company's currency, a negative one in parentheses. */
export const shownAmount = (value: Amount, noUnit = false): string => {
  const text = withoutSign(value, noUnit);
  return Number(fixed(readNumber(value))) < 0 ? `(${text})` : text;
};

export const format_money = (amount: number): string => trimCurrency(withThousands(fixed(amount)));

export const decimalIfExists = (value: Amount): string =>
  trimCurrency(fixed(readNumber(value)).replace(/[.,]00$/, ''));

export const numberOnly = (text: Amount): string => String(text ?? '').replace(/RM|SGD|,/g, '');
