/*
 * Shows a single search input whose text and reactions all belong to the caller; it keeps no state
 * and does nothing of its own on clearing.
 */
import type { Ref } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { SearchInput } from '@/widgets/SearchInput';
import { space } from '@/widgets/theme';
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
  // Without a placeholder the usual product hint is used. The dots are added here, so a caller
  // passes "Code" to get "Code...".
  return (
    <View style={styles.field}>
      <SearchInput
        createRef={ref}
        autoCapitalize="none"
        inputAccessoryViewID={CUSTOMER_BAR}
        placeholder={`${placeholder ?? texts.search_prod}...`}
        value={text}
        onChangeText={onChange}
        onSubmit={onSubmit}
        onClearText={onClear}
      />
    </View>
  );
};

const styles = StyleSheet.create({ field: { marginHorizontal: space.s } });
