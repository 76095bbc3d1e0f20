import { EVENT_LANGUAGE } from '../constants/events';
import { type Texts, translate, UiTexts } from '../texts/UiTexts';
import { EventBus } from './EventBus';

let code = '';
// Empty until the login screen sets the language, before it shows any text
let texts = {} as Texts;

export const currentLanguage = {
  /** An unsupported language is replaced by English. */
  setLang: (language: string): void => {
    code = language;
    texts = translate(language) ?? { ...UiTexts.en };
    EventBus.emit(EVENT_LANGUAGE, texts);
  },
  getLang: (): string => code,
  language: (): Texts => texts,
};
