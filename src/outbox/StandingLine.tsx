/*
 * Renders one line for a record: a spinner with the progress text while `progress` is set,
 * otherwise an icon and the text of its standing. Progress wins over the standing, and the tone
 * picks icon and colour together.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import type { Standing } from './standing';

/**
 * Keyed by the tone of a standing. `as const` keeps the icon names as literal types instead of
 * widening them to string.
 */
const LOOKS = {
  quiet: { icon: 'smartphone', colour: shade.quiet },
  good: { icon: 'cloud-done', colour: shade.good },
  draft: { icon: 'cloud-queue', colour: shade.warning },
  bad: { icon: 'error-outline', colour: shade.danger },
} as const;

interface StandingLineProps {
  standing: Standing;
  /** From `useProgress`; set while the record is being sent. */
  progress: string | undefined;
}

/** Shows whether a record is on the device, being sent, refused, or a draft on the server. */
export const StandingLine = ({ standing: { tone, text }, progress }: StandingLineProps) => {
  const { icon, colour } = LOOKS[tone];
  // Compared with undefined, so an empty progress text would still show the spinner.
  return progress === undefined ? (
    <View style={styles.line}>
      <Icon name={icon} size={18} color={colour} />
      <PlainText style={[styles.text, { color: colour }]}>{text}</PlainText>
    </View>
  ) : (
    <View role="status" style={styles.line}>
      <ActivityIndicator size={18} color={shade.accent} />
      <PlainText style={[styles.text, { color: shade.accent }]}>{progress}</PlainText>
    </View>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: space.xs, minHeight: 24 },
  text: { ...type.small, fontWeight: '600', flexShrink: 1 },
});
