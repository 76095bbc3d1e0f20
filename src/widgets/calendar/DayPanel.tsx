/*
 * Shows a bar with the day, arrows and a close button above a scrolling list. It holds no state:
 * the arrows ask the parent for another day, and the parent must then pass both the new `day` and
 * the `items` that belong to it.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { IconButton } from '../IconButton';
import { PlainText } from '../PlainText';
import { Touch } from '../Touch';
import { raised, shade, space, TOUCH, type } from '../theme';
import { colors } from '../UiBasics';
import { useInsets } from '../useInsets';
import { useTexts } from '../useTexts';
import { dayAndMonth } from './calendarWords';

interface DayPanelProps {
  day: Date;
  /**
   * Rendered directly as an array, so each element needs a key of its own.
   */
  items: readonly ReactNode[];
  /**
   * Gets -1 for the previous day and 1 for the next.
   */
  onMove: (days: number) => void;
  onClose: () => void;
}

/** Lists the entries of one day. */
export const DayPanel = ({ day, items, onMove, onClose }: DayPanelProps) => {
  // Added to the bar's padding, not to the panel's, so the bar's background reaches up behind the
  // status bar.
  const { top } = useInsets();
  // Two pieces of text, of which only the first is bold.
  const [first, second] = dayAndMonth(day);
  return (
    <View style={styles.panel}>
      <View style={[styles.bar, { paddingTop: top + space.s }]}>
        <IconButton {...ARROW} name="chevron-left" style={styles.arrow} onClick={() => onMove(-1)} />
        <PlainText style={styles.day}>
          <PlainText style={styles.bold}>{first}</PlainText>
          {second}
        </PlainText>
        <IconButton {...ARROW} name="chevron-right" style={styles.arrow} onClick={() => onMove(1)} />
        <Touch onPress={onClose} style={styles.close}>
          <PlainText style={styles.closeText}>{useTexts().close.toUpperCase()}</PlainText>
        </Touch>
      </View>
      <ScrollView style={styles.items}>{items}</ScrollView>
    </View>
  );
};

const ARROW = { size: 24, width: 40, color: shade.ink };

/**
 * The minimum width keeps the right arrow in place when the day's text gets shorter, and the
 * automatic margin pushes the close button to the far end.
 */
const styles = StyleSheet.create({
  panel: { flex: 1, backgroundColor: shade.paper },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.s,
    paddingBottom: space.s,
    backgroundColor: shade.ground,
  },
  arrow: { borderRadius: 20, backgroundColor: shade.paper, ...raised },
  day: { ...type.title, fontWeight: 'normal', minWidth: 96, textAlign: 'center' },
  bold: { fontWeight: 'bold' },
  close: { marginLeft: 'auto', height: TOUCH, paddingHorizontal: space.s, justifyContent: 'center' },
  closeText: { color: colors.COLOR_RED, fontWeight: '600' },
  items: { flex: 1 },
});
