import { isDate, readDate } from './readDate';

type DateInput = string | number | Date | null | undefined;

const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];
const WEEKDAYS = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];
const NO_DATE = '-';

const two = (number: number): string => String(number).padStart(2, '0');

const dayText = (date: Date, separator: string): string =>
  [String(date.getFullYear()).padStart(4, '0'), two(date.getMonth() + 1), two(date.getDate())].join(
    separator,
  );

const twelveHours = (hours: number, minutes: number, blank = ''): string =>
  `${two(hours % 12 || 12)}:${two(minutes)}${blank}${hours < 12 ? 'AM' : 'PM'}`;

/** "YYYY-MM-DD"; today for what is no date. */
export const getFormattedDate = (value?: DateInput, separator = '-'): string => {
  const date = readDate(value);
  return dayText(isDate(date) ? date : new Date(), separator);
};

/**
 * "YYYY-MM-DD" and the time without leading zeros, as the server takes it. With `convert` the time is
 * written "HH:mm", for what is read as local time.
 */
export const getFormattedDateTime = (value: DateInput, convert = false): string => {
  if (convert && (value === '' || value === null || value === undefined)) return '';
  const date = readDate(value, convert ? 'local' : 'iso');
  if (!isDate(date)) return NO_DATE;
  const time = convert
    ? `${two(date.getHours())}:${two(date.getMinutes())}`
    : [date.getHours(), date.getMinutes(), date.getSeconds()].join(':');
  return `${dayText(date, '-')} ${time}`;
};

/** What people read: "05 Mar 2024 09:07PM", or the day alone. */
export const getDisplayDate = (value: DateInput, dateOnly = false): string => {
  if (value === '' || value === null || value === undefined) return '';
  const date = readDate(value, 'local');
  if (!isDate(date)) return NO_DATE;
  const day = `${two(date.getDate())} ${MONTHS[date.getMonth()]} ${date.getFullYear()}`;
  return dateOnly ? day : `${day} ${twelveHours(date.getHours(), date.getMinutes())}`;
};

/** "DD/MM/YYYY" in UTC, perhaps with the time. */
export const formatDayMonthYear = (date: Date, withTime = false): string => {
  if (!isDate(date)) return NO_DATE;
  const day = date.toISOString().slice(0, 10).split('-').reverse().join('/');
  return withTime ? `${day} ${twelveHours(date.getUTCHours(), date.getUTCMinutes(), ' ')}` : day;
};

/** "1st", "2nd". */
export const ordinal = (day: number): string => {
  const isTeen = day > 10 && day < 14;
  return `${day}${(!isTeen && ['th', 'st', 'nd', 'rd'][day % 10]) || 'th'}`;
};

/** Day labels in whole weeks, from New Year's Day to the end of the year after next. */
export const makeCalendar = (): string[] => {
  const year = new Date().getFullYear();
  const days = Math.round((Date.UTC(year + 3, 0) - Date.UTC(year, 0)) / (24 * 60 * 60 * 1000));
  return Array.from({ length: Math.ceil(days / 7) * 7 }, (_, index) => {
    const date = new Date(year, 0, 1 + index);
    const month = MONTHS[date.getMonth()];
    return `${WEEKDAYS[date.getDay()]}, ${ordinal(date.getDate())} ${month} '${two(date.getFullYear() % 100)}`;
  });
};

/** Minutes and seconds: "1:05". */
export const msTOs = (milliseconds: number): string => {
  const seconds = Math.round(milliseconds / 1000);
  return `${Math.floor(seconds / 60)}:${two(seconds % 60)}`;
};
