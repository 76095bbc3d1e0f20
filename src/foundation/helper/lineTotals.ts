import type { UnitLength } from '@/foundation/length/unitLength';
import type { GivenDiscounts } from '../discounts/discountKind';
import { discountKind } from '../discounts/kinds';
import { lessDiscount, lessPercent } from './discounts';
import { trimCurrency } from './moneyTexts';
import { type Amount, fixed, isNumeric, readNumber } from './numbers';
import { sstCalc } from './tax';

export interface Goods {
  readonly unit_price: Amount;
  readonly quantity: Amount;
  readonly unit_length?: UnitLength | null;
}

const soldQuantity = (quantity: Amount, length: UnitLength | null | undefined): Amount => {
  const converted = length?.converted;
  return Number(converted ?? 0) === 0 ? quantity : converted;
};

/** Price of a line after discounts, not rounded, with the company's tax unless `isTaxed` is false. */
export const netAmount = (goods: Goods, discounts: GivenDiscounts, isTaxed = true): number => {
  const taxed = (amount: number): number => (isTaxed ? sstCalc(amount) : amount);
  const quantity = soldQuantity(goods.quantity, goods.unit_length);
  const price = Number(goods.unit_price);
  const { isPerPiece, less } = discountKind();
  return isPerPiece()
    ? taxed(less(price, discounts)) * readNumber(quantity)
    : taxed(less(price * Number(quantity), discounts));
};

/** A line's total after one discount, without tax; zero if quantity or price is not a number. */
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

/** Returns the value if it is a positive number, else `otherwise`. */
const positive = (value: Amount, otherwise: number): number => {
  const number = readNumber(value);
  return number > 0 && !NOT_IN_A_NUMBER.test(String(value)) ? number : otherwise;
};

/**
 * A line's total after three successive percentages, without tax. A missing quantity counts as one, or as
 * zero with `zeroQuantity`.
 */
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
