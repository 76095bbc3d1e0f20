/*
 * Draws a month as a row of weekdays and a row for each week, with the range as a coloured band.
 * It keeps no state: a tap passes the day to `onDay`, and the parent decides what the next range
 * is. A range with only a start marks a single day, which is how `DayCalendar` uses it.
 */
import { StyleSheet, View } from 'react-native';
import { PlainText } from '../PlainText';
import { Touch } from '../Touch';
import { shade } from '../theme';
import { weekdayWords } from './calendarWords';
import { isSameDay, isToday, weeksOf } from './days';
import { type DayRange, holdsDay } from './ranges';

interface RangeMonthProps {
  month: Date;
  range: DayRange;
  /** Earlier days are disabled. */
  earliest?: Date;
  onDay: (day: Date) => void;
}

/**
 * Exported because the range calendar reserves the height of six such rows.
 */
export const DAY_HEIGHT = 48;
/**
 * Half the height of a mark, which makes the ends of the band semicircles.
 */
const ROUND = 20;

/** One page of the range calendar. */
export const RangeMonth = ({ month, range, earliest, onDay }: RangeMonthProps) => {
  // Rounds the left corners on the first day and the right ones on the last. In a range from 5 to
  // 8, day 5 is round on the left, 8 on the right, and 6 and 7 are square, so the band runs on.
  // Without an end the start counts as both, and a single day is round on all sides.
  const edges = (day: Date) => ({
    borderTopLeftRadius: range.start && isSameDay(range.start, day) ? ROUND : 0,
    borderBottomLeftRadius: range.start && isSameDay(range.start, day) ? ROUND : 0,
    borderTopRightRadius: isSameDay(range.end ?? range.start ?? day, day) ? ROUND : 0,
    borderBottomRightRadius: isSameDay(range.end ?? range.start ?? day, day) ? ROUND : 0,
  });
  // Slots without a day still get an empty view, which keeps the other days below their weekdays.
  return (
    <View>
      <View style={styles.week}>
        {weekdayWords().map((weekday) => (
          <PlainText key={weekday} style={styles.weekday}>
            {weekday}
          </PlainText>
        ))}
      </View>
      {weeksOf(month).map((week, row) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a week is its row
        <View key={row} style={styles.week}>
          {week.map((day, column) => {
            // biome-ignore lint/suspicious/noArrayIndexKey: a day is its column
            if (!day) return <View key={column} style={styles.day} />;
            const isMarked = holdsDay(range, day);
            // Compares the time as well as the date, so `earliest` should be the start of its day,
            // as `DayCalendar` passes it; with a later time, a day that begins at midnight would
            // be disabled. Without `earliest`, all days are open.
            const isOpen = !earliest || day >= earliest;
            // The later text styles win, so a marked day is white even if it is today.
            return (
              <Touch
                // biome-ignore lint/suspicious/noArrayIndexKey: a day is its column
                key={column}
                disabled={!isOpen}
                aria-selected={isMarked}
                onPress={() => onDay(day)}
                style={styles.day}
              >
                <View style={[styles.mark, isMarked && [styles.marked, edges(day)]]}>
                  <PlainText
                    style={[
                      styles.number,
                      !isOpen && styles.closed,
                      isToday(day) && styles.today,
                      isMarked && styles.markedNumber,
                    ]}
                  >
                    {day.getDate()}
                  </PlainText>
                </View>
              </Touch>
            );
          })}
        </View>
      ))}
    </View>
  );
};

/**
 * The weekday row's height of 24 is also part of the carousel height in `DateRangeCalendar`, so
 * the two must change together. A mark is 40 high in a row of 48, which leaves 8 points between
 * the bands of two weeks.
 */
const styles = StyleSheet.create({
  week: { flexDirection: 'row' },
  weekday: { flex: 1, height: 24, textAlign: 'center', color: shade.quiet, fontSize: 13 },
  day: { flex: 1, height: DAY_HEIGHT, justifyContent: 'center' },
  mark: { height: 2 * ROUND, alignItems: 'center', justifyContent: 'center' },
  // Half a point wider, to hide gaps between adjacent days.
  marked: { marginRight: -0.5, backgroundColor: shade.accent },
  number: { fontSize: 16, color: shade.ink },
  closed: { color: shade.line },
  today: { color: shade.accent, fontWeight: 'bold' },
  markedNumber: { color: 'white', fontWeight: 'bold' },
});
