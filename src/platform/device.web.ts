/**
 * Gives browsers the same device facts, with a fixed theme and no status bar.
 */
const TABLET_SIDE = 600;

/**
 * Without a window the size is zero, so isTablet returns false.
 */
const windowSize = (): { width: number; height: number } =>
  typeof window === 'undefined'
    ? { width: 0, height: 0 }
    : { width: window.innerWidth, height: window.innerHeight };

export const device = {
  os: 'web' as 'android' | 'ios' | 'web',
  isTablet: (): boolean => {
    const { width, height } = windowSize();
    return Math.min(width, height) >= TABLET_SIDE;
  },
  windowSize,
  statusBarHeight: (): number => 0,
  theme: (): 'dark' | 'light' => 'light',
};
