/*
 * Checks two calculations: the font size at which a label fits its width, and the size of a
 * picture within a box.
 */
import { expect, it } from 'vitest';
import { fitBox } from './fitBox';
import { labelSize } from './labelSize';

it.each([
  ['a text that fits keeps its size', 'ten signs.', 100, 16],
  ['a longer one shrinks', 'twenty signs in here', 100, 9.13],
  ['Chinese characters take more room', '马来西亚贸易公司', 100, 12.5],
  ['no text', '', 100, 16],
  ['no width', 'twenty signs in here', undefined, 16],
])('%s', (_case, text, width, size) => {
  // Compares to two decimals, as shrunk sizes such as 9.13 are rounded here.
  expect(labelSize(text, 16, width)).toBeCloseTo(size, 2);
});

// The ratio of 2 : 1 must survive. A height of 250 would need a width of 500, so a `maxWidth` of
// 400 wins and the height drops to 200.
it.each([
  [
    { width: 200, height: 200 },
    { width: 200, height: 100 },
  ],
  [
    { width: 200, maxHeight: 50 },
    { width: 100, height: 50 },
  ],
  [
    { height: 250, maxWidth: 400 },
    { width: 400, height: 200 },
  ],
  [
    { maxWidth: 800, maxHeight: 100 },
    { width: 200, height: 100 },
  ],
  [{}, { width: 1000, height: 500 }],
])('fits a picture of 1000 × 500 into %o', (box, size) => {
  expect(fitBox({ width: 1000, height: 500 }, box)).toEqual(size);
});

// Sides of zero have no ratio; the result must still be 0 × 0 and not NaN.
it('gives a picture without a size none', () => {
  expect(fitBox({ width: 0, height: 0 }, { width: 200, height: 200 })).toEqual({ width: 0, height: 0 });
});
