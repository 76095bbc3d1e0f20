import { toCells } from '@/platform/cells';
import type { SqlDatabase, SqlValue } from '@/platform/sqlTypes';
import { RefusedRecord } from './codec';
import { foldedColumn, quoted } from './conditions';
import {
  columnsOf,
  type Draft,
  type Group,
  groupByFields,
  type LinkRows,
  missingColumn,
  wholeRows,
  withFolded,
} from './groupRows';
import type { Column, TableInfo } from './tableInfo';

/**
 * Writes records to one table. Records with the same fields share a statement: a few are bound value by
 * value; many go through `runEach`, or as one JSON text where the driver lacks it.
 */

const FEW = 3;
const MANY = 5000;

const withFoldedNames = (columns: readonly Column[]): string[] => [
  ...columns.map((column) => quoted(column.name)),
  ...columns.filter((column) => column.searched).map((column) => quoted(foldedColumn(column.name))),
];

const updatesOf = (info: TableInfo, given: readonly Column[]): string => {
  const names = withFoldedNames(given.filter((column) => !info.unique.includes(column.name)));
  const sets = names.map((name) => `${name} = excluded.${name}`).join(', ');
  // DO UPDATE requires a SET, even for a record with nothing but its key.
  return sets || `${quoted(info.key ?? '')} = ${quoted(info.key ?? '')}`;
};

const conflictSql = (info: TableInfo, given: readonly Column[]): string => {
  if (info.key === null) return '';
  const updates = updatesOf(info, given);
  const onKey = ` ON CONFLICT(${info.unique.map(quoted).join(', ')}) DO UPDATE SET ${updates}`;
  // Null keys don't conflict in a unique index, so a second index limits the table to one such row.
  return info.byName.get(info.key)?.field.optional ? `${onKey} ON CONFLICT DO UPDATE SET ${updates}` : onKey;
};

/** `values` is the SQL that supplies the values of all columns. */
export const insertSql = (
  info: TableInfo,
  given: readonly Column[],
  values: string,
  replace: boolean,
): string => {
  const names = withFoldedNames(columnsOf(info, given)).join(', ');
  return `INSERT INTO ${quoted(info.name)} (${names}) ${values}${replace ? conflictSql(info, given) : ''}`;
};

const insertRows = (database: SqlDatabase, info: TableInfo, group: Group, replace: boolean): void => {
  const rows = wholeRows(info, group);
  const columns = rows[0] ?? [];
  const single = insertSql(info, group.given, `VALUES (${columns.map(() => '?').join(', ')})`, replace);
  if (rows.length <= FEW) for (const values of rows) database.run(single, values);
  else if (database.runEach) database.runEach(single, toCells(rows));
  else {
    const picked = columns.map((_, index) => `value ->> ${index}`).join(', ');
    const all = `SELECT ${picked} FROM json_each(?) WHERE 1`;
    database.run(insertSql(info, group.given, all, replace), [JSON.stringify(rows)]);
  }
};

/**
 * Records without a required field can only change existing rows. They must contain the whole unique key,
 * since several people may have a row for the same key.
 */
const updateRows = (database: SqlDatabase, info: TableInfo, group: Group, missing: Column): void => {
  const given = group.given.map((column) => column.name);
  const places = info.unique.map((name) => given.indexOf(name));
  const isNamed = places.length > 0 && !places.includes(-1);
  const names = withFoldedNames(group.given);
  const sets = names.map((name) => `${name} = ?`).join(', ');
  const row = info.unique.map((name) => `${quoted(name)} IS ?`).join(' AND ');
  const sql = `UPDATE ${quoted(info.name)} SET ${sets} WHERE ${row}`;
  for (const values of group.rows) {
    const own = places.map((place) => values[place] ?? null);
    const changed = isNamed ? database.run(sql, [...withFolded(group.given, values), ...own]) : 0;
    if (changed === 0) throw new RefusedRecord(`${info.name}: a new row needs ${missing.name}`);
  }
};

const writePart = (
  database: SqlDatabase,
  info: TableInfo,
  drafts: readonly Draft[],
  linkRows: LinkRows,
  replace: boolean,
): void => {
  for (const group of groupByFields(info, drafts, linkRows)) {
    const missing = missingColumn(info, group);
    if (!missing) insertRows(database, info, group, replace);
    else if (replace) updateRows(database, info, group, missing);
    else throw new RefusedRecord(`${info.name}: a new row needs ${missing.name}`);
  }
};

/** In parts, since a copy of all rows at once needs too much memory. */
export const writeRows = (
  database: SqlDatabase,
  info: TableInfo,
  drafts: readonly Draft[],
  linkRows: LinkRows,
  replace: boolean,
): void => {
  for (let from = 0; from < drafts.length; from += MANY) {
    writePart(database, info, drafts.slice(from, from + MANY), linkRows, replace);
  }
};

export const patchRows = (
  database: SqlDatabase,
  info: TableInfo,
  patch: Draft,
  linkRows: LinkRows,
  where: string,
  whereValues: readonly SqlValue[],
): number => {
  const [group] = groupByFields(info, [patch], linkRows);
  if (!group || group.given.length === 0) return 0;
  const sets = withFoldedNames(group.given)
    .map((name) => `${name} = ?`)
    .join(', ');
  const values = withFolded(group.given, group.rows[0] ?? []);
  return database.run(`UPDATE ${quoted(info.name)} SET ${sets} WHERE ${where}`, [...values, ...whereValues]);
};
