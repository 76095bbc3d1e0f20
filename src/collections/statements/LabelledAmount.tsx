import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { FText } from '@/widgets/FText';
import { PlainText } from '@/widgets/PlainText';
import { shade, type } from '@/widgets/theme';

interface LabelledAmountProps {
  label: string;
  /** An already formatted number or date. */
  value: string;
  style?: StyleProp<TextStyle>;
}

/** A value with a label above it. Several of them share the width of a row. */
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
