import { config } from '@/config';
import { MAPBOX_KEY_1, MAPBOX_KEY_2, MAPBOX_KEY_3, MAPBOX_KEY_4 } from '@/foundation/constants/mapServices';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';

/** Each token is used for a part of the month, up to the given day. */
const TOKENS = [
  { until: 7, token: MAPBOX_KEY_1 },
  { until: 14, token: MAPBOX_KEY_2 },
  { until: 21, token: MAPBOX_KEY_3 },
  { until: 31, token: MAPBOX_KEY_4 },
];

export const mapToken = (date: Date, tokens = TOKENS): string =>
  tokens.find(({ until }) => date.getDate() <= until)?.token ?? '';

const MISSING = {
  en: { text: 'The map can’t be loaded. Check the connection.' },
  zh: { text: '无法载入地图，请检查网络。' },
} as const;

export interface MapTiles {
  readonly address: string;
  /** Shown when no tiles can be loaded. */
  readonly missing: string;
}

/** The URL template of the map tiles. "{token}" in the setting is replaced by the token of the day. */
export const mapTiles = (): MapTiles => ({
  address: config.tileAddress.replace('{token}', () => encodeURIComponent(mapToken(new Date()))),
  missing: inCurrentLanguage(MISSING).text,
});
