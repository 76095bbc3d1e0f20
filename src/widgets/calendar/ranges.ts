import { startOfDay } from './days';

/** Days that a user marks; the last is missing until the second tap. */
export interface DayRange {
  start?: Date;
  end?: Date;
}

/** Whether a day lies in the range, both ends included. */
export const holdsDay = ({ start, end = start }: DayRange, day: Date): boolean =>
  start !== undefined &&
  end !== undefined &&
  startOfDay(start) <= startOfDay(day) &&
  startOfDay(day) <= startOfDay(end);

/** A tap while no start is open, or before it, begins anew. */
export const markDay = ({ start, end }: DayRange, day: Date): DayRange =>
  !start || end || day < start ? { start: day } : { start, end: day };

/** The range with a further tap: the second day ends it, on whichever side of the first it lies. */
export const spanDays = ({ start, isOpen }: DayRange & { isOpen: boolean }, day: Date) => {
  if (!start || !isOpen) return { start: day, isOpen: true };
  const [first, last] = day < start ? [day, start] : [start, day];
  return { start: first, end: last, isOpen: false };
};
