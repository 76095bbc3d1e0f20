import { fold } from '@/storage/engine/fields';

interface TextPart {
  readonly text: string;
  readonly isHit: boolean;
}

/** Splits a text at the search words, ignoring case and accents as the search does. */
export const highlighted = (text: string, words: readonly string[]): TextPart[] => {
  const characters = Array.from(text);
  const folded = characters.map(fold);
  const within = folded.join('');
  /** The index of the original character for each position in the normalised text. */
  const owners = folded.flatMap((letters, index) => Array.from({ length: letters.length }, () => index));
  const isHit = characters.map(() => false);
  for (const word of words.map(fold).filter(Boolean)) {
    for (let at = within.indexOf(word); at >= 0; at = within.indexOf(word, at + 1)) {
      // A separate accent belongs to the preceding letter.
      isHit.fill(true, owners[at], owners[at + word.length] ?? characters.length);
    }
  }
  const parts: { text: string; isHit: boolean }[] = [];
  characters.forEach((character, index) => {
    const last = parts.at(-1);
    if (last && last.isHit === isHit[index]) last.text += character;
    else parts.push({ text: character, isHit: isHit[index] ?? false });
  });
  return parts;
};
