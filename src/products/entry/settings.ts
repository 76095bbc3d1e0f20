/*
 * Reads from the device store how lines are to be entered and returns it as one object. Most
 * switches count as on only when YES is stored, while the two for showing values in fields are on
 * as soon as anything is stored. Nothing is kept between calls, so each call reads the store
 * again.
 */
import {
  KEY_AUTO_FILL_LAST_DISCOUNT,
  KEY_AUTO_FILL_LAST_REMARK,
  PREF_AUTO_FILL_DISCOUNT,
  PREF_AUTO_FILL_PRICE,
  PREF_AUTO_FILL_QTY,
  PREF_DISABLE_PRICE_PRIORITY,
  PREF_FORCE_REPLACE_PRICE_PRIORITY,
  PREF_SHOW_MIN_PRICE,
  PREF_SHOW_STD_PRICE,
} from '@/foundation/constants/keys';
import {
  PREF_SHOW_MIN_PRICE_ONCLICK,
  PREF_SHOW_STD_PRICE_ONCLICK,
} from '@/foundation/constants/preferenceValues';
import { NOT_EXIST, YES } from '@/foundation/constants/values';
import { flags, isOn } from '@/foundation/state/flags';
import { deviceStore } from '@/platform/deviceStore';

/** How somebody likes lines to be entered; the settings screen writes it. */

const isSet = (key: string): boolean => deviceStore.get(key) === YES;

/** Any value turns these on. */
const isFilled = (key: string): boolean => (deviceStore.get(key) ?? NOT_EXIST) !== NOT_EXIST;

type PriceDisplay = 'always' | 'on tap' | 'never';

/**
 * Without a stored choice the price is shown always. This never returns 'never'; only the
 * company's flag for the minimum price leads to that.
 */
const shown = (key: string, onTap: string): PriceDisplay =>
  deviceStore.get(key) === onTap ? 'on tap' : 'always';

/**
 * Price priority is stored as a switch that disables it, so it is on until YES is stored.
 */
export const entrySettings = () => ({
  showPriceInField: isFilled(PREF_AUTO_FILL_PRICE),
  showDiscountInField: isFilled(PREF_AUTO_FILL_DISCOUNT),
  autoFillSuggestedQty: isSet(PREF_AUTO_FILL_QTY),
  enablePricePriority: !isSet(PREF_DISABLE_PRICE_PRIORITY),
  forceReplaceWithPriorityPrice: isSet(PREF_FORCE_REPLACE_PRICE_PRIORITY),
  fillsLastRemark: isSet(KEY_AUTO_FILL_LAST_REMARK),
  fillsLastDiscount: isSet(KEY_AUTO_FILL_LAST_DISCOUNT),
  minPrice: isOn(flags.app_showmin_price ?? YES)
    ? shown(PREF_SHOW_MIN_PRICE, PREF_SHOW_MIN_PRICE_ONCLICK)
    : 'never',
  stdPrice: shown(PREF_SHOW_STD_PRICE, PREF_SHOW_STD_PRICE_ONCLICK),
});

export type EntrySettings = ReturnType<typeof entrySettings>;
