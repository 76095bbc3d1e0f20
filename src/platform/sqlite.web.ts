import sqlite3InitModule, {
  type Database,
  type PreparedStatement,
  type Sqlite3Static,
} from '@sqlite.org/sqlite-wasm';
import { loadFile, removeFile } from './browserFiles/pageFiles';
import { installPagesVfs, VFS_NAME } from './browserFiles/pagesVfs';
import { wasmAddress } from './browserFiles/wasmAddress';
import type { SqlDatabase, SqlValue } from './sqlTypes';

export { flush, onSaveTrouble } from './browserFiles/pageFiles';

/**
 * The SQLite build runs on the page itself, so that every read is synchronous; its files are kept
 * in memory and saved behind.
 */

const MAX_STATEMENTS = 200;
const LOCK = 'ventora-files';

let sqlite3: Sqlite3Static | undefined;

const load = async (): Promise<Sqlite3Static> => {
  if (!sqlite3) {
    const address = await wasmAddress();
    const init = sqlite3InitModule as unknown as (options: object) => Promise<Sqlite3Static>;
    const loaded = await init({
      ...(address ? { locateFile: () => address } : {}),
      // Failures are thrown; the engine need not print them as well.
      printErr: () => {},
    });
    if (!sqlite3) installPagesVfs(loaded);
    sqlite3 ??= loaded;
  }
  return sqlite3;
};

const wrap = (database: Database): SqlDatabase => {
  const statements = new Map<string, PreparedStatement>();

  const prepare = (sql: string): PreparedStatement => {
    const known = statements.get(sql);
    if (known) return known;
    const [oldest] = statements;
    if (oldest && statements.size >= MAX_STATEMENTS) {
      oldest[1].finalize();
      statements.delete(oldest[0]);
    }
    const statement = database.prepare(sql);
    statements.set(sql, statement);
    return statement;
  };

  const bound = (sql: string, values: readonly SqlValue[]): PreparedStatement => {
    const statement = prepare(sql);
    if (values.length > 0) statement.bind([...values]);
    return statement;
  };

  return {
    exec: (sql) => {
      database.exec(sql);
    },
    run: (sql, values = []) => {
      const statement = bound(sql, values);
      try {
        statement.step();
        return database.changes();
      } finally {
        statement.reset(true);
      }
    },
    rows: (sql, values = []) => {
      const statement = bound(sql, values);
      const rows: SqlValue[][] = [];
      try {
        while (statement.step()) rows.push(statement.get([]) as SqlValue[]);
        return rows;
      } finally {
        statement.reset(true);
      }
    },
    close: () => {
      for (const statement of statements.values()) statement.finalize();
      database.close();
    },
  };
};

/** Readies the store of files. False: another window of the app holds it. */
export const claimFiles = async (): Promise<boolean> => {
  const locks = typeof navigator === 'undefined' ? undefined : navigator.locks;
  if (!locks) return true;
  return new Promise((resolve) => {
    locks.request(LOCK, { ifAvailable: true }, (lock) => {
      resolve(lock !== null);
      // Held until the page goes.
      return lock ? new Promise<void>(() => {}) : undefined;
    });
  });
};

export const openFile = async (name: string): Promise<SqlDatabase> => {
  const { oo1 } = await load();
  await loadFile(name);
  const database = new oo1.DB({ filename: name, flags: 'c', vfs: VFS_NAME });
  // Pages reach the file only at a commit, together: what is saved is whole.
  database.exec(`PRAGMA journal_mode=MEMORY; PRAGMA synchronous=FULL; PRAGMA cache_spill=OFF;
    PRAGMA temp_store=MEMORY; PRAGMA cache_size=-65536; PRAGMA locking_mode=EXCLUSIVE;`);
  return wrap(database);
};

/** A store that nobody else sees and that is never saved. A file must have been opened before. */
export const openMemory = (): SqlDatabase => {
  if (!sqlite3) throw new Error('The database engine is not loaded yet');
  return wrap(new sqlite3.oo1.DB(':memory:'));
};

export const deleteFile = async (name: string): Promise<void> => removeFile(name);
