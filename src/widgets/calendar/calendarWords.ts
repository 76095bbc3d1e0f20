import { ordinal } from '@/foundation/helper/datePatterns';
import { currentLanguage } from '@/foundation/state/currentLanguage';

const isChinese = (): boolean => currentLanguage.getLang() === 'zh';

/** Cached, as creating a formatter takes a hundred times as long as using it. */
const formats = new Map<string, Intl.DateTimeFormat>();

/** A part of a date in the user's language. */
const word = (date: Date, part: Intl.DateTimeFormatOptions): string => {
  const locale = isChinese() ? 'zh-CN' : 'en-US';
  const key = JSON.stringify([locale, part]);
  // Formats in UTC, as the cached formatter would keep an old time zone.
  const format = formats.get(key) ?? new Intl.DateTimeFormat(locale, { ...part, timeZone: 'UTC' });
  formats.set(key, format);
  return format.format(Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()));
};

/** Starts with 1 January 2024, a Monday. */
export const weekdayWords = (): string[] =>
  Array.from({ length: 7 }, (_, index) => word(new Date(2024, 0, 1 + index), { weekday: 'short' }));

/** For example "Mar". */
export const shortMonth = (date: Date): string => word(date, { month: 'short' });

/** The texts before and after the month: "Mar 2024", but in Chinese the year comes first. */
export const yearAroundMonth = (date: Date): [string, string] =>
  isChinese() ? [`${date.getFullYear()}年`, ''] : ['', ` ${date.getFullYear()}`];

/** For example "March". */
export const monthName = (date: Date): string => word(date, { month: 'long' });

/** For example "March 2024". */
export const monthTitle = (date: Date): string => word(date, { month: 'long', year: 'numeric' });

/** Day and month as separate texts: "5th" and "Mar". */
export const dayAndMonth = (date: Date): [string, string] =>
  isChinese() ? [shortMonth(date), `${date.getDate()}日`] : [`${ordinal(date.getDate())} `, shortMonth(date)];
