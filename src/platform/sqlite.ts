import { File } from 'expo-file-system';
import { defaultDatabaseDirectory, openDatabaseSync, type SQLiteDatabase } from 'expo-sqlite';
import { isDeviceFull } from './isDeviceFull';
import { newWatchers } from './newWatchers';
import type { SaveTrouble, SqlDatabase, SqlValue } from './sqlTypes';
import { statementCache } from './statementCache';

let saveTrouble: SaveTrouble = null;
const { watch, tellWatchers } = newWatchers();

const setSaveTrouble = (trouble: SaveTrouble): void => {
  if (trouble === saveTrouble) return;
  saveTrouble = trouble;
  tellWatchers();
};

const notingFullDevice = <Result>(work: () => Result): Result => {
  try {
    return work();
  } catch (error) {
    if (isDeviceFull(error)) setSaveTrouble('full');
    throw error;
  }
};

const wrap = (database: SQLiteDatabase): SqlDatabase => {
  const statements = statementCache(
    (sql) => database.prepareSync(sql),
    (statement) => {
      try {
        statement.finalizeSync();
      } catch {
        // It throws the error of the last execution again, which the caller has already received.
      }
    },
  );
  return {
    exec: (sql) => notingFullDevice(() => database.execSync(sql)),
    run: (sql, values = []) => {
      const result = notingFullDevice(() => statements.get(sql).executeSync([...values]));
      const { changes } = result;
      result.resetSync();
      if (changes > 0) setSaveTrouble(null);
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
 * Resolves when this window has exclusive access to the files; rejects if they can't be used. Calls
 * `openElsewhere` if another window has them open.
 */
export const claimFiles = async (_openElsewhere: () => void): Promise<void> => {};

/** Resolves when databases can be opened. `openFile` waits for it, too. */
export const loadEngine = async (): Promise<void> => {};

export const openFile = async (name: string): Promise<SqlDatabase> => {
  const database = openDatabaseSync(name);
  try {
    database.execSync('PRAGMA journal_mode=WAL; PRAGMA synchronous=FULL;');
  } catch (error) {
    // Otherwise the next file with this name would reuse this connection.
    database.closeSync();
    throw error;
  }
  return wrap(database);
};

/** Resolves when all commits are stored permanently; rejects if that fails. */
export const flush = async (): Promise<void> => {};

/** Renames a file. Open connections to it must no longer be used. */
export const setFileAside = async (name: string, newName: string): Promise<void> => {
  // Also move the write-ahead log and its index.
  for (const part of ['', '-wal', '-shm']) {
    const file = new File(`file://${defaultDatabaseDirectory}/${name}${part}`);
    if (file.exists) await file.move(new File(`file://${defaultDatabaseDirectory}/${newName}${part}`));
  }
};

/** Reports when commits can't be stored, then null once they are. */
export const onSaveTrouble = (listener: (trouble: SaveTrouble) => void): (() => void) =>
  watch(() => listener(saveTrouble));
