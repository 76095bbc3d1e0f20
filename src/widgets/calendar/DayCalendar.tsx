import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { addMonths, startOfDay } from './days';
import { MonthTitle } from './MonthTitle';
import { RangeMonth } from './RangeMonth';

interface DayCalendarProps {
  label: string;
  /** The selected day, which may be in the past. */
  day: Date | undefined;
  /** The first selectable day; today by default. */
  earliest?: Date;
  /**
   * For days that may be years away: starts with the month of the selected day and adds arrows for whole
   * years.
   */
  hasYears?: boolean;
  onDay: (day: Date) => void;
}

const monthsUntil = (day: Date): number => {
  const today = new Date();
  return (day.getFullYear() - today.getFullYear()) * 12 + day.getMonth() - today.getMonth();
};

/** Selects a day with one tap, starting with the current month. */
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
    // In landscape the last weeks don't fit on a phone.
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
