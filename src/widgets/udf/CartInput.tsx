/*
 * Draws one text option and reports each change of its text as a complete record built by
 * `enteredOption`. The field holds no text of its own: what it shows is `value`, so the parent
 * must pass the new text back.
 */
import type { StyleProp, TextStyle } from 'react-native';
import type { UdfFields } from '@/documents/fields/udf';
import { UDF_INPUT } from '@/foundation/constants/values';
import { isOn } from '@/foundation/state/flags';
import type { Texts } from '@/foundation/texts/UiTexts';
import { TextField } from '@/widgets/TextField';
import { enteredOption, type OptionProps } from './optionProps';

export interface CartInputProps extends OptionProps {
  lang: Texts;
  value?: string;
  onChange: (entered: UdfFields) => void;
  editable?: boolean;
  multiline?: boolean;
  style?: StyleProp<TextStyle>;
}

/** A text option of a user-defined field. */
export const CartInput = (props: CartInputProps) => {
  // `props` stays whole because `enteredOption` takes the option's identity from it. A missing
  // `value` becomes an empty string, which keeps the field controlled.
  const { item, lang, value = '', onChange, editable = true, multiline, style } = props;
  return (
    <TextField
      placeholder={item.name}
      aria-label={item.name}
      hint={`* ${isOn(item.required) ? lang.required : lang.optional}`}
      value={value}
      editable={editable}
      multiline={multiline}
      onChangeText={(text) => onChange(enteredOption(props, UDF_INPUT, text, {}))}
      style={style}
    />
  );
};
