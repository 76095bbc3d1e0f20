import { type ReactNode, type Ref, useState } from 'react';
import { Platform, StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { ownTexts } from '@/foundation/texts/ownTexts';
import { FigureInput, type FigureInputProps } from './input/FigureInput';
import { PlainText } from './PlainText';
import { useIsResting } from './Resting';
import { corner, noOutline, shade, space, TOUCH, type } from './theme';
import { useSubmitWhenRendered } from './useSubmitWhenRendered';

interface TextFieldProps extends TextInputProps, Pick<FigureInputProps, 'format'> {
  label?: string;
  /** A validation message, shown instead of the hint. */
  error?: string;
  hint?: string;
  /** Shown inside the frame after the text, for example a unit or an icon. */
  end?: ReactNode;
  /**
   * For texts that are stored in capitals. Convert them when they are stored: a text that changes while it is typed
   * confuses keyboards.
   */
  inCapitals?: boolean;
  ref?: Ref<TextInput>;
}

const CAPITALS = { autoCapitalize: 'characters' } as const;

const text = ownTexts({ en: { example: 'For example 1.5' }, zh: { example: '例如 1.5' } });

/**
 * With the input mode `decimal`, a comma is an error because it is ambiguous. The value from before typing then
 * stays.
 */
export const TextField = ({
  label,
  error: givenError,
  hint,
  end,
  multiline,
  inputMode,
  format,
  inCapitals = false,
  value,
  onChangeText,
  editable = true,
  style,
  onFocus,
  onBlur,
  onSubmitEditing,
  ...others
}: TextFieldProps) => {
  const [hasFocus, setHasFocus] = useState(false);
  const [before, setBefore] = useState(value);
  const [ambiguous, setAmbiguous] = useState<string>();
  const isForFigures = inputMode === 'numeric' || inputMode === 'decimal';
  const typeFigure = (figure: string) => {
    const isAmbiguous = inputMode === 'decimal' && figure.includes(',');
    setAmbiguous(isAmbiguous ? figure : undefined);
    onChangeText?.(isAmbiguous ? (before ?? '') : figure);
  };
  const submitWhenRendered = useSubmitWhenRendered(onSubmitEditing);
  const error = ambiguous === undefined ? givenError : text('example');
  const isFixed = useIsResting() || !editable;
  const input: TextInputProps = {
    'aria-label': label,
    placeholderTextColor: shade.hint,
    ...(inCapitals && CAPITALS),
    ...others,
    editable: !isFixed,
    allowFontScaling: false,
    multiline,
    onFocus: (event) => {
      setHasFocus(true);
      setBefore(value);
      onFocus?.(event);
    },
    onBlur: (event) => {
      setHasFocus(false);
      setAmbiguous(undefined);
      onBlur?.(event);
    },
    // Phones leave it to the keyboard. The placeholder stays as it is.
    style: [
      styles.input,
      multiline && styles.tall,
      inCapitals && Platform.OS === 'web' && value && styles.capitals,
      style,
    ],
  };
  return (
    <View style={styles.field}>
      {label && <PlainText style={styles.label}>{label}</PlainText>}
      <View
        style={[
          styles.frame,
          hasFocus && styles.focused,
          error ? styles.wrong : undefined,
          isFixed && styles.fixed,
        ]}
      >
        {isForFigures ? (
          <FigureInput
            {...input}
            // Without an input mode, it has the keyboard with a decimal point.
            inputMode={inputMode === 'decimal' ? undefined : inputMode}
            format={format}
            onSubmitEditing={onSubmitEditing}
            value={ambiguous ?? value ?? ''}
            onChangeText={typeFigure}
          />
        ) : (
          <TextInput
            {...input}
            inputMode={inputMode}
            value={value}
            onChangeText={onChangeText}
            onSubmitEditing={onSubmitEditing && submitWhenRendered}
          />
        )}
        {end}
      </View>
      {(error || hint) && <PlainText style={[styles.hint, error && styles.error]}>{error || hint}</PlainText>}
    </View>
  );
};

const styles = StyleSheet.create({
  field: { gap: space.xs },
  label: { ...type.small, fontWeight: '600', color: shade.quiet },
  frame: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: TOUCH,
    paddingRight: space.s,
    borderWidth: 1,
    borderColor: shade.line,
    borderRadius: corner.m,
    backgroundColor: shade.paper,
  },
  focused: { borderColor: shade.accent },
  fixed: { backgroundColor: shade.ground },
  wrong: { borderColor: shade.danger },
  input: {
    flex: 1,
    // Browsers would otherwise keep it at least twenty characters wide.
    minWidth: 0,
    minHeight: TOUCH - 2,
    paddingHorizontal: space.s + space.xs,
    fontSize: type.body.fontSize,
    color: shade.ink,
    ...noOutline,
  },
  capitals: { textTransform: 'uppercase' },
  tall: { minHeight: 2 * TOUCH, paddingVertical: space.s + space.xs, textAlignVertical: 'top' },
  hint: { ...type.small, color: shade.quiet },
  error: { color: shade.danger },
});
