import { ordinal } from '@/foundation/helper/datePatterns';
import { currentLanguage } from '@/foundation/state/currentLanguage';

const isChinese = (): boolean => currentLanguage.getLang() === 'zh';

/** Making one takes a hundred times as long as using it. */
const formats = new Map<string, Intl.DateTimeFormat>();

/** A part of a date in the user's language. */
const word = (date: Date, part: Intl.DateTimeFormatOptions): string => {
  const locale = isChinese() ? 'zh-CN' : 'en-US';
  const key = JSON.stringify([locale, part]);
  // In UTC it stays right when the phone changes its time zone.
  const format = formats.get(key) ?? new Intl.DateTimeFormat(locale, { ...part, timeZone: 'UTC' });
  formats.set(key, format);
  return format.format(Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()));
};

/** 1 January 2024 was a Monday. */
export const weekdayWords = (): string[] =>
  Array.from({ length: 7 }, (_, index) => word(new Date(2024, 0, 1 + index), { weekday: 'short' }));

/** "Mar". */
export const shortMonth = (date: Date): string => word(date, { month: 'short' });

/** What stands before and after the month: "Mar 2024", in Chinese the year comes first. */
export const yearAroundMonth = (date: Date): [string, string] =>
  isChinese() ? [`${date.getFullYear()}年`, ''] : ['', ` ${date.getFullYear()}`];

/** "March". */
export const monthName = (date: Date): string => word(date, { month: 'long' });

/** "March 2024". */
export const monthTitle = (date: Date): string => word(date, { month: 'long', year: 'numeric' });

/** Day and month, apart: "5th" and "Mar". */
export const dayAndMonth = (date: Date): [string, string] =>
  isChinese() ? [shortMonth(date), `${date.getDate()}日`] : [`${ordinal(date.getDate())} `, shortMonth(date)];
