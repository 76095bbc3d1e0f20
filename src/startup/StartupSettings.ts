import { clearFlags } from '@/foundation/state/flags';
import { followCounts, sendCounts } from '@/storage/access/countEvents';
import { companyDBIfOpen, withCompanyDB } from '@/storage/files/activeStore';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { applyModuleSwitches, type Variant } from './applyModuleSwitches';
import { takeDefaultCustomers } from './defaultCustomers';
import { readRuntimeValues, restartRuntimeValues } from './runtimeValues';

let owner = '';
let variant: Variant = 'start';

/**
 * Clears all values when the user or company changes, because the new settings may lack rows that would
 * replace them.
 */
const startAnewForOthers = (): void => {
  const present = JSON.stringify([activeCompany(), activeSalesperson()]);
  if (present === owner) return;
  owner = present;
  variant = 'start';
  clearFlags();
  restartRuntimeValues();
};

const apply = (db: CompanyStore): void => {
  startAnewForOthers();
  follow(db);
  readRuntimeValues(db);
  const rows = db.from('setting_table').all();
  applyModuleSwitches(rows, variant);
  variant = 'refresh';
  takeDefaultCustomers(db, rows);
  sendCounts(db);
};

const followed = new WeakSet<CompanyStore>();

/** Applies new settings as soon as they are stored. */
const follow = (db: CompanyStore): void => {
  if (followed.has(db)) return;
  followed.add(db);
  const applyIfActive = () => {
    if (db === companyDBIfOpen()) apply(db);
  };
  db.onChange('setting_table', applyIfActive);
  db.onChange('generalInfo_table', applyIfActive);
  followCounts(db);
};

const run = async (): Promise<void> => {
  startAnewForOthers();
  // The user may have changed while the database was opening.
  await withCompanyDB((db) => (db === companyDBIfOpen() ? apply(db) : run()), undefined);
};

/**
 * Applies the stored settings of the current user: the flags and the names of user and company. Resolves
 * afterwards, or when the database can't be read.
 */
export const StartupSettings = { run };
