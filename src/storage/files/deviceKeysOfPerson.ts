import * as keys from '@/foundation/constants/keys';
import { parseJson } from '@/foundation/helper/parseJson';
import { deviceStore } from '@/platform/deviceStore';
import { prefText, store } from '../access/preferenceRows';
import { PREFERENCES } from '../access/preferenceTable';
import type { CompanyStore } from '../schema/tables';
import { companyDBIfOpen } from './activeStore';
import { activeSalesperson } from './companyList';

/**
 * Device keys with data of a single person. While others use the device, their values are kept in the
 * person's preferences.
 */

/** Work in progress and the consent to share the location. These start empty for a new user. */
const PRIVATE = [
  keys.KEY_SAVED_CUSTOMER_ID,
  keys.KEY_SAVED_CUSTOMER_CODE,
  keys.KEY_SAVED_CUSTOMER_NAME,
  keys.KEY_ORDER_SAVED_CUSTOMER_CODE,
  'ordersavedcustomer_id',
  'ordersavedcustomer_name',
  keys.KEY_CHECKIN_PERSON,
  keys.KEY_CHECKIN_OPT_1,
  keys.KEY_CHECKIN_OPT_2,
  keys.KEY_CHECIN_SUMMARY,
  keys.KEY_CURRENT_ORDER_ID,
  keys.DEL_NOTE,
  keys.KEY_SAVED_DEL_ADDR,
  keys.KEY_DETECT_LOCATION,
];

/** Personal preferences. A new user starts with the current ones. */
const CHOSEN = Object.values(PREFERENCES)
  .filter(({ store: place, whose }) => place === 'device' && whose === 'person')
  .map(({ key }) => key);

const KEPT = '@deviceKeys';

type Values = Readonly<Record<string, string | null | undefined>>;

const put = (names: readonly string[], values: Values): void => {
  for (const name of names) {
    const value = values[name];
    if (typeof value === 'string') deviceStore.set(name, value);
    else deviceStore.remove(name);
  }
};

/** Must be called before the user changes or logs out. */
export const putDeviceKeysAway = (): void => {
  const db = companyDBIfOpen();
  const owner = activeSalesperson();
  if (!db || owner <= 0) return;
  const values = [...PRIVATE, ...CHOSEN].map((name) => [name, deviceStore.get(name)]);
  store(db, owner, KEPT, JSON.stringify(Object.fromEntries(values)));
  put(PRIVATE, {});
};

export const takeDeviceKeys = (db: CompanyStore, owner: number): void => {
  const kept = parseJson(prefText(db, owner, KEPT)) as Values | undefined;
  put(PRIVATE, kept || {});
  if (kept) put(CHOSEN, kept);
};
