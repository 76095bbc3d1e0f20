import { API_DiscountMoneyType } from '../constants/values';
import {
  type DiscountForm,
  type DiscountKind,
  type EarlierSale,
  type LineDiscounts,
  NO_DISCOUNT,
} from './discountKind';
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

const mixedSteps = ({ mix_discount }: LineDiscounts): readonly string[] =>
  (mix_discount ?? '').split('+').filter((step) => Number.parseFloat(step));

const isMixed = (stored: LineDiscounts): boolean => mixedSteps(stored).length > 0;

const stepsOf = (stored: LineDiscounts): readonly string[] => {
  if (isMixed(stored)) return mixedSteps(stored);
  const unit = stored.discount_method === API_DiscountMoneyType ? '' : '%';
  const steps = [stored.discount_1, stored.discount_2, stored.discount_3];
  return steps.flatMap((step) => (step ? `${step}${unit}` : []));
};

const FITS: Readonly<Record<DiscountForm, (stored: LineDiscounts) => boolean>> = {
  value: (stored) => !isMixed(stored) && !stored.discount_2 && !stored.discount_3,
  percentages: (stored) => !isMixed(stored) && stored.discount_method !== API_DiscountMoneyType,
  text: isMixed,
};

/** Lines keep their discount after the company changed to another kind. */
export const inPresentKind = <Discounts extends LineDiscounts>(
  gross: number,
  stored: Discounts,
): Discounts | LineDiscounts => {
  const steps = stepsOf(stored);
  const isFitting = steps.length === 0 || FITS[discountKind().form](stored);
  return isFitting ? stored : discountsOfSale({ gross, steps });
};
