/*
 * Draws a dialog as a sheet with a heading, a scrolling list of options and any cancel buttons
 * fixed below it. The buttons are split by role, so a cancel button leaves the list wherever it
 * stands in the dialog. A press only reports a position to `onPress`; closing the sheet is left to
 * the owner. The outer view lets touches beside the sheet through to whatever lies behind it.
 */
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';
import { CARD } from '../column';
import { Icon } from '../Icon';
import { ScalingText } from '../ScalingText';
import { corner, shade, space, TOUCH, type } from '../theme';
import { DialogButton } from './DialogButton';
import type { DialogBodyProps } from './DialogCard';
import { TITLE_ID } from './dialogIds';

/** A list of options at the bottom of the screen. */
export const ActionSheet = ({ dialog, onPress }: DialogBodyProps) => {
  // Records each position before the filters below run, because `onPress` expects the place in
  // `dialog.buttons`. With the buttons A, cancel, B, the list shows A and B, yet pressing B
  // reports 2, not 1.
  const numbered = dialog.buttons.map((button, index) => ({ ...button, index }));
  return (
    <View style={styles.place} pointerEvents="box-none">
      <View style={styles.sheet}>
        <ScalingText id={TITLE_ID} role="heading" style={styles.title}>
          {dialog.title}
        </ScalingText>
        <ScrollView style={styles.scroll}>
          {numbered
            .filter(({ role }) => role !== 'cancel')
            .map(({ text, isCurrent, index }) => (
              <Pressable
                key={index}
                role="button"
                aria-current={isCurrent}
                // For phones, which don't know `aria-current`
                accessibilityState={{ selected: isCurrent === true }}
                onPress={() => onPress(index)}
                style={({ pressed }) => [styles.option, pressed && styles.pressed]}
              >
                <ScalingText style={[styles.text, isCurrent && styles.current]}>{text}</ScalingText>
                {isCurrent && <Icon name="check" size={24} color={shade.accent} />}
              </Pressable>
            ))}
        </ScrollView>
        {numbered
          .filter(({ role }) => role === 'cancel')
          .map(({ text, index }) => (
            <DialogButton key={index} text={text} main={false} onPress={() => onPress(index)} />
          ))}
      </View>
    </View>
  );
};

/**
 * `flexGrow: 0` keeps a short list from stretching the sheet; once the sheet reaches 80% of the
 * available height, the options scroll. The bottom padding includes the safe area inset measured
 * at start-up, or 0 if there are no metrics.
 */
const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'flex-end' },
  sheet: {
    width: '100%',
    maxWidth: CARD,
    maxHeight: '80%',
    padding: space.m,
    paddingBottom: space.m + (initialWindowMetrics?.insets.bottom ?? 0),
    borderTopLeftRadius: corner.l,
    borderTopRightRadius: corner.l,
    backgroundColor: shade.paper,
  },
  title: { ...type.title, padding: space.s, color: shade.ink },
  scroll: { flexGrow: 0, marginBottom: space.m },
  option: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    padding: space.s,
    borderTopWidth: 1,
    borderTopColor: shade.line,
  },
  pressed: { backgroundColor: shade.ground },
  text: { ...type.body, flex: 1, color: shade.ink },
  current: { fontWeight: '700', color: shade.accent },
});
