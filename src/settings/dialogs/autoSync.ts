/*
 * Reads and changes the settings of the automatic download. `switchAutoSync` and `changeInterval`
 * store the change and return a new state, leaving the one they were given as it was, so the
 * caller must pass the latest state to the next call. The interval is held in seconds but chosen
 * in minutes.
 */
import * as tables from '@/foundation/constants/tables';
import type { TextKey } from '@/foundation/texts/UiTexts';
import { readPreference, type SwitchName, storePreference } from '@/storage/access/userPreferences';

/** Whether, how often and which master data is downloaded automatically. */

interface SyncedData {
  readonly title: TextKey;
  /** The table whose log entry has the time of the last download. */
  readonly log: string;
  /**
   * More than one if a title covers several downloads, as `default_price` does for unit and
   * purchase prices.
   */
  readonly switches: readonly SwitchName[];
}

export const SYNCED_DATA: readonly SyncedData[] = [
  { title: 'cust', log: tables.TBL_CUSTOMER, switches: ['syncsCustomers'] },
  { title: 'category', log: tables.TBL_CATEGORY, switches: ['syncsCategories'] },
  { title: 'product', log: tables.TBL_PRODUCT, switches: ['syncsProducts'] },
  {
    title: 'default_price',
    log: tables.TBL_UOM_PRICE,
    switches: ['syncsUnitPrices', 'syncsPurchasePrices'],
  },
  { title: 'price_tag', log: tables.TBL_SPECIAL_PRICE, switches: ['syncsSpecialPrices'] },
];

/** In minutes. */
export const INTERVALS = { min: 15, max: 600, step: 15 } as const;

export interface AutoSync {
  readonly isOn: boolean;
  readonly seconds: number;
  /** Changes take effect after a restart. */
  readonly needsRestart: boolean;
}

export const readAutoSync = (): AutoSync => {
  const isOn = readPreference('syncsByItself');
  // While the switch is off, a stored interval isn't looked at and 1800 seconds are given. While
  // it is on, a missing interval counts as 900.
  return { isOn, seconds: isOn ? (readPreference('syncInterval') ?? 900) : 1800, needsRestart: false };
};

/**
 * The interval is stored as well, because a device may have none yet: the first switching on shows
 * 30 minutes, but without the stored 1800 the next read would give 900. Switching off also clears
 * a restart mark set by an earlier step.
 */
export const switchAutoSync = (before: AutoSync, isOn: boolean): AutoSync => {
  storePreference('syncsByItself', isOn);
  storePreference('syncInterval', before.seconds);
  return { ...before, isOn, needsRestart: isOn };
};

export const changeInterval = (before: AutoSync, minutes: number): AutoSync => {
  const seconds = 60 * minutes;
  storePreference('syncInterval', seconds);
  return { ...before, seconds, needsRestart: true };
};

/**
 * Serves both parts of `intervalText`: 36000 seconds are 10 hours, and 600 % 60 leaves 0 minutes,
 * which gives "10 hrs 00 min".
 */
const twoDigits = (count: number): string => String(count).padStart(2, '0');

/** Returns a text like "00 hrs 15 min". */
export const intervalText = (seconds: number): string =>
  `${twoDigits(Math.floor(seconds / 3600))} hrs ${twoDigits(Math.floor(seconds / 60) % 60)} min`;
