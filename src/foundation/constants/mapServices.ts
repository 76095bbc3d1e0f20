import { config } from '@/config';

/** Addresses of the map services. Replace "@lat", "@long" and the like with values. */

const positionOnMapbox = `${config.mapboxAddress}geocoding/v5/mapbox.places/@long,@lat.json`;
const geocodeOnGoogle = `${config.googleMapsAddress}maps/api/geocode/json`;

export const MAPBOX_GEOCODING_BY_KEY = (token: string): string => `${positionOnMapbox}?access_token=${token}`;
export const MAPBOX_GEOCODING = MAPBOX_GEOCODING_BY_KEY(config.mapboxKey);
export const MAPBOX_GEOCODING_PLACE = `${config.mapboxAddress}geocoding/v5/mapbox.places/@place.json?access_token=${config.mapboxKey}`;
/** Points have the form "longitude,latitude". */
export const MAPBOX_DIRECTION = `${config.mapboxAddress}directions/v5/mapbox/driving-traffic/@start_point;@end_point?geometries=polyline6&approaches=unrestricted;curb&waypoints=0;1&access_token=${config.mapboxKey}`;

/** Tokens for map views, chosen by the day of the month. */
export const [
  MAPBOX_KEY_1 = config.mapboxKey,
  MAPBOX_KEY_2 = config.mapboxKey,
  MAPBOX_KEY_3 = config.mapboxKey,
  MAPBOX_KEY_4 = config.mapboxKey,
] = config.mapboxViewKeys;

export const GOOGLE_GEOCODING_BY_KEY = (key: string): string =>
  `${geocodeOnGoogle}?key=${key}&latlng=@lat,@long&language=en-gb`;
export const GOOGLE_GEOCODING = GOOGLE_GEOCODING_BY_KEY(config.googleMapsKey);
export const GOOGLE_GEOCODING_PLACE = `${geocodeOnGoogle}?key=${config.googleMapsKey}&address=@place&language=en-gb&components=country:my`;

/** Key for searching places and their photos. */
export const GOOGLE_PLACE_API = config.googlePlaceSearchKey;
export const GOOGLE_PLACE_SEARCH = `${config.googleMapsAddress}maps/api/place/autocomplete/json?key=${GOOGLE_PLACE_API}&input=@text&language=en&components=country:my`;
export const GOOGLE_PLACE_API_PLACE_ID = (placeId: string): string =>
  `${config.googleMapsAddress}maps/api/place/details/json?key=${config.googlePlaceDetailsKey}&placeid=${encodeURIComponent(placeId)}&fields=formatted_address,geometry,name,photos,url,website,opening_hours`;
export const GOOGLE_PLACE_IMAGE = (photoReference: string): string =>
  `${config.googleMapsAddress}maps/api/place/photo?photoreference=${encodeURIComponent(photoReference)}&sensor=false&maxheight=800&maxwidth=800&key=${GOOGLE_PLACE_API}`;
