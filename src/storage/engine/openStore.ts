import { openFile, openMemory } from '@/platform/sqlite';
import type { SqlDatabase, SqlValue } from '@/platform/sqlTypes';
import { defaultOf } from './codec';
import { foldedColumn, quoted } from './conditions';
import { fold, type Kind, type Schema, type Table } from './fields';
import { Store } from './Store';
import { uniqueFields } from './tableInfo';

/** Brings a file to the tables of a schema and hands it over as a store. */

const SQL_TYPES: Readonly<Record<Kind, string>> = {
  integer: 'INTEGER',
  real: 'REAL',
  text: 'TEXT',
  boolean: 'INTEGER',
  date: 'INTEGER',
  values: 'TEXT',
  links: 'TEXT',
};

/** The file as it was stored, read before the new version writes. */
interface OldFile {
  has(table: string): boolean;
  rows(table: string): Record<string, SqlValue>[];
}

export type Migrate<S extends Schema> = (old: OldFile, now: Store<S>) => void;

const literal = (value: SqlValue | undefined): string =>
  typeof value === 'string' ? `'${value.replaceAll("'", "''")}'` : String(value ?? 'NULL');

const columnsOf = (table: Table): Map<string, string> => {
  const columns = new Map<string, string>();
  for (const [name, field] of Object.entries(table.fields)) {
    const initial = defaultOf(field);
    columns.set(
      name,
      `${SQL_TYPES[field.kind]}${initial === undefined ? '' : ` DEFAULT ${literal(initial)}`}`,
    );
  }
  for (const name of table.search) columns.set(foldedColumn(name), 'TEXT');
  return columns;
};

const indexesOf = (name: string, table: Table): string[] => {
  const on = quoted(name);
  const create = (label: string, fields: readonly string[], unique = ''): string =>
    `CREATE ${unique}INDEX IF NOT EXISTS ${quoted(`${name}.${label}`)} ON ${on} (${fields.join(', ')})`;
  const indexes = table.index.map((fields) => {
    const list = typeof fields === 'string' ? [fields] : fields;
    const parts = list.map((field) =>
      field.startsWith('~') ? `${quoted(field.slice(1))} COLLATE NOCASE` : quoted(field),
    );
    return create(list.join('+'), parts);
  });
  if (table.search.length > 0) {
    const folded = table.search.map((field) => quoted(foldedColumn(field)));
    indexes.push(create('search', folded));
  }
  if (table.key) {
    const unique = uniqueFields(table);
    indexes.push(create(table.per ? unique.join('+') : 'key', unique.map(quoted), 'UNIQUE '));
    if (table.per) indexes.push(`DROP INDEX IF EXISTS ${quoted(`${name}.key`)}`);
    if (table.fields[table.key]?.optional) {
      indexes.push(`${create('no key', ['(1)'], 'UNIQUE ')} WHERE ${quoted(table.key)} IS NULL`);
    }
  }
  return indexes;
};

/** The fields' own columns and those that the store adds, which begin with "_". */
const storedColumns = (database: SqlDatabase, table: string): string[] =>
  database.rows('SELECT name FROM pragma_table_info(?)', [table]).map((row) => row[0] as string);

const fillFolded = (database: SqlDatabase, name: string, field: string): void => {
  const rows = database.rows(
    `SELECT _row, ${quoted(field)} FROM ${quoted(name)} WHERE ${quoted(field)} IS NOT NULL`,
  );
  const sql = `UPDATE ${quoted(name)} SET ${quoted(foldedColumn(field))} = ? WHERE _row = ?`;
  for (const [row, value] of rows) database.run(sql, [fold(String(value)), row as number]);
};

const buildTable = (database: SqlDatabase, name: string, table: Table): void => {
  const columns = columnsOf(table);
  const stored = storedColumns(database, name);
  if (stored.length === 0) {
    const parts = [...columns].map(([column, type]) => `${quoted(column)} ${type}`);
    database.exec(
      `CREATE TABLE ${quoted(name)} (_row INTEGER PRIMARY KEY AUTOINCREMENT, ${parts.join(', ')})`,
    );
  } else {
    for (const [column, type] of columns) {
      if (!stored.includes(column))
        database.exec(`ALTER TABLE ${quoted(name)} ADD COLUMN ${quoted(column)} ${type}`);
    }
    for (const field of table.search) {
      if (!stored.includes(foldedColumn(field))) fillFolded(database, name, field);
    }
  }
  for (const index of indexesOf(name, table)) database.exec(index);
};

const tableNames = (database: SqlDatabase): string[] =>
  database
    .rows("SELECT name FROM sqlite_master WHERE type = 'table' AND name NOT LIKE 'sqlite_%'")
    .map((row) => row[0] as string);

/** The schema version that a file was last opened at; -1: it has never been opened. */
export const storedVersion = (database: SqlDatabase): number =>
  tableNames(database).length === 0 ? -1 : Number(database.rows('PRAGMA user_version')[0]?.[0]);

const oldFile = (database: SqlDatabase): OldFile => {
  const columns = new Map(
    tableNames(database).map((name) => [
      name,
      storedColumns(database, name).filter((column) => !column.startsWith('_')),
    ]),
  );
  return {
    has: (table) => columns.has(table),
    rows: (table) => {
      const names = columns.get(table) ?? [];
      if (names.length === 0) return [];
      const sql = `SELECT ${names.map(quoted).join(', ')} FROM ${quoted(table)} ORDER BY _row`;
      return database
        .rows(sql)
        .map((row) => Object.fromEntries(names.map((name, index) => [name, row[index] as SqlValue])));
    },
  };
};

/** Opens a file at a version. A file of an earlier one is brought up in one step, whole or not at all. */
export const openStore = <S extends Schema>(
  database: SqlDatabase,
  schema: S,
  version: number,
  migrate?: Migrate<S>,
): Store<S> => {
  const store = new Store(database, schema);
  const from = storedVersion(database);
  if (from > version) throw new Error(`The file is of version ${from}, newer than ${version}`);
  if (from === version) return store;
  store.write(() => {
    const old = oldFile(database);
    for (const [name, table] of Object.entries(schema)) buildTable(database, name, table);
    if (from >= 0) migrate?.(old, store);
    for (const name of tableNames(database)) {
      if (!Object.hasOwn(schema, name)) database.exec(`DROP TABLE ${quoted(name)}`);
    }
    database.exec(`PRAGMA user_version = ${version}`);
  });
  return store;
};

export const openStoreFile = async <S extends Schema>(
  file: string,
  schema: S,
  version: number,
  migrate?: Migrate<S>,
): Promise<Store<S>> => {
  const database = await openFile(file);
  try {
    return openStore(database, schema, version, migrate);
  } catch (error) {
    database.close();
    throw error;
  }
};

/** A scratch store that is gone when it is closed. */
export const memoryStore = <S extends Schema>(schema: S): Store<S> => openStore(openMemory(), schema, 0);
