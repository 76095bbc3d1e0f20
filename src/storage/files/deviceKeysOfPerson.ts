import * as keys from '@/foundation/constants/keys';
import { parseJson } from '@/foundation/helper/parseJson';
import { deviceStore } from '@/platform/deviceStore';
import { prefText, store } from '../access/preferenceRows';
import { PREFERENCES } from '../access/preferenceTable';
import type { CompanyStore } from '../schema/tables';
import { companyDBIfOpen } from './activeStore';
import { activeSalesperson } from './companyList';

/**
 * Some device keys hold what belongs to a person. It lies there while he works; while others do, it waits
 * in his preferences.
 */

/** What he is entering, and whether he lets the office see where he is. Nobody else begins with it. */
const HIS_ALONE = [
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

/** How he likes to work. Somebody new begins as the device is set. */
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

/** Before somebody else works here, or nobody. */
export const putDeviceKeysAway = (): void => {
  const db = companyDBIfOpen();
  const owner = activeSalesperson();
  if (!db || owner <= 0) return;
  const values = [...HIS_ALONE, ...CHOSEN].map((name) => [name, deviceStore.get(name)]);
  store(db, owner, KEPT, JSON.stringify(Object.fromEntries(values)));
  put(HIS_ALONE, {});
};

export const takeDeviceKeys = (db: CompanyStore, owner: number): void => {
  const kept = parseJson(prefText(db, owner, KEPT)) as Values | undefined;
  put(HIS_ALONE, kept || {});
  if (kept) put(CHOSEN, kept);
};
