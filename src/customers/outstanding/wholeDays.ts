import { startOfDay } from '@/widgets/calendar/days';
import type { Period } from '@/widgets/calendar/RangeBar';

/** From the start of the first day to the last second of the last one. */
export const wholeDays = ({ start, end }: Period): Period => ({
  start: startOfDay(start),
  end: new Date(end.getFullYear(), end.getMonth(), end.getDate(), 23, 59, 59),
});

/** From the same day two months ago until today. If that month is too short, its last day is used. */
export const lastTwoMonths = (today = new Date()): Period => {
  const [year, month] = [today.getFullYear(), today.getMonth() - 2];
  const lastDay = new Date(year, month + 1, 0).getDate();
  return wholeDays({ start: new Date(year, month, Math.min(today.getDate(), lastDay)), end: today });
};
