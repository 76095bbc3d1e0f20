import { inCurrentLanguage } from './inCurrentLanguage';
import { withCount } from './withCount';

type Values = Readonly<Record<string, string | number>>;

/**
 * The texts that a part of the app has beyond the shared ones, as a function: `say('sent', { count: 3 })` gives
 * the text in the user's language, with the values in place of marks such as "@count".
 */
export const ownTexts =
  <Key extends string>(own: Readonly<Record<'en' | 'zh', Readonly<Record<Key, string>>>>) =>
  (key: Key, values: Values = {}): string =>
    Object.entries(values).reduce(
      (text, [mark, value]) =>
        typeof value === 'number' ? withCount(text, mark, value) : text.replace(`@${mark}`, () => value),
      inCurrentLanguage(own)[key],
    );
