import type { ReactNode } from 'react';
import { View } from 'react-native';
import { device } from '@/platform/device';
import { COLUMN } from '@/widgets/column';
import { shape } from '@/widgets/ForceInset';
import { bottomStrip, topStrip } from './windowStrips';

/** Window width and safe areas. */

export const sliderWidth = Math.min(device.windowSize().width, COLUMN);

export const ifIphone12 = (): boolean => shape.later;

export const ifIphoneX = <Notched, Other>(notched: Notched, other: Other): Notched | Other =>
  shape.notched ? notched : other;

export const getStatusBarHeight = (): number =>
  device.os === 'ios' ? topStrip(shape) : device.statusBarHeight();

export const getBottomSpace = (): number => bottomStrip(shape);

/**
 * Fills its parent and adds padding for the safe areas. Screens don't need it, because the frame already does
 * this.
 */
export const AppWrapper = ({ children }: { children?: ReactNode }) => (
  <View style={{ flex: 1, paddingTop: getStatusBarHeight(), paddingBottom: getBottomSpace() }}>
    {children}
  </View>
);
