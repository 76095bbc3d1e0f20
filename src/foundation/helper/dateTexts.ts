import { DEFAULT_DATE_FORMAT, DUMMY_DATE } from '@/foundation/constants/values';
import { currentLanguage } from '../state/currentLanguage';
import { writeDate } from './datePatterns';
import { dummyDate } from './dates';
import { isDate, readDate } from './readDate';

type DateInput = string | number | Date | null | undefined;

const NO_DATE = '-';

/** "YYYY-MM-DD"; uses today for invalid dates. */
export const getFormattedDate = (value?: DateInput, separator = '-'): string => {
  const date = readDate(value);
  return writeDate(isDate(date) ? date : new Date(), ['YYYY', 'MM', 'DD'].join(separator));
};

/**
 * The server's format: "YYYY-MM-DD" and the time without leading zeros. With `convert`, the value is read as
 * local time and the time written as "HH:mm".
 */
export const getFormattedDateTime = (value: DateInput, convert = false): string => {
  if (convert && (value === '' || value === null || value === undefined)) return '';
  const date = readDate(value, convert ? 'local' : 'iso');
  if (!isDate(date)) return NO_DATE;
  if (convert) return writeDate(date, DEFAULT_DATE_FORMAT);
  const time = [date.getHours(), date.getMinutes(), date.getSeconds()].join(':');
  return `${writeDate(date, 'YYYY-MM-DD')} ${time}`;
};

/** For example "05 Mar 2024 09:07PM", or only the date. */
export const getDisplayDate = (value: DateInput, dateOnly = false): string => {
  if (value === '' || value === null || value === undefined) return '';
  const date = readDate(value, 'local');
  return isDate(date) ? writeDate(date, dateOnly ? 'DD MMM YYYY' : 'DD MMM YYYY hh:mmA') : NO_DATE;
};

/**
 * Like `getDisplayDate`, but in the user's language. Only for screens: stored, printed and sent dates stay in
 * English.
 */
export const shownDate = (value: DateInput, dateOnly = false): string => {
  if (dummyDate(value) === DUMMY_DATE) return '';
  const english = getDisplayDate(value, dateOnly);
  if (english === '' || english === NO_DATE || currentLanguage.getLang() !== 'zh') return english;
  const date = readDate(value, 'local');
  const day = `${date.getFullYear()}年${date.getMonth() + 1}月${date.getDate()}日`;
  return dateOnly ? day : `${day} ${writeDate(date, 'HH:mm')}`;
};

/** As `writeDate`, for screens: in Chinese the day and the time have one form each; the pattern tells which are shown. */
export const showAs = (date: Date, pattern: string): string => {
  if (currentLanguage.getLang() !== 'zh') return writeDate(date, pattern);
  const day =
    pattern.includes('D') && shownDate(date, true).slice(pattern.includes('Y') ? 0 : '2027年'.length);
  const time = pattern.includes('mm') && writeDate(date, 'HH:mm');
  return [day, time].filter(Boolean).join(' ');
};

/** "DD/MM/YYYY" in UTC, optionally with the time. */
export const formatDayMonthYear = (date: Date, withTime = false): string => {
  if (!isDate(date)) return NO_DATE;
  const sameClockHere = readDate(date.toISOString().replace('Z', ''), 'local');
  return writeDate(sameClockHere, withTime ? 'DD/MM/YYYY hh:mm A' : 'DD/MM/YYYY');
};
