import { PREF_HISTORY_PRICE } from '@/foundation/constants/preferenceValues';
import { discountKind } from '@/foundation/discounts/kinds';
import { flags, isOn } from '@/foundation/state/flags';
import { hasPrice, pickTier } from '@/storage/readers/specialPrice';
import { quantityOf } from '../pricing/calculators';
import {
  type DiscountFields,
  discountText,
  hasDiscounts,
  NO_DISCOUNTS,
  offeredDiscounts,
} from '../pricing/discountFields';
import { offerCandidate, type PriorityPriceCandidate } from '../pricing/priceCandidates';
import { tierFor } from '../pricing/specialPriceTiers';
import type { LineContext, LineEntry } from './lineEntry';

/**
 * Determines the price of a line and its discounts. Both are derived from the entry together, so that they
 * never come from different offers.
 */

/**
 * While the price field is empty, the special price for the quantity applies, unless the company wants the
 * user to be asked.
 */
const reachedOffer = (entry: LineEntry, context: LineContext): PriorityPriceCandidate | undefined => {
  const follows = isOn(flags.app_special_price) && !isOn(flags.app_special_price_prompt) && !entry.is_return;
  const offer = follows && tierFor(context.offers.filter(hasPrice), quantityOf(entry), entry.defUOM);
  return offer ? offerCandidate(offer) : undefined;
};

/** The price that applies while the price field is empty. */
export const usualPrice = (entry: LineEntry, context: LineContext): PriorityPriceCandidate | undefined =>
  reachedOffer(entry, context) ?? entry.usualPrice;

/** The source of the line's price. If the user has typed a price, the one it replaced. */
export const priceInForce = (entry: LineEntry, context: LineContext): PriorityPriceCandidate | undefined =>
  entry.unitPrice === '' ? usualPrice(entry, context) : entry.takenPrice;

/** The customer's discounts for prices without their own discount. */
const standingDiscounts = (entry: LineEntry, { standing, settings }: LineContext): DiscountFields => {
  const isShown = discountKind().form === 'text' || settings.showDiscountInField;
  const offer = isShown && pickTier(standing, quantityOf(entry));
  return offer ? offeredDiscounts(offer) : NO_DISCOUNTS;
};

const usualDiscounts = (
  entry: LineEntry,
  context: LineContext,
  price: PriorityPriceCandidate | undefined,
): DiscountFields => {
  const { lastDiscounts } = entry;
  const standing = standingDiscounts(entry, context);
  if (!lastDiscounts || !hasDiscounts(lastDiscounts)) return standing;
  const replaces = discountKind().form === 'text' || price?.price_type === PREF_HISTORY_PRICE;
  return replaces || !hasDiscounts(standing) ? lastDiscounts : standing;
};

/** The company can make the first discount depend on the quantity. */
export const tierDiscount = (
  entry: LineEntry,
  { quantityDiscounts }: LineContext,
): Partial<DiscountFields> => {
  if (!quantityDiscounts) return {};
  const tier = tierFor(quantityDiscounts, quantityOf(entry), entry.defUOM);
  return { discount_1_amt: discountText(tier?.disc_1), selectedDiscountIdx: 0 };
};

export const discountsInForce = (entry: LineEntry, context: LineContext): DiscountFields => {
  if (entry.isDiscountChosen) {
    const { selectedDiscountIdx, discount_1_amt, discount_2_amt, discount_3_amt, mix_discount } = entry;
    return { selectedDiscountIdx, discount_1_amt, discount_2_amt, discount_3_amt, mix_discount };
  }
  const price = priceInForce(entry, context);
  const isShown = discountKind().form === 'text' || context.settings.showDiscountInField;
  const own = price?.discounts && (isShown ? price.discounts : NO_DISCOUNTS);
  return { ...(own ?? usualDiscounts(entry, context, price)), ...tierDiscount(entry, context) };
};
