import { YES } from '@/foundation/constants/values';
import { readPreference, storePreference } from '@/storage/access/userPreferences';

/** How somebody likes to search on this device; the options page changes it. */

export interface SearchOptions {
  /** The search text outlasts the screen. */
  readonly saveSearch: boolean;
  readonly showImage: boolean;
  readonly deepSearch: boolean;
  readonly randomSearch: boolean;
}

export type SearchOption = keyof SearchOptions;

export const searchOptions = (): SearchOptions => ({
  saveSearch: readPreference('savedSearch') !== undefined,
  showImage: readPreference('searchImages'),
  deepSearch: readPreference('deepSearch'),
  randomSearch: readPreference('randomSearch') && !readPreference('deepSearch'),
});

export const keepSearchOption = (option: SearchOption, isOn: boolean): void => {
  if (option === 'saveSearch') storePreference('savedSearch', isOn ? YES : undefined);
  else if (option === 'showImage') storePreference('searchImages', isOn);
  else {
    storePreference(option, isOn);
    // Each of these two ways to search turns the other off.
    if (isOn) storePreference(option === 'deepSearch' ? 'randomSearch' : 'deepSearch', false);
  }
};

/** The text of the last search; none while only the wish to remember one is kept. */
export const rememberedText = (): string => {
  const text = readPreference('savedSearch') ?? '';
  return text === YES ? '' : text;
};

export const rememberText = (text: string): void => storePreference('savedSearch', text);
