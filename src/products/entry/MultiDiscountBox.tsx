/*
 * Renders a single discount input that keeps no text of its own: it shows `value` and hands each
 * typed text to the parent, which must update `value` for the text to stay.
 */
import type { Ref } from 'react';
import { StyleSheet, type TextInput } from 'react-native';
import type { Amount } from '@/foundation/helper/numbers';
import { FigureInput } from '@/widgets/input/FigureInput';
import { useIsResting } from '@/widgets/Resting';
import { corner, noOutline, shade, TOUCH } from '@/widgets/theme';

interface MultiDiscountBoxProps {
  /** Called for each typed text. The parent decides whether to accept it. */
  onChangeText: (text: string) => void;
  /**
   * The keyboard's submit key leaves the focus in the field, so moving on is up to this callback.
   */
  onSubmit: () => void;
  onRef?: Ref<TextInput>;
  /**
   * Null and undefined appear as an empty field, but 0 appears as "0".
   */
  value: Amount;
  /**
   * Maximum width of the field. With 0 there is no limit, and the field takes its share of the
   * row.
   */
  onWidth?: number;
}

/** One of up to three discount fields in a row. */
export const MultiDiscountBox = ({
  onChangeText,
  onSubmit,
  onRef,
  value,
  onWidth = 0,
}: MultiDiscountBoxProps) => (
  <FigureInput
    ref={onRef}
    aria-label="%"
    placeholder="%"
    placeholderTextColor={shade.quiet}
    editable={!useIsResting()}
    maxLength={9}
    returnKeyType="next"
    submitBehavior="submit"
    value={String(value ?? '')}
    onChangeText={onChangeText}
    onSubmitEditing={onSubmit}
    style={[styles.field, styles.shared, onWidth > 0 && { maxWidth: onWidth }]}
  />
);

const styles = StyleSheet.create({
  shared: { flex: 1, minWidth: 0 },
  field: {
    height: TOUCH,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: shade.line,
    borderRadius: corner.m,
    fontSize: 20,
    fontWeight: '700',
    color: shade.ink,
    ...noOutline,
  },
});
