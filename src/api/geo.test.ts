/*
 * Guards the centre against plain averaging: 179 and -177 would give 1, not -179.
 */
import { expect, test } from 'vitest';
import { getLatLngCenter } from './geo';

test('the centre is correct across the date line', () => {
  const [latitude, longitude] = getLatLngCenter([
    [0, 179],
    [0, -177],
  ]);
  expect(latitude).toBeCloseTo(0);
  expect(longitude).toBeCloseTo(-179);
});
