/*
 * Asks a geocoding service for the position of an address. `getCustLongLat` uses Google or Mapbox
 * depending on a flag, while `getLongLatAsync` uses Mapbox regardless of it. Both answer `NA`
 * without a request and take only the first match.
 */
import { GOOGLE_GEOCODING_PLACE, MAPBOX_GEOCODING_PLACE } from '@/foundation/constants/mapServices';
import { NA, NO } from '@/foundation/constants/values';
import { jstring } from '@/foundation/JString';
import { flags, isOn } from '@/foundation/state/flags';
import { askMaps } from '@/server/pages/maps';

/** Finds the position of an address as [longitude, latitude]; `NO` if it is unknown. */

type Position = readonly [longitude: number, latitude: number];

/**
 * Every level is optional, so that a reply without a match falls through the `?.` chain to `NO`.
 */
interface GoogleReply {
  readonly results?: readonly {
    readonly geometry?: { readonly location?: { readonly lng: number; readonly lat: number } };
  }[];
}

interface MapboxReply {
  readonly features?: readonly { readonly center?: Position }[];
}

/**
 * Mapbox already returns its centre as longitude, latitude, so the pair is passed on unchanged.
 */
const onMapbox = async (place: string): Promise<Position | typeof NO> =>
  (await askMaps<MapboxReply>(MAPBOX_GEOCODING_PLACE, { place }))?.features?.[0]?.center ?? NO;

export const getCustLongLat = async (address: string): Promise<Position | typeof NO> => {
  if (address === NA) return NO;
  const place = jstring(address).removeSpecialChar().str;
  if (!isOn(flags.app_geocode_google)) return onMapbox(place);
  const reply = await askMaps<GoogleReply>(GOOGLE_GEOCODING_PLACE, { place });
  const location = reply?.results?.[0]?.geometry?.location;
  // Google names its coordinates; they are put in the same order as Mapbox's, longitude first.
  return location ? [location.lng, location.lat] : NO;
};

/** Characters with a special meaning in the service's URL. */
const MARKS = /[`"~!@#$%^&*()_|+\-=?;:',.<>{}[\]\\/]/g;

/**
 * Marks become spaces instead of vanishing, which keeps words apart: 'Lot 5,Main' is sent as 'Lot
 * 5 Main'.
 */
export const getLongLatAsync = async (address: string): Promise<Position | typeof NO> =>
  address === NA ? NO : onMapbox(address.replaceAll('  ', ' ').replace(MARKS, ' '));

export const getLongLat = getLongLatAsync;
