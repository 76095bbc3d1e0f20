import { currentLanguage } from '../state/currentLanguage';

type OwnTexts<Key extends string> = Readonly<Record<'en' | 'zh', Readonly<Record<Key, string>>>>;

/** The texts that a part of the app has beyond the shared ones; English where the language has none. */
export const inCurrentLanguage = <Key extends string>(own: OwnTexts<Key>): Readonly<Record<Key, string>> =>
  own[currentLanguage.getLang() === 'zh' ? 'zh' : 'en'];
