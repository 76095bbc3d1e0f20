/*
 * Averages geographic points by turning each into a unit vector, summing the vectors and reading
 * the direction of the sum back as degrees.
 */
import { degreesToRadians } from '@/foundation/helper/geo';

const radiansToDegrees = (radians: number): number => (radians * 180) / Math.PI;

type Point = readonly [latitude: number, longitude: number];

/** Calculated on the sphere, so that it also works across the date line. */
export const getLatLngCenter = (points: readonly Point[]): [latitude: number, longitude: number] => {
  // Only the direction counts, so the sum isn't divided by the number of points. Longitudes 179
  // and -179 on the equator add up to x ≈ -2, y ≈ 0, which gives about 180 and not 0. An empty
  // list gives [0, 0].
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
