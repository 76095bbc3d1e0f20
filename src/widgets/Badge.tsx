/*
 * Draws an element with a small red badge over its top right corner.
 */
import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { COLOR_RED } from '@/foundation/constants/colours';

interface BadgeProps {
  mainElement: ReactNode;
  /** Usually a count. */
  badgeElement: ReactNode;
  /**
   * Removes only the badge; the main element stays.
   */
  hidden?: boolean;
  mainViewStyle?: StyleProp<ViewStyle>;
  iconBadgeStyle?: StyleProp<ViewStyle>;
}

/**
 * `memo` skips a render only if the caller passes the same element objects again, not merely equal
 * ones.
 */
export const Badge = memo(
  ({ mainElement, badgeElement, hidden, mainViewStyle, iconBadgeStyle }: BadgeProps) => (
    <View style={mainViewStyle}>
      {mainElement}
      {!hidden && <View style={[styles.badge, iconBadgeStyle]}>{badgeElement}</View>}
    </View>
  ),
);

/**
 * `minWidth` lets longer content widen the badge, and without `pointerEvents` it would take taps
 * meant for the main element.
 */
const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: 1,
    right: 1,
    minWidth: 20,
    height: 20,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: COLOR_RED,
    pointerEvents: 'none',
  },
});
