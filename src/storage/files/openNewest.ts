import { report } from '@/platform/report';
import { openFile, setFileAside } from '@/platform/sqlite';
import type { SqlDatabase } from '@/platform/sqlTypes';
import { openStore, storedVersion } from '../engine/openStore';
import { type CompanyStore, tables } from '../schema/tables';
import { NEWEST, schemaList } from '../schema/versions';
import { storedLogins } from './companyList';
import { tellTrouble } from './fileTrouble';

/**
 * Applies the migration of each later version in turn. If one fails, the file is still opened with all its
 * rows, but without the remaining migrations.
 */
const stepUp = (database: SqlDatabase): void => {
  const stored = storedVersion(database);
  if (stored < 0 || stored >= NEWEST) return;
  try {
    for (const { version, schema, migrate } of schemaList()) {
      if (version > stored) openStore(database, schema, version, migrate);
    }
  } catch (error) {
    report(error, 'migrating the database');
  }
};

/** A company code comes from outside and must not escape the folder. */
const safeName = (file: string): string => encodeURIComponent(file).replaceAll('%', '~');

/** Opens a database file and migrates it to the current version. */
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

/** Renames a damaged file and creates an empty one in its place. */
export const replaceCompanyFile = async (file: string): Promise<void> => {
  await setFileAside(safeName(file), `${safeName(file)}.damaged-${Date.now()}`);
  (await openNewest(file)).close();
};
