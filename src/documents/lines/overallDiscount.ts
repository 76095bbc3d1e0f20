import {
  API_DiscountMoneyType,
  API_DiscountPercentType,
  EMPTY,
  TAG_CATALOG,
} from '@/foundation/constants/values';
import { lessPercent } from '@/foundation/helper/discounts';
import { discountKind } from '@/foundation/helper/lineTotals';
import { trimTrailingDecimal } from '@/foundation/helper/moneyTexts';
import { fixed } from '@/foundation/helper/numbers';
import { flags, isOn } from '@/foundation/state/flags';
import type { CartListObj, LineFields } from '../records';
import type { OverallDiscount } from '../workingDocument';
import { grossAmount, hasMembers, lineAmount, memberAmount } from './lineAmount';

/** One discount in place of all that a line has, in the company's own kind, and what the line costs then. */

export type LineDiscounts = Pick<
  CartListObj,
  'discount_method' | 'discount_1' | 'discount_2' | 'discount_3' | 'mix_discount'
>;

export const NO_DISCOUNT = {
  discount_method: API_DiscountPercentType,
  discount_1: 0,
  discount_2: 0,
  discount_3: 0,
  mix_discount: EMPTY,
};

const MOST_DECIMALS = 6;

/** The shortest percentage that takes so much money off, to the cent. */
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

const percentOf = (gross: number, { discount, type }: OverallDiscount): number =>
  type === API_DiscountPercentType ? discount : percentFor(gross, discount);

/** What costs nothing has no discount; money off is never more than the amount. */
const inOwnKind = (gross: number, overall: OverallDiscount): LineDiscounts => {
  const { type } = overall;
  const isMoney = type === API_DiscountMoneyType;
  const discount = isMoney ? Math.min(overall.discount, Math.max(gross, 0)) : overall.discount;
  if (discount === 0) return NO_DISCOUNT;
  switch (discountKind()) {
    case 'single':
      return { ...NO_DISCOUNT, discount_method: type, discount_1: discount };
    case 'three':
      return { ...NO_DISCOUNT, discount_1: percentOf(gross, overall) };
    case 'mixed': {
      // Money in a mixed discount may count for each piece.
      const isAmount = isMoney && !isOn(flags.apr_discount_per_unit);
      const mix_discount = isAmount ? String(discount) : `${percentOf(gross, overall)}%`;
      return { ...NO_DISCOUNT, mix_discount };
    }
  }
};

/** Percentages that an earlier sale took off in turn; where the company has one discount a line, as one of them. */
export const stepsInOwnKind = (gross: number, percents: readonly (number | null)[]): LineDiscounts => {
  const steps = percents.flatMap((percent) => percent || []);
  const [discount_1 = 0, discount_2 = 0, discount_3 = 0] = steps;
  switch (discountKind()) {
    case 'three':
      return { ...NO_DISCOUNT, discount_1, discount_2, discount_3 };
    case 'mixed':
      return { ...NO_DISCOUNT, mix_discount: steps.map((step) => `${step}%`).join('+') };
    case 'single': {
      const money = gross - steps.reduce(lessPercent, gross);
      return { ...NO_DISCOUNT, discount_1: steps.length > 1 ? percentFor(gross, money) : discount_1 };
    }
  }
};

const onPlainLine = (line: CartListObj, overall: OverallDiscount): LineFields => {
  const discounts = inOwnKind(grossAmount(line), overall);
  return { ...discounts, sub_total: lineAmount({ ...line, ...discounts }) };
};

type Child = CartListObj['children'][number];

const grossOf = (child: Child): number => (child.child_unit_price ?? 0) * (child.child_qty ?? 0);

/** The catalogue knows percentages only. */
const inCatalogue = (child: Child, percent: number) => ({
  ...child,
  ...{ child_disc_1: percent, child_disc_2: 0, child_disc_3: 0, child_mix_discount: EMPTY },
  child_total: trimTrailingDecimal(lessPercent(grossOf(child), percent)),
});

const discountedChild = (child: Child, percent: number) => {
  const discounts = inOwnKind(grossOf(child), { discount: percent, type: API_DiscountPercentType });
  const isMoney = discountKind() === 'single';
  const own = {
    child_disc_1: isMoney ? trimTrailingDecimal((grossOf(child) * percent) / 100) : discounts.discount_1,
    child_disc_2: 0,
    child_disc_3: 0,
    child_mix_discount: discounts.mix_discount,
  };
  const goods = { quantity: child.child_qty ?? 0, price: child.child_unit_price ?? 0 };
  return { ...child, ...own, child_total: memberAmount({ ...goods, ...own }) };
};

/** Money is shared out among the members; the line is their sum. */
const onLineWithMembers = (line: CartListObj, overall: OverallDiscount): LineFields => {
  const packages = isOn(flags.app_item_package_qty_multi) ? 1 : line.quantity;
  const gross = line.children.reduce((total, child) => total + grossOf(child), 0) * packages;
  const percent = percentOf(gross, overall);
  const discount = line.parent === TAG_CATALOG ? inCatalogue : discountedChild;
  const children = line.children.map((child) => discount(child, percent));
  const total = children.reduce((sum, child) => sum + child.child_total, 0) * packages;
  return {
    ...NO_DISCOUNT,
    children,
    unit_price: total / (line.quantity || 1),
    sub_total: trimTrailingDecimal(total),
  };
};

export const discounted = (line: CartListObj, overall: OverallDiscount): LineFields =>
  hasMembers(line) && line.children.length > 0
    ? onLineWithMembers(line, overall)
    : onPlainLine(line, overall);
