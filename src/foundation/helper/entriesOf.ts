import { isObject } from '../TypeChecks';

/** Entries of a list from the office, also of PHP lists such as {"1": …}; `undefined` if it isn't a list. */
export const entriesOf = (list: unknown): readonly unknown[] | undefined => {
  if (Array.isArray(list)) return list;
  return isObject(list) && Object.keys(list).every((key) => /^\d+$/.test(key))
    ? Object.values(list)
    : undefined;
};

const replaced = (value: unknown, isList: (entries: readonly unknown[]) => boolean): unknown => {
  if (!isObject(value)) return value;
  const names = Object.keys(value);
  const entries = Object.values(value).map((entry) => replaced(entry, isList));
  if (Array.isArray(value) || (names.length > 0 && entriesOf(value) && isList(entries))) return entries;
  return Object.fromEntries(names.map((name, place) => [name, entries[place]]));
};

/** Replaces PHP lists such as {"1": …} by real ones, at any depth. */
export const withLists = (value: unknown): unknown => replaced(value, () => true);

/** Like `withLists`, for a record by id or name, which stays one. Its lists contain only texts and numbers. */
export const withListsInside = (value: unknown): unknown => {
  if (!isObject(value) || Array.isArray(value)) return value;
  const inside = (entry: unknown) => replaced(entry, (entries) => !entries.some(isObject));
  return Object.fromEntries(Object.entries(value).map(([id, entry]) => [id, inside(entry)]));
};
