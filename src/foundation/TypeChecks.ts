export const isObject = (value: unknown): value is object =>
  (typeof value === 'object' && value !== null) || typeof value === 'function';

export const isString = (value: unknown): value is string => typeof value === 'string';

/** Missing values that were converted to text. */
const LOST_VALUES: readonly string[] = ['undefined', 'null', '[object Undefined]', '[object Null]'];

/** True for anything but a text with content. */
export const isEmpty = (value: unknown): boolean =>
  !isString(value) || value.trim() === '' || LOST_VALUES.includes(value);
