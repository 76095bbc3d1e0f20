type Values<T> = readonly T[] | Readonly<Record<string, T>>;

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
