/*
 * Checks the scaling against one wide picture, with boxes that set a size, a maximum, both or
 * neither.
 */
import { expect, it } from 'vitest';
import { fitBox } from './fitBox';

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

// Dividing by zero gives an infinite scale, which `fitBox` replaces with 1, so the size stays 0.
it('returns a size of zero for a picture without one', () => {
  expect(fitBox({ width: 0, height: 0 }, { width: 200, height: 200 })).toEqual({ width: 0, height: 0 });
});
