import { YES, type YesNo } from '@/foundation/constants/values';
import { isOn } from '@/foundation/state/flags';
import { code, each, rowOf, trimmed, whole } from '@/storage/access/rows/recordColumns';
import { storeRecords } from '@/storage/access/storeEach';
import { isRecord, recordsOf, type ServerRecord } from '@/storage/access/toRow';
import { readPreference, storePreference } from '@/storage/access/userPreferences';
import { among } from '@/storage/engine/conditions';
import { withCompanyDB } from '@/storage/files/activeStore';
import { activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { inResult, type Reply } from './writer';

/** The company's warehouses, those of the salesperson and the default one. */

const OWN = 'client_warehouse';
const OTHER = 'client_warehouse_non_user';

const warehouseRow = rowOf<typeof OWN>({
  wh_code: code,
  ...each(trimmed, 'wh_name', 'wh_address', 'wh_remark'),
  wh_status: whole,
});

const codeOf = (record: ServerRecord): string => trimmed(record, 'wh_code');
const isActive = (record: ServerRecord): boolean => whole(record, 'wh_status') === 1;

/** The server sends a list, or an object with the warehouses by code. */
export const warehousesIn = (reply: Reply): ServerRecord[] =>
  Object.values(Object(inResult('warehouseList')(reply))).filter(isRecord);

/** Stores the warehouses of one type. Previous ones are kept as inactive, because documents refer to them. */
const storeKind = (
  db: CompanyStore,
  table: typeof OWN | typeof OTHER,
  all: readonly ServerRecord[],
  ofKind: readonly ServerRecord[],
): void => {
  db.from(table)
    .where(among('wh_code', all.map(codeOf)))
    .update({ wh_status: 0 });
  storeRecords(db, table, ofKind, warehouseRow);
};

/** Values for the salesperson's preferences; missing ones stay unchanged. */
interface Choice {
  readonly own?: readonly ServerRecord[];
  readonly first?: ServerRecord | undefined;
}

/** Without projects, all salespeople use all warehouses. */
const storeForAll = (db: CompanyStore, all: readonly ServerRecord[], salesperson: number): Choice => {
  storeRecords(db, OWN, all, warehouseRow);
  storeRecords(db, OTHER, all, warehouseRow);
  const hasFirst = readPreference('warehouse', db, salesperson) !== undefined;
  return hasFirst ? {} : { own: all, first: all.find(isActive) };
};

const storeByProject = (
  db: CompanyStore,
  all: readonly ServerRecord[],
  projects: readonly string[],
  isFirstDownload: boolean,
): Choice => {
  const active = all.filter(isActive);
  const isOwn = (record: ServerRecord): boolean => projects.includes(codeOf(record));
  const own = active.filter(isOwn);
  storeKind(db, OWN, all, own);
  storeKind(
    db,
    OTHER,
    all,
    active.filter((record) => !isOwn(record)),
  );
  if (isOn(db.get('setting_table', 'app_order_onbehalf')?.switch)) return { own, first: own.at(-1) };
  return { own, first: isFirstDownload ? own[0] : undefined };
};

export const storeWarehouses = (
  db: CompanyStore,
  list: unknown,
  salesperson: number,
  isFirstDownload: boolean,
): YesNo =>
  db.write(() => {
    const all = recordsOf(list).filter(codeOf);
    const projects = db.get('login_table', salesperson)?.proj_no;
    const { own, first } = projects
      ? storeByProject(db, all, projects.split(','), isFirstDownload)
      : storeForAll(db, all, salesperson);
    if (first) storePreference('warehouse', codeOf(first), db, salesperson);
    if (own) storePreference('shownWarehouses', JSON.stringify(own.map(codeOf)), db, salesperson);
    return YES;
  });

/** Sets the warehouse preferences for users of earlier versions. */
export const migrateWHsettingV1730 = (): Promise<void> => {
  const salesperson = activeSalesperson();
  return withCompanyDB((db) => {
    const all = db.from(OWN).all();
    const first = all.find((warehouse) => warehouse.wh_status === 1);
    const codes = all.map((warehouse) => warehouse.wh_code?.trim() ?? '');
    db.write(() => {
      if (first) storePreference('warehouse', first.wh_code ?? '', db, salesperson);
      storePreference('shownWarehouses', JSON.stringify(codes), db, salesperson);
    });
  }, undefined);
};
