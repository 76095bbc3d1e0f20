import { NOT_EXIST } from '@/foundation/constants/values';
import { jstring } from '@/foundation/JString';
import { companyDB } from '../files/companyDB';
import { activeSalesperson } from '../files/companyList';
import type { Row } from '../schema/tables';

/** Synchronous reads from the active company's database. */

/** The back office's setting for a module, parsed if it is JSON; "-1" if there is none. */
export const v3db_getSetting = (module: string): unknown => {
  const setting = companyDB().get('setting_table', module);
  if (!setting) return NOT_EXIST;
  const value = jstring(setting.switch);
  return value.isJson() ? value.toJson() : setting.switch;
};

export const v3db_getLoginInfo = (): Row<'login_table'> | undefined =>
  companyDB().get('login_table', activeSalesperson());
