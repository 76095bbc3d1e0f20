import { useRef, useState } from 'react';
import {
  ActivityIndicator,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  type ViewStyle,
} from 'react-native';
import type { AnyIconName } from '@/foundation/iconNames';
import { Icon } from './Icon';
import { PlainText } from './PlainText';
import { Touch } from './Touch';
import { corner, shade, space, TOUCH, type } from './theme';

interface ButtonProps {
  text: string;
  /** Keeps the text's case, for names and addresses. */
  isName?: boolean;
  /** While the returned promise is pending, the button shows a spinner and ignores taps. */
  onPress: () => unknown;
  /** `primary` for the main action of a screen, `danger` for what can't be undone. */
  kind?: 'primary' | 'secondary' | 'danger';
  icon?: AnyIconName;
  iconType?: string;
  busy?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

const COLOURS = {
  primary: { back: shade.accent, front: 'white' },
  secondary: { back: shade.ground, front: shade.accent },
  danger: { back: shade.ground, front: shade.danger },
} as const;

/** The maximum delay of the second tap of a double tap, in ms. */
const DOUBLE_TAP = 300;

/** Leaves room for the labels of three adjacent buttons on small phones, also if the page is enlarged. */
const sizeFor = (width: number) => width < 360 && { fontSize: width < 320 ? 11 : 13 };

export const Button = ({
  text,
  isName = false,
  onPress,
  kind = 'primary',
  icon,
  iconType,
  busy = false,
  disabled = false,
  style,
}: ButtonProps) => {
  const [isWorking, setIsWorking] = useState(false);
  const isPressed = useRef(false);
  const last = useRef({ text, time: Number.NEGATIVE_INFINITY });

  const press = async () => {
    // After the first tap of a double tap, the button may already offer to undo it.
    const isOther = last.current.text !== text && performance.now() - last.current.time < DOUBLE_TAP;
    if (isPressed.current || isOther) return;
    last.current = { text, time: performance.now() };
    isPressed.current = true;
    try {
      const work = onPress();
      if (work instanceof Promise) {
        setIsWorking(true);
        await work;
      }
    } finally {
      isPressed.current = false;
      setIsWorking(false);
    }
  };

  const { width } = useWindowDimensions();
  const { back, front } = COLOURS[kind];
  const isBusy = busy || isWorking;
  // The spinner covers the label, which keeps the width.
  const ink = isBusy ? 'transparent' : front;
  return (
    <Touch
      aria-busy={isBusy}
      disabled={disabled || isBusy}
      onPress={press}
      style={[styles.button, { backgroundColor: back }, disabled && styles.disabled, style]}
    >
      {icon && <Icon family={iconType} name={icon} size={20} color={ink} />}
      <PlainText
        numberOfLines={1}
        style={[styles.text, { color: ink }, sizeFor(width), isName && styles.name]}
      >
        {text}
      </PlainText>
      {isBusy && <ActivityIndicator aria-hidden size="small" color={front} style={StyleSheet.absoluteFill} />}
    </Touch>
  );
};

const styles = StyleSheet.create({
  button: {
    minHeight: TOUCH,
    paddingHorizontal: space.m,
    borderRadius: corner.m,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s,
  },
  disabled: { opacity: 0.5 },
  name: { textTransform: 'none' },
  text: { ...type.button, flexShrink: 1 },
});
