/*
 * Draws one day of a calendar row as a touchable number, with room for the caller's content below
 * it. A slot without a day becomes a blank cell of the same size, so the other days keep their
 * columns.
 */
import type { ReactNode } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { PlainText } from '../PlainText';
import { Touch } from '../Touch';
import { shade } from '../theme';
import { colors } from '../UiBasics';
import { isToday, type Slot } from './days';

interface DayCellProps {
  day: Slot;
  isInRange: boolean;
  isWeekend: boolean;
  /** A seventh of the row by default. */
  width?: number;
  height: number;
  onPress: (event: GestureResponderEvent) => void;
  children?: ReactNode;
}

/**
 * The order matters: a day in the range is white even if it is today, since the accent colour
 * would vanish on the accent background. Today in turn goes before the weekend.
 */
const numberColour = ({ day, isInRange, isWeekend }: DayCellProps): string => {
  if (isInRange) return 'white';
  if (isToday(day)) return shade.accent;
  return isWeekend ? 'coral' : colors.COLOR_SEMI_DARK;
};

export const DayCell = (props: DayCellProps) => {
  const { day, isInRange, width, height, onPress, children } = props;
  const size = width ? { width, height } : { flex: 1, height };
  if (!day) return <View style={[styles.cell, size]} />;
  return (
    <Touch onPress={onPress} style={[styles.cell, size, isInRange && styles.inRange]}>
      <PlainText style={[styles.number, { color: numberColour(props) }, isToday(day) && styles.today]}>
        {day.getDate()}
      </PlainText>
      {children}
    </Touch>
  );
};

/**
 * Today's larger number takes 34 - 5 - 1 = 28 points, as much as the usual 24 + 4, so the content
 * below lines up across the row.
 */
const styles = StyleSheet.create({
  cell: {
    alignItems: 'center',
    paddingTop: 12,
    backgroundColor: 'white',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.COLOR_BORDER,
  },
  inRange: { backgroundColor: shade.accent },
  number: { fontSize: 17, lineHeight: 24, marginBottom: 4 },
  today: { fontSize: 30, lineHeight: 34, marginTop: -5, marginBottom: -1 },
});
