import { parseJson } from '@/foundation/helper/parseJson';
import { isObjEmpty } from '@/foundation/helper/values';

export interface OpeningDay {
  day: string;
  hour: string;
}

export interface Place {
  /** A link, or an address to search for on the map. */
  url: string;
  website: string;
  geometry: { latitude?: number | string; longitude?: number | string };
  formatted_address: string;
  photos: readonly string[] | '';
  name: string;
  operating_days: readonly OpeningDay[];
  /** Whether it was made from a place record rather than plain text. */
  isObject: boolean;
}

export const PreviewModel: Readonly<Place> = {
  url: '',
  website: '',
  geometry: { latitude: 0, longitude: 0 },
  formatted_address: '',
  photos: [],
  name: '',
  operating_days: [],
  isObject: true,
};

export const ComposeModel = { str: '', obj: {} } as const;

type PlaceModel = object | string | number;

const isRecord = (value: unknown): value is object => typeof value === 'object' && !isObjEmpty(value);

/** Prefers the stored place to the stored address, unless it is empty. */
export const Compose = ({
  str,
  obj,
}: {
  str?: string | null;
  obj?: unknown;
}): { model: PlaceModel; compose: true } => {
  const parsed = parseJson(obj);
  const record = [obj, parsed].find(isRecord);
  const isText = typeof obj === 'string' && obj !== '' && typeof parsed !== 'object';
  const model = record ?? (isText ? obj : str || '');
  return { model, compose: true };
};

/** Returns the data for the place card. */
export const MakePreviewModel = ({ model }: { model: PlaceModel }): Place => {
  if (typeof model !== 'object') {
    return { ...PreviewModel, url: String(model), geometry: {}, photos: '', isObject: false };
  }
  // Selects the displayed fields. Unknown values are null and keep their defaults.
  const known = Object.entries(model).filter(([, value]) => value !== null);
  const place: Place = { ...PreviewModel, ...Object.fromEntries(known) };
  const { url, website, geometry, formatted_address, photos, name, operating_days } = place;
  return { url, website, geometry, formatted_address, photos, name, operating_days, isObject: true };
};

const saysSomething = (value: unknown): boolean =>
  (typeof value === 'string' || typeof value === 'object') && !isObjEmpty(value);

/** Coordinates alone don't count as content. */
export const isEmptyPlace = ({ geometry, isObject: _kind, ...others }: Place): boolean =>
  ![...Object.values(others), geometry?.latitude, geometry?.longitude].some(saysSomething);
