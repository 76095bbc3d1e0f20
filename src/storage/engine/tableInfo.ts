import type { SqlValue } from '@/platform/sqlTypes';
import { defaultOf } from './codec';
import { quoted } from './conditions';
import type { Field, Table } from './fields';

/** What reads and writes need to know about a table, computed once. */

export interface Column {
  readonly name: string;
  readonly field: Field;
  readonly searched: boolean;
  /** Default for a new row; `undefined` if the field is required. */
  readonly initial: SqlValue | undefined;
}

export interface TableInfo {
  readonly name: string;
  readonly table: Table;
  readonly key: string | null;
  /** The fields of the unique key: `key`, and `per` if there is one. */
  readonly unique: readonly string[];
  readonly columns: readonly Column[];
  readonly byName: ReadonlyMap<string, Column>;
  /** A complete row of nulls. Spreading it is several times as fast as adding field after field. */
  readonly blank: Readonly<Record<string, null>>;
  /** The column list of a SELECT, starting with `_row`. */
  readonly selected: string;
}

export const blankRow = (columns: readonly Column[]): TableInfo['blank'] =>
  JSON.parse(JSON.stringify(Object.fromEntries(columns.map((column) => [column.name, null]))));

export const uniqueFields = ({ key, per }: Table): string[] => [key, per].filter((field) => field !== null);

export const tableInfo = (name: string, table: Table): TableInfo => {
  const columns = Object.entries(table.fields).map(([fieldName, field]): Column => {
    const column = { name: fieldName, field, searched: table.search.includes(fieldName) };
    if (typeof field.fallback !== 'function') return { ...column, initial: defaultOf(field) };
    return {
      ...column,
      get initial() {
        return defaultOf(field);
      },
    };
  });
  return {
    name,
    table,
    key: table.key,
    unique: uniqueFields(table),
    columns,
    blank: blankRow(columns),
    byName: new Map(columns.map((column) => [column.name, column])),
    selected: `_row, ${columns.map((column) => quoted(column.name)).join(', ')}`,
  };
};
