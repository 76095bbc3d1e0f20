/*
 * Wraps a text field so that callers deal in numbers only. The raw text is kept while typing, as a
 * number can't hold "1." or "-", and dropped on blur.
 */
import { type Ref, useState } from 'react';
import type { TextInput } from 'react-native';
import { isNumeric } from '@/foundation/helper/numbers';
import { TextField } from '@/widgets/TextField';

interface QuantityFieldProps {
  label?: string;
  /** For fields without a visible label. */
  'aria-label'?: string;
  value: number;
  onChange: (quantity: number) => void;
  hasFractions?: boolean;
  disabled?: boolean;
  autoFocus?: boolean;
  onSubmit?: () => void;
  ref?: Ref<TextInput>;
}

/** A number field that selects its content on focus. Empty counts as 0. */
export const QuantityField = ({
  label,
  value,
  onChange,
  hasFractions = false,
  disabled = false,
  onSubmit,
  ...field
}: QuantityFieldProps) => {
  // Shown only while it matches `value`. After "2." the value is 2 and the text stays; if the
  // parent then sets 5, the field shows 5.
  const [typed, setTyped] = useState<string>();
  // Accepts numeric text and the beginnings of it: empty, "-", "." and "-.", which count as 0.
  // Other input is ignored.
  const type = (text: string) => {
    if (!/^-?\.?$/.test(text) && !isNumeric(text)) return;
    setTyped(text);
    onChange(Number(text) || 0);
  };
  return (
    <TextField
      {...field}
      label={label}
      aria-label={label ?? field['aria-label']}
      inputMode={hasFractions ? 'decimal' : 'numeric'}
      returnKeyType="done"
      submitBehavior="submit"
      selectTextOnFocus
      maxLength={9}
      editable={!disabled}
      placeholder="0"
      value={typed !== undefined && (Number(typed) || 0) === value ? typed : String(value)}
      onChangeText={type}
      onBlur={() => setTyped(undefined)}
      onSubmitEditing={onSubmit}
    />
  );
};
