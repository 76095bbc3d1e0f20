import { useState } from 'react';
import { View } from 'react-native';
import { addMonths, startOfDay } from './days';
import { MonthTitle } from './MonthTitle';
import { RangeMonth } from './RangeMonth';

interface DayCalendarProps {
  label: string;
  /** The marked day, which may lie in the past. */
  day: Date;
  /** Today or later. */
  onDay: (day: Date) => void;
}

/** Picks a day from today on with one tap, a month at a time. */
export const DayCalendar = ({ label, day, onDay }: DayCalendarProps) => {
  const [ahead, setAhead] = useState(0);
  const today = new Date();
  const month = addMonths(today, ahead);
  return (
    <View role="group" aria-label={label}>
      <MonthTitle
        month={month}
        isFirst={ahead === 0}
        onMove={(months) => setAhead(Math.max(ahead + months, 0))}
      />
      <RangeMonth month={month} range={{ start: day }} earliest={startOfDay(today)} onDay={onDay} />
    </View>
  );
};
