import { type Ref, useState } from 'react';
import { StyleSheet, type TextInput, useWindowDimensions } from 'react-native';
import { FigureInput } from '@/widgets/input/FigureInput';
import { corner, NARROW, noOutline, shade, space } from '@/widgets/theme';

interface FigureFieldProps {
  label: string;
  /** Shown in grey while the field is empty. */
  placeholder?: string;
  /** The typed text. */
  value: string;
  /** The value after the company's own formulas, shown when the field isn't focused. */
  result: string;
  editable: boolean;
  /** Clears the field on focus; if it is left empty, the old text returns. */
  isTypedAnew?: boolean;
  /** `before` is the text at the time of focus. Returns whether the new text is accepted. */
  onType: (text: string, before: string) => boolean;
  onSubmit: () => void;
  ref?: Ref<TextInput>;
}

const shownFigure = (text: string): string => (Number(text) === 0 ? '' : text);

/** Longer figures, such as 12500.00, are written smaller to fit. */
const MOST_LARGE = 6;

/** A large input for a price or quantity. */
export const FigureField = ({
  label,
  placeholder = label,
  value,
  result,
  editable,
  isTypedAnew = false,
  onType,
  onSubmit,
  ref,
}: FigureFieldProps) => {
  const [typing, setTyping] = useState<{ text: string; before: string }>();
  const type = (text: string) => {
    const before = typing?.before ?? value;
    const isEmptied = isTypedAnew && text === '';
    if (onType(isEmptied ? before : text, before)) setTyping(typing && { ...typing, text });
  };
  const typed = isTypedAnew ? typing?.text : value;
  const shown = (typing ? typed : shownFigure(result)) ?? '';
  const isTight = useWindowDimensions().width < NARROW || shown.length > MOST_LARGE;
  return (
    <FigureInput
      ref={ref}
      aria-label={label}
      placeholder={placeholder}
      placeholderTextColor={shade.quiet}
      maxLength={9}
      selectTextOnFocus={!isTypedAnew}
      returnKeyType="next"
      submitBehavior="submit"
      editable={editable}
      value={shown}
      onFocus={() => setTyping({ text: '', before: value })}
      onBlur={() => setTyping(undefined)}
      onChangeText={type}
      onSubmitEditing={onSubmit}
      style={[styles.field, isTight && styles.tight, !editable && styles.locked]}
    />
  );
};

const styles = StyleSheet.create({
  field: {
    flex: 1,
    minWidth: 0,
    height: 56,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: shade.line,
    borderRadius: corner.m,
    backgroundColor: shade.paper,
    fontSize: 24,
    fontWeight: '700',
    color: shade.ink,
    ...noOutline,
  },
  tight: { paddingHorizontal: space.s, fontSize: 18 },
  locked: { backgroundColor: shade.ground, color: shade.quiet },
});
