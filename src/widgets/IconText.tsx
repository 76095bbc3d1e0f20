/*
 * Builds the styles of row, icon and label once and uses them in one of two layouts. With
 * `onClick` the row is pressable and its label may wrap; otherwise it is a plain view with a
 * single line.
 */
import {
  type ColorValue,
  type FlexAlignType,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
} from 'react-native';
import type { AnyIconName } from '@/foundation/iconNames';
import { Icon } from './Icon';
import { PlainText } from './PlainText';
import { Touch, type TouchProps } from './Touch';

interface IconTextProps extends Omit<TouchProps, 'children'> {
  name: AnyIconName;
  text: string;
  color?: ColorValue;
  size?: number;
  /** The height of the row. */
  width?: number;
  iconType?: string;
  alignment?: FlexAlignType;
  textSize?: number;
  textColor?: ColorValue;
  textStyle?: StyleProp<TextStyle>;
  /** Applies only with `onClick`. */
  iconStyle?: StyleProp<TextStyle>;
  onClick?: () => void;
}

/** An icon with a label beside it. Without `onClick` the label is limited to one line. */
export const IconText = ({
  name,
  text,
  color,
  size,
  width,
  iconType,
  alignment,
  textSize,
  textColor,
  textStyle,
  iconStyle,
  onClick,
  style,
  ...others
}: IconTextProps) => {
  // `style` comes last, so it can override the height and the alignment.
  const row = [styles.row, { height: width || 70, alignItems: alignment || 'center' } as const, style];
  const icon = { family: iconType, name, size: size || 40, color: color || 'black' };
  // `textStyle` wins over `textSize` and `textColor`. A `textSize` of 0 falls back to 15.
  const label = [styles.label, { fontSize: textSize || 15, color: textColor }, textStyle];
  // The remaining touch properties in `others`, such as accessibility labels, are dropped in this
  // case, as is `iconStyle`.
  if (!onClick) {
    return (
      <View style={row}>
        <Icon {...icon} />
        <PlainText numberOfLines={1} style={[styles.plain, label]}>
          {text}
        </PlainText>
      </View>
    );
  }
  return (
    <Touch {...others} onPress={onClick} style={row}>
      <Icon {...icon} style={iconStyle} />
      <PlainText style={[styles.pressable, label]}>{text}</PlainText>
    </Touch>
  );
};

/**
 * Both labels must be able to shrink, or a long text would push past the end of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  label: { marginLeft: 5 },
  plain: { maxWidth: '95%', flexShrink: 1 },
  pressable: { flexShrink: 1 },
});
