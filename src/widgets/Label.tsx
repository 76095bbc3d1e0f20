import { type ColorValue, Platform, type StyleProp, type TextStyle } from 'react-native';
import { labelSize } from './labelSize';
import { PlainText } from './PlainText';

interface LabelProps {
  text: string;
  color?: ColorValue;
  size?: number;
  weight?: TextStyle['fontWeight'];
  /** Limits the text to one line; `numberOfLines` applies otherwise. */
  fixed: boolean;
  numberOfLines?: number;
  /** The font shrinks until the text fits this width. */
  width?: number;
  style?: StyleProp<TextStyle>;
}

export const Label = ({ text, color, size, weight, fixed, numberOfLines, width, style }: LabelProps) => {
  const fullSize = size || (Platform.OS === 'ios' ? 16 : 14);
  const look = {
    fontSize: labelSize(text, fullSize, width),
    lineHeight: 1.2 * fullSize,
    color: color || 'black',
    fontWeight: weight || 'normal',
  };
  return (
    <PlainText numberOfLines={fixed ? 1 : numberOfLines || 2} style={[style, look]}>
      {text}
    </PlainText>
  );
};
