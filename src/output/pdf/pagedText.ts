import { isObject } from '@/foundation/TypeChecks';
import { check_if_image, check_if_mix_discount, convert_if_needed, in_date } from '../printer/receiptValues';
import { always, type Content, written } from './html';
import { readRecord } from './recordValues';

/** How fields of records are written in documents of fixed pages. */

/** Missing values, 0 and false say nothing. */
export const safeText = (value: unknown): string =>
  value && !isObject(value)
    ? String(value)
        .trim()
        .replace(/#|\/{4}/g, '')
    : '';

type Entry = [key: string, value: Content];

/** The fields that say something, each with a place of its own; nothing deeper. */
export const memberEntries = (record: object): Entry[] =>
  Object.entries(record)
    .filter(([, value]) => value && (!isObject(value) || value instanceof Date))
    .map(([key, value]): Entry => [key, safeText(convert_if_needed(key, value))])
    .filter(([, value]) => written(value) !== '');

/** One field of a record. Its part of the template shows even when it is empty; a record in it is opened. */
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

/** The record with its amounts and dates as texts. */
export const converted = (record: object | undefined): object =>
  Object.fromEntries(
    Object.entries(record ?? {}).map(([key, value]) => [
      key,
      isObject(value) ? value : convert_if_needed(key, value),
    ]),
  );

/** Of several values for a key the first counts. */
export const firstOfEach = (entries: readonly Entry[]): ReadonlyMap<string, Content> =>
  new Map([...entries].reverse());
