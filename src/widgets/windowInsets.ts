import { device } from '@/platform/device';
import { bottomStrip, topStrip, windowShape } from './windowShape';

/** The strips that a phone's notch and home indicator take, by the window at start-up. */
export const windowInsets = (laterHeights: readonly number[]) => {
  const shape = windowShape({ os: device.os, ...device.windowSize() }, laterHeights);
  return {
    iPhoneXExists: (): boolean => shape.notched,
    ifIphone12: (): boolean => shape.later,
    ifIphoneX: <Notched, Other>(notched: Notched, other: Other): Notched | Other =>
      shape.notched ? notched : other,
    getStatusBarHeight: (): number => {
      if (device.os === 'ios') return topStrip(shape);
      return device.os === 'android' ? device.statusBarHeight() : 0;
    },
    getBottomSpace: (): number => bottomStrip(shape),
  };
};
