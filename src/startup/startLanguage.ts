import { currentLanguage } from '@/foundation/state/currentLanguage';
import { readPreference } from '@/storage/access/userPreferences';

/** Sets the language chosen on this device. Call it before anything is rendered. */
export const startLanguage = (): void => currentLanguage.setLang(readPreference('language'));
