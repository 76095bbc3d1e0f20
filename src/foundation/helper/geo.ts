/*
 * Measures distances between positions and, independently, reads coordinates from map links. Those
 * come as text and need converting before they can be measured.
 */
import type { Position } from '@/platform/location';

const EARTH_RADIUS_KM = 6371;

export const degreesToRadians = (degrees: number): number => (degrees * Math.PI) / 180;

/** Distance along the Earth's surface in kilometres. */
export const distanceBetweenCoordinates = (from: Position, to: Position): number => {
  const halfLatitude = degreesToRadians(to.latitude - from.latitude) / 2;
  const halfLongitude = degreesToRadians(to.longitude - from.longitude) / 2;
  // The haversine formula: this is the square of half the straight line between both points on a
  // sphere of radius 1, from 0 for the same place to 1 for opposite ones.
  const chord =
    Math.sin(halfLatitude) ** 2 +
    Math.sin(halfLongitude) ** 2 *
      Math.cos(degreesToRadians(from.latitude)) *
      Math.cos(degreesToRadians(to.latitude));
  return 2 * EARTH_RADIUS_KM * Math.atan2(Math.sqrt(chord), Math.sqrt(1 - chord));
};

/**
 * `Number('')` is 0, so without the first check a missing coordinate would pass as 0.
 */
const isNumber = (text: string): boolean => text.trim() !== '' && Number.isFinite(Number(text));

/** Returns the coordinates in a shared map link; false if it has none. */
export const getWhatsappLocation = (link: string): { latitude: string; longitude: string } | false => {
  // A link without "?q=" leaves an empty query, which `isNumber` then refuses.
  const [query = ''] = (link.split('?q=')[1] ?? '').split('&');
  const [latitude = '', longitude = '', ...rest] = query.split(',');
  if (rest.length > 0 || !isNumber(latitude) || !isNumber(longitude)) return false;
  return { latitude, longitude };
};
