import { NO, NOT_EXIST } from '@/foundation/constants/values';
import { isObject } from '@/foundation/TypeChecks';

const NOTHING: readonly string[] = ['', 'undefined', NOT_EXIST, NO];

const own = (record: unknown, key: string): unknown =>
  isObject(record) && Object.hasOwn(record, key) ? (record as Record<string, unknown>)[key] : undefined;

/**
 * Whether a value is a non-empty text, list or object. "0" and "-1", which the office sends for unset values,
 * and all numbers, booleans and dates don't count. With `key`, that field must be truthy, too.
 */
export const hasContent = (value: unknown, key?: string): boolean => {
  if (typeof value === 'string') return key === undefined && !NOTHING.includes(value);
  if (!isObject(value) || Object.keys(value).length === 0) return false;
  return key === undefined || Boolean(own(value, key));
};

/** True for empty texts, lists and objects, and for all other primitive values. */
export const isObjEmpty = (value: unknown): boolean => Object.keys(Object(value ?? {})).length === 0;
