import { INT, NO, NOT_EXIST, STRING } from '@/foundation/constants/values';
import { isObject } from '@/foundation/TypeChecks';
import { Log } from './logging';
import { parseJson } from './parseJson';

const NOTHING: readonly string[] = ['', 'undefined', NOT_EXIST, NO];

type FieldValue<R, K> = K extends keyof R ? NonNullable<R[K]> : unknown;

const own = (record: unknown, key: string): unknown =>
  isObject(record) && Object.hasOwn(record, key) ? (record as Record<string, unknown>)[key] : undefined;

/** The field's value when it is truthy, else the empty text, or 0 for any other type than text. */
export const exists = <R extends object, K extends string, T extends string = typeof STRING>(
  record: R | null | undefined,
  key: K,
  type?: T,
): FieldValue<R, K> | (T extends typeof STRING ? '' : 0) =>
  (own(record, key) || ((type ?? STRING) === STRING ? '' : 0)) as
    | FieldValue<R, K>
    | (T extends typeof STRING ? '' : 0);

/**
 * Whether a value is set: a text that says something, a list or record with something in it. Numbers,
 * true, false and dates never count. With a key, that field must hold a truthy value too.
 */
export const OK = (value: unknown, key?: string): boolean => {
  if (typeof value === 'string') return key === undefined && !NOTHING.includes(value);
  if (!isObject(value) || Object.keys(value).length === 0) return false;
  return key === undefined || Boolean(own(value, key));
};

/** The value when it is truthy, else what stands for "none" in its type. */
export const safeValue = <T>(value: T, type: string = STRING): T | '' | 0 | undefined => {
  if (value) return value;
  if (type === INT) return 0;
  return type === STRING ? '' : undefined;
};

/** Whether there is nothing to look into: no element, field or letter. */
export const isObjEmpty = (value: unknown): boolean => Object.keys(Object(value ?? {})).length === 0;

export const validateObject = <T>(value: T): T | boolean =>
  value ? !['null', 'undefined'].includes(String(value)) : value;

/** `parseJson` for the public API: false in place of `undefined`; `warn` logs a text that can't be read. */
export const isJSONparsable = (value: unknown, warn = false): unknown => {
  const parsed = parseJson(value);
  if (parsed !== undefined) return parsed;
  if (warn) Log(value, 'not JSON');
  return false;
};

/** The value that the first row of a preference holds, or an empty record. */
export const prefParse = (rows: readonly { readonly pref_name: string }[]): unknown =>
  rows[0] ? JSON.parse(rows[0].pref_name) : {};
