import { API_DiscountPercentType, EMPTY } from '@/foundation/constants/flags';
import { discountKind } from '@/foundation/helper/lineTotals';
import { trimTrailingDecimal } from '@/foundation/helper/moneyTexts';
import { flags, isOn } from '@/foundation/state/flags';
import type { CartListObj, LineFields } from '../records';
import type { OverallDiscount } from '../workingDocument';
import { grossAmount, hasMembers, lineAmount } from './lineAmount';

/** One discount in place of all that a line has, in the company's own kind, and what the line costs then. */

type Discounts = Pick<
  CartListObj,
  'discount_method' | 'discount_1' | 'discount_2' | 'discount_3' | 'mix_discount'
>;

const NO_DISCOUNT = { discount_1: 0, discount_2: 0, discount_3: 0, mix_discount: EMPTY };

const percentOf = (gross: number, { discount, type }: OverallDiscount): number => {
  if (type === API_DiscountPercentType) return discount;
  return gross === 0 ? 0 : (discount / gross) * 100;
};

const inOwnKind = (gross: number, overall: OverallDiscount): Discounts => {
  const { discount, type } = overall;
  switch (discountKind()) {
    case 'single':
      return { ...NO_DISCOUNT, discount_method: type, discount_1: discount };
    case 'three':
      return {
        ...NO_DISCOUNT,
        discount_method: API_DiscountPercentType,
        discount_1: percentOf(gross, overall),
      };
    case 'mixed': {
      const text = type === API_DiscountPercentType ? `${discount}%` : String(discount);
      return { ...NO_DISCOUNT, discount_method: type, mix_discount: discount ? text : EMPTY };
    }
  }
};

const onPlainLine = (line: CartListObj, overall: OverallDiscount): LineFields => {
  const discounts = inOwnKind(grossAmount(line), overall);
  return { ...discounts, sub_total: lineAmount({ ...line, ...discounts }) };
};

type Child = CartListObj['children'][number];

const grossOf = (child: Child): number => (child.child_unit_price ?? 0) * (child.child_qty ?? 0);

const discountedChild = (child: Child, percent: number) => {
  const discounts = inOwnKind(grossOf(child), { discount: percent, type: API_DiscountPercentType });
  const total = lineAmount({
    ...discounts,
    quantity: child.child_qty ?? 0,
    unit_price: child.child_unit_price,
    parent: EMPTY,
    unit_length: null,
  });
  // Where a line has one discount, that of a member is an amount of money.
  const isMoney = discountKind() === 'single';
  return {
    ...child,
    child_disc_1: isMoney ? trimTrailingDecimal((grossOf(child) * percent) / 100) : discounts.discount_1,
    child_disc_2: 0,
    child_disc_3: 0,
    child_mix_discount: discounts.mix_discount,
    child_total: trimTrailingDecimal(total),
  };
};

/** Money is shared out among the members; the line is their sum. */
const onLineWithMembers = (line: CartListObj, overall: OverallDiscount): LineFields => {
  const packages = isOn(flags.app_item_package_qty_multi) ? 1 : line.quantity;
  const gross = line.children.reduce((total, child) => total + grossOf(child), 0) * packages;
  const percent = percentOf(gross, overall);
  const children = line.children.map((child) => discountedChild(child, percent));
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
