import { PREF_LANG } from '@/foundation/constants/keys';
import { LANG_EN } from '@/foundation/constants/values';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { deviceStore } from '@/platform/deviceStore';

/** The language that the user chose on this device; nothing can be drawn before. */
export const startLanguage = (): void => currentLanguage.setLang(deviceStore.get(PREF_LANG) || LANG_EN);
