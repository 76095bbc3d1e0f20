import { type ColorValue, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { COLOR_RED, COLOR_SEMI_DARK } from '@/foundation/constants/colours';
import { Icon } from './Icon';
import { PlainText } from './PlainText';
import { Touch } from './Touch';
import { shade } from './theme';

interface CheckButtonProps {
  text?: string;
  /** For a box without a label. */
  'aria-label'?: string;
  active?: boolean;
  click: () => void;
  /** Shows a mixed state: the box stands for several values. */
  block?: boolean;
  rejected?: boolean;
  disabled?: boolean;
  /** Colour of box and label when ticked; `disableColor` applies otherwise. */
  color?: ColorValue;
  disableColor?: ColorValue;
  fontSize?: number;
  /** Space between box and label. */
  margin?: number;
  style?: StyleProp<ViewStyle>;
}

const iconOf = ({ active, block, rejected, color }: CheckButtonProps, boxColour: ColorValue) => {
  if (block) return { name: 'indeterminate-check-box', size: 20, color: color || COLOR_SEMI_DARK };
  if (rejected) return { family: 'antdesign', name: 'exclamationcircleo', size: 15, color: COLOR_RED };
  return { name: active ? 'check-box' : 'check-box-outline-blank', size: 20, color: boxColour };
};

export const CheckButton = (props: CheckButtonProps) => {
  const { text, active, click, block, color, disableColor, fontSize, margin, style } = props;
  const colour = active ? color || shade.accent : disableColor || COLOR_SEMI_DARK;
  const isDisabled = props.disabled === true;
  return (
    <Touch
      role="checkbox"
      aria-label={props['aria-label']}
      aria-checked={block ? 'mixed' : Boolean(active)}
      disabled={isDisabled}
      onPress={click}
      hitSlop={TOUCH_AREA}
      style={[styles.row, isDisabled && styles.disabled, style]}
    >
      <Icon {...iconOf(props, colour)} />
      <PlainText
        numberOfLines={2}
        style={[styles.label, { marginLeft: margin || 10, fontSize: fontSize || 16, color: colour }]}
      >
        {text}
      </PlainText>
    </Touch>
  );
};

const TOUCH_AREA = { top: 15, bottom: 15, left: 15, right: 45 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  disabled: { opacity: 0.7 },
  label: { flexShrink: 1 },
});
