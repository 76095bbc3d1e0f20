import { type KeyboardEvent, type ReactNode, useLayoutEffect, useRef } from 'react';
import {
  type GestureResponderEvent,
  type Insets,
  Platform,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { useIsResting } from './Resting';
import { whenRendered } from './whenRendered';

export interface TouchProps extends Omit<PressableProps, 'children' | 'style' | 'hitSlop'> {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Extends the touch area beyond the control. */
  hitSlop?: Insets;
}

/** `hitSlop` doesn't work in browsers, so an invisible child extends the touch area there. */
const wider = ({ top = 0, bottom = 0, left = 0, right = 0 }: Insets): ViewStyle => ({
  position: 'absolute',
  top: -top,
  bottom: -bottom,
  left: -left,
  right: -right,
});

/** ARIA allows `aria-selected` only for tabs and options; buttons need `aria-pressed`. */
const chosenState = (role: TouchProps['role'], isChosen: boolean | undefined): object =>
  Platform.OS === 'web' && role === 'button' ? { 'aria-pressed': isChosen } : { 'aria-selected': isChosen };

type KeyEvent = KeyboardEvent & GestureResponderEvent;

/** Browsers press only buttons by Space. Elsewhere it scrolls the page, which is right only for links. */
const spaceKey = (role: TouchProps['role'], press: (event: KeyEvent) => void): object => {
  if (Platform.OS !== 'web' || role === 'button' || role === 'link') return {};
  // A field inside the control needs its own spaces.
  const isMeant = ({ key, target, currentTarget }: KeyEvent) => key === ' ' && target === currentTarget;
  return {
    onKeyDown: (event: KeyEvent) => isMeant(event) && event.preventDefault(),
    onKeyUp: (event: KeyEvent) => isMeant(event) && press(event),
  };
};

/** The base of all tappable controls; dims while pressed. */
export const Touch = ({
  children,
  style,
  hitSlop,
  disabled,
  role = 'button',
  'aria-selected': isChosen,
  onPress,
  ...others
}: TouchProps) => {
  const isOff = useIsResting() || disabled;
  const press = useRef(onPress);
  useLayoutEffect(() => {
    press.current = isOff ? undefined : onPress;
    return () => {
      press.current = undefined;
    };
  });
  const pressNow = (event: GestureResponderEvent) => {
    // Keys of browsers come as the browser's own event, which needs none.
    event.persist?.();
    whenRendered(() => press.current?.(event));
  };
  return (
    <Pressable
      role={role}
      {...chosenState(role, isChosen)}
      {...spaceKey(role, pressNow)}
      {...others}
      disabled={isOff}
      onPress={onPress && pressNow}
      hitSlop={hitSlop}
      style={({ pressed }) => [style, pressed && styles.pressed]}
    >
      {Platform.OS === 'web' && hitSlop && <View style={wider(hitSlop)} />}
      {children}
    </Pressable>
  );
};

const styles = StyleSheet.create({ pressed: { opacity: 0.7 } });
