import { formatDayMonthYear } from '@/foundation/helper/dateTexts';
import { isDate, readDate } from '@/foundation/helper/readDate';

/** Formats a stored date as "DD/MM/YYYY". Empty for a missing one, such as "0000-00-00". */
export const dayText = (day: string | null | undefined): string => {
  const date = readDate(day);
  return isDate(date) ? formatDayMonthYear(date) : '';
};
