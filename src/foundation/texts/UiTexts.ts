import { en, type TextKey } from './en';
import { zh } from './zh';

export type { TextKey };
export type Texts = Record<TextKey, string>;

export const UiTexts: Readonly<Record<'en' | 'zh', Readonly<Texts>>> = { en, zh };

/** A changeable copy of a language's texts; `undefined` if the language isn't supported. */
export const translate = (code = 'en'): Texts | undefined =>
  code === 'en' || code === 'zh' ? { ...UiTexts[code] } : undefined;
