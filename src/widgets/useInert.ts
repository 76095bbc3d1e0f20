import { useLayoutEffect, useRef } from 'react';
import { Platform, type View } from 'react-native';

/** Browsers can focus controls in a hidden view. While `isInert`, the view with this ref takes no focus or taps. */
export const useInert = (isInert: boolean) => {
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    if (Platform.OS === 'web' && view.current) Object.assign(view.current, { inert: isInert });
  }, [isInert]);
  return view;
};
