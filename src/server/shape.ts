import { entriesOf } from '@/foundation/helper/entriesOf';
import { numberOnly } from '@/foundation/helper/moneyTexts';
import { asNumber, asText, isRecord, type ServerRecord } from '@/storage/access/toRow';
import { isSet } from './replyFlags';
import { isNone } from './sync/noRecords';

/**
 * Describes a part of a reply. Servers omit fields, send `null` or write numbers as texts. A shape always
 * returns the same members, and throws if the part is something else entirely.
 */
export interface Shape<Value> {
  (part: unknown): Value;
  /** Whether the record is useless without this part. */
  readonly isNeeded?: true;
}

export type Shaped<Of> = Of extends Shape<infer Value> ? Value : never;

/** A reply, or a part of one, in an unexpected format */
export class Unreadable extends Error {}

/** Without the spaces around it; "" if missing. */
export const text: Shape<string> = (part) => (part === false ? '' : asText(part).trim());

/** "" if missing; databases also use "0000-00-00" for that. */
export const day: Shape<string> = (part) => text(part).replace(/^0000-00-00.*/, '');

/** 0 if missing. Also reads texts such as "RM1,234.50". */
export const amount: Shape<number> = (part) => asNumber(typeof part === 'string' ? numberOnly(part) : part);

/** `undefined` if missing, where 0 has another meaning. */
export const givenAmount: Shape<number | undefined> = (part) =>
  text(part).trim() === '' ? undefined : amount(part);

/** An object without required members. */
export const anyRecord: Shape<ServerRecord> = (part) => {
  // PHP encodes an empty object as an empty list.
  if (Array.isArray(part) && part.length === 0) return {};
  if (isRecord(part)) return part;
  throw new Unreadable(`Expected a record but received a ${typeof part}`);
};

/** Leaves out parts that can't be read. Throws if none can. */
const readable = <Part, Value>(parts: readonly Part[], read: (part: Part) => Value): Value[] => {
  let failure: unknown;
  const values = parts.flatMap((part) => {
    try {
      return [read(part)];
    } catch (error) {
      failure = error;
      return [];
    }
  });
  if (failure && values.length === 0) throw failure;
  return values;
};

/** Empty if missing. */
export const listOf =
  <Item>(item: Shape<Item>): Shape<readonly Item[]> =>
  (part) => {
    const entries = !isSet(part) || isNone(part) ? [] : entriesOf(part);
    if (!entries) throw new Unreadable(`Expected a list but received a ${typeof part}`);
    return readable(entries.filter(isSet), item);
  };

/** An object with records of one type by key, for example by customer code. */
export const byKey =
  <Item>(item: Shape<Item>): Shape<Readonly<Record<string, Item>>> =>
  (part) =>
    Object.fromEntries(
      readable(
        Object.entries(anyRecord(part)).filter(([, value]) => isSet(value)),
        ([key, value]) => [key, item(value)] as const,
      ),
    );

type Members = Readonly<Record<string, Shape<unknown>>>;
type Whole<Of extends Members> = { readonly [Name in keyof Of]: Shaped<Of[Name]> };

/** An object with these members. Others are kept as they are. */
export const shapeOf =
  <Of extends Members>(members: Of): Shape<Whole<Of>> =>
  (part) => {
    const given = anyRecord(part);
    const names = Object.keys(given);
    if (names.length > 0 && !names.some((name) => name in members)) {
      throw new Unreadable(`The reply contains none of ${Object.keys(members).join(', ')}`);
    }
    const read = ([name, shape]: [string, Shape<unknown>]) => {
      try {
        return [name, shape(given[name])];
      } catch (error) {
        if (shape.isNeeded) throw error;
        return [name, shape(undefined)];
      }
    };
    return { ...given, ...Object.fromEntries(Object.entries(members).map(read)) } as Whole<Of>;
  };

/** Removes duplicates. */
export const distinct =
  <Item>(list: Shape<readonly Item[]>): Shape<readonly Item[]> =>
  (part) => [...new Map(list(part).map((item) => [JSON.stringify(item), item])).values()];

/** `undefined` if missing. */
export const optional =
  <Value>(shape: Shape<Value>): Shape<Value | undefined> =>
  (part) =>
    part === undefined || part === null ? undefined : shape(part);

/** Makes a member required: the record can't be read without it. */
export const needed = <Value>(shape: Shape<Value>): Shape<Value> =>
  Object.assign((part: unknown) => shape(part), { isNeeded: true } as const);
