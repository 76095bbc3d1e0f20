/*
 * Shows a month's name with arrows that step by a month and, on request, by a year. The month
 * itself belongs to the parent, which gets the step and passes the new `month` back.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../IconButton';
import { PlainText } from '../PlainText';
import { shade, TOUCH, type } from '../theme';
import { monthTitle } from './calendarWords';

interface MonthTitleProps {
  month: Date;
  /** Disables the arrow to earlier months. */
  isFirst?: boolean;
  /** Adds arrows for whole years. */
  hasYears?: boolean;
  /**
   * Gets a signed number of months, so the year arrows send -12 and 12 and need no callback of
   * their own.
   */
  onMove: (months: number) => void;
}

/** The name of a month between arrows to the previous and next one. */
export const MonthTitle = ({ month, isFirst = false, hasYears = false, onMove }: MonthTitleProps) => (
  <View style={styles.header}>
    {hasYears && (
      <IconButton
        {...ARROW}
        name="keyboard-double-arrow-left"
        color={shade.accent}
        onClick={() => onMove(-12)}
      />
    )}
    <IconButton
      {...ARROW}
      name="chevron-left"
      color={isFirst ? shade.line : shade.accent}
      disabled={isFirst}
      onClick={() => onMove(-1)}
    />
    <PlainText style={styles.title}>{monthTitle(month)}</PlainText>
    <IconButton {...ARROW} name="chevron-right" color={shade.accent} onClick={() => onMove(1)} />
    {hasYears && (
      <IconButton
        {...ARROW}
        name="keyboard-double-arrow-right"
        color={shade.accent}
        onClick={() => onMove(12)}
      />
    )}
  </View>
);

/**
 * Leaves out the colour, because the arrow to the previous month turns pale when it is disabled.
 */
const ARROW = { size: 28, width: TOUCH };

/**
 * The title fills the space between the arrows; with equally many on both sides it stays centred.
 */
const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center' },
  title: { ...type.title, flex: 1, textAlign: 'center', color: shade.accent },
});
