/*
 * Draws one line of icon and text for a saved document. A `progress` text takes precedence over
 * the stored state; without one, `standingOf` supplies a tone and a text, and the tone picks the
 * icon and colour.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import type { SavedDocument } from './savedDocuments';
import { savedText } from './savedTexts';
import { standingOf } from './standing';

/**
 * Keyed by tone, so a tone that `standingOf` can return needs an entry here.
 */
const LOOKS = {
  quiet: { icon: 'smartphone', colour: shade.quiet },
  good: { icon: 'cloud-done', colour: '#17603a' },
  bad: { icon: 'error-outline', colour: shade.danger },
} as const;

/** Where a saved document is: here, on its way, refused, or at the office as a draft. */
export const DocumentStanding = ({
  document,
  progress,
}: {
  document: SavedDocument;
  /** While it is being saved or sent. */
  progress: string | undefined;
}) => {
  // Compares with `undefined` because an empty text also means that work is under way: '' shows
  // the spinner with the general "sending" text.
  if (progress !== undefined) {
    return (
      <View role="status" style={styles.line}>
        <ActivityIndicator size={18} color={shade.accent} />
        <PlainText style={[styles.text, { color: shade.accent }]}>
          {progress || savedText('sending')}
        </PlainText>
      </View>
    );
  }
  const { tone, text } = standingOf(document);
  const { icon, colour } = LOOKS[tone];
  return (
    <View style={styles.line}>
      <Icon name={icon} size={18} color={colour} />
      <PlainText style={[styles.text, { color: colour }]}>{text}</PlainText>
    </View>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: space.xs, minHeight: 24 },
  text: { ...type.small, fontWeight: '600', flexShrink: 1 },
});
