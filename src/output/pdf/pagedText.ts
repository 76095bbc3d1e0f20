import { writeDate } from '@/foundation/helper/datePatterns';
import { ifNegative } from '@/foundation/helper/moneyTexts';
import { getPath } from '@/foundation/helper/paths';
import { isDate, readDate } from '@/foundation/helper/readDate';
import { isObject } from '@/foundation/TypeChecks';
import { always, type Content, written } from './html';
import { readRecord } from './recordValues';

/** How fields of records are written in documents of fixed pages. */

const MONEY = new Set([
  ...['current_balance', 'unit_price', 'grand_total', 'grand_total_tax', 'total_discount', 'sub_total'],
  ...['child_unit_price', 'child_total', 'product_std_price', 'product_min_price', 'search_price'],
  ...['search_min_price', 'tax_amount'],
]);
const PICTURES = new Set(['search_def_image', 'search_def_image_web']);

/** "05/03/2026"; what is no date stays. */
export const dayText = (value: unknown): string => {
  const text = value instanceof Date ? value : String(value ?? '');
  if (text === '' || (typeof text === 'string' && /^\d\d\/\d\d\/\d{4}/.test(text))) return String(text);
  const date = readDate(text, 'local');
  return isDate(date) ? writeDate(date, 'DD/MM/YYYY') : String(text);
};

/** Missing values, 0 and false say nothing. */
export const safeText = (value: unknown): string =>
  value && !isObject(value)
    ? String(value)
        .trim()
        .replace(/#|\/{4}/g, '')
    : '';

export const formatField = (key: string, value: unknown): string => {
  if (PICTURES.has(key)) return getPath(String(value ?? ''));
  if (MONEY.has(key) || key.includes('currency')) return ifNegative(value as number);
  return safeText(key.includes('date') && value ? dayText(value) : value);
};

type Entry = [key: string, value: Content];

/** The fields that say something, each with a place of its own; nothing deeper. */
export const memberEntries = (record: object): Entry[] =>
  Object.entries(record)
    .filter(([, value]) => value && (!isObject(value) || value instanceof Date))
    .map(([key, value]): Entry => [key, formatField(key, value)])
    .filter(([, value]) => written(value) !== '');

/** One field of a record. Its part of the template shows even when it is empty; a record in it is opened. */
export const fieldEntries = (key: string, value: unknown): Entry[] => {
  if (value instanceof Date) return [[key, always(dayText(value))]];
  const inner = readRecord(value);
  if (!inner) {
    const text = safeText(value);
    return [[key, always(key.includes('mix_discount') ? text.replace(/(\+0)+$/, '') : text)]];
  }
  return Array.isArray(inner) ? inner.filter(isObject).flatMap(memberEntries) : memberEntries(inner);
};

export const recordEntries = (record: object | undefined): Entry[] =>
  Object.entries(record ?? {}).flatMap(([key, value]) => fieldEntries(key, value));

/** Of several values for a key the first counts. */
export const firstOfEach = (entries: readonly Entry[]): ReadonlyMap<string, Content> =>
  new Map([...entries].reverse());
