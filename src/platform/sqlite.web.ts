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
 * SQLite runs on the page's main thread, so that reads are synchronous. Its files are kept in memory and
 * saved in the background.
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
  // Errors are thrown, so don't log them as well.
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
  // Loading can take long on a slow connection. `loadEngine` and `openFile` wait for it and report errors.
  loadOnce().catch(() => {});
  if (canSave()) {
    await becomeOnlyWindow(openElsewhere);
    // Asks the browser not to delete the files when the device runs out of space.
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
  // Pages are written only at a commit, all together, so that the saved file is always consistent.
  try {
    database.exec(`PRAGMA journal_mode=MEMORY; PRAGMA synchronous=FULL; PRAGMA cache_spill=OFF;
      PRAGMA temp_store=MEMORY; PRAGMA cache_size=-65536; PRAGMA locking_mode=EXCLUSIVE;`);
  } catch (error) {
    // A damaged file that stays open could not be opened again after it is replaced.
    database.close();
    throw error;
  }
  return wrap(database, engine);
};

/** Renames a file. Open connections to it must no longer be used. */
export const setFileAside = async (name: string, newName: string): Promise<void> => {
  await loadFile(name);
  renameFile(name, newName);
  await flush();
};
