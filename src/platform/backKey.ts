import { BackHandler } from 'react-native';

/**
 * Disables Android's back key, except for closing dialogs and menus. Returns a function that enables it
 * again.
 */
export const ignoreBackKey = (): (() => void) => {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => true);
  return () => subscription.remove();
};
