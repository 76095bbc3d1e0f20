/*
 * Puts a small quiet icon before a text, which shrinks to stay within the row.
 */
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import type { AnyIconName } from '@/foundation/iconNames';
import { Icon } from './Icon';
import { PlainText } from './PlainText';
import { shade, space, type } from './theme';

export interface IconFactProps {
  icon: AnyIconName;
  family?: string;
  text: string;
  /**
   * Applies to the text only and is merged last, so it can override the quiet colour; the icon
   * keeps its own.
   */
  style?: StyleProp<TextStyle>;
}

/** A short text with an icon, for cards. */
export const IconFact = ({ icon, family, text, style }: IconFactProps) => (
  <View style={styles.fact}>
    <Icon family={family} name={icon} size={16} color={shade.quiet} />
    <PlainText style={[styles.text, style]}>{text}</PlainText>
  </View>
);

const styles = StyleSheet.create({
  fact: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  text: { ...type.small, flexShrink: 1, color: shade.quiet },
});
