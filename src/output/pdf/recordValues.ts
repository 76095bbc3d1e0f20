import { parseJson } from '@/foundation/helper/parseJson';
import { isObject } from '@/foundation/TypeChecks';
import type { Content } from './html';

/** The fields of records as values for templates. */

type Entry = [key: string, value: Content];

const isPlain = (value: unknown): value is string | number | boolean =>
  ['string', 'number', 'boolean'].includes(typeof value);

/** A record or list, also as JSON text. */
export const readRecord = (value: unknown): object | undefined => {
  const read = isObject(value) ? value : parseJson(value);
  return isObject(read) && !(read instanceof Date) ? read : undefined;
};

/** The fields that hold a text or number. */
export const plainEntries = (record: object | undefined): Entry[] =>
  Object.entries(record ?? {}).filter((entry): entry is [string, string | number] => isPlain(entry[1]));

/** The same, and in place of a field that holds a record that record's own fields. */
export const expandedEntries = (record: object): Entry[] =>
  Object.entries(record).flatMap(([key, value]): Entry[] => {
    const inner = readRecord(value);
    if (inner) return plainEntries(inner);
    return isPlain(value) ? [[key, value]] : [];
  });
