import { startOfDay } from './days';

/** A range that a user is marking; `end` is missing until the second tap. */
export interface DayRange {
  start?: Date;
  end?: Date;
}

/** Includes both ends. */
export const holdsDay = ({ start, end = start }: DayRange, day: Date): boolean =>
  start !== undefined &&
  end !== undefined &&
  startOfDay(start) <= startOfDay(day) &&
  startOfDay(day) <= startOfDay(end);

/** Starts a new range if there is no open one or the day is before its start. */
export const markDay = ({ start, end }: DayRange, day: Date): DayRange =>
  !start || end || day < start ? { start: day } : { start, end: day };

/** Adds a tap to the range. The second day completes it, whether it is before or after the first. */
export const spanDays = ({ start, isOpen }: DayRange & { isOpen: boolean }, day: Date) => {
  if (!start || !isOpen) return { start: day, isOpen: true };
  const [first, last] = day < start ? [day, start] : [start, day];
  return { start: first, end: last, isOpen: false };
};
