import { YES } from '@/foundation/constants/values';
import { readPreference, storePreference } from '@/storage/access/userPreferences';

/** Search preferences on this device. The options page changes them. */

export interface SearchOptions {
  /** Restores the search text when the screen opens again. */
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
    // These two options exclude each other.
    if (isOn) storePreference(option === 'deepSearch' ? 'randomSearch' : 'deepSearch', false);
  }
};

/** The text of the last search. The value `YES` only means that the option is on. */
export const rememberedText = (): string => {
  const text = readPreference('savedSearch') ?? '';
  return text === YES ? '' : text;
};

export const rememberText = (text: string): void => storePreference('savedSearch', text);
