/*
 * Gives switches with different storage the same two functions, `isOn` and `turn`. Some keep their
 * value in the device store, others in the company's database for the active salesperson. In both,
 * YES alone counts as on, so a missing value reads as off.
 */
import * as keys from '@/foundation/constants/keys';
import { NO, NOT_EXIST, YES } from '@/foundation/constants/values';
import { deviceStore } from '@/platform/deviceStore';
import { prefValue, store } from '@/storage/access/preferenceRows';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';

/** What people switch on and off in the settings. What they store, other screens read. */

interface Switch {
  readonly isOn: () => boolean;
  readonly turn: (isOn: boolean) => void;
}

/**
 * `off` is what gets written when the switch is turned off. Location sharing writes NO instead of
 * NOT_EXIST, a difference that `isOn` ignores but other readers of the key can see.
 */
const onDevice = (key: string, off: string = NOT_EXIST): Switch => ({
  isOn: () => deviceStore.get(key) === YES,
  turn: (isOn) => deviceStore.set(key, isOn ? YES : off),
});

/**
 * Company and salesperson are looked up at each call, so the switch follows a change of login.
 */
const inDatabase = (key: string): Switch => ({
  isOn: () => prefValue(companyDB(), activeSalesperson(), key) === YES,
  turn: (isOn) => store(companyDB(), activeSalesperson(), key, isOn ? YES : NOT_EXIST),
});

/**
 * `satisfies` checks the entries but keeps their exact names, which `SwitchName` needs; a
 * `Record<string, Switch>` annotation would widen it to `string`.
 */
export const SWITCHES = {
  fixedFont: onDevice(keys.KEY_FONT_FIX),
  sharesLocation: onDevice(keys.KEY_DETECT_LOCATION, NO),
  customerShortcut: inDatabase(keys.PREF_SHOW_CUST_SHORTCUT),
  suggestedQuantity: onDevice(keys.PREF_AUTO_FILL_QTY),
  price: onDevice(keys.PREF_AUTO_FILL_PRICE),
  discount: onDevice(keys.PREF_AUTO_FILL_DISCOUNT),
  lastRemark: onDevice(keys.KEY_AUTO_FILL_LAST_REMARK),
  lastDiscount: onDevice(keys.KEY_AUTO_FILL_LAST_DISCOUNT),
  replacesPrice: onDevice(keys.PREF_FORCE_REPLACE_PRICE_PRIORITY),
  ignoresPriority: onDevice(keys.PREF_DISABLE_PRICE_PRIORITY),
} satisfies Record<string, Switch>;

export type SwitchName = keyof typeof SWITCHES;
