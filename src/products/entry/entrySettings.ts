/*
 * Reads the stored preferences and turns them into one settings object, which the pricing steps
 * receive through the line context. Values are read when the function is called, so an object
 * built earlier keeps its old values.
 */
import {
  PREF_SHOW_MIN_PRICE_ONCLICK,
  PREF_SHOW_STD_PRICE_ONCLICK,
} from '@/foundation/constants/preferenceValues';
import { YES } from '@/foundation/constants/values';
import { flags, isOn } from '@/foundation/state/flags';
import { readPreference } from '@/storage/access/userPreferences';

/** A salesperson's preferences for product entry. The settings screen writes them. */

type PriceDisplay = 'always' | 'on tap' | 'never';

const shown = (isOnTap: boolean): PriceDisplay => (isOnTap ? 'on tap' : 'always');

/**
 * `enablePricePriority` is the stored preference inverted. A missing `app_showmin_price` counts as
 * YES; when it is off, `minPrice` is 'never' whatever the preference says.
 */
export const entrySettings = () => ({
  showPriceInField: readPreference('fillsPrice'),
  showDiscountInField: readPreference('fillsDiscount'),
  autoFillSuggestedQty: readPreference('suggestedQuantity'),
  enablePricePriority: !readPreference('ignoresPriority'),
  forceReplaceWithPriorityPrice: readPreference('replacesPrice'),
  fillsLastRemark: readPreference('lastRemark'),
  fillsLastDiscount: readPreference('lastDiscount'),
  minPrice: isOn(flags.app_showmin_price ?? YES)
    ? shown(readPreference('minPrice') === PREF_SHOW_MIN_PRICE_ONCLICK)
    : 'never',
  stdPrice: shown(readPreference('stdPrice') === PREF_SHOW_STD_PRICE_ONCLICK),
});

export type EntrySettings = ReturnType<typeof entrySettings>;
