import { DUMMY_DATE, INVALID_DATETIME } from '@/foundation/constants/values';
import { isDate, readDate } from './readDate';

type DateInput = string | number | Date | null | undefined;

const DAY = 24 * 60 * 60 * 1000;

const dayOf = (text: string): string => text.trim().split(/[T\s]/, 1)[0] ?? '';

/** Midnight in local time. */
export const toLocalDate = (text: string): Date => readDate(dayOf(text), 'local');

export const toLocalDateTime = (text: string): Date => readDate(text, 'local');

/** Parses a server's date as UTC. Returns the current time if it is missing. */
export const sqlDateToDate = (text: string | null | undefined, withTime = false): Date => {
  const given = (text ?? '').trim();
  if (given === '' || dayOf(given) === dayOf(INVALID_DATETIME)) return new Date();
  return readDate(withTime ? given : dayOf(given), 'utc');
};

/** Parses a date. Missing and invalid ones return the placeholder for "no date". */
export function mDate(value: DateInput): Date;
export function mDate(value: unknown): Date | undefined;
export function mDate(value: unknown): Date | undefined {
  if (value instanceof Date) return value;
  if (value && typeof value !== 'string') return undefined;
  const date = readDate(value);
  return value && isDate(date) ? date : readDate(DUMMY_DATE);
}

/** The UTC date of a `Date` or ISO text. */
export const dummyDate = <T>(value: T): T | string => {
  if (value instanceof Date) return isDate(value) ? value.toISOString().slice(0, 10) : value;
  return typeof value === 'string' ? (value.split('T', 1)[0] ?? '') : value;
};

/** Dates without a time are stored as midnight UTC. They start at midnight local time. */
const startHere = (date: Date): Date =>
  date.getTime() % DAY === 0 ? new Date(date.getUTCFullYear(), date.getUTCMonth(), date.getUTCDate()) : date;

/**
 * Whether the current time is in the range, which includes the whole last day. With `allowDummy`, the
 * placeholder for "no date" leaves the range open.
 */
export const dateInRange = (range: { from: DateInput; to: DateInput }, allowDummy = false): boolean => {
  const isOpen = (date: DateInput): boolean => allowDummy && dummyDate(date) === DUMMY_DATE;
  const now = Date.now();
  const hasBegun = isOpen(range.from) || startHere(readDate(range.from)).getTime() <= now;
  if (!hasBegun || isOpen(range.to)) return hasBegun;
  return now <= new Date(startHere(readDate(range.to))).setHours(23, 59, 59, 999);
};
