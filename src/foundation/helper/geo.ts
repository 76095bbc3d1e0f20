import type { Position } from '@/platform/location';

const EARTH_RADIUS_KM = 6371;

export const degreesToRadians = (degrees: number): number => (degrees * Math.PI) / 180;
const radiansToDegrees = (radians: number): number => (radians * 180) / Math.PI;

/** Distance along the Earth's surface in kilometres. */
export const distanceBetweenCoordinates = (from: Position, to: Position): number => {
  const halfLatitude = degreesToRadians(to.latitude - from.latitude) / 2;
  const halfLongitude = degreesToRadians(to.longitude - from.longitude) / 2;
  const chord =
    Math.sin(halfLatitude) ** 2 +
    Math.sin(halfLongitude) ** 2 *
      Math.cos(degreesToRadians(from.latitude)) *
      Math.cos(degreesToRadians(to.latitude));
  return 2 * EARTH_RADIUS_KM * Math.atan2(Math.sqrt(chord), Math.sqrt(1 - chord));
};

type Point = readonly [latitude: number, longitude: number];

/** Calculated on the sphere, so that it also works across the date line. */
export const getLatLngCenter = (points: readonly Point[]): [latitude: number, longitude: number] => {
  let x = 0;
  let y = 0;
  let z = 0;
  for (const [latitude, longitude] of points) {
    const [phi, lambda] = [degreesToRadians(latitude), degreesToRadians(longitude)];
    x += Math.cos(phi) * Math.cos(lambda);
    y += Math.cos(phi) * Math.sin(lambda);
    z += Math.sin(phi);
  }
  return [radiansToDegrees(Math.atan2(z, Math.hypot(x, y))), radiansToDegrees(Math.atan2(y, x))];
};

const isNumber = (text: string): boolean => text.trim() !== '' && Number.isFinite(Number(text));

/** Returns the coordinates in a shared map link; false if it has none. */
export const getWhatsappLocation = (link: string): { latitude: string; longitude: string } | false => {
  const [query = ''] = (link.split('?q=')[1] ?? '').split('&');
  const [latitude = '', longitude = '', ...rest] = query.split(',');
  if (rest.length > 0 || !isNumber(latitude) || !isNumber(longitude)) return false;
  return { latitude, longitude };
};
