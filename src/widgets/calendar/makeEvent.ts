/*
 * Condenses a list of visits into the numbers for one day. The caller names the fields that hold
 * date and status, so differently shaped records can be counted. Today's visits go into a group of
 * their own and are left out of `missed` and `attended`.
 */
import { isToday } from './days';

export interface DayEvents {
  count: number;
  missed: number;
  attended: number;
  today: { tcount: number; tattended: number; tremaining: number };
  pastDate: boolean;
  futureDate: boolean;
}

export const EventModel: Readonly<DayEvents> = {
  count: 0,
  missed: 0,
  attended: 0,
  today: { tcount: 0, tattended: 0, tremaining: 0 },
  pastDate: true,
  futureDate: true,
};

/**
 * Counts a day's visits by status. Missed visits of today count as remaining, as they can still take place.
 */
export const makeEvent = <Field extends string>(
  day: Date,
  list: readonly { readonly [field in Field]?: unknown }[] | null | undefined,
  dateField: Field,
  statusField: Field,
  missedValue = 0,
  attendedValue = 1,
): DayEvents => {
  // Hands out the shared constant itself, so callers mustn't modify the result.
  if (!Array.isArray(list)) return EventModel;
  const now = new Date();
  // Copied because the loop increments it; otherwise the counts would pile up in `EventModel`.
  const today = { ...EventModel.today };
  const counts = { missed: 0, attended: 0 };
  for (const item of list) {
    // Accepts 1 as well as '1'. A missing status becomes NaN, which equals neither value.
    const status = Number.parseInt(String(item[statusField]), 10);
    const isMissed = status === missedValue;
    const isAttended = status === attendedValue;
    if (isToday(item[dateField])) {
      today.tcount += 1;
      if (isMissed) today.tremaining += 1;
      if (isAttended) today.tattended += 1;
    } else {
      if (isMissed) counts.missed += 1;
      if (isAttended) counts.attended += 1;
    }
  }
  return { ...counts, count: list.length, today, pastDate: day < now, futureDate: day > now };
};
