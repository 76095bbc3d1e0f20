import { currentLanguage } from '@/foundation/state/currentLanguage';

/** Asks for a page in the language of the app, which may differ from that of the device. */
export const readersLanguage = (): { readonly 'Accept-Language': string } => ({
  'Accept-Language': currentLanguage.getLang(),
});
