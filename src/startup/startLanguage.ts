import { currentLanguage } from '@/foundation/state/currentLanguage';
import { readPreference } from '@/storage/access/userPreferences';

/** The language that the user chose on this device; nothing can be drawn before. */
export const startLanguage = (): void => currentLanguage.setLang(readPreference('language'));
