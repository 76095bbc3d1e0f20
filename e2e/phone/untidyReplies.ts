/** Replies from an office with irregular records or failing software. */

type Row = Record<string, unknown>;

/** Returns the same numbers between 0 and 1 for the same seed. */
export const randomFrom = (seed: number) => {
  // The whole state is one 32-bit integer, and each call moves it on, so results depend on the
  // number and order of calls.
  let state = seed;
  return (): number => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    // The shift by 0 makes the integer unsigned, so the result is at least 0 and below 1. `oneOf`
    // needs this to stay within its list.
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
};

/**
 * Marks a field to be removed, as distinct from one set to null.
 */
const GONE = Symbol('gone');
const LONG = 'Ünï "quoted" \\ <b>bold</b> 😀 甘榜 '.repeat(4);

/**
 * Accepts numbers and texts such as '-12.50', but not '1,234.50', which has a separator.
 */
const isFigure = (value: unknown): boolean => typeof value === 'number' || /^-?\d+(\.\d+)?$/.test(`${value}`);
const isDay = (value: unknown): boolean => /^\d{4}-\d\d-\d\d/.test(`${value}`);
const isText = (value: unknown): boolean => typeof value === 'string' && !isFigure(value) && !isDay(value);
/**
 * Empty lists don't count, so they can only be removed or set to null.
 */
const isList = (value: unknown): value is unknown[] => Array.isArray(value) && value.length > 0;

/** Possible changes of a value, by its type. */
const CHANGES: readonly (readonly [fits: (value: unknown) => boolean, change: (value: never) => unknown])[] =
  [
    [() => true, () => GONE],
    [() => true, () => null],
    [(value) => typeof value === 'string', () => ''],
    [isFigure, () => '1,234.50'],
    [isFigure, () => 0.3],
    [isFigure, () => 'abc'],
    [(value) => typeof value === 'number', String],
    [isText, () => 1234],
    [isText, () => LONG],
    [isDay, () => '0000-00-00 00:00:00'],
    [isDay, () => '31/12/2026'],
    [isList, () => null],
    [isList, (list: unknown[]) => Object.fromEntries(list.map((entry, place) => [place + 1, entry]))],
    [isList, (list: unknown[]) => [null, ...list]],
    [isList, (list: unknown[]) => [...list, ...list.slice(0, 3)]],
  ];

const isRow = (value: unknown): value is Row =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * Expects a list with entries. With 5 items, a random 0.5 gives 2.5, so the item at place 2 is
 * taken.
 */
const oneOf = <Item>(items: readonly Item[], random: () => number): Item =>
  items[Math.floor(random() * items.length)] as Item;

/** Changes a field in some records, except for values that the test needs to find them. */
export const untidy = (reply: unknown, random: () => number, kept: RegExp, isRecord = false): unknown => {
  // Direct entries of a list are the records that may change. Other objects, such as the envelope
  // of a reply, are only searched for lists.
  if (Array.isArray(reply)) return reply.map((entry) => untidy(entry, random, kept, true));
  if (!isRow(reply)) return reply;
  // Works from the inside out, so a record may lose a field after its nested records have been
  // changed.
  const row = Object.fromEntries(
    Object.entries(reply).map(([name, value]) => [name, untidy(value, random, kept)]),
  );
  const names = Object.keys(row);
  // A record that contains a kept value anywhere inside stays as it is at this level. The random
  // number is drawn last, only for records that may change; about three in ten do.
  if (!isRecord || names.length === 0 || kept.test(JSON.stringify(row)) || random() > 0.3) return row;
  const name = oneOf(names, random);
  // The list is never empty, because the first two changes fit any value.
  const [, change] = oneOf(
    CHANGES.filter(([fits]) => fits(row[name])),
    random,
  );
  const changed = change(row[name] as never);
  if (changed !== GONE) return { ...row, [name]: changed };
  const { [name]: _, ...others } = row;
  return others;
};

/** A reply that reports a software failure. */
export const failed = (reply: unknown): unknown => {
  const error = { error: 'Too many connections' };
  if (!isRow(reply)) return error;
  // Puts the error where the data was: `{ result: 1, extraData: [] }` keeps its result of 1 and
  // gets the error as extraData. A reply with no object or list in either place is replaced as a
  // whole.
  const name = ['extraData', 'result'].find((place) => isRow(reply[place]) || Array.isArray(reply[place]));
  return name ? { ...reply, [name]: error } : error;
};
