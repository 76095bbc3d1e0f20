/*
 * Draws a dialog's button and, in a browser, can move the keyboard focus to it. The flags combine
 * through the order of the style arrays, where later entries win.
 */
import { useEffect, useRef } from 'react';
import { Platform, Pressable, StyleSheet, type View } from 'react-native';
import { ScalingText } from '../ScalingText';
import { corner, shade, space, TOUCH, type } from '../theme';

interface DialogButtonProps {
  text: string;
  /** Filled with colour, for the main action. */
  main: boolean;
  /** Deletes or clears something. */
  isDestructive?: boolean;
  /** Focuses the button, so that the enter key of a browser presses it. */
  takesFocus?: boolean;
  /** Shares a row with other buttons if all labels fit. */
  fills?: boolean;
  onPress: () => void;
}

export const DialogButton = ({
  text,
  main,
  isDestructive,
  takesFocus,
  fills,
  onPress,
}: DialogButtonProps) => {
  const button = useRef<View>(null);
  useEffect(() => {
    // Has to happen in an effect, since the ref is empty during the first render. It runs again
    // only if `takesFocus` changes, so other renders don't pull the focus back.
    if (takesFocus && Platform.OS === 'web') button.current?.focus();
  }, [takesFocus]);
  return (
    <Pressable
      ref={button}
      role="button"
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        main && styles.main,
        main && isDestructive && styles.destructive,
        fills && styles.fills,
        pressed && styles.pressed,
      ]}
    >
      <ScalingText style={[styles.text, isDestructive && styles.destructiveText, main && styles.mainText]}>
        {text}
      </ScalingText>
    </Pressable>
  );
};

/**
 * A destructive main button gets the `danger` background, and `mainText` comes last so that its
 * label isn't in the same colour. A destructive button that isn't main only has a coloured label.
 * With a `minWidth` of 45% at most two buttons share a row, as three would need 135%; one left
 * alone grows to fill its row.
 */
const styles = StyleSheet.create({
  button: {
    minHeight: TOUCH,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderRadius: corner.m,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: shade.ground,
  },
  main: { backgroundColor: shade.accent },
  destructive: { backgroundColor: shade.danger },
  fills: { flexGrow: 1, minWidth: '45%', maxWidth: '100%' },
  pressed: { opacity: 0.7 },
  text: { ...type.button, textAlign: 'center', color: shade.accent },
  destructiveText: { color: shade.danger },
  mainText: { color: shade.paper },
});
