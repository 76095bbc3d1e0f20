import { EVENT_LANGUAGE } from '../constants/events';
import { type Texts, translate, UiTexts } from '../texts/UiTexts';
import { EventBus } from './EventBus';

let code = '';
// Empty until the login screen sets the language, before any text is shown
let texts = {} as Texts;

/** The language of the screens and its texts. */
export const currentLanguage = {
  /** A text that the language lacks is shown in English. */
  setLang: (language: string): void => {
    code = language;
    texts = { ...UiTexts.en, ...translate(language) };
    EventBus.emit(EVENT_LANGUAGE, texts);
  },
  getLang: (): string => code,
  language: (): Texts => texts,
};
