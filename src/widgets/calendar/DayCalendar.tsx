import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { addMonths, startOfDay } from './days';
import { MonthTitle } from './MonthTitle';
import { RangeMonth } from './RangeMonth';

interface DayCalendarProps {
  label: string;
  /** The marked day, which may lie in the past; nothing is marked without one. */
  day: Date | undefined;
  /** The first day that can be chosen; today without one. */
  earliest?: Date;
  /** For days that may be years away: it begins with the marked one, and has arrows for whole years. */
  hasYears?: boolean;
  onDay: (day: Date) => void;
}

const monthsUntil = (day: Date): number => {
  const today = new Date();
  return (day.getFullYear() - today.getFullYear()) * 12 + day.getMonth() - today.getMonth();
};

/** Picks a day with one tap, a month at a time, beginning with this one. */
export const DayCalendar = ({
  label,
  day,
  earliest = new Date(),
  hasYears = false,
  onDay,
}: DayCalendarProps) => {
  const [ahead, setAhead] = useState(() => (hasYears && day ? monthsUntil(day) : 0));
  const month = addMonths(new Date(), ahead);
  return (
    // A phone on its side has no room for the last weeks.
    <ScrollView style={styles.calendar}>
      <View role="group" aria-label={label}>
        <MonthTitle
          month={month}
          isFirst={month <= earliest}
          hasYears={hasYears}
          onMove={(months) => setAhead((before) => before + months)}
        />
        <RangeMonth month={month} range={{ start: day }} earliest={startOfDay(earliest)} onDay={onDay} />
      </View>
    </ScrollView>
  );
};

const styles = StyleSheet.create({ calendar: { flexGrow: 0 } });
