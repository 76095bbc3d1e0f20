import { File } from 'expo-file-system';
import { defaultDatabaseDirectory, openDatabaseSync, type SQLiteDatabase } from 'expo-sqlite';
import type { SqlDatabase, SqlValue } from './sqlTypes';
import { statementCache } from './statementCache';

const wrap = (database: SQLiteDatabase): SqlDatabase => {
  const statements = statementCache(
    (sql) => database.prepareSync(sql),
    (statement) => {
      try {
        statement.finalizeSync();
      } catch {
        // Repeats the error of its last run, which whoever ran it has heard.
      }
    },
  );
  return {
    exec: (sql) => database.execSync(sql),
    run: (sql, values = []) => {
      const result = statements.get(sql).executeSync([...values]);
      const { changes } = result;
      result.resetSync();
      return changes;
    },
    rows: (sql, values = []) => {
      const result = statements.get(sql).executeForRawResultSync([...values]);
      const rows = result.getAllSync() as SqlValue[][];
      result.resetSync();
      return rows;
    },
    close: () => {
      statements.clear();
      database.closeSync();
    },
  };
};

/**
 * Readies the store of files: resolves when this window has them to itself, rejects when they can't
 * be used. Calls `openElsewhere` when it has to wait for another window.
 */
export const claimFiles = async (_openElsewhere: () => void): Promise<void> => {};

/** Resolves when databases can be opened; whoever opens one before waits for it. */
export const loadEngine = async (): Promise<void> => {};

export const openFile = async (name: string): Promise<SqlDatabase> => {
  const database = openDatabaseSync(name);
  try {
    database.execSync('PRAGMA journal_mode=WAL; PRAGMA synchronous=FULL;');
  } catch (error) {
    // Or the next file of this name would be taken for this one.
    database.closeSync();
    throw error;
  }
  return wrap(database);
};

/** Resolves when everything committed so far will outlive the process; rejects when it can't be saved. */
export const flush = async (): Promise<void> => {};

/** Keeps a file under another name. Whoever has it open must not use it any more. */
export const setFileAside = async (name: string, newName: string): Promise<void> => {
  // The file with the latest changes and its index belong to it.
  for (const part of ['', '-wal', '-shm']) {
    const file = new File(`file://${defaultDatabaseDirectory}/${name}${part}`);
    if (file.exists) await file.move(new File(`file://${defaultDatabaseDirectory}/${newName}${part}`));
  }
};

/** Tells why commits can't be saved, and null once they are. Phones refuse the commit itself. */
export const onSaveTrouble =
  (_listener: (reason: string | null) => void): (() => void) =>
  () => {};
