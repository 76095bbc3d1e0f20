import type { Database, Sqlite3Static } from '@sqlite.org/sqlite-wasm';
import { becomeOnlyWindow } from './browserFiles/onlyWindow';
import { flush, loadFile, renameFile } from './browserFiles/pageFiles';
import { installPagesVfs, VFS_NAME } from './browserFiles/pagesVfs';
import { rowReader } from './browserFiles/rowReader';
import { rowRunner } from './browserFiles/rowRunner';
import { canSave, checkSavedPages } from './browserFiles/savedPages';
import { wasmAddress } from './browserFiles/wasmAddress';
import type { SqlDatabase, SqlValue } from './sqlTypes';
import { statementCache } from './statementCache';

export { flush, onSaveTrouble } from './browserFiles/pageFiles';

/**
 * The SQLite build runs on the page itself, so that every read is synchronous; its files are kept
 * in memory and saved behind.
 */

let loading: Promise<Sqlite3Static> | undefined;

const load = async (): Promise<Sqlite3Static> => {
  const [address, { default: sqlite3InitModule }] = await Promise.all([
    wasmAddress(),
    import('@sqlite.org/sqlite-wasm'),
  ]);
  const init = sqlite3InitModule as unknown as (options: object) => Promise<Sqlite3Static>;
  const loaded = await init({
    ...(address ? { locateFile: () => address } : {}),
    printErr: () => {},
  });
  // Failures are thrown; the engine need not print them as well.
  loaded.config.warn = () => {};
  installPagesVfs(loaded);
  return loaded;
};

const loadOnce = (): Promise<Sqlite3Static> => {
  loading ??= load().catch((error) => {
    loading = undefined;
    throw error;
  });
  return loading;
};

const wrap = (database: Database, engine: Sqlite3Static): SqlDatabase => {
  const readRow = rowReader(engine);
  const runRows = rowRunner(engine);
  const statements = statementCache(
    (sql) => database.prepare(sql),
    (statement) => statement.finalize(),
  );
  return {
    exec: (sql) => {
      database.exec(sql);
    },
    run: (sql, values = []) => {
      const statement = statements.get(sql);
      try {
        if (values.length > 0) statement.bind([...values]);
        statement.step();
        return database.changes();
      } finally {
        statement.reset(true);
      }
    },
    runEach: (sql, cells) => {
      const statement = statements.get(sql);
      try {
        const code = runRows(statement, cells);
        if (code !== engine.capi.SQLITE_DONE) database.checkRc(code);
      } finally {
        statement.reset(true);
      }
    },
    rows: (sql, values = []) => {
      const statement = statements.get(sql);
      const rows: SqlValue[][] = [];
      try {
        if (values.length > 0) statement.bind([...values]);
        while (statement.step()) rows.push(readRow(statement));
        return rows;
      } finally {
        statement.reset(true);
      }
    },
    close: () => {
      statements.clear();
      database.close();
    },
  };
};

export const claimFiles = async (openElsewhere: () => void): Promise<void> => {
  // It takes its time on a poor line; whoever needs it waits, and is told when it fails.
  loadOnce().catch(() => {});
  if (canSave()) {
    await becomeOnlyWindow(openElsewhere);
    // Asks the browser not to throw the files away when the device runs short of space.
    navigator.storage?.persist?.().catch(() => false);
    await checkSavedPages();
  }
};

export const loadEngine = async (): Promise<void> => {
  await loadOnce();
};

export const openFile = async (name: string): Promise<SqlDatabase> => {
  const [engine] = await Promise.all([loadOnce(), loadFile(name)]);
  const database = new engine.oo1.DB({ filename: name, flags: 'c', vfs: VFS_NAME });
  // Pages reach the file only at a commit, together: what is saved is whole.
  try {
    database.exec(`PRAGMA journal_mode=MEMORY; PRAGMA synchronous=FULL; PRAGMA cache_spill=OFF;
      PRAGMA temp_store=MEMORY; PRAGMA cache_size=-65536; PRAGMA locking_mode=EXCLUSIVE;`);
  } catch (error) {
    // Left open, a damaged file could not be opened again once it was replaced.
    database.close();
    throw error;
  }
  return wrap(database, engine);
};

/** Keeps a file under another name. Whoever has it open must not use it any more. */
export const setFileAside = async (name: string, newName: string): Promise<void> => {
  await loadFile(name);
  renameFile(name, newName);
  await flush();
};
