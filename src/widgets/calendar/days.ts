/** A cell of a calendar: midnight of a day in local time, or blank. */
export type Slot = Date | null;

const WEEK = 7;

export const startOfDay = (date: Date): Date => new Date(date.getFullYear(), date.getMonth(), date.getDate());

export const addDays = (date: Date, days: number): Date =>
  new Date(date.getFullYear(), date.getMonth(), date.getDate() + days);

/** Returns the first day of the resulting month. */
export const addMonths = (date: Date, months: number): Date =>
  new Date(date.getFullYear(), date.getMonth() + months, 1);

export const isSameDay = (one: Date, other: Date): boolean =>
  startOfDay(one).getTime() === startOfDay(other).getTime();

export const isToday = (value: unknown): boolean => value instanceof Date && isSameDay(value, new Date());

/** The weeks of a month, starting on Monday and padded with blanks. */
export const weeksOf = (date: Date): Slot[][] => {
  const year = date.getFullYear();
  const month = date.getMonth();
  const blanks = new Date(year, month, 0).getDay();
  const days = new Date(year, month + 1, 0).getDate();
  return Array.from({ length: Math.ceil((blanks + days) / WEEK) }, (_week, row) =>
    Array.from({ length: WEEK }, (_slot, column) => {
      const day = row * WEEK + column - blanks + 1;
      return day >= 1 && day <= days ? new Date(year, month, day) : null;
    }),
  );
};
