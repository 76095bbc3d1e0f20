import { device } from '@/platform/device';
import { windowShape } from './windowShape';

/** Insets for the notch and home indicator, from the window size at start-up. */

export const shape = windowShape({ os: device.os, ...device.windowSize() });

export const iPhoneXExists = (): boolean => shape.notched;
