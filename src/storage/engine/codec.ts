/*
 * Converts single field values between their JavaScript form and what SQLite stores. `encode`
 * checks a value against its field's kind and throws on a mismatch; `decode` reverses the
 * conversion without checks. Link lists don't pass through `encode`: groupRows.ts stores them as
 * JSON lists of row ids.
 */
import type { SqlValue } from '@/platform/sqlTypes';
import type { Field, Kind } from './fields';

/** A value is missing or has the wrong type for its field. */
export class RefusedRecord extends Error {
  override readonly name = 'RefusedRecord';
}

/**
 * `undefined` means refused, and `encode` turns it into an error.
 */
type Encode = (value: unknown) => SqlValue | undefined;

const ENCODERS: Readonly<Record<Exclude<Kind, 'links'>, Encode>> = {
  // Drops the fraction, so 2.9 becomes 2 and -2.9 becomes -2.
  integer: (value) => (typeof value === 'number' && Number.isFinite(value) ? Math.trunc(value) : undefined),
  real: (value) => (typeof value === 'number' && Number.isFinite(value) ? value : undefined),
  text: (value) => (typeof value === 'string' ? value : undefined),
  boolean: (value) => (typeof value === 'boolean' ? Number(value) : undefined),
  date: (value) => {
    // An invalid Date also yields NaN, so both cases are refused below.
    const time = value instanceof Date ? value.getTime() : Number.NaN;
    return Number.isNaN(time) ? undefined : time;
  },
  values: (value) => (Array.isArray(value) ? JSON.stringify(value) : undefined),
};

export const encode = (name: string, field: Field, value: unknown): SqlValue => {
  // Null in a required field falls through to its encoder, which refuses it.
  if (value === null && field.optional) return null;
  const encoded = field.kind === 'links' ? undefined : ENCODERS[field.kind](value);
  if (encoded === undefined) throw new RefusedRecord(`${name} can't hold ${typeof value} ${String(value)}`);
  return encoded;
};

/** The value for a new row without this field; `undefined` if the field is required. */
export const defaultOf = (field: Field): SqlValue | undefined => {
  if (field.kind === 'links') return '[]';
  const fallback = typeof field.fallback === 'function' ? field.fallback() : field.fallback;
  // Defaults are converted like given values: `false` becomes 0.
  if (fallback !== undefined) return encode('default', field, fallback);
  return field.optional ? null : undefined;
};

export const decode = (kind: Kind, value: SqlValue): unknown => {
  if (value === null) return null;
  if (kind === 'boolean') return value === 1;
  if (kind === 'date') return new Date(value as number);
  if (kind === 'values') return value === '[]' ? [] : JSON.parse(value as string);
  // Links stay JSON text here.
  return value;
};
