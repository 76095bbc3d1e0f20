/*
 * Makes a check mark tappable and tells screen readers its state. It holds no state itself:
 * `click` has to change `active` or `block` in the caller.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { CheckMark, type CheckMarkProps } from './CheckMark';
import { Touch } from './Touch';

interface CheckButtonProps extends CheckMarkProps {
  /** For a box without a label. */
  'aria-label'?: string;
  click: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/**
 * `block` wins over `active`: with both set, the box is announced as mixed.
 */
export const CheckButton = ({ click, disabled = false, style, ...mark }: CheckButtonProps) => (
  <Touch
    role="checkbox"
    aria-label={mark['aria-label']}
    aria-checked={mark.block ? 'mixed' : Boolean(mark.active)}
    disabled={disabled}
    onPress={click}
    hitSlop={TOUCH_AREA}
    style={[styles.row, disabled && styles.disabled, style]}
  >
    <CheckMark {...mark} />
  </Touch>
);

/**
 * Taps count up to 45 to the right of the row, but 15 on the other sides.
 */
const TOUCH_AREA = { top: 15, bottom: 15, left: 15, right: 45 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  disabled: { opacity: 0.7 },
});
