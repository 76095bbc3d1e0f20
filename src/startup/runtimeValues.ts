/*
 * Fills the shared `runtime` object in two steps: `restartRuntimeValues` empties it, then
 * `readRuntimeValues` adds what the company's database holds. Call them in this order, as the
 * restart also deletes the user name and the company's values.
 */
import { KEY_NO_STOCK_ICON, KEY_USERNAME } from '@/foundation/constants/keys';
import { NOT_EXIST } from '@/foundation/constants/values';
import { getPath } from '@/foundation/helper/paths';
import { type RuntimeValues, runtime } from '@/foundation/state/flags';
import { deviceStore } from '@/platform/deviceStore';
import { prefText } from '@/storage/access/preferenceRows';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';

/** Clears the values of the previous user and company. */
export const restartRuntimeValues = (): void => {
  for (const name of Object.keys(runtime)) delete runtime[name as keyof RuntimeValues];
  runtime.NoStockIcon = deviceStore.get(KEY_NO_STOCK_ICON) || NOT_EXIST;
};

/** Reads the values from a company's database; missing ones stay unchanged. */
export const readRuntimeValues = (db: CompanyStore): void => {
  runtime.username = prefText(db, activeSalesperson(), KEY_USERNAME)?.toUpperCase() ?? runtime.username;

  const company = db.from('generalInfo_table').first();
  // Without a company row, the five values below keep what they had. With one, all five are
  // overwritten, so a null currency becomes `undefined`.
  if (!company) return;
  runtime.logo = getPath(company.logo_path ?? '');
  runtime.btFooter = getPath(company.newUpdateInfo ?? '');
  runtime.currency = company.currency ?? undefined;
  runtime.noProductImg = company.noProductImg ?? undefined;
  runtime.noCategoryImg = company.noCategoryImg ?? undefined;
};
