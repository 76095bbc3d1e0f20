import { isObject } from '@/foundation/TypeChecks';
import { check_if_image, check_if_mix_discount, convert_if_needed, in_date } from '../printer/receiptValues';
import { always, type Content, written } from './html';
import { readRecord } from './recordValues';

/** How record fields are written on pages with a fixed number of rows. */

/** Missing values, 0 and false become "". */
export const safeText = (value: unknown): string =>
  value && !isObject(value)
    ? String(value)
        .trim()
        .replace(/#|\/{4}/g, '')
    : '';

type Entry = [key: string, value: Content];

/** The fields that aren't empty; nested records are left out. */
export const memberEntries = (record: object): Entry[] =>
  Object.entries(record)
    .filter(([, value]) => value && (!isObject(value) || value instanceof Date))
    .map(([key, value]): Entry => [key, safeText(convert_if_needed(key, value))])
    .filter(([, value]) => written(value) !== '');

/**
 * The entries of one field. Its part of the template is shown even when it is empty; a nested record is
 * expanded.
 */
export const fieldEntries = (key: string, value: unknown): Entry[] => {
  if (value instanceof Date) return [[key, always(in_date(value))]];
  const inner = readRecord(value);
  if (!inner) {
    const text = safeText(check_if_image(key, value as string | number));
    return [[key, always(String(check_if_mix_discount(key, text)))]];
  }
  return Array.isArray(inner) ? inner.filter(isObject).flatMap(memberEntries) : memberEntries(inner);
};

export const recordEntries = (record: object | undefined): Entry[] =>
  Object.entries(record ?? {}).flatMap(([key, value]) => fieldEntries(key, value));

/** A copy of the record with amounts and dates as texts. */
export const converted = (record: object | undefined): object =>
  Object.fromEntries(
    Object.entries(record ?? {}).map(([key, value]) => [
      key,
      isObject(value) ? value : convert_if_needed(key, value),
    ]),
  );

/** For duplicate keys, the first value counts. */
export const firstOfEach = (entries: readonly Entry[]): ReadonlyMap<string, Content> =>
  new Map([...entries].reverse());
