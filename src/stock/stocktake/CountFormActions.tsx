/*
 * Draws the row of actions for a count form: delete at the start, cancel and save at the end, with
 * a stretching empty view between them. It keeps no state and reports taps through the callbacks
 * it is given. What can be tapped follows from the props alone.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/widgets/Button';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

interface CountFormActionsProps {
  /**
   * While this is true, a green notice with the status role takes the place of the save button, so
   * `onSave` can't be called from here.
   */
  isSaved: boolean;
  onSave: () => void;
  /** Only set if there is a stored count. */
  onDelete?: () => void;
  /**
   * Without it, the cancel button is left out.
   */
  onCancel?: () => void;
}

export const CountFormActions = ({ isSaved, onSave, onDelete, onCancel }: CountFormActionsProps) => {
  const texts = useTexts();
  return (
    <View style={styles.actions}>
      {onDelete && <Button kind="danger" text={texts.delete.toUpperCase()} onPress={onDelete} />}
      <View style={styles.gap} />
      {onCancel && <Button kind="secondary" text={texts.cancel.toUpperCase()} onPress={onCancel} />}
      {isSaved ? (
        <View role="status" style={styles.saved}>
          <Icon name="check-circle" size={20} color={shade.good} />
          <PlainText style={styles.savedText}>{texts.saved.toUpperCase()}</PlainText>
        </View>
      ) : (
        <Button text={texts.save} onPress={onSave} style={styles.save} />
      )}
    </View>
  );
};

/**
 * Button and notice share a minimum width of 96, which keeps the row steady when one replaces the
 * other.
 */
const styles = StyleSheet.create({
  actions: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  gap: { flex: 1 },
  save: { minWidth: 96 },
  saved: {
    minWidth: 96,
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.xs,
  },
  savedText: { ...type.body, fontWeight: '700', color: shade.good },
});
