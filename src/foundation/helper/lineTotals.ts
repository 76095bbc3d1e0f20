import type { UnitLength } from '@/foundation/length/unitLength';
import { flags, isOn } from '@/foundation/state/flags';
import { lessDiscount, lessMixedDiscount, lessPercent } from './discounts';
import { trimCurrency } from './moneyTexts';
import { type Amount, fixed, isNumeric, readNumber } from './numbers';
import { sstCalc } from './tax';

interface PricedLine {
  readonly unit_price: Amount;
  readonly quantity: Amount;
  readonly discount_amount?: Amount;
  readonly discount_type?: string;
  readonly disc_1?: Amount;
  readonly disc_2?: Amount;
  readonly disc_3?: Amount;
  readonly mix_discount?: string | null;
  readonly unit_length?: UnitLength | null;
}

const soldQuantity = (quantity: Amount, length: UnitLength | null | undefined): Amount => {
  const converted = length?.converted;
  return Number(converted ?? 0) === 0 ? quantity : converted;
};

/** The company's kind of discount: one a line, three percentages in turn, or a mixed text. */
export const discountKind = (): 'single' | 'three' | 'mixed' => {
  if (isOn(flags.discount)) return 'single';
  if (isOn(flags.app_multi_discount)) return 'three';
  return isOn(flags.app_mix_discount) ? 'mixed' : 'single';
};

/** Whether salespeople can give a discount on a line at all. */
export const offersDiscounts = (): boolean =>
  isOn(flags.discount) || isOn(flags.app_multi_discount) || isOn(flags.app_mix_discount);

/** What a cart line costs after discount, with the company's tax unless that is left out; not rounded. */
export const baseCalculation = (line: PricedLine, isTaxed = true): number => {
  const taxed = (amount: number): number => (isTaxed ? sstCalc(amount) : amount);
  const quantity = soldQuantity(line.quantity, line.unit_length);
  const price = Number(line.unit_price);
  const amount = price * Number(quantity);
  const kind = discountKind();
  if (kind === 'single') return taxed(lessDiscount(amount, line.discount_type, line.discount_amount));
  if (kind === 'three') {
    return taxed([line.disc_1, line.disc_2, line.disc_3].reduce(lessPercent, amount));
  }
  if (!isOn(flags.apr_discount_per_unit)) return taxed(lessMixedDiscount(amount, line.mix_discount));
  return taxed(lessMixedDiscount(price, line.mix_discount)) * readNumber(quantity);
};

/** Quantity × price less the mixed discount, with the company's tax. */
export const processMixDiscount = (
  mixed: string | null | undefined,
  quantity: Amount,
  price: Amount,
): number => sstCalc(lessMixedDiscount(readNumber(quantity) * readNumber(price), mixed));

/** A line's total less one discount, without tax; zero when quantity or price is not a number. */
export function calculate(
  quantity: Amount,
  price: Amount,
  method: string | undefined,
  discount: Amount,
  asNumber: true,
  unitLength?: UnitLength | null,
): number;
export function calculate(
  quantity: Amount,
  price: Amount,
  method?: string,
  discount?: Amount,
  asNumber?: false,
  unitLength?: UnitLength | null,
): string;
export function calculate(
  quantity: Amount,
  price: Amount,
  method = '',
  discount: Amount = 0,
  asNumber = false,
  unitLength: UnitLength | null = {},
): string | number {
  const sold = soldQuantity(quantity, unitLength);
  const readable = isNumeric(sold) && isNumeric(price);
  const amount = readable ? lessDiscount(readNumber(sold) * readNumber(price), method, discount) : 0;
  const total = trimCurrency(fixed(amount));
  return asNumber ? readNumber(total) : total;
}

const NOT_IN_A_NUMBER = /[ !@#$%^&*()_+\-=[\]{};':"\\|,<>/?]/;

/** The value when it is a plain number above zero, else what stands for it. */
const positive = (value: Amount, otherwise: number): number => {
  const number = readNumber(value);
  return number > 0 && !NOT_IN_A_NUMBER.test(String(value)) ? number : otherwise;
};

/** A line's total less three percentages in turn, without tax. No quantity means one unit, or none. */
export const calculateThreeDicount = (
  quantity: Amount,
  price: Amount,
  d1: Amount,
  d2: Amount,
  d3: Amount,
  zeroQuantity = false,
  unitLength: UnitLength | null = {},
): string => {
  const sold = positive(soldQuantity(quantity, unitLength), zeroQuantity ? 0 : 1);
  const discounts = [d1, d2, d3].map((discount) => positive(discount, 0));
  return trimCurrency(fixed(discounts.reduce(lessPercent, sold * positive(price, 0))));
};
