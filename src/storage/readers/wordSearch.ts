import { dquote } from '@/foundation/helper/text';
import { fold } from '../engine/fields';

/** A test whether a text holds every word, each as it is typed; letter case doesn't matter. */
export const holdsAll = (words: readonly string[]): ((text: string | null) => boolean) => {
  const sought = words.map((word) => fold(dquote(word)));
  return (text) => {
    const within = fold(text ?? '');
    return sought.every((word) => within.includes(word));
  };
};

/** The words of a search text. */
export const wordsOf = (text: string): string[] => text.split(' ').filter((word) => word !== '');
