/*
 * Provides the card shared by the lists of events and segments, with a title, the caller's lines
 * below it, an optional number and a chevron. Callers fill it with `Note` lines, and `FadeIn`
 * brings each card in according to its index.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ucfirst } from '@/foundation/helper/text';
import type { IconName } from '@/foundation/iconNames';
import { FadeIn } from '@/widgets/FadeIn';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { shade, space, type } from '@/widgets/theme';
import { memberCard } from '../memberCard';

/**
 * Goes to `FadeIn` with the index of the row. As a constant outside the component, it stays the
 * same object on each render.
 */
const PACE = { rows: 8, step: 300, later: 1100 };

interface NoteProps {
  icon: IconName;
  /**
   * Null and empty text both appear as `-`, so the icon never stands alone. A caller that wants no
   * line at all must leave out the `Note`.
   */
  text: string | null;
  isWarning?: boolean;
}

/** A line of text with an icon. */
export const Note = ({ icon, text, isWarning = false }: NoteProps) => {
  const color = isWarning ? shade.warning : shade.quiet;
  return (
    <View style={styles.note}>
      <Icon name={icon} size={18} color={color} />
      <PlainText numberOfLines={2} style={[styles.text, { color }]}>
        {text || '-'}
      </PlainText>
    </View>
  );
};

interface BundleRowProps {
  /** Index in the list. */
  index: number;
  title: string | null;
  /**
   * Compared with undefined, so a badge of 0 is still shown; leave the prop out to hide it.
   */
  badge?: number;
  onPress: () => void;
  children: ReactNode;
}

/** An event or segment in a list. */
export const BundleRow = ({ index, title, badge, onPress, children }: BundleRowProps) => (
  <FadeIn counter={index} pace={PACE}>
    <Touch onPress={onPress} style={styles.card}>
      <View style={styles.texts}>
        <PlainText style={styles.title}>{ucfirst(title ?? '')}</PlainText>
        {children}
      </View>
      {badge !== undefined && <PlainText style={styles.badge}>{badge}</PlainText>}
      <Icon name="chevron-right" size={24} color={shade.quiet} />
    </Touch>
  </FadeIn>
);

/**
 * The badge's radius is half its height of 24, which makes one digit a circle and longer numbers a
 * pill. Its `lineHeight` equals the height to centre the digits vertically.
 */
const styles = StyleSheet.create({
  card: { ...memberCard, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, gap: space.xs },
  title: { ...type.title, color: shade.ink },
  note: { flexDirection: 'row', gap: space.s },
  text: { ...type.small, flex: 1 },
  badge: {
    ...type.small,
    minWidth: 24,
    height: 24,
    lineHeight: 24,
    paddingHorizontal: space.xs,
    borderRadius: 12,
    overflow: 'hidden',
    fontWeight: '700',
    textAlign: 'center',
    color: 'white',
    backgroundColor: shade.accent,
  },
});
