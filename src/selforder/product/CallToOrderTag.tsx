/*
 * Draws a rounded strip with a colour gradient, holding a phone icon and the "call" text side by
 * side. The caller's `style` comes last in the style array, so it can override the strip's own
 * padding or corners, while `empty` changes only how the text is laid out.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { COLOR_GREEN, COLOR_POWERBLUE } from '@/foundation/constants/colours';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { productText } from './productTexts';

interface CallToOrderTagProps {
  style?: StyleProp<ViewStyle>;
  /** Centres the text. */
  empty?: boolean;
}

/** Replaces the stock badge of products that are out of stock. */
export const CallToOrderTag = ({ style, empty = false }: CallToOrderTagProps) => (
  <LinearGradient colors={COLOURS} start={START} end={END} style={[styles.tag, style]}>
    <Icon name="call" size={15} color="white" />
    <PlainText style={[styles.text, empty && styles.centred]}>{productText('call')}</PlainText>
  </LinearGradient>
);

const COLOURS = [COLOR_GREEN, COLOR_POWERBLUE] as const;
/**
 * Both points are fractions of the strip's size: the gradient runs from the left edge at half
 * height to the right edge at 0.3, slightly upwards.
 */
const START = { x: 0, y: 0.5 };
const END = { x: 1, y: 0.3 };

const styles = StyleSheet.create({
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    borderRadius: 3,
    paddingHorizontal: 5,
    paddingVertical: 2,
  },
  text: { flexShrink: 1, color: 'white', fontSize: 12, fontWeight: 'bold', textAlign: 'left' },
  centred: { flex: 1, textAlign: 'center' },
});
