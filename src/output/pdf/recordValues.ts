import { parseJson } from '@/foundation/helper/parseJson';
import { isObject } from '@/foundation/TypeChecks';
import type { Content } from './html';

/** Record fields as template values. */

type Entry = [key: string, value: Content];

const isPlain = (value: unknown): value is string | number | boolean =>
  ['string', 'number', 'boolean'].includes(typeof value);

/** Also parses JSON text. Returns `undefined` unless the value is a record or list. */
export const readRecord = (value: unknown): object | undefined => {
  const read = isObject(value) ? value : parseJson(value);
  return isObject(read) && !(read instanceof Date) ? read : undefined;
};

/** The fields that hold text, numbers or booleans. */
export const plainEntries = (record: object | undefined): Entry[] =>
  Object.entries(record ?? {}).filter((entry): entry is [string, string | number] => isPlain(entry[1]));

/** Like `plainEntries`, but a nested record is replaced by its own fields. */
export const expandedEntries = (record: object): Entry[] =>
  Object.entries(record).flatMap(([key, value]): Entry[] => {
    const inner = readRecord(value);
    if (inner) return plainEntries(inner);
    return isPlain(value) ? [[key, value]] : [];
  });
