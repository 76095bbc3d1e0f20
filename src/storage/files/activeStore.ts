import { deviceStore } from '@/platform/deviceStore';
import { openStoreFile } from '../engine/openStore';
import { type CompanyStore, tables } from '../schema/tables';

/** The open database of each company file; a file that is open already is handed out again. */

const opened = new Map<string, Promise<CompanyStore>>();

export const openCompanyFile = (file: string): Promise<CompanyStore> => {
  const known = opened.get(file);
  if (known) return known;
  const opening = openStoreFile(file, tables, 75);
  opened.set(file, opening);
  opening.catch(() => opened.delete(file));
  return opening;
};

/** Works on the active company's database. Answers once: with `none` when it can't be opened or read. */
export const withActiveDB = async <R>(work: (db: CompanyStore) => R, none: R): Promise<R> => {
  try {
    return work(await openCompanyFile(`${deviceStore.get('api') ?? '-1'}.realm`));
  } catch (error) {
    console.warn('[VTv2] database', error);
    return none;
  }
};
