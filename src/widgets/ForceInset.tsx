import { device } from '@/platform/device';
import { windowShape } from './windowShape';

/** The strips that a phone's notch and home indicator take, by the window at start-up. */

export const shape = windowShape({ os: device.os, ...device.windowSize() });

export const iPhoneXExists = (): boolean => shape.notched;
