import { newWatchers } from '@/platform/newWatchers';
import { report } from '@/platform/report';
import type { CompanyStore } from '../schema/tables';
import { activeCompany, activeSalesperson, fileOf } from './companyList';
import { keepDocTypeOf } from './docTypeRow';
import { tellIfLasting } from './fileTrouble';
import { dropFormerDevice } from './formerDevice';
import { keepCounters } from './keptCounters';
import { openNewest } from './openNewest';
import { followUnsent } from './unsentCompanies';

/** The open databases, one of which is the active company's. */

interface OpenFile {
  readonly opening: Promise<CompanyStore>;
  store?: CompanyStore;
}

const files = new Map<string, OpenFile>();
const activeData = newWatchers();

/**
 * Calls the watcher after every commit and when the active database may have changed. Returns a function that
 * stops watching.
 */
export const onActiveData = activeData.watch;

/** Must be called after every change of the active company. */
export const tellActiveData = activeData.tellWatchers;

/** Returns the same database to all callers. */
export const openCompanyFile = (file: string): Promise<CompanyStore> => {
  const known = files.get(file);
  if (known) return known.opening;
  const entry: OpenFile = { opening: openNewest(file) };
  files.set(file, entry);
  entry.opening.then(
    (store) => {
      entry.store = store;
      dropFormerDevice(file, store);
      keepCounters(file, store);
      followUnsent(file, store);
      store.onCommit(tellActiveData);
      tellActiveData();
    },
    (error) => {
      files.delete(file);
      tellIfLasting(file, error);
    },
  );
  return entry.opening;
};

/** Not cached, so that a login or a switch of company takes effect immediately. */
export const activeFile = (): string => fileOf(activeCompany());

export const companyDBIfOpen = (): CompanyStore | undefined => files.get(activeFile())?.store;

/** The person who works with this database now; -1 after a logout, `undefined` in another company. */
export const currentUserOf = (db: CompanyStore): number | undefined =>
  companyDBIfOpen() === db ? activeSalesperson() : undefined;

keepDocTypeOf(companyDBIfOpen);

/** Runs `work` on the active company's database. Returns `none` if it can't be opened or `work` fails. */
export const withCompanyDB = async <R>(work: (db: CompanyStore) => R | Promise<R>, none: R): Promise<R> => {
  try {
    return await work(await openCompanyFile(activeFile()));
  } catch (error) {
    report(error, 'using the database');
    tellIfLasting(activeFile(), error);
    return none;
  }
};
