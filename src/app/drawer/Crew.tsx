/*
 * Reads two preferences straight from storage while rendering and lists them with an icon and a
 * translated role. It does not listen for preference changes, so a new choice appears when the
 * parent renders again. The parent also decides what a tap opens.
 */
import { StyleSheet, View } from 'react-native';
import { hasContent } from '@/foundation/helper/values';
import { readPreference } from '@/storage/access/userPreferences';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

/**
 * Each `text` is both the name of the preference and the key of the translated role, so renaming
 * one affects both lookups.
 */
const crew = [
  { text: 'driver', icon: 'drivers-license-o', family: 'font-awesome' },
  { text: 'assistant', icon: 'assistant', family: 'material' },
] as const;

/** Today's driver and assistant, shown once both are chosen. A tap changes them. */
export const Crew = ({ onPress }: { onPress: () => void }) => {
  const texts = useTexts();
  // Keeps the order of `crew`, because the rows below pick their name by index.
  const names = crew.map(({ text }) => readPreference(text));
  // With a driver stored but a blank assistant, for example, nothing is drawn.
  if (!names.every((name) => hasContent(name))) return null;
  return (
    <Touch onPress={onPress} style={styles.crew}>
      {crew.map(({ text, icon, family }, index) => (
        <View key={text} style={styles.member}>
          <View style={styles.icon}>
            <Icon name={icon} family={family} size={16} color={shade.quiet} />
          </View>
          <PlainText style={styles.role}>{texts[text]}</PlainText>
          <PlainText numberOfLines={1} style={styles.name}>
            {names[index]}
          </PlainText>
        </View>
      ))}
    </Touch>
  );
};

const styles = StyleSheet.create({
  crew: {
    paddingVertical: space.s,
    paddingLeft: space.s,
    paddingRight: space.m,
    gap: space.xs,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: shade.line,
  },
  member: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  icon: { width: 32, alignItems: 'center' },
  role: { ...type.small, color: shade.quiet },
  name: { ...type.small, flexShrink: 1, color: shade.ink, fontWeight: '600' },
});
