import { parseJson } from '@/foundation/helper/parseJson';
import { readPreference } from '../access/userPreferences';
import type { CompanyStore, Row } from '../schema/tables';

export type Warehouse = Row<'client_warehouse'>;

/** The active warehouses that the user has selected. */
export const ownWarehouses = (db: CompanyStore): Warehouse[] => {
  const codes = parseJson(readPreference('shownWarehouses', db));
  if (!Array.isArray(codes)) return [];
  const active = db.from('client_warehouse').where({ wh_status: 1 }).all();
  return active.filter(({ wh_code }) => codes.includes(wh_code));
};

/** The selected warehouses in the user's order, or all if none are selected. */
export const chosenWarehouses = (db: CompanyStore): Warehouse[] => {
  const active = db.from('client_warehouse').where({ wh_status: 1 }).all();
  const codes = parseJson(readPreference('shownWarehouses', db));
  const chosen = Array.isArray(codes)
    ? codes.flatMap((code) => active.find(({ wh_code }) => wh_code === code) ?? [])
    : [];
  return chosen.length > 0 ? chosen : active;
};

/** The user's default warehouse, or their first one if that is closed. */
export const usualWarehouse = (db: CompanyStore): Warehouse | null => {
  const wh_code = readPreference('warehouse', db);
  if (!wh_code) return null;
  const open = db.from('client_warehouse').where({ wh_status: 1 });
  return open.where({ wh_code }).first() ?? chosenWarehouses(db)[0] ?? null;
};

/** "" if the user has no default warehouse. */
export const usualWarehouseCode = (db: CompanyStore): string =>
  usualWarehouse(db)?.wh_code ?? readPreference('warehouse', db) ?? '';
