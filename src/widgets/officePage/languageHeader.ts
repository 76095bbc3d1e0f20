import { currentLanguage } from '@/foundation/state/currentLanguage';

/** Requests a page in the app's language, which may differ from the device's. */
export const languageHeader = (): { readonly 'Accept-Language': string } => ({
  'Accept-Language': currentLanguage.getLang(),
});
