import { report } from '@/platform/report';
import type { SqlDatabase, SqlValue } from '@/platform/sqlTypes';
import { Changes, type Touched } from './Changes';
import { encode } from './codec';
import { quoted } from './conditions';
import type { DraftOf, RowOf, Schema, TableName } from './fields';
import type { Draft, LinkRows } from './groupRows';
import { keysIn, type PackedRows, writePacked } from './packedRows';
import { Query, type QuerySource } from './Query';
import { placeOf, type Snapshot, snapshots } from './readRows';
import { Transactions } from './Transactions';
import { type TableInfo, tableInfo } from './tableInfo';
import { patchRows, writeRows } from './writeRows';

export type Key = string | number | null;

/** The changes of one commit to one table, by key; rows without a key are given by `_row`. */
export interface TableChange {
  readonly table: string;
  readonly inserted: readonly Key[];
  readonly modified: readonly Key[];
  readonly deleted: readonly Key[];
}

export interface Observed<R> {
  readonly result: R;
  /** False once a commit has changed one of the tables that were read. */
  readonly isCurrent: () => boolean;
}

/** A cached result, with its parameters and the queries that produced it. */
interface KeptReading extends Observed<unknown> {
  readonly asked: string;
  readonly queries: ReadonlySet<string>;
}

/** Every query is built by this engine, which quotes each table name after FROM and binds all values. */
const tablesIn = (sql: string): string[] =>
  [...sql.matchAll(/FROM "([^"]+)"/g)].map((found) => found[1] as string);

/** A listener that throws must not fail a finished write. */
const guarded = (tell: () => void): void => {
  try {
    tell();
  } catch (error) {
    report(error, 'notifying of a stored change');
  }
};

/**
 * Milliseconds of writing before a save. Saving takes about a tenth of that; a longer one would freeze the
 * screen.
 */
const LONG = 450;

/** An open object store. All calls are synchronous. */
export class Store<S extends Schema> {
  readonly database: SqlDatabase;
  private readonly infos = new Map<string, TableInfo>();
  private readonly listeners = new Map<string, Set<(change: TableChange) => void>>();
  private changes = new Changes();
  /** Number of commits that changed each table. */
  private readonly commits = new Map<string, number>();
  private readonly commitListeners = new Set<() => void>();
  /** The queries that the current `observe` has run so far. */
  private queries: Set<string> | undefined;
  private readonly kept = new Map<string, KeptReading>();
  private isWriting = false;
  /** Time spent writing since the last save, in ms. */
  private unsaved = 0;
  private readonly transactions: Transactions;
  private readonly source: QuerySource;

  constructor(
    file: SqlDatabase,
    private readonly schema: S,
  ) {
    const database = {
      ...file,
      rows: (sql: string, values?: readonly SqlValue[]) => {
        this.queries?.add(sql);
        return file.rows(sql, values);
      },
    };
    this.database = database;
    this.transactions = new Transactions(database);
    this.source = {
      info: this.info,
      read: (info, fields, sql, values) => this.read(info, fields, sql, values),
      column: (sql, values) => database.rows(sql, values).map((row) => row[0] as SqlValue),
      patch: (info, patch, where, values) =>
        this.write(() => {
          this.touch(info, this.keysOf(info, where, values), 'written');
          return patchRows(database, info, patch as Draft, this.linkRows, where, values);
        }),
      remove: (info, where, values) =>
        this.write(() => {
          this.touch(info, this.keysOf(info, where, values), 'deleted');
          return database.run(`DELETE FROM ${quoted(info.name)} WHERE ${where}`, values);
        }),
    };
  }

  from<T extends TableName<S>>(table: T): Query<S, T> {
    return new Query(this.source, this.info(table));
  }

  get<T extends TableName<S>>(table: T, key: Key | undefined): RowOf<S, T> | undefined {
    const info = this.info(table);
    if (key === undefined || info.key === null) return undefined;
    const sql = `FROM ${quoted(table)} WHERE ${quoted(info.key)} IS ?`;
    return this.read(info, null, sql, [key])[0] as RowOf<S, T> | undefined;
  }

  /**
   * Inserts or updates records by key. An update changes only the given fields and keeps the row's position.
   * Fields that the table lacks are ignored.
   */
  upsert<T extends TableName<S>>(table: T, drafts: DraftOf<S, T> | readonly DraftOf<S, T>[]): void {
    this.put(this.info(table), (Array.isArray(drafts) ? drafts : [drafts]) as Draft[], true);
  }

  /** Throws, and inserts nothing, if a key exists already. */
  insert<T extends TableName<S>>(table: T, drafts: DraftOf<S, T> | readonly DraftOf<S, T>[]): void {
    this.put(this.info(table), (Array.isArray(drafts) ? drafts : [drafts]) as Draft[], false);
  }

  /** Like `upsert`, for rows that were encoded elsewhere. */
  upsertPacked(packed: readonly PackedRows[]): void {
    this.write(() => {
      for (const rows of packed) {
        const info = this.info(rows.table);
        this.touch(info, () => keysIn(info, rows), 'written');
        writePacked(this.database, this.info, rows);
      }
    });
  }

  /** Runs `work` in a transaction, or within the current one. */
  write<R>(work: () => R): R {
    return this.run(work, true);
  }

  /**
   * A long write in parts, between which others can read and write. Each part is visible immediately. All are
   * stored by `save` at the latest, which throws if one was lost.
   */
  inParts(): { readonly write: <R>(work: () => R) => R; readonly save: () => void } {
    const { losses } = this.transactions;
    return {
      write: (work) => this.run(work, this.unsaved > LONG),
      save: () => {
        this.transactions.save();
        if (this.transactions.losses !== losses) throw new Error('Not all that was written could be saved');
      },
    };
  }

  private run<R>(work: () => R, isSaved: boolean): R {
    if (this.isWriting) return work();
    this.isWriting = true;
    const start = performance.now();
    let result: R;
    try {
      result = this.transactions.run(work);
      if (isSaved) this.transactions.save();
      this.unsaved = isSaved ? 0 : this.unsaved + performance.now() - start;
    } catch (error) {
      this.changes = new Changes();
      throw error;
    } finally {
      this.isWriting = false;
    }
    this.tell();
    return result;
  }

  /**
   * Runs `work` within a write that goes on if it fails. When `work` throws or returns false, its changes are
   * rolled back and this returns false.
   */
  attempt(work: () => unknown, refused?: (error: unknown) => void): boolean {
    return this.write(() => {
      const { changes } = this;
      this.changes = new Changes();
      this.database.exec('SAVEPOINT part');
      let done = false;
      try {
        done = work() !== false;
      } catch (error) {
        refused?.(error);
      }
      this.database.exec(done ? 'RELEASE part' : 'ROLLBACK TO part; RELEASE part');
      if (done) changes.add(this.changes);
      this.changes = changes;
      return done;
    });
  }

  /** Calls the listener after every commit that changed the table. Returns a function that removes it. */
  onChange(table: TableName<S>, listener: (change: TableChange) => void): () => void {
    const listeners = this.listeners.get(table) ?? new Set();
    this.listeners.set(table, listeners.add(listener));
    return () => listeners.delete(listener);
  }

  /** Calls the listener after every commit that changed anything. Returns a function that removes it. */
  onCommit(listener: () => void): () => void {
    this.commitListeners.add(listener);
    return () => this.commitListeners.delete(listener);
  }

  /** Runs `read` and records which tables it reads. */
  observe<R>(read: () => R): Observed<R> & { readonly queries: ReadonlySet<string> } {
    const outer = this.queries;
    const queries = new Set<string>();
    this.queries = queries;
    try {
      const result = read();
      const tables = new Set([...queries].flatMap(tablesIn));
      const seen = [...tables].map((table) => [table, this.commits.get(table)] as const);
      const { losses } = this.transactions;
      const isCurrent = () =>
        this.transactions.losses === losses &&
        seen.every(([table, commits]) => this.commits.get(table) === commits);
      return { result, isCurrent, queries };
    } finally {
      this.queries = outer;
      for (const sql of queries) outer?.add(sql);
    }
  }

  /** Caches a slow read until a commit changes its tables. Only the latest result of each name is kept. */
  keep<R>(name: string, asked: string, read: () => R): R {
    const last = this.kept.get(name);
    if (last?.asked === asked && last.isCurrent()) {
      for (const sql of last.queries) this.queries?.add(sql);
      return last.result as R;
    }
    const observed = this.observe(read);
    this.kept.set(name, { asked, ...observed });
    return observed.result;
  }

  close(): void {
    this.database.close();
  }

  /** Built when a table is first used, since a start only needs a few of them. */
  private readonly info = (name: string): TableInfo => {
    const known = this.infos.get(name);
    if (known) return known;
    const table = Object.hasOwn(this.schema, name) && this.schema[name];
    if (!table) throw new Error(`No table ${name} in this store`);
    const info = tableInfo(name, table);
    this.infos.set(name, info);
    return info;
  };

  private read(
    info: TableInfo,
    fields: readonly string[] | null,
    sql: string,
    values: readonly SqlValue[],
  ): Snapshot[] {
    const columns = fields ? info.columns.filter((column) => fields.includes(column.name)) : info.columns;
    const selected = fields
      ? ['_row', ...columns.map((column) => quoted(column.name))].join(', ')
      : info.selected;
    return snapshots(
      this.database,
      this.info,
      info,
      columns,
      this.database.rows(`SELECT ${selected} ${sql}`, values),
    );
  }

  private put(info: TableInfo, drafts: readonly Draft[], replace: boolean): void {
    if (drafts.length === 0) return;
    this.write(() => {
      if (info.key !== null)
        this.touch(info, () => drafts.map((draft) => draft[info.key as string] as Key), 'written');
      else this.touch(info, () => [], 'written');
      writeRows(this.database, info, drafts, this.linkRows, replace);
    });
  }

  /** Writes the rows of link lists and returns their `_row` values. */
  private readonly linkRows: LinkRows = (table, lists) => {
    const info = this.info(table);
    const placesOf =
      info.key === null
        ? (drafts: readonly Draft[]) => this.linkKeyless(info, drafts)
        : this.linkByKey(info, info.key, lists.flat());
    return lists.map((drafts) => JSON.stringify([...new Set(placesOf(drafts))]));
  };

  private linkByKey(
    info: TableInfo,
    key: string,
    all: readonly Draft[],
  ): (drafts: readonly Draft[]) => number[] {
    const field = info.byName.get(key)?.field;
    const keyOf = (draft: Draft): SqlValue => (field ? encode(key, field, draft[key]) : null);
    const find = (): Map<unknown, number> => {
      const found = this.database.rows(
        `SELECT ${quoted(key)}, _row FROM ${quoted(info.name)} WHERE ${quoted(key)} IN (SELECT value FROM json_each(?))`,
        [JSON.stringify(all.map(keyOf))],
      );
      return new Map(found.map(([value, place]) => [value, place as number]));
    };
    // A record with nothing but its key refers to an existing row, and is written only if that row is
    // missing.
    const saysMore = (draft: Draft): boolean => Object.keys(draft).some((name) => name !== key);
    this.put(info, all.filter(saysMore), true);
    let places = find();
    const missing = all.filter((draft) => !places.has(keyOf(draft)));
    if (missing.length > 0) {
      this.put(info, missing, true);
      places = find();
    }
    return (drafts) => drafts.flatMap((draft) => places.get(keyOf(draft)) ?? []);
  }

  private linkKeyless(info: TableInfo, drafts: readonly Draft[]): number[] {
    return drafts.map((draft) => {
      const known = placeOf(draft);
      if (known !== undefined) return known;
      this.put(info, [draft], false);
      return this.lastPlace(info);
    });
  }

  private lastPlace(info: TableInfo): number {
    const [row] = this.database.rows(`SELECT max(_row) FROM ${quoted(info.name)}`);
    return (row?.[0] as number | null) ?? 0;
  }

  private keysOf(info: TableInfo, where: string, values: readonly SqlValue[]): () => Key[] {
    const sql = `SELECT ${quoted(info.key ?? '_row')} FROM ${quoted(info.name)} WHERE ${where}`;
    return () => this.source.column(sql, values);
  }

  /** Records which table a write changes, and its keys if the table has listeners. */
  private touch(info: TableInfo, keys: () => Key[], how: 'written' | 'deleted'): void {
    const { tables, rows } = this.changes;
    tables.add(info.name);
    if (!this.listeners.get(info.name)?.size) return;
    let touched = rows.get(info.name);
    if (!touched) {
      touched = { last: this.lastPlace(info), written: new Set(), deleted: new Set() };
      rows.set(info.name, touched);
    }
    for (const key of keys()) touched[how].add(key);
  }

  private tell(): void {
    const { tables, rows } = this.changes;
    if (tables.size === 0) return;
    this.changes = new Changes();
    for (const table of tables) this.commits.set(table, (this.commits.get(table) ?? 0) + 1);
    for (const [table, touched] of rows) {
      const change = this.changeOf(this.info(table), touched);
      for (const listener of [...(this.listeners.get(table) ?? [])]) guarded(() => listener(change));
    }
    for (const listener of [...this.commitListeners]) guarded(listener);
  }

  private changeOf(info: TableInfo, { last, written, deleted }: Touched): TableChange {
    const sql = `SELECT ${quoted(info.key ?? '_row')} FROM ${quoted(info.name)} WHERE _row > ?`;
    const inserted = new Set<Key>(this.source.column(sql, [last]));
    return {
      table: info.name,
      inserted: [...inserted],
      modified: [...written].filter((key) => !inserted.has(key) && !deleted.has(key)),
      deleted: [...deleted].filter((key) => !inserted.has(key)),
    };
  }
}
