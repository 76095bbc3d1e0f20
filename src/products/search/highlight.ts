import { fold } from '@/storage/engine/fields';

interface TextPart {
  readonly text: string;
  readonly isHit: boolean;
}

/** Cuts a text where one of the words stands in it; letter case and accents don't matter, as in the search. */
export const highlighted = (text: string, words: readonly string[]): TextPart[] => {
  const characters = Array.from(text);
  const folded = characters.map(fold);
  const within = folded.join('');
  /** The character that each place of the folded text belongs to. */
  const owners = folded.flatMap((letters, index) => Array.from({ length: letters.length }, () => index));
  const isHit = characters.map(() => false);
  for (const word of words.map(fold).filter(Boolean)) {
    for (let at = within.indexOf(word); at >= 0; at = within.indexOf(word, at + 1)) {
      // An accent that stands by itself belongs to the letter before it.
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
