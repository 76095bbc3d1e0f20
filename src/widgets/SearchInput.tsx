import { type Ref, useState } from 'react';
import { ActivityIndicator, StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { noteTyping } from '@/foundation/state/typing';
import { Icon } from './Icon';
import { IconButton } from './IconButton';
import { noOutline, shade, space, TOUCH } from './theme';
import { useSubmitWhenRendered } from './useSubmitWhenRendered';
import { useTexts } from './useTexts';

interface SearchInputProps extends Omit<TextInputProps, 'defaultValue' | 'style'> {
  /** The initial text; later changes are ignored. */
  preset?: string;
  /** For controlled use; otherwise the field keeps its own text. */
  value?: string;
  onSubmit?: () => void;
  createRef?: Ref<TextInput>;
  placeholderColor?: string;
  onClearText?: () => void;
  showLoading?: boolean;
}

/** Pasted texts can contain tabs and wide spaces, but searches split words at plain spaces. */
const withPlainSpaces = (typed: string): string => typed.replace(/\s/g, ' ');

export const SearchInput = ({
  preset = '',
  value,
  autoFocus = true,
  onSubmit,
  createRef,
  placeholder,
  placeholderColor = shade.quiet,
  onChangeText,
  onClearText,
  showLoading = false,
  ...others
}: SearchInputProps) => {
  const texts = useTexts();
  const [own, setOwn] = useState(preset);
  // iPhones put narrow spaces into Chinese that is still being composed. Replacing them would end the composing.
  const text = value === undefined || value === withPlainSpaces(own) ? own : value;
  const submit = useSubmitWhenRendered(() => onSubmit?.());
  const change = (typed: string) => {
    noteTyping();
    setOwn(typed);
    onChangeText?.(withPlainSpaces(typed));
  };
  const clear = () => {
    setOwn('');
    onClearText?.();
  };
  return (
    <View style={styles.row}>
      <Icon name="search" size={22} color={shade.quiet} />
      <TextInput
        autoCorrect={false}
        blurOnSubmit={false}
        returnKeyType="search"
        inputMode="search"
        {...others}
        allowFontScaling={false}
        ref={createRef}
        autoFocus={autoFocus}
        placeholder={placeholder ?? `${texts.search}...`}
        placeholderTextColor={placeholderColor}
        value={text}
        onChangeText={change}
        onSubmitEditing={submit}
        style={styles.field}
      />
      {showLoading && <ActivityIndicator size="small" color={shade.quiet} />}
      {text !== '' && (
        <IconButton name="cancel" size={20} width={TOUCH} color={shade.quiet} onClick={clear} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: TOUCH,
    marginVertical: space.s,
    paddingLeft: space.m,
    borderRadius: TOUCH / 2,
    backgroundColor: shade.ground,
  },
  field: {
    flex: 1,
    // Browsers would otherwise push the clear button out of a narrow row.
    minWidth: 0,
    height: TOUCH,
    paddingHorizontal: space.s,
    fontSize: 17,
    color: shade.ink,
    ...noOutline,
  },
});
