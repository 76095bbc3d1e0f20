import { INT, NO, NOT_EXIST, STRING } from '@/foundation/constants/values';
import { isObject } from '@/foundation/TypeChecks';
import { Log } from './logging';
import { parseJson } from './parseJson';

const NOTHING: readonly string[] = ['', 'undefined', NOT_EXIST, NO];

type FieldValue<R, K> = K extends keyof R ? NonNullable<R[K]> : unknown;

const own = (record: unknown, key: string): unknown =>
  isObject(record) && Object.hasOwn(record, key) ? (record as Record<string, unknown>)[key] : undefined;

/** Returns the field if it is truthy, else "" or, for other types, 0. */
export const exists = <R extends object, K extends string, T extends string = typeof STRING>(
  record: R | null | undefined,
  key: K,
  type?: T,
): FieldValue<R, K> | (T extends typeof STRING ? '' : 0) =>
  (own(record, key) || ((type ?? STRING) === STRING ? '' : 0)) as
    | FieldValue<R, K>
    | (T extends typeof STRING ? '' : 0);

/**
 * Whether a value is a non-empty text, list or object. Numbers, booleans and dates never count as set. With
 * `key`, that field must be truthy, too.
 */
export const OK = (value: unknown, key?: string): boolean => {
  if (typeof value === 'string') return key === undefined && !NOTHING.includes(value);
  if (!isObject(value) || Object.keys(value).length === 0) return false;
  return key === undefined || Boolean(own(value, key));
};

/** Returns the value if it is truthy, else the empty value of its type. */
export const safeValue = <T>(value: T, type: string = STRING): T | '' | 0 | undefined => {
  if (value) return value;
  if (type === INT) return 0;
  return type === STRING ? '' : undefined;
};

/** True for empty texts, lists and objects, and for all other primitive values. */
export const isObjEmpty = (value: unknown): boolean => Object.keys(Object(value ?? {})).length === 0;

export const validateObject = <T>(value: T): T | boolean =>
  value ? !['null', 'undefined'].includes(String(value)) : value;

/** Like `parseJson`, but returns false instead of `undefined`. With `warn`, invalid JSON is logged. */
export const isJSONparsable = (value: unknown, warn = false): unknown => {
  const parsed = parseJson(value);
  if (parsed !== undefined) return parsed;
  if (warn) Log(value, 'not JSON');
  return false;
};

/** Parses the first preference row; an empty object if there is none. */
export const prefParse = (rows: readonly { readonly pref_name: string }[]): unknown =>
  rows[0] ? JSON.parse(rows[0].pref_name) : {};
