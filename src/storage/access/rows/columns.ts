import { mDate } from '@/foundation/helper/dates';
import { isDate } from '@/foundation/helper/readDate';
import { dquote } from '@/foundation/helper/text';
import { RefusedRecord } from '../../engine/codec';
import type { Draft, TableName } from '../../schema/tables';
import { asNumber, asText, recordsOf, type ServerRecord } from '../toRow';

/**
 * How rows are made of server records whose fields have other names or forms than the table's: a list of
 * columns, each of which reads its value out of the record. Only the listed fields of a row are written.
 */

/** `name` is the field of the record: that of the column, unless `from` names another. */
export type Column<V> = (record: ServerRecord, name: string) => V;

type Columns<T extends TableName> = { readonly [F in keyof Draft<T>]: Column<Draft<T>[F]> };

type RowOf<T extends TableName> = (record: ServerRecord) => Draft<T>;

export const rowOf = <T extends TableName>(columns: Columns<T>): RowOf<T> => {
  const list = Object.entries<Column<unknown>>(columns as Readonly<Record<string, Column<unknown>>>);
  return (record) => {
    const row: Record<string, unknown> = {};
    for (const [name, column] of list) row[name] = column(record, name);
    return row as Draft<T>;
  };
};

export const text: Column<string> = (record, name) => (record[name] ? asText(record[name]) : '');
export const trimmed: Column<string> = (record, name) => text(record, name).trim();
/** A text typed by people, with the curly quotes of their phones made straight. */
export const typed: Column<string> = (record, name) => dquote(text(record, name));
const known = <V>(value: V, name: string): V => {
  if (!value) throw new RefusedRecord(`a record without ${name}`);
  return value;
};

/** The text or the number by which a row is known; a record without it is refused. */
export const code: Column<string> = (record, name) => known(trimmed(record, name), name);
export const id: Column<number> = (record, name) => known(whole(record, name), name);

export const whole: Column<number> = (record, name) => Math.trunc(asNumber(record[name]));
export const number: Column<number> = (record, name) => asNumber(record[name]);
/** A number for which 0 means that none was given. */
export const numberOr =
  (otherwise: number): Column<number> =>
  (record, name) =>
    asNumber(record[name]) || otherwise;
/** 1 unless the record says otherwise. */
export const wholeOrOne: Column<number> = (record, name) =>
  (record[name] ?? '') === '' ? 1 : whole(record, name);

/** Reading a date takes longer than the rest of a price, and a company's prices share a few. */
const datesRead = new Map<string, Date>();

/** A record without a date gets the one that stands for "no date". */
export const date: Column<Date> = (record, name) => {
  const written = text(record, name);
  const read = datesRead.get(written) ?? mDate(written);
  if (datesRead.size > 1000) datesRead.clear();
  datesRead.set(written, read);
  return read;
};
/** A date that could be read, or else what stands for it. */
export const dateOr = <None>(given: Date, none: None): Date | None => (isDate(given) ? given : none);
export const now: Column<Date> = () => new Date();

export const from =
  <V>(name: string, column: Column<V>): Column<V> =>
  (record) =>
    column(record, name);

/** The same column for several fields. */
export const each = <V, F extends string>(column: Column<V>, ...names: readonly F[]): Record<F, Column<V>> =>
  Object.fromEntries(names.map((name) => [name, column])) as Record<F, Column<V>>;

/** The rows of a list inside the record; entries that lack their key are left out. */
export const rows =
  <T extends TableName>(row: RowOf<T>, key: string): Column<Draft<T>[]> =>
  (record, name) =>
    recordsOf(record[name])
      .filter((entry) => entry[key])
      .map(row);

/** What the record doesn't mention stays as it is stored. */
export const ifGiven =
  <V>(column: Column<V>): Column<V | undefined> =>
  (record, name) =>
    record[name] === undefined ? undefined : column(record, name);
