/*
 * Stores the salesperson's warehouse preferences: `warehouse`, the default one, and
 * `shownWarehouses`, the codes on offer as a JSON list. `storeWarehouses` turns the server's list
 * into rows, lets `choiceFor` decide which preferences change, and writes these in one
 * transaction. The migration sets both from the warehouses already in the table.
 */
import { YES, type YesNo } from '@/foundation/constants/values';
import { isOn } from '@/foundation/state/flags';
import { code, each, rowOf, trimmed, whole } from '@/storage/access/rows/recordColumns';
import { settingsOf } from '@/storage/access/settingsOfPerson';
import { isRecord, recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { readPreference, storePreference } from '@/storage/access/userPreferences';
import { assignedWarehouses, type SentWarehouse, sortWarehouses } from '@/storage/access/warehousesOfPerson';
import { currentUserOf, withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { inResult, type Reply } from './writer';

/** The company's warehouses, those of the salesperson and the default one. */

const OWN = 'client_warehouse';

const warehouseRow = rowOf<typeof OWN>({
  wh_code: code,
  ...each(trimmed, 'wh_name', 'wh_address', 'wh_remark'),
  wh_status: whole,
});

/** The server sends a list, or an object with the warehouses by code. */
export const warehousesIn = (reply: Reply): ServerRecord[] =>
  Object.values(Object(inResult('warehouseList')(reply))).filter(isRecord);

/** Values for the salesperson's preferences; missing ones stay unchanged. */
interface Choice {
  readonly own?: readonly SentWarehouse[];
  readonly first?: SentWarehouse | undefined;
}

/**
 * Picks by position, so the order of `all` decides the default. With A, B and C open and C and A
 * assigned, `own` is A, C: the default is C if orders for others are on, otherwise A, and that
 * only on the first download.
 */
const choiceFor = (
  db: CompanyStore,
  all: readonly SentWarehouse[],
  salesperson: number,
  isFirstDownload: boolean,
): Choice => {
  const open = all.filter(({ wh_status }) => wh_status === 1);
  const assigned = assignedWarehouses(db, salesperson);
  if (!assigned) {
    // Without assigned warehouses, a default that is already stored means that nothing changes, so
    // later downloads don't undo a choice. Otherwise all warehouses are shown, closed ones too,
    // but the default must be an open one.
    const hasFirst = readPreference('warehouse', db, salesperson) !== undefined;
    return hasFirst ? {} : { own: all, first: open[0] };
  }
  const own = open.filter(({ wh_code }) => assigned.includes(wh_code ?? ''));
  const ordersForOthers = settingsOf(db, salesperson).find(({ module }) => module === 'app_order_onbehalf');
  if (isOn(ordersForOthers?.switch)) return { own, first: own.at(-1) };
  // After the first download the default stays as it is, while the list of shown warehouses is
  // still renewed.
  return { own, first: isFirstDownload ? own[0] : undefined };
};

export const storeWarehouses = (
  db: CompanyStore,
  list: unknown,
  salesperson: number,
  isFirstDownload: boolean,
): YesNo =>
  db.write(() => {
    // Records without a code are removed before the mapping, since the preferences refer to
    // warehouses by code.
    const all = recordsOf(list)
      .filter((record) => trimmed(record, 'wh_code'))
      .map(warehouseRow);
    sortWarehouses(db, all, currentUserOf(db) ?? salesperson);
    const { own, first } = choiceFor(db, all, salesperson, isFirstDownload);
    if (first) storePreference('warehouse', first.wh_code ?? '', db, salesperson);
    // An empty list is still stored, as "[]". Only `undefined` leaves the former list in place.
    if (own) {
      const codes = own.map(({ wh_code }) => wh_code);
      storePreference('shownWarehouses', JSON.stringify(codes), db, salesperson);
    }
    return YES;
  });

/** Sets the warehouse preferences for users of earlier versions. */
export const migrateWHsettingV1730 = (): Promise<void> => {
  // Read before the database is opened, so the preferences go to the person who was active at the
  // time of the call.
  const salesperson = activeSalesperson();
  return withCompanyDB((db) => {
    const all = db.from(OWN).all();
    // Only the default has to be an open warehouse; the codes below include closed ones. If none
    // is open, the stored default isn't touched.
    const first = all.find((warehouse) => warehouse.wh_status === 1);
    const codes = all.map((warehouse) => warehouse.wh_code?.trim() ?? '');
    db.write(() => {
      if (first) storePreference('warehouse', first.wh_code ?? '', db, salesperson);
      storePreference('shownWarehouses', JSON.stringify(codes), db, salesperson);
    });
  }, undefined);
};
