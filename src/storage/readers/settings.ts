import { parseJson } from '@/foundation/helper/parseJson';
import { among } from '../engine/conditions';
import { withCompanyDB } from '../files/activeStore';
import type { CompanyStore, Row } from '../schema/tables';

/** Feature switches and company information. */

/** Returns each setting as text or parsed JSON; false if it is missing. */
export const getMultiSetting = <Name extends string>(
  names: readonly Name[],
): Promise<Record<Name, unknown>> => {
  const none = Object.fromEntries(names.map((name) => [name, false])) as Record<Name, unknown>;
  return withCompanyDB((db) => {
    const rows = db.from('setting_table').where(among('module', names)).all();
    const found = rows.map((row) => [row.module, parseJson(row.switch) || row.switch]);
    return { ...none, ...Object.fromEntries(found) };
  }, none);
};

export const activeBanners = (db: CompanyStore): Row<'user_promo_banner'>[] =>
  db.from('user_promo_banner').where({ active_status: 1 }).sort('sequence_no').all();
