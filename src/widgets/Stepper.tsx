import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { isNumeric } from '@/foundation/helper/numbers';
import { IconButton } from './IconButton';
import { corner, noOutline, shade, TOUCH, type } from './theme';

interface StepperProps {
  value: number;
  onChange: (value: number) => void;
  min?: number;
  /** In place of `min` where any fraction above it will do: 0.75 of a piece, but not none. */
  above?: number;
  /** Of which there are no more; what is typed beyond it counts as this. */
  max?: number;
  step?: number;
  /** Only whole numbers up to `max` can be typed; others are passed over. */
  whole?: boolean;
  disabled?: boolean;
  label?: string;
}

/** A number between a minus and a plus button, which can be typed too. */
export const Stepper = ({
  value,
  onChange,
  above,
  min = above ?? 0,
  max = Number.POSITIVE_INFINITY,
  step = 1,
  whole = false,
  disabled,
  label,
}: StepperProps) => {
  const isLeast = above === undefined ? value <= min : value - step <= above;
  // While it is typed, a text may be no number yet.
  const [typed, setTyped] = useState<string>();

  const change = (next: number) => {
    const inside = Math.min(Math.max(next, min), max);
    if (inside !== value && inside !== above) onChange(inside);
  };
  const press = (next: number) => () => {
    setTyped(undefined);
    // 0.1 + 0.2 is 0.3 here.
    change(Number(next.toFixed(6)));
  };
  const type = (text: string) => {
    setTyped(text);
    const isPassedOver = whole && (!/^\d+$/.test(text) || Number(text) > max);
    if (isNumeric(text) && !isPassedOver) change(Number(text));
  };

  return (
    <View style={styles.row}>
      <IconButton
        name="remove"
        size={22}
        width={TOUCH}
        color={shade.accent}
        disabled={disabled || isLeast}
        onClick={press(value - step)}
        style={(disabled || isLeast) && styles.ended}
      />
      <TextInput
        aria-label={label}
        allowFontScaling={false}
        editable={!disabled}
        keyboardType="numeric"
        selectTextOnFocus
        maxLength={9}
        value={typed ?? String(value)}
        onChangeText={type}
        onBlur={() => setTyped(undefined)}
        style={styles.number}
      />
      <IconButton
        name="add"
        size={22}
        width={TOUCH}
        color={shade.accent}
        disabled={disabled || value >= max}
        onClick={press(value + step)}
        style={(disabled || value >= max) && styles.ended}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    maxWidth: '100%',
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderColor: shade.line,
    borderRadius: corner.m,
    backgroundColor: shade.paper,
  },
  number: {
    width: 56,
    // Beside each other on a small phone.
    minWidth: 40,
    flexShrink: 1,
    height: TOUCH - 2,
    padding: 0,
    textAlign: 'center',
    fontSize: type.body.fontSize,
    fontWeight: '600',
    color: shade.ink,
    ...noOutline,
  },
  ended: { opacity: 0.3 },
});
