/*
 * Draws a small outlined button whose border and title share one colour. The two exported variants
 * differ in that colour alone and pass their other props through.
 */
import type { ColorValue } from 'react-native';
import { StyleSheet } from 'react-native';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, type } from '@/widgets/theme';

interface ButtonProps {
  title: string;
  onPress: () => void;
}

/**
 * TOUCH_AREA is declared further down, which works because it is read when a button renders, after
 * the module has loaded.
 */
const SmallButton = ({ title, onPress, color }: ButtonProps & { color: ColorValue }) => (
  <Touch onPress={onPress} hitSlop={TOUCH_AREA} style={[styles.button, { borderColor: color }]}>
    <PlainText style={[styles.title, { color }]}>{title}</PlainText>
  </Touch>
);

export const CopyButton = (props: ButtonProps) => <SmallButton {...props} color={shade.quiet} />;
export const NavigateButton = (props: ButtonProps) => <SmallButton {...props} color={shade.good} />;

/**
 * With the height of 32, the 8 points above and below give a touch height of 48.
 */
const TOUCH_AREA = { top: 8, bottom: 8, left: 4, right: 4 };

const styles = StyleSheet.create({
  button: {
    minWidth: 56,
    height: 32,
    paddingHorizontal: space.s,
    borderWidth: 1,
    borderRadius: corner.s,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { ...type.small, fontWeight: '700', textTransform: 'uppercase' },
});
