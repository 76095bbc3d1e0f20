import { mDate } from '@/foundation/helper/dates';
import { jsonWithLists } from '@/foundation/helper/parseJson';
import { isDate } from '@/foundation/helper/readDate';
import { withStraightQuotes } from '@/foundation/helper/text';
import { RefusedRecord } from '../../engine/codec';
import type { Draft, TableName } from '../../schema/tables';
import { asNumber, asText, recordsOf, type ServerRecord } from '../toRow';

/**
 * Converts server records to rows. A table says for each column how it is read from the record. Those that the
 * records lack are named as `Own`, and keep their stored values.
 */

/** `name` is the record's field: the column's own name, unless `from` gives another. */
export type Column<V> = (record: ServerRecord, name: string) => V;

type Columns<T extends TableName, Own extends keyof Draft<T>> = {
  readonly [F in Exclude<keyof Draft<T>, Own>]-?: Column<Draft<T>[F]>;
};

type RowOf<T extends TableName> = (record: ServerRecord) => Draft<T>;

export const rowOf = <T extends TableName, Own extends keyof Draft<T> = never>(
  columns: Columns<T, Own>,
): RowOf<T> => {
  const list = Object.entries<Column<unknown>>(columns as Readonly<Record<string, Column<unknown>>>);
  return (record) => {
    const row: Record<string, unknown> = {};
    for (const [name, column] of list) row[name] = column(record, name);
    return row as Draft<T>;
  };
};

export const text: Column<string> = (record, name) => (record[name] ? asText(record[name]) : '');
export const trimmed: Column<string> = (record, name) => text(record, name).trim();

export const json: Column<string> = (record, name) => jsonWithLists(text(record, name));

/** Text typed by people, with curly quotes replaced by straight ones. */
export const typed: Column<string> = (record, name) => withStraightQuotes(text(record, name));
const known = <V>(value: V, name: string): V => {
  if (!value) throw new RefusedRecord(`a record without ${name}`);
  return value;
};

/** The row's key; a record without it is rejected. */
export const code: Column<string> = (record, name) => known(trimmed(record, name), name);
export const id: Column<number> = (record, name) => known(whole(record, name), name);

export const whole: Column<number> = (record, name) => Math.trunc(asNumber(record[name]));
export const number: Column<number> = (record, name) => asNumber(record[name]);
/** For numbers where 0 means "not given". */
export const numberOr =
  (otherwise: number): Column<number> =>
  (record, name) =>
    asNumber(record[name]) || otherwise;
export const wholeOrOne: Column<number> = (record, name) =>
  (record[name] ?? '') === '' ? 1 : whole(record, name);

/** Parsing a date takes longer than the rest of a price, and most prices share a few dates. */
const datesRead = new Map<string, Date>();

/** Without a date, the placeholder for "no date" is stored. */
export const date: Column<Date> = (record, name) => {
  const written = text(record, name);
  const read = datesRead.get(written) ?? mDate(written);
  if (datesRead.size > 1000) datesRead.clear();
  datesRead.set(written, read);
  return read;
};
export const dateOr = <None>(given: Date, none: None): Date | None => (isDate(given) ? given : none);
export const now: Column<Date> = () => new Date();

export const from =
  <V>(name: string, column: Column<V>): Column<V> =>
  (record) =>
    column(record, name);

/** Uses the same column for several fields. */
export const each = <V, F extends string>(column: Column<V>, ...names: readonly F[]): Record<F, Column<V>> =>
  Object.fromEntries(names.map((name) => [name, column])) as Record<F, Column<V>>;

/** Rows of a nested list. Entries without the field `key` are ignored. */
export const rows =
  <T extends TableName>(row: RowOf<T>, key: string): Column<Draft<T>[]> =>
  (record, name) =>
    recordsOf(record[name])
      .filter((entry) => entry[key])
      .map(row);

/** Keeps the stored value if the record lacks the field. */
export const ifGiven =
  <V>(column: Column<V>): Column<V | undefined> =>
  (record, name) =>
    record[name] === undefined ? undefined : column(record, name);
