import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { sumQuantities } from '@/foundation/helper/numbers';
import { isFigure, MOST_TYPED, plainFigure } from '@/foundation/helper/typedFigure';
import { IconButton } from './IconButton';
import { FigureInput } from './input/FigureInput';
import { corner, noOutline, shade, TOUCH, type } from './theme';

interface StepperProps {
  /** Must follow `onChange` at once. A stored value follows late: pass it through `useEntered`. */
  value: number;
  onChange: (value: number) => void;
  min?: number;
  /** Replaces `min` where any fraction above this value is valid: 0.75 of a piece, but not zero. */
  above?: number;
  /** The available quantity. Larger input is reduced to this. */
  max?: number;
  /** Rejects larger input, which is a mistake. An existing larger value is kept. */
  limit?: number;
  /** Allows only whole numbers. Typed ones above `max` are passed on, so that the form can say what is wrong. */
  whole?: boolean;
  disabled?: boolean;
  label?: string;
}

interface Typing {
  readonly text: string;
  readonly before: number;
  /** The last value passed on. Users may type faster than `value` follows. */
  readonly entered: number;
  readonly enteredAt: number;
  /** The last value that the user has left as it was. Later ones may be the beginning of a barcode. */
  readonly settled: number;
}

/** Ignores the digits of a fraction. The point stays, or they would follow the whole number. */
const wholeFigure = (text: string): string => plainFigure(text).replace(/\D.*/, '.');

/** In ms, until a typed value counts as meant. */
const SETTLING = 1000;

/**
 * A number field between minus and plus buttons. While the text isn't a valid number, the previous value
 * stays.
 */
export const Stepper = ({
  value,
  onChange,
  above,
  min = above ?? 0,
  max = Number.POSITIVE_INFINITY,
  limit = MOST_TYPED,
  whole = false,
  disabled,
  label,
}: StepperProps) => {
  const isLeast = above === undefined ? value <= min : value - 1 <= above;
  const isMost = value >= Math.min(max, limit);
  const [latest, setTyping] = useState<Typing>();
  // The form may have set another value since, and a tap on a phone doesn't leave the field.
  const typing = latest?.entered === value ? latest : undefined;

  const within = (next: number): number => Math.min(Math.max(next, min), max);
  const press = (difference: number) => () => {
    setTyping(undefined);
    const next = within(Math.min(sumQuantities([value, difference]), Math.max(limit, value)));
    if (next !== value && next !== above) onChange(next);
  };
  const canBeEntered = (text: string, before: number): boolean =>
    /\d/.test(text) && isFigure(text, Math.max(limit, before));
  const entry = (text: string, before: number, settled: number): number => {
    if (canBeEntered(text, before)) return whole ? Math.max(Number(text), min) : within(Number(text));
    return /\d/.test(text) ? settled : before;
  };
  const type = (text: string) => {
    const now = performance.now();
    const last = typing ?? { before: value, entered: value, enteredAt: now, settled: value };
    const { before, entered } = last;
    const settled = now - last.enteredAt < SETTLING ? last.settled : entered;
    const typed = entry(text, before, settled);
    const next = typed === above && typed !== before ? entered : typed;
    setTyping({ text, before, entered: next, enteredAt: next === entered ? last.enteredAt : now, settled });
    if (next !== entered) onChange(next);
  };
  const isRefused =
    (whole && value > max) ||
    (typing !== undefined && typing.text !== '' && !canBeEntered(typing.text, typing.before));

  return (
    <View style={styles.row}>
      <IconButton
        name="remove"
        size={22}
        width={TOUCH}
        color={shade.accent}
        disabled={disabled || isLeast}
        onClick={press(-1)}
        style={(disabled || isLeast) && styles.ended}
      />
      <FigureInput
        aria-label={label}
        editable={!disabled}
        selectTextOnFocus
        maxLength={9}
        format={whole ? wholeFigure : undefined}
        value={typing?.text ?? String(value)}
        onChangeText={type}
        onBlur={() => setTyping(undefined)}
        style={[styles.number, isRefused && styles.refused]}
      />
      <IconButton
        name="add"
        size={22}
        width={TOUCH}
        color={shade.accent}
        disabled={disabled || isMost}
        onClick={press(1)}
        style={(disabled || isMost) && styles.ended}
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
    // Lets two steppers fit side by side on small phones.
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
  refused: { color: shade.danger },
  ended: { opacity: 0.3 },
});
