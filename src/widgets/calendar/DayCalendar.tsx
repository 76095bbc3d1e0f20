import { useState } from 'react';
import { View } from 'react-native';
import { addMonths, startOfDay } from './days';
import { MonthTitle } from './MonthTitle';
import { RangeMonth } from './RangeMonth';

interface DayCalendarProps {
  label: string;
  /** The marked day, which may lie in the past; nothing is marked without one. */
  day: Date | undefined;
  /** The first day that can be chosen; today without one. */
  earliest?: Date;
  onDay: (day: Date) => void;
}

/** Picks a day with one tap, a month at a time, beginning with this one. */
export const DayCalendar = ({ label, day, earliest = new Date(), onDay }: DayCalendarProps) => {
  const [ahead, setAhead] = useState(0);
  const month = addMonths(new Date(), ahead);
  return (
    <View role="group" aria-label={label}>
      <MonthTitle
        month={month}
        isFirst={month <= earliest}
        onMove={(months) => setAhead((before) => before + months)}
      />
      <RangeMonth month={month} range={{ start: day }} earliest={startOfDay(earliest)} onDay={onDay} />
    </View>
  );
};
