import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { FText } from '@/widgets/FText';
import { PlainText } from '@/widgets/PlainText';
import { shade, type } from '@/widgets/theme';

interface LabelledAmountProps {
  label: string;
  /** A figure or a day, written as it is shown. */
  value: string;
  style?: StyleProp<TextStyle>;
}

/** A value under its name; several share the width of their row. */
export const LabelledAmount = ({ label, value, style }: LabelledAmountProps) => (
  <View style={styles.cell}>
    <PlainText style={styles.label}>{label}</PlainText>
    <FText style={[styles.value, style]}>{value}</FText>
  </View>
);

const styles = StyleSheet.create({
  cell: { flex: 1 },
  label: { ...type.small, color: shade.quiet },
  value: { ...type.body, color: shade.ink },
});
