import { numberOnly } from '@/foundation/helper/moneyTexts';
import { asNumber, asText, entriesOf, isRecord, type ServerRecord } from '@/storage/access/toRow';
import { isNone } from './sync/noRecords';
import { isSet } from './verdicts';

/**
 * What a reply is made of. Offices leave out fields, send null for them or write numbers as texts: a shape returns the
 * same members for each record, and throws when a part is something else altogether.
 */
export interface Shape<Value> {
  (part: unknown): Value;
  /** Whether a record is worth nothing without it. */
  readonly isNeeded?: true;
}

export type Shaped<Of> = Of extends Shape<infer Value> ? Value : never;

/** A reply, or a part of one, that is something else than was agreed */
export class Unreadable extends Error {}

/** "" when it is missing. */
export const text: Shape<string> = (part) => (part === false ? '' : asText(part));

/** "" when it is missing; databases write "0000-00-00" for that. */
export const day: Shape<string> = (part) => text(part).replace(/^0000-00-00.*/, '');

/** 0 when it is missing. It may be written "RM1,234.50". */
export const amount: Shape<number> = (part) => asNumber(typeof part === 'string' ? numberOnly(part) : part);

/** A record of which any member may be missing. */
export const anyRecord: Shape<ServerRecord> = (part) => {
  // PHP writes a record without members as an empty list.
  if (Array.isArray(part) && part.length === 0) return {};
  if (isRecord(part)) return part;
  throw new Unreadable(`The answer has a ${typeof part} in place of a record`);
};

/** What can be read of several parts; an error when that is nothing. */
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

/** Empty when it is missing. */
export const listOf =
  <Item>(item: Shape<Item>): Shape<readonly Item[]> =>
  (part) => {
    const entries = !isSet(part) || isNone(part) ? [] : entriesOf(part);
    if (!entries) throw new Unreadable(`The answer has a ${typeof part} in place of a list`);
    return readable(entries.filter(isSet), item);
  };

/** Records of one kind by a key, such as a customer's code. */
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

/** A record with these members, and whatever else the office tells of it. */
export const shapeOf =
  <Of extends Members>(members: Of): Shape<Whole<Of>> =>
  (part) => {
    const given = anyRecord(part);
    const names = Object.keys(given);
    if (names.length > 0 && !names.some((name) => name in members)) {
      throw new Unreadable(`The answer has none of ${Object.keys(members).join(', ')}`);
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

/** Without what came twice. */
export const distinct =
  <Item>(list: Shape<readonly Item[]>): Shape<readonly Item[]> =>
  (part) => [...new Map(list(part).map((item) => [JSON.stringify(item), item])).values()];

/** Nothing when it is missing. */
export const optional =
  <Value>(shape: Shape<Value>): Shape<Value | undefined> =>
  (part) =>
    part === undefined || part === null ? undefined : shape(part);

/** A record can't be read without this member. */
export const needed = <Value>(shape: Shape<Value>): Shape<Value> =>
  Object.assign((part: unknown) => shape(part), { isNeeded: true } as const);
