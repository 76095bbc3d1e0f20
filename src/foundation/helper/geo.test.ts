/*
 * Checks distances against a known pair of cities, and which map links give coordinates.
 */
import { expect, test } from 'vitest';
import { distanceBetweenCoordinates, getWhatsappLocation } from './geo';

const kualaLumpur = { latitude: 3.139, longitude: 101.6869 };
const penang = { latitude: 5.4141, longitude: 100.3288 };

test('distances are measured along the surface', () => {
  // With 0 digits, a difference below 0.5 km passes.
  expect(distanceBetweenCoordinates(kualaLumpur, penang)).toBeCloseTo(294.2, 0);
  expect(distanceBetweenCoordinates(penang, penang)).toBe(0);
});

// Parameters after "&" are ignored, but a third value after a comma makes the link unusable. The
// coordinates stay text, as written in the link.
test.each([
  ['https://maps.google.com/?q=3.1,101.6', { latitude: '3.1', longitude: '101.6' }],
  ['https://maps.google.com/?q=3.1,101.6&z=17', { latitude: '3.1', longitude: '101.6' }],
  ['https://maps.google.com/?q=3.1,101.6,17', false],
  ['https://maps.google.com/?q=Ampang, Selangor', false],
  ['12 Jalan Ampang', false],
])('getWhatsappLocation reads %s', (link, position) => {
  expect(getWhatsappLocation(link)).toEqual(position);
});
