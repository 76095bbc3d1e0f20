import { en, type TextKey } from './en';
import { zh } from './zh';

export type { TextKey };
export type Texts = Record<TextKey, string>;

export const UiTexts: Readonly<Record<'en' | 'zh', Readonly<Texts>>> = { en, zh };

/** A copy of one language's texts, free to change; nothing for a language the app doesn't speak. */
export const translate = (code = 'en'): Texts | undefined =>
  code === 'en' || code === 'zh' ? { ...UiTexts[code] } : undefined;
