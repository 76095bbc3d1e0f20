/*
 * Shows a month's name at the left and, at the right, a labelled button between two arrows. It
 * holds no state: `onMove` gets -1 or 1, and the name changes only when the parent passes another
 * `month`.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../IconButton';
import { PlainText } from '../PlainText';
import { Touch } from '../Touch';
import { shade, space, TOUCH, type } from '../theme';
import { shortMonth, yearAroundMonth } from './calendarWords';

interface MonthHeaderProps {
  month: Date;
  /** Label of the button between the arrows. */
  middle: string;
  onMiddle: () => void;
  onMove: (months: number) => void;
}

export const MonthHeader = ({ month, middle, onMiddle, onMove }: MonthHeaderProps) => {
  // The texts on either side of the short month name, which alone is bold.
  const [before, after] = yearAroundMonth(month);
  return (
    <View style={styles.header}>
      <PlainText style={styles.month}>
        {before}
        <PlainText style={styles.bold}>{shortMonth(month)}</PlainText>
        {after}
      </PlainText>
      <IconButton {...ARROW} name="chevron-left" onClick={() => onMove(-1)} />
      <Touch onPress={onMiddle} style={styles.middle}>
        <PlainText style={styles.middleText}>{middle}</PlainText>
      </Touch>
      <IconButton {...ARROW} name="chevron-right" onClick={() => onMove(1)} />
    </View>
  );
};

const ARROW = { size: 28, width: TOUCH, color: shade.accent };

/**
 * The month takes the spare width, which pushes the controls to the right. The minimum width keeps
 * the arrows from shifting when the middle label is short.
 */
const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', paddingLeft: space.m },
  month: { ...type.title, fontWeight: 'normal', flex: 1 },
  bold: { fontWeight: 'bold' },
  middle: { height: TOUCH, minWidth: 64, alignItems: 'center', justifyContent: 'center' },
  middleText: { color: shade.accent, fontWeight: '600' },
});
