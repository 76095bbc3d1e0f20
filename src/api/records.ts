import { INT, STRING } from '@/foundation/constants/values';
import { Log } from '@/foundation/helper/logging';
import { parseJson } from '@/foundation/helper/parseJson';
import { hasContent, isObjEmpty } from '@/foundation/helper/values';

type Fields = Readonly<Record<string, unknown>>;

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value) && !(value instanceof Date);

export const convertToArray = <T>(record: Readonly<Record<string, T>>): T[] => Object.values(record);

export const convertToObject = <T>(list: readonly T[] | null | undefined): T | undefined =>
  list?.[0] || undefined;

/** Keeps only fields with a non-empty text, list or object. */
export const removeEmptyArrProp = <T extends object>(record: T): Partial<T> =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => !isObjEmpty(value))) as Partial<T>;

export const replaceObjectKeys = (record: Fields, map: Readonly<Record<string, string>>): Fields =>
  Object.fromEntries(
    Object.entries(record).map(([key, value]) => [(Object.hasOwn(map, key) && map[key]) || key, value]),
  );

/** Names of all fields that are set, then those of nested objects. */
export const isChildrenEmpty = (record: Fields): string[] => {
  const set = Object.entries(record).filter(([, value]) => hasContent(value));
  const within = set.flatMap(([, value]) => (isRecord(value) ? isChildrenEmpty(value) : []));
  return [...set.map(([name]) => name), ...within];
};

export const compare_shallow = (a: Fields, b: Fields): boolean => {
  const names = Object.keys(a);
  return (
    names.length === Object.keys(b).length &&
    names.every((name) => Object.hasOwn(b, name) && a[name] === b[name])
  );
};

type Sized = Readonly<Record<string, string | readonly unknown[]>>;

const totalLength = (record: Sized): number =>
  Object.values(record).reduce((total, value) => total + value.length, 0);

/** Returns -1 if `a` is larger, by number of fields, then by the total length of their values. */
export const findBiggerObject = (a: Sized, b: Sized): number =>
  Math.sign(Object.keys(b).length - Object.keys(a).length) || Math.sign(totalLength(b) - totalLength(a));

const findHolder = (record: Fields, key: string): Fields | undefined => {
  if (Object.hasOwn(record, key)) return record;
  for (const value of Object.values(record)) {
    const holder = isRecord(value) ? findHolder(value, key) : undefined;
    if (holder) return holder;
  }
  return undefined;
};

/** Finds the first object with this key, including nested ones. */
export const deep_search_key = (record: Fields, key: string): Fields => findHolder(record, key) ?? {};

export const synthesize =
  <T, R>(value: T, work: (value: T) => R): (() => R) =>
  () =>
    work(value);

type FieldValue<R, K> = K extends keyof R ? NonNullable<R[K]> : unknown;

/** Returns the field if it is truthy, else "" or, for other types, 0. */
export const exists = <R extends object, K extends string, T extends string = typeof STRING>(
  record: R | null | undefined,
  key: K,
  type?: T,
): FieldValue<R, K> | (T extends typeof STRING ? '' : 0) =>
  ((record && Object.hasOwn(record, key) && (record as Fields)[key]) ||
    ((type ?? STRING) === STRING ? '' : 0)) as FieldValue<R, K> | (T extends typeof STRING ? '' : 0);

/** Returns the value if it is truthy, else the empty value of its type. */
export const safeValue = <T>(value: T, type: string = STRING): T | '' | 0 | undefined => {
  if (value) return value;
  if (type === INT) return 0;
  return type === STRING ? '' : undefined;
};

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
