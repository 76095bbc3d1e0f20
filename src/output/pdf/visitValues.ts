/*
 * Turns a visit's row into template values, together with star pictures under the keys "0star" to
 * "29star". Each column passes through `fieldValues`, which hands parsed JSON on to `entriesOf`.
 * If keys repeat, the later entry wins.
 */
import { Star_Base64 } from '@/foundation/constants/templates';
import { getDisplayDate } from '@/foundation/helper/dateTexts';
import { parseJson } from '@/foundation/helper/parseJson';
import { isObject } from '@/foundation/TypeChecks';
import type { Row } from '@/storage/schema/tables';
import { always, type Content } from './html';
import type { Values } from './template';

/** Template values of the visit that a document belongs to. */

const STARS = 30;

/**
 * Entries of `obj` count only beside a `str`, and those without a value are dropped. The record's
 * own text fields follow, so they win over an entry with the same code.
 */
const entriesOf = (value: object): [string, Content][] => {
  const { obj } = value as { obj?: unknown };
  const fields = 'str' in value && Array.isArray(obj) ? obj : [];
  return [
    ...fields
      .filter((field) => field?.value)
      .map(({ code, value: entered }): [string, Content] => [String(code), String(entered)]),
    ...Object.entries(value).filter((entry): entry is [string, string] => typeof entry[1] === 'string'),
  ];
};

/**
 * A rating of "4" becomes the key "4hidden-", the same text that `compile` finds as a mark.
 */
const fieldValues = ([key, value]: [string, unknown]): [string, Content][] => {
  if (value instanceof Date) return [[key, always(getDisplayDate(value))]];
  const parsed = parseJson(value);
  if (!isObject(parsed)) {
    // `null` is of type "object" too, so an empty column adds no key.
    return typeof value === 'object' ? [] : [[key, always(value as string | number)]];
  }
  // A template has one hidden block for each rating; this reveals the matching one.
  if (key === 'service_rating') return [[`${(parsed as { rating?: string }).rating}hidden-`, always('')]];
  return [...entriesOf(parsed), [key, always('')]];
};

export const visitValues = (visit: Row<'check_in_table'> | undefined): Values =>
  new Map([
    ...Array.from({ length: STARS }, (_, star): [string, Content] => [`${star}star`, { html: Star_Base64 }]),
    ...Object.entries(visit ?? {}).flatMap(fieldValues),
  ]);
