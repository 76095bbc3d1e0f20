import { inCurrentLanguage } from './inCurrentLanguage';
import { withCount } from './withCount';

type Values = Readonly<Record<string, string | number>>;

/**
 * Returns a function for the texts of one part of the app: `say('sent', { count: 3 })` returns the text in
 * the current language and replaces marks such as "@count".
 */
export const ownTexts =
  <Key extends string>(own: Readonly<Record<'en' | 'zh', Readonly<Record<Key, string>>>>) =>
  (key: Key, values: Values = {}): string =>
    Object.entries(values).reduce(
      (text, [mark, value]) =>
        typeof value === 'number' ? withCount(text, mark, value) : text.replace(`@${mark}`, () => value),
      inCurrentLanguage(own)[key],
    );
