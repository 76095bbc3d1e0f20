/*
 * Shows the badges of a line as small coloured labels that wrap onto further rows. The kind of a
 * badge picks its colours and its text serves as the key, so the texts within one line have to
 * differ.
 */
import { StyleSheet, View } from 'react-native';
import { PlainText } from '@/widgets/PlainText';
import { corner, shade, space, type } from '@/widgets/theme';
import type { Badge } from './lineTexts';

/** Labels for lines that aren't plain sales, such as returns. */
export const LineBadges = ({ badges }: { badges: readonly Badge[] }) => (
  <View style={styles.badges}>
    {badges.map(({ kind, text }) => (
      <PlainText key={text} style={[styles.badge, styles[kind]]}>
        {text}
      </PlainText>
    ))}
  </View>
);

/**
 * The names error, warning and success must match the kinds of Badge. They are applied after the
 * common badge style, so their colour replaces its ink.
 */
const styles = StyleSheet.create({
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: space.xs, marginVertical: 2 },
  badge: {
    ...type.small,
    fontWeight: '600',
    paddingHorizontal: 6,
    borderRadius: corner.s,
    overflow: 'hidden',
    color: shade.ink,
  },
  error: { backgroundColor: '#fbe0da', color: '#9c2208' },
  warning: { backgroundColor: '#ffecc7', color: '#6b4700' },
  success: { backgroundColor: '#d9f1e2', color: '#17603a' },
});
