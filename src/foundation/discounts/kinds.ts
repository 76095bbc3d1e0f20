import { API_DiscountMoneyType } from '../constants/values';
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

/** Lines from before the company changed to percentages can have an amount of money off. */
export const inPresentKind = <Discounts extends LineDiscounts>(
  gross: number,
  stored: Discounts,
): Discounts | LineDiscounts => {
  const { form, forDocument } = discountKind();
  const isFormer = form === 'percentages' && stored.discount_method === API_DiscountMoneyType;
  return isFormer ? forDocument(gross, stored.discount_1 ?? 0, API_DiscountMoneyType) : stored;
};

/** Converts the discounts of an earlier sale to the company's kind. */
export const discountsOfSale = (sale: EarlierSale): LineDiscounts =>
  sale.steps.length > 0 ? discountKind().fromSale(sale) : NO_DISCOUNT;
