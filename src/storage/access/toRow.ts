import { readNumber } from '@/foundation/helper/numbers';
import type { Field } from '../engine/fields';
import { type Draft, type TableName, tables } from '../schema/tables';

export type ServerRecord = Readonly<Record<string, unknown>>;

/** The records of a list in a reply; none when the server sent something else. */
export const recordsOf = (list: unknown): ServerRecord[] =>
  Array.isArray(list) ? list.filter((entry) => typeof entry === 'object' && entry !== null) : [];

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

/** The number that a value begins with, else 0. */
export const asNumber = (value: unknown): number => {
  const number = readNumber(value);
  return Number.isFinite(number) ? number : 0;
};

export const asText = (value: unknown): string => {
  if (value === null || value === undefined) return '';
  return typeof value === 'object' ? JSON.stringify(value) : String(value);
};
