import { NO, YES } from '@/foundation/constants/values';
import { getPath } from '@/foundation/helper/paths';
import { clearDeviceStore } from '@/platform/deviceId';
import { deleteFile } from '@/platform/files';
import { giveWay } from '@/platform/giveWay';
import { report } from '@/platform/report';
import { secureStore } from '@/platform/secureStore';
import { flush } from '@/platform/sqlite';
import { ne } from '../engine/conditions';
import { openCompanyFile, withCompanyDB } from '../files/activeStore';
import { MultiCompany } from '../files/MultiCompany';
import type { CompanyStore } from '../schema/tables';
import type { Answer } from './remove';
import { RESET_TABLES } from './tableList';

/** Local paths of downloaded pictures, without those that are still web addresses. */
const picturesOf = (db: CompanyStore): string[] =>
  [
    ...db
      .from('product_image_table')
      .where(ne('image_url', ''))
      .pick('image_url')
      .map((row) => row.image_url),
    ...db
      .from('category_table')
      .where(ne('category_image_url', ''))
      .pick('category_image_url')
      .map((row) => row.category_image_url),
    ...db
      .from('product_group_table_v2')
      .where(ne('grp_image', ''))
      .pick('grp_image')
      .map((row) => row.grp_image),
  ].filter((path): path is string => path !== null && !/^https?:/i.test(path));

const BETWEEN_PAUSES = 200;

const deletePictures = async (paths: readonly string[]): Promise<void> => {
  for (const [index, path] of paths.entries()) {
    if (index % BETWEEN_PAUSES === BETWEEN_PAUSES - 1) await giveWay();
    deleteFile(getPath(path));
  }
};

const emptyCompany = async (file: string): Promise<boolean> => {
  try {
    const db = await openCompanyFile(file);
    const pictures = picturesOf(db);
    db.write(() => {
      for (const table of RESET_TABLES) db.from(table).delete();
    });
    await deletePictures(pictures);
    return true;
  } catch (error) {
    report(error, `resetting ${file}`);
    return false;
  }
};

/**
 * Empties the databases of all companies and ends all sessions. If one fails, the others are still emptied,
 * but the logins are kept so that the user can try again.
 */
export const resetDatabase = async (): Answer => {
  const results: boolean[] = [];
  for (const file of await MultiCompany.getInstance().getAllDB()) results.push(await emptyCompany(file));
  if (results.includes(false)) return NO;
  try {
    await flush();
    await secureStore.clear();
    clearDeviceStore();
    // Screens need an open database until the app restarts.
    await withCompanyDB(() => {}, undefined);
    return YES;
  } catch (error) {
    report(error, 'resetting the database');
    return NO;
  }
};
