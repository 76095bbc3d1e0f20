import { DEFAULT_DATE_FORMAT } from '@/foundation/constants/values';
import { currentLanguage } from '../state/currentLanguage';
import { writeDate } from './datePatterns';
import { isDate, readDate } from './readDate';

type DateInput = string | number | Date | null | undefined;

const NO_DATE = '-';

/** "YYYY-MM-DD"; today for what is no date. */
export const getFormattedDate = (value?: DateInput, separator = '-'): string => {
  const date = readDate(value);
  return writeDate(isDate(date) ? date : new Date(), ['YYYY', 'MM', 'DD'].join(separator));
};

/**
 * "YYYY-MM-DD" and the time without leading zeros, as the server takes it. With `convert` the time is
 * written "HH:mm", for what is read as local time.
 */
export const getFormattedDateTime = (value: DateInput, convert = false): string => {
  if (convert && (value === '' || value === null || value === undefined)) return '';
  const date = readDate(value, convert ? 'local' : 'iso');
  if (!isDate(date)) return NO_DATE;
  if (convert) return writeDate(date, DEFAULT_DATE_FORMAT);
  const time = [date.getHours(), date.getMinutes(), date.getSeconds()].join(':');
  return `${writeDate(date, 'YYYY-MM-DD')} ${time}`;
};

/** What people read: "05 Mar 2024 09:07PM", or the day alone. */
export const getDisplayDate = (value: DateInput, dateOnly = false): string => {
  if (value === '' || value === null || value === undefined) return '';
  const date = readDate(value, 'local');
  return isDate(date) ? writeDate(date, dateOnly ? 'DD MMM YYYY' : 'DD MMM YYYY hh:mmA') : NO_DATE;
};

/** As `getDisplayDate`, in the user's language: for screens. What is stored, printed or sent stays in English. */
export const shownDate = (value: DateInput, dateOnly = false): string => {
  const english = getDisplayDate(value, dateOnly);
  if (english === '' || english === NO_DATE || currentLanguage.getLang() !== 'zh') return english;
  const date = readDate(value, 'local');
  const day = `${date.getFullYear()}年${date.getMonth() + 1}月${date.getDate()}日`;
  return dateOnly ? day : `${day} ${writeDate(date, 'HH:mm')}`;
};

/** As `writeDate`, for screens: in Chinese the day and the time have one form each, whatever the pattern. */
export const showAs = (date: Date, pattern: string): string => {
  if (currentLanguage.getLang() !== 'zh') return writeDate(date, pattern);
  const day = pattern.includes('D') && shownDate(date, true);
  const time = pattern.includes('mm') && writeDate(date, 'HH:mm');
  return [day, time].filter(Boolean).join(' ');
};

/** "DD/MM/YYYY" in UTC, perhaps with the time. */
export const formatDayMonthYear = (date: Date, withTime = false): string => {
  if (!isDate(date)) return NO_DATE;
  const sameClockHere = readDate(date.toISOString().replace('Z', ''), 'local');
  return writeDate(sameClockHere, withTime ? 'DD/MM/YYYY hh:mm A' : 'DD/MM/YYYY');
};

/** Day labels in whole weeks, from New Year's Day to the end of the year after next. */
export const makeCalendar = (): string[] => {
  const year = new Date().getFullYear();
  const days = Math.round((Date.UTC(year + 3, 0) - Date.UTC(year, 0)) / (24 * 60 * 60 * 1000));
  return Array.from({ length: Math.ceil(days / 7) * 7 }, (_, index) =>
    writeDate(new Date(year, 0, 1 + index), "dddd, Do MMM 'YY"),
  );
};

/** Minutes and seconds: "1:05". */
export const msTOs = (milliseconds: number): string => {
  const seconds = Math.round(milliseconds / 1000);
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
};
