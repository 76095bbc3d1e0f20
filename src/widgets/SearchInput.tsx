import { type Ref, useState } from 'react';
import { ActivityIndicator, StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { noteTyping } from '@/foundation/state/typing';
import { controlName } from './controlNames';
import { Icon } from './Icon';
import { Touch } from './Touch';
import { noOutline, roboto } from './theme';

interface SearchInputProps extends Omit<TextInputProps, 'value' | 'defaultValue' | 'style'> {
  /** The text to begin with; later changes of it change nothing. */
  preset?: string;
  onSubmit?: () => void;
  /** Handle to the text field, to focus or blur it. */
  createRef?: Ref<TextInput>;
  placeholderColor?: string;
  onClearText?: () => void;
  showLoading?: boolean;
}

export const SearchInput = ({
  preset = '',
  autoFocus = true,
  onSubmit,
  createRef,
  placeholder = 'Search...',
  placeholderColor = 'grey',
  onChangeText,
  onClearText,
  showLoading = false,
  ...others
}: SearchInputProps) => {
  const [text, setText] = useState(preset);
  const change = (changed: string) => {
    noteTyping();
    setText(changed);
    onChangeText?.(changed);
  };
  const clear = () => {
    setText('');
    onClearText?.();
  };
  return (
    <View style={styles.row}>
      <TextInput
        autoCorrect={false}
        blurOnSubmit={false}
        returnKeyType="search"
        inputMode="search"
        {...others}
        allowFontScaling={false}
        ref={createRef}
        autoFocus={autoFocus}
        placeholder={placeholder}
        placeholderTextColor={placeholderColor}
        value={text}
        onChangeText={change}
        onSubmitEditing={() => onSubmit?.()}
        style={styles.field}
      />
      {showLoading && <ActivityIndicator size="small" color="black" />}
      {text !== '' && (
        <Touch aria-label={controlName('clear')} onPress={clear} hitSlop={TOUCH_AREA}>
          <Icon name="clear-all" size={20} color="black" />
        </Touch>
      )}
    </View>
  );
};

const TOUCH_AREA = { top: 10, bottom: 10, left: 10, right: 10 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingLeft: 5, paddingRight: 10 },
  field: {
    width: '90%',
    flexShrink: 1,
    height: 50,
    fontSize: 20,
    fontWeight: 'bold',
    fontFamily: roboto,
    color: 'rgba(0,0,0,0.8)',
    ...noOutline,
  },
});
