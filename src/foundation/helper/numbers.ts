import { flags } from '@/foundation/state/flags';

/** An amount, price, quantity or discount, as a row or a field on the screen holds it. */
export type Amount = number | string | null | undefined;

/** The number that a text begins with: "12.5kg" gives 12.5, "RM5" and an empty text are not a number. */
export const readNumber = (value: unknown): number =>
  typeof value === 'number' ? value : Number.parseFloat(String(value ?? ''));

/** Decimals of every amount, as the company set them. */
export const decimalPoints = (): number => {
  const points = Number.parseInt(String(flags.app_decimal_points), 10);
  return points >= 0 ? points : 2;
};

/** Writes a number with a fixed number of decimals; what rounds to zero has no sign. */
export const fixed = (value: number, decimals = decimalPoints()): string => {
  const text = value.toFixed(decimals);
  return Number(text) === 0 ? text.replace('-', '') : text;
};

/** Adds quantities without the traces of binary fractions: 0.1 and 0.2 are 0.3. */
export const sumQuantities = (quantities: readonly number[]): number =>
  Number(quantities.reduce((sum, quantity) => sum + quantity, 0).toFixed(6));

/** Puts a comma between the thousands of a number's text. */
export const withThousands = (text: string): string =>
  text.replace(/^-?\d+/, (whole) => whole.replace(/\B(?=(\d{3})+$)/g, ','));

export const isNumeric = (value: unknown): boolean =>
  Number.isFinite(readNumber(value)) && Number.isFinite(Number(value));

/** Whether an entry field must complain; a lone "-" is the beginning of a number. */
export const validateNumeric = (text: string): boolean => text !== '-' && text !== '' && !isNumeric(text);

export const numberFormat = (value: Amount, decimals = 0): string =>
  withThousands(fixed(readNumber(value), decimals));

export const number_format = (value: Amount): string => withThousands(String(readNumber(value)));

export const kFormatter = (value: Amount): string | number => {
  const number = readNumber(value);
  if (!(Math.abs(number) > 999)) return number;
  return `${Number((number / 1000).toFixed(1))}k`;
};
