import { entriesOf } from '@/foundation/helper/entriesOf';
import { readNumber } from '@/foundation/helper/numbers';
import type { Field } from '../engine/fields';
import { type Draft, type TableName, tables } from '../schema/tables';

export type ServerRecord = Readonly<Record<string, unknown>>;

export const isRecord = (value: unknown): value is ServerRecord =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Whether this is a list from the office. An empty object isn't one, because PHP encodes empty lists as lists. */
export const isList = (value: unknown): boolean => Array.isArray(value) || Boolean(entriesOf(value)?.length);

/** The records in a list from the office; empty if it isn't one. */
export const recordsOf = (list: unknown): ServerRecord[] => (entriesOf(list) ?? []).filter(isRecord);

/**
 * Converts a server record to a row. Servers send numbers as text and omit empty values, so a missing number
 * becomes 0 and a missing text "", unless the field has a default. Dates and lists must be given in `others`,
 * which overrides the record; an undefined field there keeps its stored value.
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
    else if (field.kind === 'boolean') row[name] = asNumber(value) !== 0;
  }
  return { ...(row as Draft<T>), ...others };
};

const YES = /^\s*(true|yes|y)\s*$/i;
const THOUSANDS = /(\d),(?=\d{3}(?!\d))/g;

/**
 * Parses the leading number of a value, which may contain thousands separators ("1,234.50"). A yes in any
 * spelling is 1. Returns 0 if there is none.
 */
export const asNumber = (value: unknown): number => {
  const hasCommas = typeof value === 'string' && value.includes(',');
  const number = readNumber(hasCommas ? value.replace(THOUSANDS, '$1') : value);
  return Number.isFinite(number) ? number : Number(YES.test(String(value)));
};

export const asText = (value: unknown): string => {
  if (value === null || value === undefined) return '';
  return typeof value === 'object' ? JSON.stringify(value) : String(value);
};
