import { type DiscountKind, type EarlierSale, type LineDiscounts, NO_DISCOUNT } from './discountKind';
import { mixed } from './mixed';
import { single } from './single';
import { threePercentages } from './threePercentages';

/** If several are enabled, the first one applies. */
export const DISCOUNT_KINDS: readonly DiscountKind[] = [single, threePercentages, mixed];

const offered = (): DiscountKind | undefined => DISCOUNT_KINDS.find(({ isOn }) => isOn());

/** Whether salespeople can enter discounts on lines. */
export const offersDiscounts = (): boolean => offered() !== undefined;

/** The company's kind of discount. If none is enabled, existing discounts are treated as single ones. */
export const discountKind = (): DiscountKind => offered() ?? single;

/** Converts the discounts of an earlier sale to the company's kind. */
export const discountsOfSale = (sale: EarlierSale): LineDiscounts =>
  sale.steps.length > 0 ? discountKind().fromSale(sale) : NO_DISCOUNT;
