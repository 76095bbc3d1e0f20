import { EMPTY } from '@/foundation/constants/values';
import { getLastLocation } from '@/storage/access/deviceWriters';
import { NOWHERE, type Place } from './visit';

/** Older positions tell where somebody was before, not where he is. */
const FRESH = 5 * 60 * 1000;

/** Where the salesperson was just now, as far as the phone has noted it. */
export const freshPlace = async (): Promise<Place> => {
  const { latitude, longitude, updated_at } = await getLastLocation();
  const isFresh = updated_at && Date.now() - updated_at.getTime() < FRESH;
  return isFresh ? { latitude: latitude ?? 0, longitude: longitude ?? 0, name: EMPTY } : NOWHERE;
};
