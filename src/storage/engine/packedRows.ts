/*
 * Divides the writing of records into two stages: `packer` groups and encodes them without a
 * database, and `writePacked` later feeds the finished cells to an upsert. Row ids are unknown in
 * the first stage, so links travel as JSON lists of keys, which the SQL from `valueAt` turns into
 * ids. The packs must be written in the order returned, or a key would find no row yet.
 */
import { type Cells, columnOf, toCells } from '@/platform/cells';
import type { SqlDatabase, SqlValue } from '@/platform/sqlTypes';
import { encode, RefusedRecord } from './codec';
import { quoted } from './conditions';
import type { Schema } from './fields';
import { columnsOf, type Draft, groupByFields, type LinkRows, missingColumn, wholeRows } from './groupRows';
import { type Column, type TableInfo, tableInfo } from './tableInfo';
import { insertSql } from './writeRows';

/** Rows encoded without a database, in a worker for instance, and ready to be written. */

export interface PackedRows {
  readonly table: string;
  /** The fields that the records contained. */
  readonly given: readonly string[];
  readonly cells: Cells;
}

/** Linked rows come before the rows that refer to them by key. */
export const packer = (schema: Schema): ((table: string, drafts: readonly Draft[]) => PackedRows[]) => {
  const infos = new Map(Object.entries(schema).map(([name, table]) => [name, tableInfo(name, table)]));
  const pack = (table: string, drafts: readonly Draft[]): PackedRows[] => {
    const info = infos.get(table) as TableInfo;
    const linkedRows: PackedRows[] = [];
    const linkRows: LinkRows = (linked, lists) => {
      linkedRows.push(...pack(linked, lists.flat()));
      const { key, byName } = infos.get(linked) as TableInfo;
      const { name, field } = byName.get(key ?? '') as Column;
      const keyOf = (draft: Draft): SqlValue => encode(name, field, draft[name]);
      // A key listed twice counts once: A, B, A becomes ["A","B"].
      return lists.map((list) => JSON.stringify([...new Set(list.map(keyOf))]));
    };
    const rows = groupByFields(info, drafts, linkRows).map((group) => {
      // Whether a row exists can't be looked up here, so a record without a required field is
      // refused, never tried as an update.
      const missing = missingColumn(info, group);
      if (missing) throw new RefusedRecord(`${table}: a new row needs ${missing.name}`);
      return { table, given: group.given.map(({ name }) => name), cells: toCells(wholeRows(info, group)) };
    });
    // `linkRows` fills `linkedRows` while `rows` is computed, so the two can't be joined earlier.
    return [...linkedRows, ...rows];
  };
  return pack;
};

/** The SQL parameter for a column. For links it converts the keys to row ids. */
const valueAt = (infoOf: (table: string) => TableInfo, column: Column | undefined, place: number): string => {
  // SQLite doesn't reorder a CROSS JOIN, so the ids follow the order of the keys; a key without a
  // row drops out.
  if (column?.field.kind !== 'links') return `?${place}`;
  const { name, key } = infoOf(column.field.of ?? '');
  const rows = `json_each(?${place}) AS listed CROSS JOIN ${quoted(name)} AS linked`;
  const places = `SELECT json_group_array(_row) FROM ${rows} ON linked.${quoted(key ?? '')} = listed.value`;
  return `iif(?${place} = '[]', '[]', (${places}))`;
};

export const writePacked = (
  database: SqlDatabase,
  infoOf: (table: string) => TableInfo,
  { table, given, cells }: PackedRows,
): void => {
  const info = infoOf(table);
  const brought = info.columns.filter(({ name }) => given.includes(name));
  const columns = columnsOf(info, brought);
  // The folded copies of searched fields come after the last column. There `columns[at]` is
  // undefined, which gives a plain parameter.
  const values = Array.from({ length: cells.columns }, (_, at) => valueAt(infoOf, columns[at], at + 1));
  database.runEach?.(insertSql(info, brought, `VALUES (${values.join(', ')})`, true), cells);
};

export const keysIn = ({ key }: TableInfo, { given, cells }: PackedRows): SqlValue[] =>
  columnOf(cells, given.indexOf(key ?? ''));
