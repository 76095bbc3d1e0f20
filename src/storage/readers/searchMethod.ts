import { PREF_SEARCH_OPT_MFS, PREF_SEARCH_OPT_QSA } from '@/foundation/constants/preferenceValues';
import { flags, isOn } from '@/foundation/state/flags';
import { readPreference, storePreference } from '../access/userPreferences';

/**
 * The user's search method. The company's default is stored on first use, so that a later change of it has no
 * effect.
 */
export const searchMethod = (): string => {
  const chosen = readPreference('searchMethod');
  if (chosen) return chosen;
  const usual = isOn(flags.app_product_lumosearch) ? PREF_SEARCH_OPT_QSA : PREF_SEARCH_OPT_MFS;
  storePreference('searchMethod', usual);
  return usual;
};
