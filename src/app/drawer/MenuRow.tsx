/*
 * Draws the row shared by menu items, section headers, the logout entry and the online switch. It
 * works out one colour for both icon and label, and hands the press handler and accessibility
 * props on to `Touch`. What a press does is up to the caller.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLOR_SEMI_DARK } from '@/foundation/constants/colours';
import type { FamilyIcon } from '@/foundation/iconNames';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch, type TouchProps } from '@/widgets/Touch';
import { shade, space, TOUCH, type } from '@/widgets/theme';

interface MenuRowProps extends Pick<TouchProps, 'role' | 'aria-expanded' | 'aria-checked' | 'onPress'> {
  label: string;
  icon: FamilyIcon;
  iconSize?: number;
  /** Whether it opens the current screen. */
  isActive?: boolean;
  /** Whether it belongs to an expanded section. */
  isInside?: boolean;
  /**
   * Used while the row is inactive; the active row takes the accent colour instead.
   */
  color?: string;
  /** Shown after the label. */
  children?: ReactNode;
}

/**
 * `isInside` has to be destructured before `color`, because the default colour depends on it and
 * defaults are evaluated from left to right.
 */
export const MenuRow = ({
  label,
  icon: [name, family],
  iconSize = 20,
  isActive = false,
  isInside = false,
  color = isInside ? COLOR_SEMI_DARK : 'black',
  children,
  ...others
}: MenuRowProps) => {
  const shown = isActive ? shade.accent : color;
  return (
    <Touch
      aria-selected={isActive}
      {...others}
      style={[styles.row, isInside && styles.inside, isActive && styles.activeRow]}
    >
      <View style={styles.icon}>
        <Icon name={name} family={family} size={iconSize} color={shown} />
      </View>
      <PlainText numberOfLines={2} style={[styles.label, isActive && styles.active, { color: shown }]}>
        {label}
      </PlainText>
      {children}
    </Touch>
  );
};

/**
 * Order matters where styles are combined: `inside` comes after `row` to replace its left padding.
 * `label` takes the free width, which pushes the children to the right edge.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingLeft: space.s,
    paddingRight: space.m,
  },
  inside: { paddingLeft: space.l },
  activeRow: { backgroundColor: shade.tint },
  icon: { width: 32, alignItems: 'center' },
  label: { flexShrink: 1, flexGrow: 1, ...type.body },
  active: { fontWeight: '600' },
});
