/*
 * Turns the details of a place into the record stored with a job. Missing texts become empty
 * strings and missing lists empty lists, while `website` and `url` are left out when they are
 * absent or empty.
 */
import { GOOGLE_PLACE_IMAGE } from '@/foundation/constants/mapServices';
import type { PlaceDetails } from '@/server/pages/maps';
import type { OpeningDay } from '@/widgets/place/place';

/** A place as stored with a job. */
export interface SitePlaceDesc {
  readonly formatted_address?: string;
  readonly name?: string;
  /**
   * A coordinate is 0 if the place comes without it.
   */
  readonly geometry: { readonly latitude: number; readonly longitude: number };
  readonly website?: string;
  readonly url?: string;
  readonly photos: readonly string[];
  readonly operating_days: readonly OpeningDay[];
}

/** "Monday: 9:00 AM – 5:00 PM". */
const openingDay = (line: string): OpeningDay => {
  // Only the first colon separates the day from the hours, since times contain colons too: the
  // example above gives "MONDAY" and "9:00 AM – 5:00 PM".
  const colon = line.indexOf(':');
  const tidy = (text: string): string => text.trim().toUpperCase();
  return { day: tidy(line.slice(0, colon)), hour: tidy(line.slice(colon + 1)) };
};

export const sitePlaceDesc = (place: PlaceDetails): SitePlaceDesc => {
  const { formatted_address, name, website, url, geometry, photos = [], opening_hours } = place;
  return {
    formatted_address: formatted_address ?? '',
    name: name ?? '',
    geometry: { latitude: geometry?.location?.lat ?? 0, longitude: geometry?.location?.lng ?? 0 },
    ...(website && { website }),
    ...(url && { url }),
    photos: photos.map(({ photo_reference }) => GOOGLE_PLACE_IMAGE(photo_reference)),
    operating_days: (opening_hours?.weekday_text ?? []).map(openingDay),
  };
};
