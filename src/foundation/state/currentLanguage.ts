import { EVENT_LANGUAGE } from '../constants/events';
import { type Texts, translate, UiTexts } from '../texts/UiTexts';
import { EventBus } from './EventBus';

let code = '';
// Empty until the login screen sets the language, before it shows any text
let texts = {} as Texts;

export const currentLanguage = {
  /** Texts missing in this language are shown in English. */
  setLang: (language: string): void => {
    code = language;
    texts = { ...UiTexts.en, ...translate(language) };
    EventBus.emit(EVENT_LANGUAGE, texts);
  },
  getLang: (): string => code,
  language: (): Texts => texts,
};
