import type { SqlValue } from '@/platform/sqlTypes';
import { type Field, fold, type Table } from './fields';

/**
 * Query conditions. Field names are checked against the table and values are always bound, so text from
 * outside never becomes SQL.
 */

export type Plain = string | number | boolean | Date | null;

type Comparison = '=' | '!=' | '<' | '<=' | '>' | '>=';

/** A SELECT for the values of fields, with its parameters, so that they need not be loaded. */
export interface StoredValues {
  readonly select: string;
  readonly values: readonly SqlValue[];
}

/** `F` is the union of the field names it uses, so that a query accepts only those of its table. */
export type Condition<F extends string = string> =
  | { readonly test: 'compare'; readonly field: F; readonly by: Comparison; readonly value: Plain }
  | { readonly test: 'same' | 'contains' | 'containsExactly'; readonly field: F; readonly value: string }
  | {
      readonly test: 'among' | 'sameAsAny';
      readonly field: F;
      readonly values: readonly (string | number)[];
    }
  | ({ readonly test: 'amongStored'; readonly field: F } & StoredValues)
  | ({ readonly test: 'sameAsStored'; readonly fields: readonly F[] } & StoredValues)
  | { readonly test: 'holds'; readonly field: F; readonly value: string | number }
  | { readonly test: 'empty'; readonly field: F }
  /** Internal: rows whose `_row` this SELECT returns. */
  | { readonly test: 'placed'; readonly select: string; readonly values: readonly SqlValue[] }
  /** Internal: rows with a linked row that matches this WHERE text. */
  | {
      readonly test: 'lists';
      readonly field: F;
      readonly where: string;
      readonly values: readonly SqlValue[];
    }
  | { readonly test: 'all'; readonly of: readonly Condition<F>[] }
  | { readonly test: 'any'; readonly of: readonly Condition<F>[] }
  | { readonly test: 'not'; readonly of: Condition<F> };

const compare =
  (by: Comparison) =>
  <F extends string>(field: F, value: Plain): Condition<F> => ({ test: 'compare', field, by, value });

export const eq = compare('=');
export const ne = compare('!=');
export const lt = compare('<');
export const lte = compare('<=');
export const gt = compare('>');
export const gte = compare('>=');
/** Equal, ignoring case. */
export const same = <F extends string>(field: F, value: string): Condition<F> => ({
  test: 'same',
  field,
  value,
});
/** Contains this literal text, ignoring case and accents. */
export const contains = <F extends string>(field: F, value: string): Condition<F> => ({
  test: 'contains',
  field,
  value,
});
export const containsExactly = <F extends string>(field: F, value: string): Condition<F> => ({
  test: 'containsExactly',
  field,
  value,
});
export const among = <F extends string>(
  field: F,
  values: readonly (string | number)[] | StoredValues,
): Condition<F> =>
  'select' in values ? { test: 'amongStored', field, ...values } : { test: 'among', field, values };
/** Equal to one of the texts, ignoring case. */
export const sameAsAny = <F extends string>(field: F, values: readonly string[]): Condition<F> => ({
  test: 'sameAsAny',
  field,
  values,
});
/** Equal to one of the stored rows in all these fields, ignoring case. */
export const sameAsStored = <F extends string>(fields: readonly F[], stored: StoredValues): Condition<F> => ({
  test: 'sameAsStored',
  fields,
  ...stored,
});
/** A list of plain values contains this one. */
export const holds = <F extends string>(field: F, value: string | number): Condition<F> => ({
  test: 'holds',
  field,
  value,
});
export const isEmpty = <F extends string>(field: F): Condition<F> => ({ test: 'empty', field });
export const all = <F extends string>(...of: readonly Condition<F>[]): Condition<F> => ({ test: 'all', of });
export const any = <F extends string>(...of: readonly Condition<F>[]): Condition<F> => ({ test: 'any', of });
export const not = <F extends string>(of: Condition<F>): Condition<F> => ({ test: 'not', of });

export const quoted = (name: string): string => `"${name.replaceAll('"', '""')}"`;
/** Name of the column with the folded copy of a searchable text. */
export const foldedColumn = (field: string): string => `_fold_${field}`;

export const fieldOf = (table: Table, name: string): Field => {
  const field = Object.hasOwn(table.fields, name) ? table.fields[name] : undefined;
  if (!field) throw new Error(`No field ${name} in this table`);
  return field;
};

const plainToSql = (value: Plain): SqlValue => {
  if (typeof value === 'boolean') return value ? 1 : 0;
  return value instanceof Date ? value.getTime() : value;
};

interface Place {
  readonly name: string;
  readonly table: Table;
}

/** Whether the condition needs only folded columns, which have an index. */
const onlySearches = (condition: Condition, table: Table): boolean => {
  if (condition.test === 'contains') return table.search.includes(condition.field);
  if (condition.test === 'all' || condition.test === 'any') {
    return condition.of.length > 0 && condition.of.every((part) => onlySearches(part, table));
  }
  return false;
};

/**
 * SQLite parses "a AND b AND c" as nested pairs, up to 1,000 deep. Splitting in halves keeps the nesting
 * shallow.
 */
const joinHalves = (texts: readonly string[], word: string): string => {
  if (texts.length <= 100) return texts.join(word);
  const half = Math.ceil(texts.length / 2);
  return `(${joinHalves(texts.slice(0, half), word)})${word}(${joinHalves(texts.slice(half), word)})`;
};

const conditionSql = (condition: Condition, place: Place, values: SqlValue[]): string => {
  const bind = (value: SqlValue): string => {
    values.push(value);
    return '?';
  };
  const join = (parts: readonly Condition[], word: string, none: string): string =>
    parts.length === 0
      ? none
      : `(${joinHalves(
          parts.map((part) => conditionSql(part, place, values)),
          word,
        )})`;

  if (condition.test === 'all') return join(condition.of, ' AND ', '1');
  if (condition.test === 'any') return join(condition.of, ' OR ', '0');
  if (condition.test === 'not') return `NOT ifnull(${conditionSql(condition.of, place, values)}, 0)`;

  if (condition.test === 'placed') {
    values.push(...condition.values);
    return `_row IN (${condition.select})`;
  }

  if (condition.test === 'sameAsStored') {
    values.push(...condition.values);
    for (const name of condition.fields) fieldOf(place.table, name);
    return `(${condition.fields.map((name) => `${quoted(name)} COLLATE NOCASE`).join(', ')}) IN (${condition.select})`;
  }

  const field = fieldOf(place.table, condition.field);
  const column = quoted(condition.field);
  const linked = (): string =>
    `FROM ${quoted(field.of as string)} WHERE _row IN (SELECT value FROM json_each(${quoted(place.name)}.${column}))`;
  switch (condition.test) {
    case 'compare': {
      if (condition.by === '=') return `${column} IS ${bind(plainToSql(condition.value))}`;
      if (condition.by === '!=') return `${column} IS NOT ${bind(plainToSql(condition.value))}`;
      return `${column} ${condition.by} ${bind(plainToSql(condition.value))}`;
    }
    case 'same':
      return `${column} = ${bind(condition.value)} COLLATE NOCASE`;
    case 'contains': {
      const searched = place.table.search.includes(condition.field);
      const within = searched ? quoted(foldedColumn(condition.field)) : `lower(${column})`;
      return `instr(${within}, ${bind(fold(condition.value))}) > 0`;
    }
    case 'containsExactly':
      return `instr(${column}, ${bind(condition.value)}) > 0`;
    case 'among':
      return `${column} IN (SELECT value FROM json_each(${bind(JSON.stringify(condition.values))}))`;
    case 'amongStored':
      values.push(...condition.values);
      return `${column} IN (${condition.select})`;
    case 'sameAsAny':
      return `${column} COLLATE NOCASE IN (SELECT value FROM json_each(${bind(JSON.stringify(condition.values))}))`;
    case 'holds':
      return `EXISTS (SELECT 1 FROM json_each(${column}) WHERE value = ${bind(condition.value)})`;
    case 'empty':
      return field.of ? `(${column} = '[]' OR NOT EXISTS (SELECT 1 ${linked()}))` : `${column} = '[]'`;
    case 'lists':
      values.push(...condition.values);
      return `EXISTS (SELECT 1 ${linked()} AND ${condition.where})`;
  }
};

/** Returns the WHERE text and appends its values to `values`. */
export const whereSql = (condition: Condition, name: string, table: Table, values: SqlValue[]): string => {
  const place = { name, table };
  const parts = condition.test === 'all' ? condition.of : [condition];
  const searches = parts.filter((part) => onlySearches(part, table));
  const others = parts.filter((part) => !onlySearches(part, table));
  const texts = others.map((part) => conditionSql(part, place, values));
  if (searches.length > 0) {
    const search = joinHalves(
      searches.map((part) => conditionSql(part, place, values)),
      ' AND ',
    );
    texts.push(`_row IN (SELECT _row FROM ${quoted(name)} WHERE ${search})`);
  }
  return texts.length === 0 ? '1' : joinHalves(texts, ' AND ');
};
