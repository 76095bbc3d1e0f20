import { writeDate } from '@/foundation/helper/datePatterns';

/** Labels for each day from 1 January of this year to the end of the year after next, in whole weeks. */
export const makeCalendar = (): string[] => {
  const year = new Date().getFullYear();
  const days = Math.round((Date.UTC(year + 3, 0) - Date.UTC(year, 0)) / (24 * 60 * 60 * 1000));
  return Array.from({ length: Math.ceil(days / 7) * 7 }, (_, index) =>
    writeDate(new Date(year, 0, 1 + index), "dddd, Do MMM 'YY"),
  );
};

/** Minutes and seconds, such as "1:05". */
export const msTOs = (milliseconds: number): string => {
  const seconds = Math.round(milliseconds / 1000);
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
};
