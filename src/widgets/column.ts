import { useWindowDimensions } from 'react-native';
import { device } from '@/platform/device';

/** On a desk the screens are a column in the middle of the window, and windows over them are cards. */

export const COLUMN = 760;
export const CARD = 560;

const DESK = 1000;

const isDesk = (width: number): boolean => width >= DESK;

export const useIsDesk = (): boolean => isDesk(useWindowDimensions().width);

/** As wide as a screen's content can be. */
export const useColumnWidth = (): number => Math.min(useWindowDimensions().width, COLUMN);

/** How many tiles lie side by side. */
export const tileColumns = (): number => {
  if (isDesk(device.windowSize().width)) return 4;
  return device.isTablet() ? 3 : 2;
};
