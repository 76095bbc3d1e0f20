import { isObjEmpty, OK } from './values';

type Fields = Readonly<Record<string, unknown>>;
type Values<T> = readonly T[] | Readonly<Record<string, T>>;

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value) && !(value instanceof Date);

/** The type of a value after conversion to JSON and back, where dates become UTC text. */
export type PlainCopy<T> = T extends Date
  ? string
  : T extends object
    ? { [K in keyof T]: PlainCopy<T[K]> }
    : T;

/** Copies the values of a list or object through JSON. With `keep`, copies the value itself. */
export function plainCopy<T>(value: T, keep: true): PlainCopy<T>;
export function plainCopy<T>(value: Values<T> | null | undefined, keep?: false): PlainCopy<T>[];
export function plainCopy(value: unknown, keep = false): unknown {
  const copy: unknown = JSON.parse(JSON.stringify(value ?? null));
  return keep ? copy : Object.values(copy ?? {});
}

export const convertToArray = <T>(record: Readonly<Record<string, T>>): T[] => Object.values(record);

export const convertToObject = <T>(list: readonly T[] | null | undefined): T | undefined =>
  list?.[0] || undefined;

export const groupBy = <T>(
  list: readonly T[],
  keyOf: (element: T) => string | number,
): Record<string, T[]> => {
  const groups = new Map<string, T[]>();
  for (const element of list) {
    const key = String(keyOf(element));
    const group = groups.get(key);
    if (group) group.push(element);
    else groups.set(key, [element]);
  }
  return Object.fromEntries(groups);
};

/** Removes values with a repeated key. */
const firsts = <T>(values: readonly T[], keyOf: (value: T) => unknown): T[] => {
  const seen = new Set<unknown>();
  return values.filter((value) => !seen.has(keyOf(value)) && seen.add(keyOf(value)));
};

export const unqArr = <T extends object>(list: Values<T>, field: keyof T): T[] =>
  firsts(Object.values(list), (value) => value[field]);

export const getArrayWithUniqueValues = <T>(list: readonly T[]): T[] => firsts(list, String);

/** Keeps only fields with a non-empty text, list or object. */
export const removeEmptyArrProp = <T extends object>(record: T): Partial<T> =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => !isObjEmpty(value))) as Partial<T>;

export const replaceObjectKeys = (record: Fields, map: Readonly<Record<string, string>>): Fields =>
  Object.fromEntries(
    Object.entries(record).map(([key, value]) => [(Object.hasOwn(map, key) && map[key]) || key, value]),
  );

/** Names of all fields that are set, then those of nested objects. */
export const isChildrenEmpty = (record: Fields): string[] => {
  const set = Object.entries(record).filter(([, value]) => OK(value));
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
