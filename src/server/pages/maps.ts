/*
 * Turns positions, place ids and search text into map service addresses and reads the JSON that
 * comes back. Requests go through askMaps, which fills an address template and gives null on
 * failure; each reader then maps that null to its own empty value. Directions use Mapbox, place
 * search and details use Google, and geocoding picks one of the two by a flag.
 */
import {
  GOOGLE_GEOCODING,
  GOOGLE_GEOCODING_BY_KEY,
  GOOGLE_PLACE_API_PLACE_ID,
  GOOGLE_PLACE_SEARCH,
  MAPBOX_DIRECTION,
  MAPBOX_GEOCODING,
  MAPBOX_GEOCODING_BY_KEY,
} from '@/foundation/constants/mapServices';
import { NO, NOT_AVAILABLE } from '@/foundation/constants/values';
import { flags, isOn } from '@/foundation/state/flags';
import { fetchReply, replyOr } from '../request';

/** Directions, addresses and place search from the two map services. */

interface GoogleReply {
  readonly results?: readonly { readonly formatted_address?: string }[];
}

interface MapboxReply {
  readonly features?: readonly { readonly place_name?: string }[];
}

interface Routes {
  readonly routes?: readonly { readonly distance?: number; readonly duration?: number }[];
}

const fill = (template: string, values: Readonly<Record<string, string | number>>): string =>
  Object.entries(values).reduce(
    (address, [name, value]) => address.replace(`@${name}`, () => encodeURIComponent(value)),
    template,
  );

/**
 * No shape is passed, so Reply is only the caller's claim about the answer.
 */
export const askMaps = <Reply>(template: string, values: Readonly<Record<string, string | number>>) =>
  replyOr(fetchReply<Reply>('maps', fill(template, values)), null);

interface Way {
  /** In kilometres. */
  readonly distance: number;
  /** In minutes. */
  readonly duration: number;
}

/** Points have the form "longitude,latitude". */
export const getDirection = async (
  start_point: string,
  end_point: string,
): Promise<Way | typeof NOT_AVAILABLE> => {
  // Two numbers and a comma need at least three characters. Missing coordinates, as in ",", end
  // here without a request.
  if (start_point.length <= 2 || end_point.length <= 2) return NOT_AVAILABLE;
  const reply = await askMaps<Routes>(MAPBOX_DIRECTION, { start_point, end_point });
  const { distance, duration } = reply?.routes?.[0] ?? {};
  // Mapbox sends metres and seconds: 20400 and 1854 become 20.4 km and 30.9 minutes. A distance or
  // duration of 0 also counts as not available.
  return distance && duration ? { distance: distance / 1000, duration: duration / 60 } : NOT_AVAILABLE;
};

/** The address at a position, or `NO`. */
export const geocoding = async ({
  longitude,
  latitude,
}: {
  readonly longitude: number | string;
  readonly latitude: number | string;
}): Promise<string> => {
  const position = { long: longitude, lat: latitude };
  // An unset or empty key selects the address template without a key of its own.
  const key = flags.app_map_key ? String(flags.app_map_key) : undefined;
  if (isOn(flags.app_geocode_google)) {
    const reply = await askMaps<GoogleReply>(key ? GOOGLE_GEOCODING_BY_KEY(key) : GOOGLE_GEOCODING, position);
    return reply?.results?.[0]?.formatted_address ?? NO;
  }
  const reply = await askMaps<MapboxReply>(key ? MAPBOX_GEOCODING_BY_KEY(key) : MAPBOX_GEOCODING, position);
  return reply?.features?.[0]?.place_name ?? NO;
};

export interface PlaceSuggestion {
  readonly place_id?: string;
  readonly description: string;
}

/** Places whose name or address starts with the text. */
export const searchPlaces = async (text: string): Promise<readonly PlaceSuggestion[]> => {
  const reply = await askMaps<{ readonly predictions?: readonly PlaceSuggestion[] }>(GOOGLE_PLACE_SEARCH, {
    text,
  });
  return reply?.predictions ?? [];
};

export interface PlaceDetails {
  readonly formatted_address?: string;
  readonly name?: string;
  readonly website?: string;
  readonly url?: string;
  readonly geometry?: { readonly location?: { readonly lat?: number; readonly lng?: number } };
  readonly photos?: readonly { readonly photo_reference: string }[];
  readonly opening_hours?: { readonly weekday_text?: readonly string[] };
}

/** `undefined` if the request fails or the place is unknown. */
export const getPlaceDetails = async (place_id: string): Promise<PlaceDetails | undefined> => {
  // The id is already put into the address by the template function, so there is nothing left to
  // fill in.
  const reply = await askMaps<{ readonly result?: PlaceDetails }>(GOOGLE_PLACE_API_PLACE_ID(place_id), {});
  return reply?.result;
};
