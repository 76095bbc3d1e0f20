import { readNumber } from '@/foundation/helper/numbers';
import type { Field } from '../engine/fields';
import { type Draft, type TableName, tables } from '../schema/tables';

export type ServerRecord = Readonly<Record<string, unknown>>;

export const isRecord = (value: unknown): value is ServerRecord =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** What a list in a reply holds. PHP numbers the entries of some, {"1": …}; nothing when it is no list. */
export const entriesOf = (list: unknown): readonly unknown[] | undefined => {
  if (Array.isArray(list)) return list;
  return isRecord(list) && Object.keys(list).every((key) => /^\d+$/.test(key))
    ? Object.values(list)
    : undefined;
};

/** The records of a list in a reply; none when the server sent something else. */
export const recordsOf = (list: unknown): ServerRecord[] => (entriesOf(list) ?? []).filter(isRecord);

/**
 * A server record as a row of its table. Servers send numbers as texts and leave out what is empty:
 * a missing number becomes 0 and a missing text "", unless the table has a default of its own.
 * Dates and lists are for `others`, which hold over the record; a field that is undefined there is
 * left as it is stored.
 */
export const toRow = <T extends TableName>(
  table: T,
  record: ServerRecord,
  others: Draft<T> = {},
): Draft<T> => {
  const row: Record<string, unknown> = {};
  for (const [name, field] of Object.entries<Field>(tables[table].fields)) {
    const value = record[name] ?? undefined;
    if (value === undefined && field.fallback !== undefined) continue;
    if (field.kind === 'text') row[name] = asText(value);
    else if (field.kind === 'real') row[name] = asNumber(value);
    else if (field.kind === 'integer') row[name] = Math.trunc(asNumber(value));
    else if (field.kind === 'boolean') row[name] = asNumber(value === true ? 1 : value) !== 0;
  }
  return { ...(row as Draft<T>), ...others };
};

const THOUSANDS = /(\d),(?=\d{3}(?!\d))/g;

/** The number that a value of the office begins with, else 0; some are written "1,234.50". */
export const asNumber = (value: unknown): number => {
  const hasCommas = typeof value === 'string' && value.includes(',');
  const number = readNumber(hasCommas ? value.replace(THOUSANDS, '$1') : value);
  return Number.isFinite(number) ? number : 0;
};

export const asText = (value: unknown): string => {
  if (value === null || value === undefined) return '';
  return typeof value === 'object' ? JSON.stringify(value) : String(value);
};
