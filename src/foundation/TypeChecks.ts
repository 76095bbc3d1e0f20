export const isObject = (value: unknown): value is object =>
  (typeof value === 'object' && value !== null) || typeof value === 'function';

export const isString = (value: unknown): value is string => typeof value === 'string';

/** Texts that a missing value turned into on its way here. */
const LOST_VALUES: readonly string[] = ['undefined', 'null', '[object Undefined]', '[object Null]'];

/** Whether a value is no text, or one that says nothing. */
export const isEmpty = (value: unknown): boolean =>
  !isString(value) || value.trim() === '' || LOST_VALUES.includes(value);
