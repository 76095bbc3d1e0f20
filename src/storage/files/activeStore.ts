import { newWatchers } from '@/platform/newWatchers';
import { report } from '@/platform/report';
import type { CompanyStore } from '../schema/tables';
import { activeCompany, fileOf } from './companyList';
import { keepDocTypeOf } from './docTypeRow';
import { tellIfLasting } from './fileTrouble';
import { dropFormerDevice } from './formerDevice';
import { keepCounters } from './keptCounters';
import { openNewest } from './openNewest';
import { takeSentUnkept } from './sentUnkept';
import { keepWaiting } from './waiting';

/** The open databases, and which of them is the active company's. */

interface OpenFile {
  readonly opening: Promise<CompanyStore>;
  store?: CompanyStore;
}

const files = new Map<string, OpenFile>();
const activeData = newWatchers();

/**
 * Calls the watcher after every commit, and when another database may have become the active company's;
 * until the answer is called.
 */
export const onActiveData = activeData.watch;

/** Whoever changes which company is active says so. */
export const tellActiveData = activeData.tellWatchers;

/** Opens a database file, once: later calls get the same database. */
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
      takeSentUnkept(file, store).catch((error) => report(error, 'noting what was sent'));
      keepWaiting(file, store);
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

/** Worked out at each call, so that a login or a switch of company takes effect at once. */
export const activeFile = (): string => fileOf(activeCompany());

/** The active company's database, unless it has yet to be opened. */
export const companyDBIfOpen = (): CompanyStore | undefined => files.get(activeFile())?.store;

keepDocTypeOf(companyDBIfOpen);

/** Works on the active company's database. Answers once: with `none` when it can't be opened or read. */
export const withCompanyDB = async <R>(work: (db: CompanyStore) => R | Promise<R>, none: R): Promise<R> => {
  try {
    return await work(await openCompanyFile(activeFile()));
  } catch (error) {
    report(error, 'using the database');
    tellIfLasting(activeFile(), error);
    return none;
  }
};
