import { PREF_HISTORY_PRICE } from '@/foundation/constants/preferenceValues';
import { discountKind } from '@/foundation/discounts/kinds';
import { flags, isOn } from '@/foundation/state/flags';
import { hasPrice, pickTier } from '@/storage/readers/specialPrice';
import { quantityOf } from '../pricing/calculators';
import { offerCandidate, type PriorityPriceCandidate } from '../pricing/candidates';
import {
  type DiscountFields,
  discountText,
  hasDiscounts,
  NO_DISCOUNTS,
  offeredDiscounts,
} from '../pricing/discountFields';
import { tierFor } from '../pricing/tiers';
import type { LineContext, LineEntry } from './lineEntry';

/**
 * Which price a line has, and the discounts that belong to it. They are worked out from what was entered,
 * so that price and discount never come from two offers.
 */

/** With an empty price field the special price for the quantity holds, unless the company has it asked for. */
const reachedOffer = (entry: LineEntry, context: LineContext): PriorityPriceCandidate | undefined => {
  const follows = isOn(flags.app_special_price) && !isOn(flags.app_special_price_prompt) && !entry.is_return;
  const offer = follows && tierFor(context.offers.filter(hasPrice), quantityOf(entry), entry.defUOM);
  return offer ? offerCandidate(offer) : undefined;
};

/** What an empty price field stands for. */
export const usualPrice = (entry: LineEntry, context: LineContext): PriorityPriceCandidate | undefined =>
  reachedOffer(entry, context) ?? entry.usualPrice;

/** Where the line's price comes from; after one was typed, the one that it took the place of. */
export const priceInForce = (entry: LineEntry, context: LineContext): PriorityPriceCandidate | undefined =>
  entry.unitPrice === '' ? usualPrice(entry, context) : entry.takenPrice;

/** What the customer gets off prices that have no discount of their own. */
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

/** The company may have the first discount follow the quantity. */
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
