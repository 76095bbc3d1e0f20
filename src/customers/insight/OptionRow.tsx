/*
 * Shows options as a row of buttons, marks the chosen one and puts a spinner in it during loading.
 * The choice belongs to the caller: a tap is only reported, and the mark moves when a new `chosen`
 * comes in. The row keeps just the fact that it has already scrolled to its starting place.
 */
import { useRef } from 'react';
import { ActivityIndicator, type LayoutChangeEvent, ScrollView, StyleSheet } from 'react-native';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, TOUCH, type } from '@/widgets/theme';
import type { Option } from './insight';

interface OptionRowProps {
  options: readonly Option[];
  chosen: Option | undefined;
  isLoading: boolean;
  onChoose: (option: Option) => void;
}

/** Options in a horizontally scrolling row, which starts at the chosen one. */
export const OptionRow = ({ options, chosen, isLoading, onChoose }: OptionRowProps) => {
  const row = useRef<ScrollView>(null);
  // If nothing is chosen at first, this starts as true, and a later choice doesn't move the row.
  const hasOpened = useRef(chosen === undefined);
  const openAt = ({ nativeEvent }: LayoutChangeEvent) => {
    // Layout events come again when the spinner changes the button's width or another option is
    // chosen. Without this check, the row would jump under the user's finger.
    if (hasOpened.current) return;
    hasOpened.current = true;
    // The gap is subtracted to leave some space before the option. The first option begins at x =
    // space.s, after the padding, so it scrolls to 0.
    row.current?.scrollTo({ x: nativeEvent.layout.x - space.s, animated: false });
  };
  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.place}
      contentContainerStyle={styles.row}
    >
      {options.map((option) => {
        // Compared by value, which is also the key, so values must be unique within the options.
        const isChosen = option.value === chosen?.value;
        return (
          <Touch
            key={option.value}
            aria-selected={isChosen}
            onPress={() => onChoose(option)}
            onLayout={isChosen ? openAt : undefined}
            style={[styles.option, isChosen && styles.chosen]}
          >
            <PlainText style={[styles.text, isChosen && styles.chosenText]}>{option.name}</PlainText>
            {isChosen && isLoading && <ActivityIndicator size="small" color={shade.accent} />}
          </Touch>
        );
      })}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  place: { flexGrow: 0, flexShrink: 0 },
  row: { gap: space.s, padding: space.s },
  option: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    borderLeftWidth: 4,
    borderRightWidth: 4,
    borderColor: shade.ground,
    borderRadius: corner.s,
    backgroundColor: shade.ground,
  },
  chosen: { borderColor: shade.accent, backgroundColor: shade.tint },
  text: { ...type.small, color: shade.ink },
  chosenText: { fontWeight: '700', color: shade.accent },
});
