/*
 * Works out the height of the header and the space for the status bar from the platform and the
 * window size. getTopBarView builds the header's style from appBarAndStatusBar, which measures the
 * window on each call unless given a size. getStatusBarHeight instead relies on the size at start.
 */
import { COLOR_SMOKE_WHITE } from '@/foundation/constants/colours';
import { device } from '@/platform/device';

/** Size and style of the header. */

interface Size {
  width: number;
  height: number;
}

/**
 * Compared with both height and width, so a turned device still matches.
 */
const NOTCHED_SIDES = [812, 896, 844, 926, 780];
const isNotched = ({ width, height }: Size): boolean =>
  NOTCHED_SIDES.includes(height) || NOTCHED_SIDES.includes(width);

/**
 * Read once when the module loads; turning the device later does not change it.
 */
const { width: startWidth, height: startHeight } = device.windowSize();
const startedNotched =
  (startWidth === 375 && startHeight === 812) || (startWidth === 414 && startHeight === 896);

export const iPhoneX = (): boolean =>
  device.os === 'ios' && !device.isTablet() && isNotched(device.windowSize());

/**
 * On iOS the argument has no effect. Android gives 0 unless the caller passes false.
 */
export const getStatusBarHeight = (skipAndroid = true): number => {
  if (device.os === 'ios') return startedNotched && !device.isTablet() ? 44 : 20;
  return device.os === 'android' && !skipAndroid ? device.statusBarHeight() : 0;
};

export const appBarAndStatusBar = (
  platform: string = device.os,
  size: Size = device.windowSize(),
): { appBar: number; statusBar: number } => {
  if (platform !== 'ios') return { appBar: 56, statusBar: 0 };
  // Tablets get 30 even if a side matches the list.
  return { appBar: 44, statusBar: !device.isTablet() && isNotched(size) ? 44 : 30 };
};

export const getTopBarView = (
  platform: string = device.os,
  size: Size = device.windowSize(),
  modal = false,
) => {
  // An iOS modal gets a top margin of 10 in place of the status bar height and a bottom padding of
  // 15.
  const { appBar, statusBar } = appBarAndStatusBar(platform, size);
  const paddingOfModal = platform === 'android' ? 10 : 15;
  return {
    height: appBar,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    padding: 10,
    paddingBottom: modal ? paddingOfModal : 10,
    borderBottomWidth: 1,
    borderBottomColor: COLOR_SMOKE_WHITE,
    marginTop: modal && platform === 'ios' ? 10 : statusBar,
  } as const;
};
