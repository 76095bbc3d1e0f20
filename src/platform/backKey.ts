import { BackHandler } from 'react-native';

/** The back key of Android does nothing any more, but close what lies open over the screens. */
export const ignoreBackKey = (): (() => void) => {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => true);
  return () => subscription.remove();
};
