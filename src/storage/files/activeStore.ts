import { deviceStore } from '@/platform/deviceStore';
import { openStoreFile } from '../engine/openStore';
import { type CompanyStore, tables } from '../schema/tables';

/** The open databases of the company files. */

interface OpenFile {
  readonly opening: Promise<CompanyStore>;
  store?: CompanyStore;
}

const files = new Map<string, OpenFile>();

/** A file that is open already is handed out again. */
export const openCompanyFile = (file: string): Promise<CompanyStore> => {
  const known = files.get(file);
  if (known) return known.opening;
  const entry: OpenFile = { opening: openStoreFile(file, tables, 75) };
  files.set(file, entry);
  entry.opening.then(
    (store) => {
      entry.store = store;
    },
    () => files.delete(file),
  );
  return entry.opening;
};

export const activeFile = (): string => `${deviceStore.get('api') ?? '-1'}.realm`;

/** The active company's database, unless it has yet to be opened. */
export const openedActiveDB = (): CompanyStore | undefined => files.get(activeFile())?.store;

/** Works on the active company's database. Answers once: with `none` when it can't be opened or read. */
export const withActiveDB = async <R>(work: (db: CompanyStore) => R | Promise<R>, none: R): Promise<R> => {
  try {
    return await work(await openCompanyFile(activeFile()));
  } catch (error) {
    console.warn('[VTv2] database', error);
    return none;
  }
};
