import { useWindowDimensions } from 'react-native';
import { device } from '@/platform/device';

/** On wide windows screens form a centred column, and windows over them are cards. */

export const COLUMN = 760;
export const CARD = 560;

const DESK = 1000;

const isDesk = (width: number): boolean => width >= DESK;

export const useIsDesk = (): boolean => isDesk(useWindowDimensions().width);

/** The maximum width of a screen's content. */
export const useColumnWidth = (): number => Math.min(useWindowDimensions().width, COLUMN);

/** Number of tiles in a row. */
export const tileColumns = (): number => {
  if (isDesk(device.windowSize().width)) return 4;
  return device.isTablet() ? 3 : 2;
};
