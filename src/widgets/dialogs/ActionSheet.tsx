import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';
import { COLOR_OFF_WHITE, COLOR_SEMI_DARK, color_family } from '@/foundation/constants/colours';
import { DialogButton } from './DialogButton';
import type { DialogBodyProps } from './DialogCard';
import { TITLE_ID } from './dialogIds';

/** A list of choices that rises from the bottom edge, within reach of the thumb. */
export const ActionSheet = ({ dialog, onPress }: DialogBodyProps) => {
  const numbered = dialog.buttons.map((button, index) => ({ ...button, index }));
  return (
    <View style={styles.place} pointerEvents="box-none">
      <View style={styles.sheet}>
        <Text id={TITLE_ID} role="heading" style={styles.title}>
          {dialog.title}
        </Text>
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
                <Text style={styles.text}>{text}</Text>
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
    padding: 16,
    paddingBottom: 16 + (initialWindowMetrics?.insets.bottom ?? 0),
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: 'white',
  },
  title: { padding: 8, fontSize: 14, fontWeight: '700', textAlign: 'center', color: color_family.subtitle },
  scroll: { flexGrow: 0, marginBottom: 16 },
  option: {
    minHeight: 52,
    padding: 12,
    justifyContent: 'center',
    borderTopWidth: 1,
    borderTopColor: COLOR_OFF_WHITE,
  },
  pressed: { backgroundColor: COLOR_OFF_WHITE },
  text: { fontSize: 16, textAlign: 'center', color: COLOR_SEMI_DARK },
});
