import type { SqlDatabase, SqlValue } from '@/platform/sqlTypes';
import { defaultOf } from './codec';
import { foldedColumn, quoted } from './conditions';
import { type Field, fold, type Kind, type Schema, type Table } from './fields';
import { Store } from './Store';
import { uniqueFields } from './tableInfo';

const SQL_TYPES: Readonly<Record<Kind, string>> = {
  integer: 'INTEGER',
  real: 'REAL',
  text: 'TEXT',
  boolean: 'INTEGER',
  date: 'INTEGER',
  values: 'TEXT',
  links: 'TEXT',
};

/** The data as it was before the migration. */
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

/** CREATE INDEX statements by index name, spelled exactly as SQLite stores them for comparison. */
const indexesOf = (name: string, table: Table): Map<string, string> => {
  const indexes = new Map<string, string>();
  const create = (label: string, fields: readonly string[], unique = ''): string => {
    const index = `${name}.${label}`;
    const sql = `CREATE ${unique}INDEX ${quoted(index)} ON ${quoted(name)} (${fields.join(', ')})`;
    indexes.set(index, sql);
    return index;
  };
  for (const fields of table.index) {
    const list = typeof fields === 'string' ? [fields] : fields;
    const parts = list.map((field) =>
      field.startsWith('~') ? `${quoted(field.slice(1))} COLLATE NOCASE` : quoted(field),
    );
    create(list.join('+'), parts);
  }
  if (table.search.length > 0) {
    const folded = table.search.map((field) => quoted(foldedColumn(field)));
    create('search', folded);
  }
  if (table.key) {
    create('key', uniqueFields(table).map(quoted), 'UNIQUE ');
    if (table.fields[table.key]?.optional) {
      const index = create('no key', ['(1)'], 'UNIQUE ');
      indexes.set(index, `${indexes.get(index)} WHERE ${quoted(table.key)} IS NULL`);
    }
  }
  return indexes;
};

/** Includes the store's own columns, which begin with "_". */
const storedColumns = (database: SqlDatabase, table: string): string[] =>
  database.rows('SELECT name FROM pragma_table_info(?)', [table]).map((row) => row[0] as string);

const fillFolded = (database: SqlDatabase, name: string, field: string): void => {
  const rows = database.rows(
    `SELECT _row, ${quoted(field)} FROM ${quoted(name)} WHERE ${quoted(field)} IS NOT NULL`,
  );
  const sql = `UPDATE ${quoted(name)} SET ${quoted(foldedColumn(field))} = ? WHERE _row = ?`;
  for (const [row, value] of rows) database.run(sql, [fold(String(value)), row as number]);
};

/** Gives each row without a key, or with the key of a later row, a unique one made from its `_row`. */
const giveKeys = (database: SqlDatabase, name: string, key: string, table: Table): void => {
  const column = quoted(key);
  const latest = `SELECT max(_row) FROM ${quoted(name)} GROUP BY ${uniqueFields(table).map(quoted).join(', ')}`;
  const missing = table.fields[key]?.optional ? '' : `${column} IS NULL OR `;
  database.exec(`UPDATE ${quoted(name)} SET ${column} = -_row WHERE ${missing}_row NOT IN (${latest})`);
};

/** Creates missing indexes and rebuilds those whose declaration changed. */
const buildIndexes = (database: SqlDatabase, name: string, table: Table): void => {
  const declared = indexesOf(name, table);
  const stored = new Map(
    database
      .rows("SELECT name, sql FROM sqlite_master WHERE type = 'index' AND tbl_name = ?", [name])
      .map(([index, sql]) => [index as string, sql]),
  );
  for (const [index, sql] of stored) {
    if (declared.get(index) !== sql) database.exec(`DROP INDEX ${quoted(index)}`);
  }
  const missing = [...declared].filter(([index, sql]) => stored.get(index) !== sql);
  if (table.key && missing.some(([index]) => index === `${name}.key`)) {
    giveKeys(database, name, table.key, table);
  }
  for (const [, sql] of missing) database.exec(sql);
};

/** Returns whether a stored table got a column. */
const buildTable = (database: SqlDatabase, name: string, table: Table): boolean => {
  const columns = columnsOf(table);
  const stored = storedColumns(database, name);
  const isNew = stored.length === 0;
  if (isNew) {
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
  buildIndexes(database, name, table);
  return !isNew && Object.keys(table.fields).some((column) => !stored.includes(column));
};

/** Adds the tables whose rows list rows of these. */
const withOwners = (schema: Schema, names: readonly string[]): readonly string[] => {
  const owners = Object.keys(schema).filter(
    (name) =>
      !names.includes(name) &&
      Object.values(schema[name]?.fields ?? {}).some(({ of }) => of !== undefined && names.includes(of)),
  );
  return owners.length > 0 ? withOwners(schema, [...names, ...owners]) : names;
};

/** Deletes what is known about tables whose rows lack the values of a new column. */
const forgetAbout = (database: SqlDatabase, schema: Schema, grown: readonly string[]): void => {
  const names = JSON.stringify(withOwners(schema, grown));
  for (const [name, { about }] of Object.entries(schema)) {
    if (about === null) continue;
    const sql = `DELETE FROM ${quoted(name)} WHERE ${quoted(about)} IN (SELECT value FROM json_each(?))`;
    database.run(sql, [names]);
  }
};

/** Dates only say when a row arrived, and links belong to other tables. */
const isContent = ([, { kind }]: [string, Field]): boolean => kind !== 'links' && kind !== 'date';

/**
 * Deletes the rows of tables that describe others, now and whenever the others change. SQLite does this in the
 * same transaction, whoever writes.
 */
const buildTriggers = (database: SqlDatabase, schema: Schema): void => {
  for (const [trigger] of database.rows("SELECT name FROM sqlite_master WHERE type = 'trigger'")) {
    database.exec(`DROP TRIGGER ${quoted(trigger as string)}`);
  }
  for (const [name, { describes }] of Object.entries(schema)) {
    if (describes.length > 0) database.exec(`DELETE FROM ${quoted(name)}`);
    for (const other of describes) {
      const columns = Object.entries(schema[other]?.fields ?? {})
        .filter(isContent)
        .map(([column]) => quoted(column));
      const valuesOf = (row: string): string => `(${columns.map((column) => `${row}.${column}`).join(', ')})`;
      const events = { INSERT: '', DELETE: '', UPDATE: `WHEN ${valuesOf('OLD')} IS NOT ${valuesOf('NEW')}` };
      for (const [event, condition] of Object.entries(events)) {
        database.exec(
          `CREATE TRIGGER ${quoted(`${name}.${other}.${event}`)} AFTER ${event} ON ${quoted(other)} ${condition} BEGIN DELETE FROM ${quoted(name)}; END`,
        );
      }
    }
  }
};

/** A hash of the schema's tables, columns and indexes, stored in the file to detect changes. */
const markOf = (schema: Schema): number => {
  const shape = JSON.stringify(
    Object.entries(schema).map(([name, { key, per, fields, search, index, describes }]) => [
      [name, key, per, search, index, describes],
      Object.entries(fields).map(([field, { kind, optional }]) => [field, kind, optional]),
    ]),
  );
  let mark = 0;
  for (let at = 0; at < shape.length; at += 1) mark = (Math.imul(mark, 31) + shape.charCodeAt(at)) | 0;
  return mark;
};

const tableNames = (database: SqlDatabase): string[] =>
  database
    .rows("SELECT name FROM sqlite_master WHERE type = 'table' AND name NOT LIKE 'sqlite_%'")
    .map((row) => row[0] as string);

const pragma = (database: SqlDatabase, name: string): number =>
  Number(database.rows(`PRAGMA ${name}`)[0]?.[0]);

/** The schema version of the file; -1 if it is new. */
export const storedVersion = (database: SqlDatabase): number =>
  tableNames(database).length === 0 ? -1 : pragma(database, 'user_version');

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

/**
 * Opens a file. Missing columns and indexes are added whenever the schema differs from the file's; a file of
 * an earlier version is migrated in the same transaction.
 */
export const openStore = <S extends Schema>(
  database: SqlDatabase,
  schema: S,
  version: number,
  migrate?: Migrate<S>,
): Store<S> => {
  const store = new Store(database, schema);
  const from = storedVersion(database);
  if (from > version) throw new Error(`The file has version ${from}, newer than ${version}`);
  const mark = markOf(schema);
  if (from === version && pragma(database, 'application_id') === mark) return store;
  store.write(() => {
    const old = oldFile(database);
    const grown = Object.entries(schema).filter(([name, table]) => buildTable(database, name, table));
    forgetAbout(
      database,
      schema,
      grown.map(([name]) => name),
    );
    if (from >= 0 && from < version) migrate?.(old, store);
    const gone = tableNames(database).filter((name) => !Object.hasOwn(schema, name));
    // After an added table the version stays the same. An older app must then keep the table for the newer
    // one.
    if (from < version) for (const name of gone) database.exec(`DROP TABLE ${quoted(name)}`);
    buildTriggers(database, schema);
    database.exec(`PRAGMA user_version = ${version}; PRAGMA application_id = ${mark}`);
  });
  return store;
};
