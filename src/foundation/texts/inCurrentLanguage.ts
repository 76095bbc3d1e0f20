import { currentLanguage } from '../state/currentLanguage';

type OwnTexts<Key extends string> = Readonly<Record<'en' | 'zh', Readonly<Record<Key, string>>>>;

/** The texts in the current language, English by default. */
export const inCurrentLanguage = <Key extends string>(own: OwnTexts<Key>): Readonly<Record<Key, string>> =>
  own[currentLanguage.getLang() === 'zh' ? 'zh' : 'en'];
