import { EMPTY } from '@/foundation/constants/values';
import { getLastLocation } from '@/storage/access/deviceWriters';
import { NOWHERE, type Place } from './visit';

/** Positions older than this may be from a previous place. */
const FRESH = 5 * 60 * 1000;

/** The last known position, or `NOWHERE` if it is too old. */
export const freshPlace = async (): Promise<Place> => {
  const { latitude, longitude, updated_at } = await getLastLocation();
  const isFresh = updated_at && Date.now() - updated_at.getTime() < FRESH;
  return isFresh ? { latitude: latitude ?? 0, longitude: longitude ?? 0, name: EMPTY } : NOWHERE;
};
