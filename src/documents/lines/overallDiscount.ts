/*
 * Applies one discount to a line, whatever discounts it had before, and returns the changed fields
 * without storing them. A plain line gets the discount itself. On a line with members the discount
 * is first turned into a percentage of the line's gross amount, then applied to each member, and
 * the line's price and amount are built again from the new member totals.
 */
import {
  API_DiscountMoneyType,
  API_DiscountPercentType,
  EMPTY,
  TAG_CATALOG,
} from '@/foundation/constants/values';
import { type LineDiscounts, NO_DISCOUNT } from '@/foundation/discounts/discountKind';
import { discountKind } from '@/foundation/discounts/kinds';
import { percentOf } from '@/foundation/discounts/percentages';
import { lessPercent } from '@/foundation/helper/discounts';
import { trimTrailingDecimal } from '@/foundation/helper/moneyTexts';
import type { CartListObj, LineFields } from '../records';
import type { OverallDiscount } from '../workingDocument';
import { grossAmount, hasMembers, lineAmount, memberAmount } from './lineAmount';
import { lineOfMembers, storesAllPackages } from './memberTotals';

/** Replaces all discounts of a line by one overall discount in the company's kind, and updates its amount. */

/** Free lines get no discount; money off is limited to the amount. */
const inOwnKind = (gross: number, overall: OverallDiscount): LineDiscounts => {
  const { type } = overall;
  const isMoney = type === API_DiscountMoneyType;
  // Money off 25 on a gross amount of 20 becomes 20. A gross amount of 0 or less leaves 0, which
  // ends in no discount; percentages pass unchanged.
  const discount = isMoney ? Math.min(overall.discount, Math.max(gross, 0)) : overall.discount;
  return discount === 0 ? NO_DISCOUNT : discountKind().forDocument(gross, discount, type);
};

const onPlainLine = (line: CartListObj, overall: OverallDiscount): LineFields => {
  const discounts = inOwnKind(grossAmount(line), overall);
  return { ...discounts, sub_total: lineAmount({ ...line, ...discounts }) };
};

type Child = CartListObj['children'][number];

/**
 * Calculated from price and quantity instead of `child_total`, which may already contain an
 * earlier discount.
 */
const grossOf = (child: Child): number => (child.child_unit_price ?? 0) * (child.child_qty ?? 0);

/** The catalogue supports percentages only. */
const inCatalogue = (child: Child, percent: number) => ({
  ...child,
  ...{ child_disc_1: percent, child_disc_2: 0, child_disc_3: 0, child_mix_discount: EMPTY },
  child_total: trimTrailingDecimal(lessPercent(grossOf(child), percent)),
});

const discountedChild = (child: Child, percent: number) => {
  const discounts = inOwnKind(grossOf(child), { discount: percent, type: API_DiscountPercentType });
  // In this form the first discount is an amount of money, so the percentage is converted for each
  // member: 10 percent of a gross 30 is stored as 3.
  const isMoney = discountKind().form === 'value';
  const own = {
    child_disc_1: isMoney ? trimTrailingDecimal((grossOf(child) * percent) / 100) : discounts.discount_1,
    child_disc_2: 0,
    child_disc_3: 0,
    child_mix_discount: discounts.mix_discount,
  };
  // The total is calculated from the same discount fields that are stored, so the two agree.
  const goods = { quantity: child.child_qty ?? 0, price: child.child_unit_price ?? 0 };
  return { ...child, ...own, child_total: memberAmount({ ...goods, ...own }) };
};

/** Money off is distributed over the members, and the line becomes their sum. */
const onLineWithMembers = (line: CartListObj, overall: OverallDiscount): LineFields => {
  // Has to be decided from the stored line, because it compares the members' old totals with the
  // old amount.
  const isForAll = storesAllPackages(line);
  // The gross amount covers all packages. If the members of one package come to 50 and there are 2
  // packages, it is 100, so money off 10 means 10 percent for every member.
  const gross =
    line.children.reduce((total, child) => total + grossOf(child), 0) * (isForAll ? 1 : line.quantity);
  const percent = percentOf(gross, overall.discount, overall.type);
  const discount = line.parent === TAG_CATALOG ? inCatalogue : discountedChild;
  const children = line.children.map((child) => discount(child, percent));
  // The line's own discounts are cleared because the members now carry them; keeping both would
  // show the discount twice.
  return { ...NO_DISCOUNT, ...lineOfMembers(children, line.quantity, isForAll) };
};

export const discounted = (line: CartListObj, overall: OverallDiscount): LineFields =>
  hasMembers(line) && line.children.length > 0
    ? onLineWithMembers(line, overall)
    : onPlainLine(line, overall);
