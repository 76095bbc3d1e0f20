import { startOfDay } from '@/widgets/calendar/days';
import type { Period } from '@/widgets/calendar/RangeBar';

/** From the first moment of the first day to the last second of the last. */
export const wholeDays = ({ start, end }: Period): Period => ({
  start: startOfDay(start),
  end: new Date(end.getFullYear(), end.getMonth(), end.getDate(), 23, 59, 59),
});

/** The same day two months ago, or the last of a month that has no such day, until today. */
export const lastTwoMonths = (today = new Date()): Period => {
  const [year, month] = [today.getFullYear(), today.getMonth() - 2];
  const lastDay = new Date(year, month + 1, 0).getDate();
  return wholeDays({ start: new Date(year, month, Math.min(today.getDate(), lastDay)), end: today });
};
