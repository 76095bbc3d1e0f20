/*
 * Reads facts about the device from React Native, with window size and theme looked up at each
 * call.
 */
import { Appearance, Dimensions, Platform, StatusBar } from 'react-native';

const TABLET_SIDE = 600;

export const device = {
  os: Platform.OS as 'android' | 'ios' | 'web',
  // Outside iOS the shorter side decides, so rotation doesn't matter: 800 x 1280 counts, 412 x 915
  // doesn't.
  isTablet: (): boolean => {
    const { width, height } = Dimensions.get('window');
    return Platform.OS === 'ios' ? Platform.isPad : Math.min(width, height) >= TABLET_SIDE;
  },
  windowSize: (): { width: number; height: number } => {
    const { width, height } = Dimensions.get('window');
    return { width, height };
  },
  /** Android only. */
  statusBarHeight: (): number => StatusBar.currentHeight ?? 0,
  theme: (): 'dark' | 'light' => (Appearance.getColorScheme() === 'dark' ? 'dark' : 'light'),
};
