import { flags } from '@/foundation/state/flags';
import { compareNatural, naturalKey } from './naturalSort';
import { readNumber } from './numbers';
import { hasContent } from './values';

type Values<T> = readonly T[] | Readonly<Record<string, T>> | null | undefined;
type Fields = Readonly<Record<string, unknown>>;

export type SortOrder = 'asc' | 'desc';

export const strcmp = (a: string, b: string): number => {
  if (a === b) return 0;
  return a < b ? -1 : 1;
};

/** Computes each sort key only once. Equal values keep their order. */
const sortBy = <T, K>(values: Values<T>, keyOf: (value: T) => K, compare: (a: K, b: K) => number): T[] =>
  Object.values(values ?? {})
    .map((value) => ({ value, key: keyOf(value) }))
    .sort((a, b) => compare(a.key, b.key))
    .map(({ value }) => value);

const fieldOf = (record: object, field: string): unknown => (record as Fields)[field];

/** Sorts by a field in natural order or, if `natural` is false, numerically. */
export const baseSortOrOrderBy = <T extends object>(
  list: Values<T>,
  field: string,
  order: SortOrder = 'asc',
  natural = true,
): T[] => {
  if (natural) {
    const sorted = sortBy(list, (value) => naturalKey(fieldOf(value, field)), compareNatural);
    return order === 'desc' ? sorted.reverse() : sorted;
  }
  const direction = order === 'desc' ? -1 : 1;
  return sortBy(
    list,
    (value) => readNumber(fieldOf(value, field)) || 0,
    (a, b) => direction * (a - b),
  );
};

/** Sorts categories by the company's chosen field, or by name. */
export const categorySortOrOrderBy = <T extends object>(categories: Values<T>): T[] => {
  const chosen = flags.app_category_force_sort;
  return baseSortOrOrderBy(categories, hasContent(chosen) ? String(chosen) : 'category_name');
};
