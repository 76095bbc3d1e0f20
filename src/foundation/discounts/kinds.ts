import { type DiscountKind, type EarlierSale, type LineDiscounts, NO_DISCOUNT } from './discountKind';
import { mixed } from './mixed';
import { single } from './single';
import { threePercentages } from './threePercentages';

/** Of several that are switched on, the first counts. */
export const DISCOUNT_KINDS: readonly DiscountKind[] = [single, threePercentages, mixed];

const offered = (): DiscountKind | undefined => DISCOUNT_KINDS.find(({ isOn }) => isOn());

/** Whether salespeople can give a discount on a line at all. */
export const offersDiscounts = (): boolean => offered() !== undefined;

/** The company's kind of discount. Without one, discounts of earlier lines and of the whole document count singly. */
export const discountKind = (): DiscountKind => offered() ?? single;

/** What an earlier sale took off, in the company's kind of discount. */
export const discountsOfSale = (sale: EarlierSale): LineDiscounts =>
  sale.steps.length > 0 ? discountKind().fromSale(sale) : NO_DISCOUNT;
