import { DUMMY_DATE, INVALID_DATETIME } from '@/foundation/constants/values';
import { isDate, readDate } from './readDate';

type DateInput = string | number | Date | null | undefined;

const DAY = 24 * 60 * 60 * 1000;

const dayOf = (text: string): string => text.trim().split(/[T\s]/, 1)[0] ?? '';

/** Midnight here, as the day begins. */
export const toLocalDate = (text: string): Date => readDate(dayOf(text), 'local');

export const toLocalDateTime = (text: string): Date => readDate(text, 'local');

/** A server's text read in UTC; the current time when there is none. */
export const sqlDateToDate = (text: string | null | undefined, withTime = false): Date => {
  const given = (text ?? '').trim();
  if (given === '' || dayOf(given) === dayOf(INVALID_DATETIME)) return new Date();
  return readDate(withTime ? given : dayOf(given), 'utc');
};

/** The date of a text; without one, or when it is none, the date that stands for "no date". */
export function mDate(value: DateInput): Date;
export function mDate(value: unknown): Date | undefined;
export function mDate(value: unknown): Date | undefined {
  if (value instanceof Date) return value;
  if (value && typeof value !== 'string') return undefined;
  const date = readDate(value);
  return value && isDate(date) ? date : readDate(DUMMY_DATE);
}

/** The day, in UTC, of a date or an ISO text. */
export const dummyDate = <T>(value: T): T | string => {
  if (value instanceof Date) return isDate(value) ? value.toISOString().slice(0, 10) : value;
  return typeof value === 'string' ? (value.split('T', 1)[0] ?? '') : value;
};

/** A day without a time is kept as its midnight in UTC; what counts is when it begins here. */
const startHere = (date: Date): Date =>
  date.getTime() % DAY === 0 ? new Date(date.getUTCFullYear(), date.getUTCMonth(), date.getUTCDate()) : date;

/**
 * Whether now lies between two dates; the last day counts to its end. With `allowDummy` a date that
 * stands for "no date" leaves its side of the range open.
 */
export const dateInRange = (range: { from: DateInput; to: DateInput }, allowDummy = false): boolean => {
  const isOpen = (date: DateInput): boolean => allowDummy && dummyDate(date) === DUMMY_DATE;
  const now = Date.now();
  const hasBegun = isOpen(range.from) || startHere(readDate(range.from)).getTime() <= now;
  if (!hasBegun || isOpen(range.to)) return hasBegun;
  return now <= new Date(startHere(readDate(range.to))).setHours(23, 59, 59, 999);
};
