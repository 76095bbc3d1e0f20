import { addDays, startOfDay } from '@/widgets/calendar/days';
import type { JobView } from './jobs';

/** A week, Monday to Sunday, and the jobs that run through it. */

export const weekOf = (date: Date): readonly Date[] => {
  const sinceMonday = (date.getDay() + 6) % 7;
  return Array.from({ length: 7 }, (_, day) => addDays(date, day - sinceMonday));
};

type Period = Pick<JobView, 'period_start' | 'period_end'>;

/** The places in the week of the first and the last day that a job takes; nothing when it takes none. */
export const spanIn = (
  week: readonly Date[],
  { period_start, period_end }: Period,
): readonly [first: number, last: number] | undefined => {
  if (!period_start || !period_end) return undefined;
  const [from, to] = [startOfDay(period_start), startOfDay(period_end)];
  const isTaken = (day: Date): boolean => from <= day && day <= to;
  const first = week.findIndex(isTaken);
  return first < 0 ? undefined : [first, week.findLastIndex(isTaken)];
};
