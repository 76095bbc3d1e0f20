/*
 * Shows the current notice with a check mark, and nothing once the text is gone. The outer view
 * stays mounted even when empty, so that screen readers can announce a text that appears in it.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { corner, raised, shade, space, type } from '@/widgets/theme';
import { useJustAdded } from '../justAdded';

/** Tells for a moment what was added. It lies over the results, which must not move under the thumb. */
export const JustAdded = () => {
  const text = useJustAdded();
  return (
    <View aria-live="polite" style={styles.place}>
      {text && (
        <View style={styles.note}>
          <Icon name="check-circle" size={22} color="white" />
          <PlainText style={styles.text}>{text}</PlainText>
        </View>
      )}
    </View>
  );
};

/**
 * Zero height keeps the results in place, zIndex draws the note above them, and touches pass
 * through to what lies below.
 */
const styles = StyleSheet.create({
  place: { height: 0, zIndex: 1, pointerEvents: 'none' },
  note: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    marginHorizontal: space.s,
    padding: space.m,
    borderRadius: corner.m,
    backgroundColor: shade.good,
    ...raised,
  },
  text: { ...type.body, flex: 1, color: 'white' },
});
