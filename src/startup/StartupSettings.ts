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

/** Nothing of one person or company may be left for the next: theirs might lack a row that sets it anew. */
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

/** Whoever stores new settings need not tell: they hold as soon as they are written. */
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
  // While a database is being opened, somebody else may log in.
  await withCompanyDB((db) => (db === companyDBIfOpen() ? apply(db) : run()), undefined);
};

/**
 * Makes the stored settings of whoever is logged in hold: the flags and who works for which company.
 * Resolves when they do, or when the database can't be read.
 */
export const StartupSettings = { run };
