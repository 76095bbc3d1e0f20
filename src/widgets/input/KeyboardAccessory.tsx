import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard, KeyboardAvoidingView, Platform, StyleSheet, View } from 'react-native';
import { useInsets } from '../useInsets';

interface KeyboardAccessoryProps {
  backgroundColor?: string;
  /** Space between the keyboard and the bar. */
  verticalOffset?: number;
  children?: ReactNode;
}

const useKeyboardShown = (): boolean => {
  const [isShown, setIsShown] = useState(false);
  useEffect(() => {
    const [show, hide] =
      Platform.OS === 'ios'
        ? (['keyboardWillShow', 'keyboardWillHide'] as const)
        : (['keyboardDidShow', 'keyboardDidHide'] as const);
    const listeners = [
      Keyboard.addListener(show, () => setIsShown(true)),
      Keyboard.addListener(hide, () => setIsShown(false)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return isShown;
};

/**
 * A bar above the keyboard, or at the bottom without one. It is always drawn, because it may contain the field
 * that opens the keyboard. Some versions of Android already resize the window, which `KeyboardAvoidingView`
 * detects.
 */
export const KeyboardAccessory = ({
  backgroundColor = '#f6f6f6',
  verticalOffset = 0,
  children,
}: KeyboardAccessoryProps) => {
  const isShown = useKeyboardShown();
  const { bottom } = useInsets();
  return (
    <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={verticalOffset} style={styles.screen}>
      <View style={[styles.bar, { backgroundColor, paddingBottom: isShown ? 0 : bottom }]}>{children}</View>
    </KeyboardAvoidingView>
  );
};

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end', pointerEvents: 'box-none' },
  bar: { width: '100%' },
});
