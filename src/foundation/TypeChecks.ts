export const isSymbol = (value: unknown): value is symbol => typeof value === 'symbol';

export const isObject = (value: unknown): value is object =>
  (typeof value === 'object' && value !== null) || typeof value === 'function';

export const isNull = (value: unknown): value is null => value === null;

export const isMissing = (value: unknown): value is undefined => value === undefined;

export const isString = (value: unknown): value is string => typeof value === 'string';

/** Texts that a missing value turned into on its way here. */
const LOST_VALUES: readonly string[] = ['undefined', 'null', '[object Undefined]', '[object Null]'];

/** Whether a value is no text, or one that says nothing. */
export const isEmpty = (value: unknown): boolean =>
  !isString(value) || value.trim() === '' || LOST_VALUES.includes(value);
