/*
 * Defines the upgrade steps and their work, as functions that resolve to true once they are done.
 * A step that resolves to false runs again at the next login, so its work must bear being
 * repeated. Several of the server and storage calls answer with YES or NO, which the steps turn
 * into booleans.
 */
import {
  KEY_AUTOSYNC_ENABLE,
  KEY_DETECT_LOCATION,
  KEY_PASSWORD,
  PDF_CCODE,
  PDF_CDESC,
  PDF_CREMARK,
  PDF_DEL_DATE,
  PDF_DEL_NOTE,
  PDF_PCODE,
  PDF_PDESC,
  PDF_PREMARK,
  PDF_SP_CREMARK,
  PDF_SP_PREMARK,
  PREF_CART_INFO_CRITERIA,
} from '@/foundation/constants/keys';
import { NO, YES } from '@/foundation/constants/values';
import { getAllAsyncKeysAndValues, getAsyncValue, setAsyncKey } from '@/foundation/helper/deviceValues';
import { SECURED } from '@/platform/secured';
import { backupLastSellingPriceToServer_v1 } from '@/server/action/backups';
import { lastSellingPrices } from '@/server/sync/catalogue/customers';
import { specialPrices, unitPrices } from '@/server/sync/catalogue/products';
import { DownloadManager } from '@/server/sync/DownloadManager';
import { replaceRows } from '@/server/sync/replaceRows';
import { inWork } from '@/server/sync/work';
import { migrateWHsettingV1730 } from '@/server/writers/warehouses';
import { insertUserPreference } from '@/storage/access/preferenceLists';
import { storeRows } from '@/storage/access/preferenceRows';
import { storePreference } from '@/storage/access/userPreferences';
import { clearUnwantedParentStatus } from '@/storage/delete/documents';
import { TABLES } from '@/storage/delete/tableList';
import { eq } from '@/storage/engine/conditions';
import { openCompanyFile } from '@/storage/files/activeStore';
import { activeSalesperson, DEFAULT_FILE, KEY_LOGINS } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { copyMissingRows } from './copyMissingRows';
import { StartupSettings } from './StartupSettings';

/** One-time upgrades of data that older versions left on the device. */

/** Resolves to whether it succeeded. Otherwise it runs again at the next login. */
type Upgrade = (db: CompanyStore) => Promise<boolean>;

/** The last selling prices exist only on this device. */
const backUpLastPrices = async (db: CompanyStore): Promise<boolean> => {
  const own = db.from('last_sellingprice_table').where({ salesperson_id: activeSalesperson() });
  // Having nothing to back up counts as success, and so does any answer of the server call except
  // NO.
  return !own.exists() || (await backupLastSellingPriceToServer_v1()) !== NO;
};

const bringPricesAnew: Upgrade = (db) => {
  // The backup starts first, but only the last selling prices wait for it. If it resolves to
  // false, their table is left alone, because replacing it would lose prices that the server
  // doesn't have yet; the other two tables are replaced regardless.
  const isBackedUp = backUpLastPrices(db);
  return inWork(async (work) => {
    const own = eq('salesperson_id', work.salesperson);
    const results = await Promise.all([
      replaceRows(work, 'product_uom_price_table', unitPrices),
      replaceRows(work, 'product_special_price', specialPrices),
      isBackedUp.then(
        (isSafe) => isSafe && replaceRows(work, 'last_sellingprice_table', lastSellingPrices, own),
      ),
    ]);
    // One table that fails makes the whole upgrade repeat, including the tables that succeeded.
    return results.every(Boolean);
  }, false);
};

/**
 * Keeps the password, the logins and entries under the secured prefix out of the rows that
 * `moveToCompany` writes to the company's database.
 */
const isKeptOnDevice = (key: string): boolean =>
  key === KEY_PASSWORD || key === KEY_LOGINS || key.startsWith(SECURED);

/** Older versions stored everything in the device store and in one file for all companies. */
const moveToCompany: Upgrade = async (db) => {
  const entries = await getAllAsyncKeysAndValues();
  const rows = entries
    .filter(([key]) => !isKeptOnDevice(key))
    .map(([pref_key, pref_name]) => ({ pref_key, pref_name }));
  storeRows(db, activeSalesperson(), rows);
  await StartupSettings.run();
  const first = await openCompanyFile(DEFAULT_FILE);
  // If the company's own file is the default one, source and target are the same store and there
  // is nothing to copy.
  if (first !== db) copyMissingRows(first, db, TABLES);
  return true;
};

const PDF_CONTENT = [
  PDF_DEL_NOTE,
  PDF_DEL_DATE,
  PDF_PCODE,
  PDF_PDESC,
  PDF_PREMARK,
  PDF_SP_PREMARK,
  PDF_CCODE,
  PDF_CDESC,
  PDF_CREMARK,
  PDF_SP_CREMARK,
];

const showAllInPdf: Upgrade = async () => {
  // Writes YES without looking at the stored value, so an earlier NO is replaced.
  for (const key of PDF_CONTENT) setAsyncKey(key, YES);
  return true;
};

const setUpCart: Upgrade = async () => {
  setAsyncKey(KEY_DETECT_LOCATION, NO);
  const stored = await insertUserPreference({
    key: PREF_CART_INFO_CRITERIA,
    name: PREF_CART_INFO_CRITERIA,
    seq: 0,
    active: true,
    data: ['product_desc', 'product_name', 'product_code', 'product_remark'],
  });
  await migrateWHsettingV1730();
  // Only YES from the insert completes the step. Otherwise the next login repeats all of it:
  // location detection is set to NO again and the warehouse migration runs once more.
  return stored === YES;
};

const syncProductsAsBefore: Upgrade = async (db) => {
  // Carries over only a stored YES; for another value or none, the preference isn't written here.
  if ((await getAsyncValue(KEY_AUTOSYNC_ENABLE)) === YES) storePreference('syncsProducts', true, db);
  return true;
};

interface UpgradeStep {
  readonly id: number;
  readonly work: Upgrade;
  /** Waits for the server; other steps don't wait for it. */
  readonly isDownload?: boolean;
}

/** In the order of the stored record. A new step gets the next id, and `CURRENT_VERSION` the same. */
export const upgradeSteps: readonly UpgradeStep[] = [
  { id: 1, work: bringPricesAnew, isDownload: true },
  { id: 7, work: moveToCompany },
  { id: 3, work: async () => (await clearUnwantedParentStatus()) === YES },
  { id: 4, work: showAllInPdf },
  { id: 5, work: setUpCart },
  { id: 6, work: syncProductsAsBefore },
  { id: 7, work: async () => (await DownloadManager.updateGeneralInfo()) === YES, isDownload: true },
];
