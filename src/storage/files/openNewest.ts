import { report } from '@/platform/report';
import { openFile, setFileAside } from '@/platform/sqlite';
import type { SqlDatabase } from '@/platform/sqlTypes';
import { openStore, storedVersion } from '../engine/openStore';
import { type CompanyStore, tables } from '../schema/tables';
import { NEWEST, schemaList } from '../schema/versions';
import { storedLogins } from './companyList';
import { tellTrouble } from './fileTrouble';

/**
 * Takes an older file through each later version. When a step fails, the opening that follows still
 * keeps every row, but without what the steps left would have changed.
 */
const stepUp = (database: SqlDatabase): void => {
  const stored = storedVersion(database);
  if (stored < 0) return;
  try {
    for (const { version, schema, migrate } of schemaList) {
      if (version > stored) openStore(database, schema, version, migrate);
    }
  } catch (error) {
    report(error, 'migrating the database');
  }
};

/** A company's code comes from outside: it must not lead out of the folder. */
const safeName = (file: string): string => encodeURIComponent(file).replaceAll('%', '~');

/** Opens a database file at today's version, whatever version it was stored at. */
export const openNewest = async (file: string): Promise<CompanyStore> => {
  const database = await openFile(safeName(file));
  try {
    const isNew = storedVersion(database) < 0;
    if (isNew && storedLogins().some(({ selectedDB }) => selectedDB === file)) tellTrouble(file, 'lost');
    stepUp(database);
    return openStore(database, tables, NEWEST);
  } catch (error) {
    database.close();
    throw error;
  }
};

/** Keeps a damaged file under another name, and gives the company an empty one. */
export const replaceCompanyFile = async (file: string): Promise<void> => {
  await setFileAside(safeName(file), `${safeName(file)}.damaged-${Date.now()}`);
  (await openNewest(file)).close();
};
