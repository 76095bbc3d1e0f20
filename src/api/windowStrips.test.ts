/*
 * Runs window sizes through `windowShape` and then both strip functions, so a change in either
 * module can break these cases.
 */
import { expect, it } from 'vitest';
import { windowShape } from '@/widgets/windowShape';
import { bottomStrip, topStrip } from './windowStrips';

// Android at 896 × 414 is in landscape and still counts as notched, while web at 390 × 844
// doesn't.
it.each([
  ['ios', 390, 844, { notched: true, top: 30, bottom: 34 }],
  ['ios', 375, 812, { notched: true, top: 0, bottom: 24 }],
  ['android', 375, 812, { notched: false, top: 20, bottom: 0 }],
  ['android', 896, 414, { notched: true, top: 0, bottom: 24 }],
  ['ios', 360, 640, { notched: false, top: 20, bottom: 0 }],
  ['web', 390, 844, { notched: false, top: 20, bottom: 0 }],
] as const)('keeps the insets of a %s window of %d × %d free', (os, width, height, strips) => {
  const shape = windowShape({ os, width, height });
  expect({ notched: shape.notched, top: topStrip(shape), bottom: bottomStrip(shape) }).toEqual(strips);
});
