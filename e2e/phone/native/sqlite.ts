/*
 * Runs the app's SQL in SQLite's WebAssembly build. Opening copies the phone's file into the
 * engine's memory, and closing writes it back, so the file on disk is out of date in between. A
 * statement is prepared by its database, run with `runSync`, read with `stepSync` or `getAllSync`,
 * and finalized. `closeAll` must run at the end of the app, or its changes are lost to the next
 * start.
 */
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import sqlite3InitModule, { type Database, type PreparedStatement } from '@sqlite.org/sqlite-wasm';
import type { Device } from '../device';
import type { Foreign, World } from '../world';

/**
 * Simulates `expo-sqlite` with a real SQLite. Its files are in the phone's folder while the app isn't
 * running.
 */

const engine = await sqlite3InitModule();
const { capi, oo1 } = engine;

type Params = Record<string, Foreign>;

export const sqliteModule = ({ g }: World, device: Device) => {
  // Databases by path, so opening a path twice gives the same connection and both users see the
  // same data.
  const open = new Map<string, NativeDatabase>();

  // Code 0 means success. A full disk needs its own text, because `stepWhenFull` invents that code
  // and the engine knows no such error.
  const check = (code: number | undefined, { file }: NativeDatabase): void => {
    const reason = code === capi.SQLITE_FULL ? 'database or disk is full' : capi.sqlite3_errmsg(file);
    if (code) throw new Error(`Error code ${code}: ${reason}`);
  };

  /** A full disk only refuses statements that change something. */
  const stepWhenFull = (file: Database, prepared: PreparedStatement): number => {
    // Runs the statement inside a savepoint and compares the count of changed rows. An UPDATE that
    // matches no row leaves the count as it was and succeeds, while one that changes a row is
    // undone and gives `SQLITE_FULL`.
    const before = capi.sqlite3_total_changes(file);
    file.exec('SAVEPOINT attempt');
    const code = capi.sqlite3_step(prepared);
    const isRefused = capi.sqlite3_total_changes(file) !== before;
    // Ends the statement first, so that it is no longer active when the savepoint is rolled back
    // or released.
    capi.sqlite3_reset(prepared);
    file.exec(isRefused ? 'ROLLBACK TO attempt; RELEASE attempt' : 'RELEASE attempt');
    return isRefused ? capi.SQLITE_FULL : code;
  };

  class NativeDatabase extends g.expo.SharedObject {
    readonly file!: Database;
    constructor(readonly path: string) {
      super();
      const known = open.get(path);
      // biome-ignore lint/correctness/noConstructorReturn: an open file is reused
      if (known) return known;
      mkdirSync(dirname(path), { recursive: true });
      if (!existsSync(path)) writeFileSync(path, '');
      // The engine has its own file system with a single folder.
      const own = path.replaceAll('/', '_');
      // The path `/a/b.db` becomes the name `_a_b.db` in the engine.
      capi.sqlite3_js_posix_create_file(own, new Uint8Array(readFileSync(path)));
      this.file = new oo1.DB(own);
      open.set(path, this);
    }
    initSync() {}
    async initAsync() {}
    isInTransactionSync() {
      // SQLite switches autocommit off for as long as a transaction is open.
      return !capi.sqlite3_get_autocommit(this.file);
    }
    execSync(sql: string) {
      this.file.exec(sql);
    }
    prepareSync(statement: NativeStatement, sql: string) {
      statement.prepared = this.file.prepare(sql);
    }
    closeSync() {
      // Forgets the connection, so the next opening reads the file anew.
      open.delete(this.path);
      // Unfinished changes are dropped before the export, as if the app had ended in the middle of
      // the transaction.
      if (this.isInTransactionSync()) this.file.exec('ROLLBACK');
      try {
        writeFileSync(this.path, capi.sqlite3_js_db_export(this.file));
      } catch {
        // A damaged file is left unchanged.
      }
      this.file.close();
    }
  }

  class NativeStatement extends g.expo.SharedObject {
    prepared!: PreparedStatement;
    failure = 0;
    runSync(database: NativeDatabase, params: Params, blobs: Params, isArray: boolean) {
      const { prepared } = this;
      // A statement can run many times. Parameters not given this time become NULL instead of
      // keeping their last value.
      capi.sqlite3_reset(prepared);
      prepared.clearBindings();
      for (const [key, value] of Object.entries({ ...params, ...blobs })) {
        // Arrays count from 0 and SQLite's parameters from 1, so key `0` is bound to parameter 1.
        // Named parameters are looked up by their name.
        prepared.bind(isArray ? Number(key) + 1 : (prepared.getParamIndex(key) ?? 0), value);
      }
      const isWrite = !capi.sqlite3_stmt_readonly(prepared);
      if (isWrite && device.isRestarting)
        device.fault(`A write may be cut off: ${capi.sqlite3_sql(prepared)}`);
      const code =
        isWrite && device.isFull ? stepWhenFull(database.file, prepared) : capi.sqlite3_step(prepared);
      // Kept for `finalizeSync`, which reports it once more.
      this.failure = code === capi.SQLITE_ROW || code === capi.SQLITE_DONE ? 0 : code;
      check(this.failure, database);
      // The statement has already taken its first step, so the first row is returned here and
      // `stepSync` continues with the second.
      return {
        lastInsertRowId: Number(capi.sqlite3_last_insert_rowid(database.file)),
        changes: capi.sqlite3_changes(database.file),
        firstRowValues: code === capi.SQLITE_ROW ? this.row() : [],
      };
    }
    row() {
      return Array.from({ length: this.prepared.columnCount }, (_none, column) => {
        const value = capi.sqlite3_column_js(this.prepared, column);
        // Whole numbers beyond 2^53 lose precision here.
        return typeof value === 'bigint' ? Number(value) : value;
      });
    }
    stepSync(database: NativeDatabase) {
      const code = capi.sqlite3_step(this.prepared);
      if (code === capi.SQLITE_ROW) return this.row();
      if (code !== capi.SQLITE_DONE) check(code, database);
      return null;
    }
    getAllSync(database: NativeDatabase) {
      const rows = [];
      // Collects the rows that are left, without the one `runSync` has returned. A row is an array
      // and therefore true even if its values are null, so the loop ends only at the null after
      // the last row.
      for (let row = this.stepSync(database); row; row = this.stepSync(database)) rows.push(row);
      return rows;
    }
    getColumnNamesSync() {
      return this.prepared.getColumnNames();
    }
    resetSync(database: NativeDatabase) {
      // SQLite's reset returns the error of the latest step, so a failed step is thrown again
      // here.
      check(capi.sqlite3_reset(this.prepared), database);
    }
    finalizeSync(database: NativeDatabase) {
      // Frees the statement before the check, which may throw.
      this.prepared.finalize();
      // Like SQLite, reports the error of the last run again.
      check(this.failure, database);
    }
  }

  return {
    module: {
      defaultDatabaseDirectory: join(device.folder, 'documents/SQLite'),
      bundledExtensions: {},
      NativeDatabase,
      NativeStatement,
      NativeSession: class extends g.expo.SharedObject {},
      ensureDatabasePathExistsSync: () => {},
    },
    /** Called by the system when the app ends. */
    closeAll: () => {
      // Loops over a copy, because `closeSync` removes its entry from `open`.
      for (const database of [...open.values()]) database.closeSync();
    },
  };
};
