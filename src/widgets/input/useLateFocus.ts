import { useEffect, useRef } from 'react';
import type { TextInput } from 'react-native';

/** Until the window is open, Android shows no keyboard for its fields. */
const FOCUS_AFTER = 1000;

/** Returns a ref for the field that gets the focus once its window has opened. */
export const useLateFocus = () => {
  const field = useRef<TextInput>(null);
  useEffect(() => {
    const timer = setTimeout(() => field.current?.focus(), FOCUS_AFTER);
    return () => clearTimeout(timer);
  }, []);
  return field;
};
