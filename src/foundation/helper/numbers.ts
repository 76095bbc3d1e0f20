import { flags } from '@/foundation/state/flags';

/** An amount, price, quantity or discount from a row or an input field. */
export type Amount = number | string | null | undefined;

/** Parses the number at the start of a text: "12.5kg" gives 12.5, "RM5" and "" give NaN. */
export const readNumber = (value: unknown): number =>
  typeof value === 'number' ? value : Number.parseFloat(String(value ?? ''));

/** Number of decimals for amounts, as set by the company. */
export const decimalPoints = (): number => {
  const points = Number.parseInt(String(flags.app_decimal_points), 10);
  return points >= 0 ? points : 2;
};

/** Formats a number with fixed decimals and never returns "-0.00". */
export const fixed = (value: number, decimals = decimalPoints()): string => {
  const text = value.toFixed(decimals);
  return Number(text) === 0 ? text.replace('-', '') : text;
};

/** Rounds away floating-point errors, so that 0.1 + 0.2 is 0.3. */
export const sumQuantities = (quantities: readonly number[]): number =>
  Number(quantities.reduce((sum, quantity) => sum + quantity, 0).toFixed(6));

export const withThousands = (text: string): string =>
  text.replace(/^-?\d+/, (whole) => whole.replace(/\B(?=(\d{3})+$)/g, ','));

export const isNumeric = (value: unknown): boolean =>
  Number.isFinite(readNumber(value)) && Number.isFinite(Number(value));

export const numberFormat = (value: Amount, decimals = 0): string =>
  withThousands(fixed(readNumber(value), decimals));
