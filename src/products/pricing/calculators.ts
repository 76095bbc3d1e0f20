import { lineAmount } from '@/documents/lines/lineAmount';
import { API_DiscountMoneyType, API_DiscountPercentType } from '@/foundation/constants/values';
import { discountKind } from '@/foundation/discounts/kinds';
import { numberOnly } from '@/foundation/helper/moneyTexts';
import { fixed, readNumber } from '@/foundation/helper/numbers';
import { inPieces, type UnitLength } from '@/foundation/length/unitLength';
import { flags } from '@/foundation/state/flags';
import type { DiscountFields } from './discountFields';
import { assigned } from './formula';

/** Calculates a line's stored values and total from the typed figures. */

export interface Figures extends DiscountFields {
  readonly quantityVal: string;
  readonly unitPrice: string;
  /** Applies while the price field is empty. */
  readonly displayUnitPrice: string;
  readonly focItemQuantity: number;
  readonly unit_length: UnitLength;
  /** Both kinds of goods are free on this document. */
  readonly is_dob: boolean;
  readonly is_exchange: boolean;
}

/** Returns the fallback for an empty field or an incomplete number. */
const numberIn = (text: string, otherwise: number): number => {
  const number = readNumber(numberOnly(text));
  return Number.isFinite(number) ? number : otherwise;
};

export const quantityOf = ({ quantityVal }: Pick<Figures, 'quantityVal'>): number => numberIn(quantityVal, 1);

export const isMoneyDiscount = ({ selectedDiscountIdx }: Pick<Figures, 'selectedDiscountIdx'>): boolean =>
  selectedDiscountIdx !== 0;

/** Returns the stored fields that determine the line's amount. */
export const pricedFields = (figures: Figures) => {
  const isFree = figures.is_dob || figures.is_exchange;
  const price = numberIn(figures.unitPrice || figures.displayUnitPrice, 0);
  // With successive percentages, negative discounts are ignored, as they would raise the price.
  const lowest = discountKind().form === 'percentages' ? 0 : Number.NEGATIVE_INFINITY;
  const discount = (text: string): number => (isFree ? 0 : Math.max(numberIn(text, 0), lowest));
  const quantity = quantityOf(figures);
  return {
    quantity,
    unit_price: isFree ? 0 : Number(fixed(price)),
    discount_method: isMoneyDiscount(figures) ? API_DiscountMoneyType : API_DiscountPercentType,
    discount_1: discount(figures.discount_1_amt),
    discount_2: discount(figures.discount_2_amt),
    discount_3: discount(figures.discount_3_amt),
    mix_discount: isFree ? '' : figures.mix_discount,
    unit_length: JSON.stringify(inPieces(figures.unit_length, quantity)),
  };
};

/** The line's amount, as shown and stored. */
export const finalCalculation = (figures: Figures): number =>
  lineAmount({ ...pricedFields(figures), parent: null });

const TEXTS = [
  'quantityVal',
  'unitPrice',
  'displayUnitPrice',
  'discount_1_amt',
  'discount_2_amt',
  'discount_3_amt',
] as const;
const NUMBERS = ['selectedDiscountIdx', 'focItemQuantity', 'minPrice'] as const;

/** The values that formulas of the back office can use. */
export const namedValues = (figures: Figures, minPrice: number): Record<string, number> => ({
  ...Object.fromEntries(TEXTS.map((name) => [name, numberIn(figures[name], 0)])),
  quantityVal: quantityOf(figures),
  selectedDiscountIdx: figures.selectedDiscountIdx,
  focItemQuantity: figures.focItemQuantity,
  minPrice,
  total: finalCalculation(figures),
});

/** Applies the company's formulas, each of which can replace some figures. */
export const customCalculation = <Entry extends Figures>(
  figures: Entry,
  minPrice: number,
): Entry & { readonly minPrice: number } => {
  const sums = flags.apr_custom_calc;
  if (typeof sums !== 'string' || sums.trim() === '') return { ...figures, minPrice };
  const before = namedValues(figures, minPrice);
  const after = assigned(sums, before);
  const isChanged = (name: string): boolean => after[name] !== before[name];
  return {
    ...figures,
    minPrice,
    ...Object.fromEntries(TEXTS.filter(isChanged).map((name) => [name, String(after[name])])),
    ...Object.fromEntries(NUMBERS.filter(isChanged).map((name) => [name, after[name]])),
  };
};
