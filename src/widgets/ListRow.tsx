/*
 * Lays out a row with an optional start element, a title with an optional subtitle, and an
 * optional end element. The content is built once and then placed in a plain view or, with
 * `onPress`, in a pressable one of the same style.
 */
import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { IconName } from '@/foundation/iconNames';
import { Icon } from './Icon';
import { PlainText } from './PlainText';
import { Touch } from './Touch';
import { shade, space, type } from './theme';

interface ListRowProps {
  title: string;
  subtitle?: string;
  /**
   * A name is drawn as an icon in the row's colours; an element is shown unchanged, and false
   * shows nothing.
   */
  start?: IconName | ReactElement | false;
  /** Shown after the texts, for example a number, a switch or a badge. */
  end?: ReactNode;
  selected?: boolean;
  /** Marks an action that can't be undone. */
  danger?: boolean;
  /** Only for rows that act as a switch. */
  isOn?: boolean;
  disabled?: boolean;
  onPress?: () => void;
}

/**
 * `isOn` has three states: undefined makes a button, while false makes a switch that is off. It
 * only informs screen readers, so the caller must show the state itself, for example in `end`.
 */
export const ListRow = ({
  title,
  subtitle,
  start,
  end,
  selected,
  danger,
  isOn,
  disabled,
  onPress,
}: ListRowProps) => {
  const content = (
    <>
      {typeof start === 'string' ? (
        <Icon name={start} size={24} color={selected ? shade.accent : shade.quiet} />
      ) : (
        start
      )}
      <View style={styles.texts}>
        <PlainText
          numberOfLines={2}
          style={[styles.title, selected && styles.selected, danger && styles.danger]}
        >
          {title}
        </PlainText>
        {subtitle !== undefined && subtitle !== '' && (
          <PlainText numberOfLines={2} style={styles.subtitle}>
            {subtitle}
          </PlainText>
        )}
      </View>
      {end}
    </>
  );
  // Without `onPress`, `selected` and `danger` still change the colours, but the role, the states
  // for screen readers and `disabled` don't apply.
  if (!onPress) return <View style={styles.row}>{content}</View>;
  return (
    <Touch
      role={isOn === undefined ? 'button' : 'switch'}
      aria-checked={isOn}
      aria-selected={selected}
      disabled={disabled}
      onPress={onPress}
      style={styles.row}
    >
      {content}
    </Touch>
  );
};

/**
 * In the title's style list `danger` follows `selected`, so a row with both has the danger colour
 * and weight 700. `minHeight` lets rows grow when title or subtitle take two lines.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    backgroundColor: shade.paper,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: shade.line,
  },
  texts: { flex: 1, gap: 2 },
  title: { ...type.body, color: shade.ink },
  selected: { color: shade.accent, fontWeight: '600' },
  danger: { color: shade.danger, fontWeight: '700' },
  subtitle: { ...type.small, color: shade.quiet },
});
