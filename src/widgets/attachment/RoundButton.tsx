/*
 * Draws a white icon on a black circle that floats over its parent. The caller's `style` is
 * applied last, so it supplies the offsets and can override the circle's own values.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { iconName } from '../controlNames';
import { Icon } from '../Icon';
import { Touch } from '../Touch';

interface RoundButtonProps {
  icon: 'fullscreen' | 'fullscreen-exit';
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Enters or leaves a full-screen view. */
export const RoundButton = ({ icon, onPress, style }: RoundButtonProps) => (
  <Touch aria-label={iconName(icon)} onPress={onPress} hitSlop={TOUCH_AREA} style={[styles.circle, style]}>
    <Icon name={icon} size={25} color="white" />
  </Touch>
);

/**
 * Widens the touch target by 8 points on each side, from 40 to 56, without changing the drawn
 * circle.
 */
const TOUCH_AREA = { top: 8, bottom: 8, left: 8, right: 8 };

const styles = StyleSheet.create({
  circle: {
    position: 'absolute',
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'black',
  },
});
