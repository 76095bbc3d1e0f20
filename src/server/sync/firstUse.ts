/*
 * Writes the starting preferences just before a user's first download, with one function for staff
 * and one for customers who order themselves. Both run again if that download has to be repeated
 * at a later login.
 */
import * as keys from '@/foundation/constants/keys';
import { CURRENT_VERSION, YES } from '@/foundation/constants/values';
import { randomId } from '@/foundation/helper/ids';
import { deviceStore } from '@/platform/deviceStore';
import { insertAppVersions } from '@/storage/access/deviceWriters';
import { insertUserPreference } from '@/storage/access/preferenceLists';
import { storePreference } from '@/storage/access/userPreferences';

/** Default preferences for new users of this device. Existing choices are kept. */

const PRODUCT_TEXTS = ['product_desc', 'product_name', 'product_code', 'product_remark'];
const DOCUMENT_FIELDS = ['add_deliverydate', 'add_attachment', 'add_deliverynote', 'add_orderdate'];

/**
 * Search and cart share one array, so a change to `PRODUCT_TEXTS` alters the defaults of both.
 */
const LISTS = {
  [keys.PREF_SEARCH_CRITERIA]: PRODUCT_TEXTS,
  [keys.PREF_CART_INFO_CRITERIA]: PRODUCT_TEXTS,
  [keys.PREF_DOCUMENT_FIELDS]: DOCUMENT_FIELDS,
};

const SWITCHED_ON = [
  keys.KEY_SEARCH_IMAGE,
  keys.PDF_DEL_NOTE,
  keys.PDF_DEL_DATE,
  keys.PDF_PCODE,
  keys.PDF_PDESC,
  keys.PDF_PREMARK,
  keys.PDF_SP_PREMARK,
  keys.PDF_CCODE,
  keys.PDF_CDESC,
  keys.PDF_CREMARK,
  keys.PDF_SP_CREMARK,
  keys.PREF_AUTO_FILL_DISCOUNT,
  keys.KEY_AUTO_FILL_LAST_REMARK,
  keys.KEY_AUTO_FILL_LAST_DISCOUNT,
];

export const manageDefaultSettings = (): void => {
  for (const [name, data] of Object.entries(LISTS)) {
    insertUserPreference({ key: name, name, seq: 0, active: true, data }, true);
  }
  // Only a missing or empty value is replaced. A switch stored as a text such as "0" is truthy and
  // stays as the user left it.
  for (const key of SWITCHED_ON) if (!deviceStore.get(key)) deviceStore.set(key, YES);
  insertAppVersions(randomId(), [CURRENT_VERSION]);
};

/**
 * Sets its values without reading earlier ones, so it must stay behind the `isFirstDone` check of
 * its caller.
 */
export const manageSelfOrderDefaultSettings = (): void => {
  storePreference('syncsByItself', true);
  storePreference('syncInterval', 900);
  for (const name of ['syncsProducts', 'syncsCategories', 'syncsUnitPrices', 'syncsSpecialPrices'] as const)
    storePreference(name, true);
};
