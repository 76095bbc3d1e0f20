import type { SqlValue } from '@/platform/sqlTypes';
import { defaultOf } from './codec';
import { quoted } from './conditions';
import type { Field, Table } from './fields';

/** What reading and writing need to know of a table, worked out once. */

export interface Column {
  readonly name: string;
  readonly field: Field;
  readonly searched: boolean;
  /** Value of a new row that comes without the field; undefined: it must be given. */
  readonly initial: SqlValue | undefined;
}

export interface TableInfo {
  readonly name: string;
  readonly table: Table;
  readonly key: string | null;
  /** The fields that no two rows share: the key, and what it is unique for. */
  readonly unique: readonly string[];
  readonly columns: readonly Column[];
  readonly byName: ReadonlyMap<string, Column>;
  /** The columns of a read, after the row's own place. */
  readonly selected: string;
}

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
    byName: new Map(columns.map((column) => [column.name, column])),
    selected: `_row, ${columns.map((column) => quoted(column.name)).join(', ')}`,
  };
};
