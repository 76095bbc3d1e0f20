/*
 * Works out the figures of a line to show and store from what was entered. The discounts in force
 * and the text of the usual price are laid over the entry first, customCalculation then runs on
 * them, and the total is taken last.
 */
import { unitNamed } from '@/storage/readers/units';
import { customCalculation, type Figures, finalCalculation } from '../pricing/calculators';
import { priceText } from '../pricing/priceCandidates';
import type { LineContext, LineEntry } from './lineEntry';
import { discountsInForce, usualPrice } from './priceInForce';

/** An entry with the final figures to show and store. */
export type PricedEntry = LineEntry & Figures & { readonly minPrice: number; readonly total: number };

/**
 * Gives 0 when the line's unit isn't among the product's units or has no minimum price.
 */
const minimumPrice = (entry: LineEntry, context: LineContext): number =>
  unitNamed(context.units, entry.defUOM)?.product_min_price ?? 0;

/**
 * Only the number 0 in price_adjustable locks the price; a missing value leaves it open.
 */
export const isPriceLocked = (
  { is_dob, is_exchange }: LineEntry,
  { restrictions, product }: LineContext,
): boolean => restrictions.includes('unit_price') || is_dob || is_exchange || product.price_adjustable === 0;

export const priced = (entry: LineEntry, context: LineContext): PricedEntry => {
  const usual = usualPrice(entry, context);
  const figures = {
    ...entry,
    ...discountsInForce(entry, context),
    displayUnitPrice: usual ? priceText(usual) : '',
  };
  const minPrice = minimumPrice(entry, context);
  // Opening an existing line must not change it.
  const isUntouched = context.lineId !== undefined && !entry.isEntered;
  const result = isUntouched ? { ...figures, minPrice } : customCalculation(figures, minPrice);
  // The total must come from the result, as customCalculation may have changed the figures.
  return { ...result, total: finalCalculation(result) };
};
