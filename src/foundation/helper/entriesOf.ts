import { isObject } from '../TypeChecks';

/** Entries of a list from the office, also of PHP lists such as {"1": …}; `undefined` if it isn't a list. */
export const entriesOf = (list: unknown): readonly unknown[] | undefined =>
  isObject(list) && Object.keys(list).every((key) => /^\d+$/.test(key)) ? Object.values(list) : undefined;
