/*
 * Turns raw rows into snapshots and replaces stored row ids with the linked rows themselves.
 * `snapshots` decodes the values, then `fillLinks` fetches the linked rows through `rowsAt`, which
 * calls `snapshots` again, so links inside linked rows are resolved the same way. Each links
 * column costs one query per batch of rows, not one per row.
 */
import type { SqlDatabase, SqlValue } from '@/platform/sqlTypes';
import { decode } from './codec';
import { quoted } from './conditions';
import type { Kind } from './fields';
import { blankRow, type Column, type TableInfo } from './tableInfo';

export type Snapshot = Record<string, unknown>;

/** Row ids of snapshots from tables without a key. A copy of such a snapshot counts as a new row. */
const places = new WeakMap<object, number>();
export const placeOf = (row: object): number | undefined => places.get(row);

type InfoOf = (table: string) => TableInfo;

const parseLinks = (value: SqlValue | undefined): number[] =>
  typeof value === 'string' ? (JSON.parse(value) as number[]) : [];

const fillLinks = (
  database: SqlDatabase,
  infoOf: InfoOf,
  rows: readonly Snapshot[],
  lists: readonly (SqlValue | undefined)[],
  { name, field }: Column,
): void => {
  // The lists '[4,2]' and null become [[4,2],[]], and one query fetches 4 and 2 for both rows.
  const places = lists.map(parseLinks);
  const linked = rowsAt(database, infoOf, infoOf(field.of as string), places.flat());
  rows.forEach((row, index) => {
    // Looking up id by id restores the listed order, which the query doesn't promise. Rows that
    // list the same id share one snapshot object.
    row[name] = places[index]?.map((place) => linked.get(place)).filter(Boolean);
  });
};

/** Converts raw rows, which start with `_row`, to snapshots with their linked rows. */
export const snapshots = (
  database: SqlDatabase,
  infoOf: InfoOf,
  info: TableInfo,
  columns: readonly Column[],
  raw: readonly SqlValue[][],
): Snapshot[] => {
  // The full column list is recognised by identity; a selection of columns needs a blank row of
  // its own.
  const blank = columns === info.columns ? info.blank : blankRow(columns);
  const names = columns.map((column) => column.name);
  const kinds = columns.map((column) => column.field.kind);
  const rows = raw.map((values) => {
    const row: Snapshot = { ...blank };
    for (let index = 0; index < names.length; index += 1) {
      // Shifted by one because `values[0]` is `_row`.
      row[names[index] as string] = decode(kinds[index] as Kind, values[index + 1] as SqlValue);
    }
    if (info.key === null) places.set(row, values[0] as number);
    return row;
  });
  columns.forEach((column, index) => {
    if (column.field.kind !== 'links') return;
    const lists = raw.map((values) => values[index + 1]);
    fillLinks(database, infoOf, rows, lists, column);
  });
  return rows;
};

/** Rows by id; deleted ones are left out. */
const rowsAt = (
  database: SqlDatabase,
  infoOf: InfoOf,
  info: TableInfo,
  wanted: readonly number[],
): Map<number, Snapshot> => {
  if (wanted.length === 0) return new Map();
  const raw = database.rows(
    `SELECT ${info.selected} FROM ${quoted(info.name)} WHERE _row IN (SELECT value FROM json_each(?))`,
    [JSON.stringify(wanted)],
  );
  const rows = snapshots(database, infoOf, info, info.columns, raw);
  return new Map(raw.map((values, index) => [values[0] as number, rows[index] as Snapshot]));
};
