import { addDays, startOfDay } from '@/widgets/calendar/days';
import type { JobView } from './jobs';

/** Weeks from Monday to Sunday, and the jobs that span them. */

export const weekOf = (date: Date): readonly Date[] => {
  const sinceMonday = (date.getDay() + 6) % 7;
  return Array.from({ length: 7 }, (_, day) => addDays(date, day - sinceMonday));
};

type Period = Pick<JobView, 'period_start' | 'period_end'>;

/** The indexes of a job's first and last day in the week, or `undefined` if it is in another week. */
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
