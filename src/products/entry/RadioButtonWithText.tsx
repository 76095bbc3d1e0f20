/*
 * Wraps the shared radio button for one labelled choice: the caller owns the checked state, a
 * press only calls onPress, and the row can shrink beside its neighbours.
 */
import { StyleSheet } from 'react-native';
import { RadioButton } from '@/widgets/RadioButton';
import { TOUCH } from '@/widgets/theme';

interface RadioButtonWithTextProps {
  label: string;
  checked: boolean;
  onPress: () => void;
}

export const RadioButtonWithText = ({ label, checked, onPress }: RadioButtonWithTextProps) => (
  <RadioButton text={label} active={checked} click={onPress} textStyle={styles.label} style={styles.row} />
);

const styles = StyleSheet.create({
  row: { minHeight: TOUCH, flexShrink: 1 },
  // The longest label fits beside a stepper on small phones.
  label: { fontSize: 15 },
});
