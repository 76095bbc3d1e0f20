/*
 * Checks when and how far `labelSize` shrinks a text.
 */
import { expect, it } from 'vitest';
import { labelSize } from './labelSize';

// Twenty letters take 20 × 0.5476 = 10.952 em, and 100 / 10.952 gives 9.13.
it.each([
  ['a text that fits keeps its size', 'ten signs.', 100, 16],
  ['a longer one shrinks', 'twenty signs in here', 100, 9.13],
  ['Chinese characters take more room', '马来西亚贸易公司', 100, 12.5],
  ['no text', '', 100, 16],
  ['no width', 'twenty signs in here', undefined, 16],
])('%s', (_case, text, width, size) => {
  expect(labelSize(text, 16, width)).toBeCloseTo(size, 2);
});
