import { StyleSheet } from 'react-native';
import { PlainText } from '../PlainText';
import { shade, type } from '../theme';
import { useTexts } from '../useTexts';

/** Below a group of fields: whether something must be chosen. */
export const RequiredHint = ({ isRequired }: { isRequired: boolean }) => {
  const { required, optional } = useTexts();
  return (
    <PlainText style={[styles.hint, isRequired && styles.required]}>
      {`* ${isRequired ? required : optional}`}
    </PlainText>
  );
};

const styles = StyleSheet.create({
  hint: { ...type.small, color: shade.quiet },
  required: { color: shade.danger },
});
