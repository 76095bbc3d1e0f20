/*
 * Answers geocoding, place search, place details and directions from the table of towns alone. The
 * path selects the kind of answer, and whatever no earlier branch takes is treated as geocoding.
 * Points are held latitude first and turned around where a format puts longitude first.
 */
import { TOWNS } from './data/profile';

/** Simulated map services that use straight lines and the nearest town. */

type Point = [latitude: number, longitude: number];

/** The distance in metres. */
function distance([latitude, longitude]: Point, [toLatitude, toLongitude]: Point): number {
  const degree = 111_320;
  // Degrees of longitude shrink towards the poles, by half at latitude 60. Using one latitude for
  // both points is an approximation that suits short distances.
  const across = (toLongitude - longitude) * Math.cos((latitude * Math.PI) / 180);
  return Math.hypot(toLatitude - latitude, across) * degree;
}

function nearestTown(point: Point): string {
  const towns = Object.entries(TOWNS).map(
    ([name, [latitude, longitude, state]]) =>
      [distance(point, [latitude, longitude]), `${name}, ${state}, Malaysia`] as const,
  );
  return towns.sort(([one], [other]) => one - other)[0]?.[1] ?? '';
}

function find(place: string): Point {
  const text = place.toLowerCase();
  // The first match in table order wins; text without a town name gets the fixed point below.
  const found = Object.entries(TOWNS).find(([name]) => text.includes(name.toLowerCase()));
  return found ? [found[1][0], found[1][1]] : [3.139, 101.6869];
}

const numbers = (text: string) => text.split(',').map(Number);

const addressOf = (town: string): string => `${town}, ${TOWNS[town]?.[2]}, Malaysia`;

/** Only towns can be searched. */
function findPlaces(text = '') {
  // Empty text matches every town. The town name doubles as the place_id, which describePlace uses
  // as its key.
  const found = Object.keys(TOWNS).filter((town) => town.toLowerCase().includes(text.toLowerCase()));
  return { predictions: found.map((town) => ({ place_id: town, description: addressOf(town) })) };
}

function describePlace(town = '') {
  const [lat, lng] = TOWNS[town] ?? [];
  if (lat === undefined) return {};
  const weekday_text = ['Monday: 9:00 AM – 5:00 PM', 'Sunday: Closed'];
  return {
    result: {
      name: town,
      formatted_address: addressOf(town),
      geometry: { location: { lat, lng } },
      url: `https://maps.example/?q=${lat},${lng}`,
      opening_hours: { weekday_text },
    },
  };
}

export function answerMap(path: string, query: Record<string, string>): unknown {
  if (path.includes('/place/autocomplete')) return findPlaces(query.input);
  if (path.includes('/place/details')) return describePlace(query.placeid);
  const last = decodeURIComponent(path.split('/').at(-1) ?? '').replace(/\.json$/, '');
  if (path.includes('/directions/')) {
    // Points come longitude first, as in "101.5,3.1;101.7,3.1". A missing point becomes 0,0.
    const [[longitude = 0, latitude = 0] = [], [toLongitude = 0, toLatitude = 0] = []] = last
      .split(';')
      .map(numbers);
    // Roads are taken as 1.3 times the straight line, at 11 metres per second: 10,000 m gives
    // 13,000 m and 1182 s. Identical points give no route.
    const metres = Math.round(1.3 * distance([latitude, longitude], [toLatitude, toLongitude]));
    return { routes: metres ? [{ distance: metres, duration: Math.round(metres / 11) }] : [] };
  }
  const place = query.latlng ?? query.address ?? last;
  // Text such as "Ipoh" parses to NaN, and so does a missing second number; either sends the place
  // to the search by name.
  const [first = Number.NaN, second = Number.NaN] = numbers(place);
  const given = Number.isFinite(first) && Number.isFinite(second);
  // One service sends the latitude first, the other the longitude.
  const [latitude, longitude] = !given ? find(place) : query.latlng ? [first, second] : [second, first];
  const name = nearestTown([latitude, longitude]);
  if (path.startsWith('/google/')) {
    const location = { lat: latitude, lng: longitude };
    return { results: [{ formatted_address: name, geometry: { location } }] };
  }
  const coordinates = [longitude, latitude];
  return { features: [{ place_name: name, center: coordinates, geometry: { coordinates } }] };
}
