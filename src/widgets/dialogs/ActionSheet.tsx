import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';
import { ScalingText } from '../ScalingText';
import { corner, shade, space, TOUCH, type } from '../theme';
import { DialogButton } from './DialogButton';
import type { DialogBodyProps } from './DialogCard';
import { TITLE_ID } from './dialogIds';

/** A list of choices that rises from the bottom edge, within reach of the thumb. */
export const ActionSheet = ({ dialog, onPress }: DialogBodyProps) => {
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
            .map(({ text, index }) => (
              <Pressable
                key={index}
                role="button"
                onPress={() => onPress(index)}
                style={({ pressed }) => [styles.option, pressed && styles.pressed]}
              >
                <ScalingText style={styles.text}>{text}</ScalingText>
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

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'flex-end' },
  sheet: {
    width: '100%',
    maxWidth: 480,
    maxHeight: '80%',
    padding: space.m,
    paddingBottom: space.m + (initialWindowMetrics?.insets.bottom ?? 0),
    borderTopLeftRadius: corner.l,
    borderTopRightRadius: corner.l,
    backgroundColor: shade.paper,
  },
  title: { ...type.small, padding: space.s, fontWeight: '700', textAlign: 'center', color: shade.quiet },
  scroll: { flexGrow: 0, marginBottom: space.m },
  option: {
    minHeight: TOUCH,
    padding: space.s,
    justifyContent: 'center',
    borderTopWidth: 1,
    borderTopColor: shade.line,
  },
  pressed: { backgroundColor: shade.ground },
  text: { ...type.body, textAlign: 'center', color: shade.ink },
});
