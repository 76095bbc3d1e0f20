import { deleteDatabaseSync, openDatabaseSync, type SQLiteDatabase, type SQLiteStatement } from 'expo-sqlite';
import type { SqlDatabase, SqlValue } from './sqlTypes';

const MAX_STATEMENTS = 200;

const wrap = (database: SQLiteDatabase): SqlDatabase => {
  const statements = new Map<string, SQLiteStatement>();

  const prepare = (sql: string): SQLiteStatement => {
    const known = statements.get(sql);
    if (known) return known;
    const [oldest] = statements;
    if (oldest && statements.size >= MAX_STATEMENTS) {
      oldest[1].finalizeSync();
      statements.delete(oldest[0]);
    }
    const statement = database.prepareSync(sql);
    statements.set(sql, statement);
    return statement;
  };

  return {
    exec: (sql) => database.execSync(sql),
    run: (sql, values = []) => {
      const result = prepare(sql).executeSync([...values]);
      const { changes } = result;
      result.resetSync();
      return changes;
    },
    rows: (sql, values = []) => {
      const result = prepare(sql).executeForRawResultSync([...values]);
      const rows = result.getAllSync() as SqlValue[][];
      result.resetSync();
      return rows;
    },
    close: () => {
      for (const statement of statements.values()) statement.finalizeSync();
      database.closeSync();
    },
  };
};

const settle = (database: SQLiteDatabase): SQLiteDatabase => {
  database.execSync('PRAGMA journal_mode=WAL; PRAGMA synchronous=FULL;');
  return database;
};

/** Readies the store of files. False: another window of the app holds it. */
export const claimFiles = async (): Promise<boolean> => true;

export const openFile = async (name: string): Promise<SqlDatabase> => wrap(settle(openDatabaseSync(name)));

export const openMemory = (): SqlDatabase => wrap(openDatabaseSync(':memory:', { useNewConnection: true }));

/** Resolves when everything committed so far will outlive the process. */
export const flush = async (): Promise<void> => {};

export const deleteFile = async (name: string): Promise<void> => deleteDatabaseSync(name);

/** Tells of writes that could not be saved, with the reason. */
export const onSaveTrouble = (_listener: (reason: string) => void): void => {};
