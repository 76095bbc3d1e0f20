import { PREF_SEARCH_OPT_MFS, PREF_SEARCH_OPT_QSA } from '@/foundation/constants/preferenceValues';
import { flags, isOn } from '@/foundation/state/flags';
import { readPreference, storePreference } from '../access/userPreferences';

/** How products are searched. The company's default is stored when it is first needed, so that it stays. */
export const searchMethod = (): string => {
  const chosen = readPreference('searchMethod');
  if (chosen) return chosen;
  const usual = isOn(flags.app_product_lumosearch) ? PREF_SEARCH_OPT_QSA : PREF_SEARCH_OPT_MFS;
  storePreference('searchMethod', usual);
  return usual;
};
