/*
 * Shows a label in capitals above a value, which is a text or the caller's own children. Empty,
 * null and missing texts appear as "-".
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { FText } from '@/widgets/FText';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';

/**
 * Null or undefined children fall back to `text`, so callers can pass a field conditionally.
 */
interface FactProps {
  label: string;
  text?: string | null;
  /**
   * Comes after the standard text style and can override it. It has no effect on `children`.
   */
  style?: StyleProp<TextStyle>;
  /** Shown instead of `text`. */
  children?: ReactNode;
}

/** A labelled value of a job. */
export const Fact = ({ label, text, style, children }: FactProps) => (
  <View style={styles.fact}>
    <PlainText style={styles.label}>{label.toUpperCase()}</PlainText>
    {children ?? <FText style={[styles.text, style]}>{text || '-'}</FText>}
  </View>
);

const styles = StyleSheet.create({
  fact: { gap: space.xs },
  label: { ...type.small, fontWeight: '600', color: shade.quiet },
  text: { ...type.body, color: shade.ink },
});
