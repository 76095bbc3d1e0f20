/*
 * Asks for one line of text in a transparent window and hands it to the parent. The text is kept
 * here, outside the `Modal`, so it outlasts closing for as long as the parent keeps this component
 * mounted. Neither submitting nor dismissing changes `open`; both only call the parent.
 */
import { useState } from 'react';
import {
  type KeyboardTypeOptions,
  Modal,
  Platform,
  Pressable,
  StyleSheet,
  TextInput,
  type TextInputProps,
  View,
} from 'react-native';
import { COLOR_RED } from '@/foundation/constants/colours';
import { IconButton } from '../IconButton';
import { noOutline, shade, TOUCH, type } from '../theme';
import { useSubmitWhenRendered } from '../useSubmitWhenRendered';
import { KeyboardAccessory } from './KeyboardAccessory';
import { useLateFocus } from './useLateFocus';

interface QuickInputModalProps {
  open: boolean;
  /**
   * Called by the close button, a tap outside the bar and the system's request to close.
   */
  onDismiss: () => void;
  /**
   * Gets the text as typed, untrimmed and possibly empty.
   */
  onSubmit: (text: string) => void;
  /**
   * Also the accessible name of the window.
   */
  placeholder?: string;
  keyboardType?: KeyboardTypeOptions;
}

/**
 * A component of its own, so that the timer of `useLateFocus` starts when the window mounts its
 * content, not when the parent mounts the closed modal.
 */
const WindowField = (props: TextInputProps) => (
  <TextInput {...props} ref={useLateFocus()} autoFocus={Platform.OS !== 'android'} />
);

/** A single-line input directly above the keyboard; the parent closes it. */
export const QuickInputModal = ({
  open,
  onDismiss,
  onSubmit,
  placeholder = '',
  keyboardType = 'default',
}: QuickInputModalProps) => {
  const [text, setText] = useState('');
  // Sees the text of the render it was made in. The check button calls it directly, the keyboard's
  // key through `submitWhenRendered`.
  const submit = () => onSubmit(text);
  const submitWhenRendered = useSubmitWhenRendered(submit);
  return (
    <Modal
      visible={open}
      aria-label={placeholder}
      transparent
      animationType="slide"
      statusBarTranslucent
      onRequestClose={onDismiss}
    >
      <Pressable accessible={false} aria-hidden tabIndex={-1} onPress={onDismiss} style={styles.outside} />
      <KeyboardAccessory>
        <View style={styles.bar}>
          <IconButton name="close" size={24} width={TOUCH} color={COLOR_RED} onClick={onDismiss} />
          <WindowField
            allowFontScaling={false}
            blurOnSubmit={false}
            returnKeyType="done"
            keyboardType={keyboardType}
            placeholder={placeholder}
            placeholderTextColor="grey"
            value={text}
            onChangeText={setText}
            onSubmitEditing={submitWhenRendered}
            style={styles.field}
          />
          <IconButton name="check" size={24} width={TOUCH} color={shade.accent} onClick={submit} />
        </View>
      </KeyboardAccessory>
    </Modal>
  );
};

const styles = StyleSheet.create({
  outside: { flex: 1 },
  bar: { flexDirection: 'row', alignItems: 'center' },
  field: { flex: 1, height: TOUCH, fontSize: type.body.fontSize, ...noOutline },
});
