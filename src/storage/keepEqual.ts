import { placeOf } from './engine/readRows';

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' &&
  value !== null &&
  [Object.prototype, null].includes(Object.getPrototypeOf(value));

/** An inserted or deleted row shifts those after it, so the lists are compared from both ends. */
const keepList = (before: readonly unknown[], now: readonly unknown[]): readonly unknown[] => {
  const kept = now.map((value, index) => keepEqual(before[index], value));
  const shift = before.length - now.length;
  if (shift === 0) return kept.every((value, index) => value === before[index]) ? before : kept;
  for (let index = now.length - 1; index >= 0 && index + shift >= 0; index -= 1) {
    const behind = before[index + shift];
    if (keepEqual(behind, now[index]) !== behind) break;
    kept[index] = behind;
  }
  return kept;
};

const keepRecord = (before: Record<string, unknown>, now: Record<string, unknown>) => {
  const names = Object.keys(now);
  const place = placeOf(now);
  const kept = names.map((name) => keepEqual(before[name], now[name]));
  const isSame =
    place === placeOf(before) &&
    names.length === Object.keys(before).length &&
    names.every((name, index) => Object.hasOwn(before, name) && Object.is(kept[index], before[name]));
  if (isSame) return before;
  // `placeOf` finds a row without a key by object identity, so such a row must not be copied.
  return place === undefined ? Object.fromEntries(names.map((name, index) => [name, kept[index]])) : now;
};

/**
 * Returns `now`, reusing the objects of `before` wherever they are equal, so that components whose part did
 * not change don't render again.
 */
export const keepEqual = <T>(before: unknown, now: T): T => {
  const keep = (): unknown => {
    if (Object.is(before, now)) return before;
    if (Array.isArray(before) && Array.isArray(now)) return keepList(before, now);
    if (isRecord(before) && isRecord(now)) return keepRecord(before, now);
    if (before instanceof Date && now instanceof Date) return Number(before) === Number(now) ? before : now;
    if (before instanceof Set && now instanceof Set) {
      return before.size === now.size && [...now].every((value) => before.has(value)) ? before : now;
    }
    if (before instanceof Map && now instanceof Map) {
      const isSame = [...now].every(
        ([key, value]) => before.has(key) && keepEqual(before.get(key), value) === before.get(key),
      );
      return isSame && before.size === now.size ? before : now;
    }
    return now;
  };
  return keep() as T;
};
