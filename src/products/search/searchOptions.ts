import {
  KEY_DEEP_SEARCH,
  KEY_RANDOM_SEARCH,
  KEY_SAVE_SEARCH,
  KEY_SEARCH_IMAGE,
} from '@/foundation/constants/keys';
import { NOT_EXIST, YES } from '@/foundation/constants/values';
import { setAsyncKey } from '@/foundation/helper/deviceValues';
import { deviceStore } from '@/platform/deviceStore';

/** How somebody likes to search on this device; the options page changes it. */

const KEYS = {
  /** The search text outlasts the screen. */
  saveSearch: KEY_SAVE_SEARCH,
  showImage: KEY_SEARCH_IMAGE,
  deepSearch: KEY_DEEP_SEARCH,
  randomSearch: KEY_RANDOM_SEARCH,
} as const;

export type SearchOption = keyof typeof KEYS;
export type SearchOptions = Readonly<Record<SearchOption, boolean>>;

const isKept = (key: string): boolean => (deviceStore.get(key) || NOT_EXIST) !== NOT_EXIST;

export const searchOptions = (): SearchOptions => ({
  saveSearch: isKept(KEYS.saveSearch),
  showImage: isKept(KEYS.showImage),
  deepSearch: isKept(KEYS.deepSearch),
  randomSearch: isKept(KEYS.randomSearch) && !isKept(KEYS.deepSearch),
});

/** Each of these two ways to search turns the other off. */
const OPPOSITES: { readonly [Option in SearchOption]?: SearchOption } = {
  deepSearch: 'randomSearch',
  randomSearch: 'deepSearch',
};

export const keepSearchOption = (option: SearchOption, isOn: boolean): void => {
  setAsyncKey(KEYS[option], isOn ? YES : NOT_EXIST);
  const opposite = OPPOSITES[option];
  if (isOn && opposite) setAsyncKey(KEYS[opposite], NOT_EXIST);
};

/** The text of the last search; none while only the wish to remember one is kept. */
export const rememberedText = (): string => {
  const text = deviceStore.get(KEYS.saveSearch) || NOT_EXIST;
  return text === NOT_EXIST || text === YES ? '' : text;
};

export const rememberText = (text: string): void => setAsyncKey(KEYS.saveSearch, text);
