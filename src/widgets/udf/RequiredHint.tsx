/*
 * Writes the translated word for required or optional after an asterisk. The danger colour comes
 * later in the style array, so it replaces the quiet one for required groups.
 */
import { StyleSheet } from 'react-native';
import { PlainText } from '../PlainText';
import { shade, type } from '../theme';
import { useTexts } from '../useTexts';

/** Says below a group whether it is required. */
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
