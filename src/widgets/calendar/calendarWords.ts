import { ordinal, writeDate } from '@/foundation/helper/datePatterns';
import { currentLanguage } from '@/foundation/state/currentLanguage';

/** Written without `Intl`, which takes longer to load than a calendar takes to draw. */

const isChinese = (): boolean => currentLanguage.getLang() === 'zh';

const NUMBERS = [...'一二三四五六七八九十', '十一', '十二'];

/** Starts with Monday. */
export const weekdayWords = (): string[] =>
  isChinese()
    ? [...'一二三四五六日'].map((day) => `周${day}`)
    : ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'];

/** For example "Mar". */
export const shortMonth = (date: Date): string =>
  isChinese() ? `${date.getMonth() + 1}月` : writeDate(date, 'MMM');

/** The texts before and after the month: "Mar 2024", but in Chinese the year comes first. */
export const yearAroundMonth = (date: Date): [string, string] =>
  isChinese() ? [`${date.getFullYear()}年`, ''] : ['', ` ${date.getFullYear()}`];

/** For example "March". */
export const monthName = (date: Date): string =>
  isChinese() ? `${NUMBERS[date.getMonth()]}月` : writeDate(date, 'MMMM');

/** For example "March 2024". */
export const monthTitle = (date: Date): string =>
  isChinese() ? `${date.getFullYear()}年${shortMonth(date)}` : writeDate(date, 'MMMM YYYY');

/** Day and month as separate texts: "5th" and "Mar". */
export const dayAndMonth = (date: Date): [string, string] =>
  isChinese() ? [shortMonth(date), `${date.getDate()}日`] : [`${ordinal(date.getDate())} `, shortMonth(date)];
