import type { Ref } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { Icon } from '@/widgets/Icon';
import { IconButton } from '@/widgets/IconButton';
import { noOutline, shade, space, TOUCH } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { CUSTOMER_BAR } from './CustomerAboveKeyboard';

interface SearchFieldProps {
  text: string;
  onChange: (text: string) => void;
  onSubmit: () => void;
  onClear: () => void;
  /** What can be found, when it is more than products. */
  placeholder?: string;
  ref: Ref<TextInput>;
}

export const SearchField = ({ text, onChange, onSubmit, onClear, placeholder, ref }: SearchFieldProps) => {
  const texts = useTexts();
  return (
    <View style={styles.field}>
      <Icon name="search" size={22} color={shade.quiet} />
      <TextInput
        ref={ref}
        autoFocus
        allowFontScaling={false}
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="search"
        inputMode="search"
        inputAccessoryViewID={CUSTOMER_BAR}
        placeholder={`${placeholder ?? texts.search_prod}...`}
        placeholderTextColor={shade.quiet}
        value={text}
        onChangeText={onChange}
        onSubmitEditing={onSubmit}
        style={styles.input}
      />
      {text !== '' && (
        <IconButton
          name="cancel"
          aria-label={texts.clear}
          size={20}
          width={TOUCH}
          color={shade.quiet}
          onClick={onClear}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    height: TOUCH,
    margin: space.s,
    paddingLeft: space.m,
    borderRadius: TOUCH / 2,
    backgroundColor: shade.ground,
  },
  input: {
    flex: 1,
    height: TOUCH,
    paddingHorizontal: space.s,
    fontSize: 17,
    color: shade.ink,
    ...noOutline,
  },
});
