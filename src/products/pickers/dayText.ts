import { formatDayMonthYear } from '@/foundation/helper/dateTexts';
import { isDate, readDate } from '@/foundation/helper/readDate';

/** "DD/MM/YYYY" of a stored day; nothing for none, which the office writes "0000-00-00". */
export const dayText = (day: string | null | undefined): string => {
  const date = readDate(day);
  return isDate(date) ? formatDayMonthYear(date) : '';
};
