import '@kayahr/text-encoding/encodings/gb18030';
import { TextEncoder } from '@kayahr/text-encoding/no-encodings';

/** The letters that receipt printers have: those of GB18030 with one or two bytes. */

const encoder = new TextEncoder('gb18030');

export const encodeText = (text: string): Uint8Array => encoder.encode(text);

/** On paper a letter is as wide as it has bytes. */
export const letterWidth = (letter: string): number => (letter.charCodeAt(0) < 0x80 ? 1 : 2);

const withoutAccent = (letter: string): string => letter.normalize('NFD').replace(/\p{Mark}/gu, '');

const known = new Map<string, string>();

/** The nearest that the printer has: "n" for "ñ", "?" for a picture. */
const printableLetter = (letter: string): string => {
  const found = known.get(letter);
  if (found !== undefined) return found;
  const nearest = [letter, withoutAccent(letter)].find((text) => text !== '' && encodeText(text).length <= 2);
  const printed = nearest ?? (/\p{Mark}|\p{Format}/u.test(letter) ? '' : '?');
  known.set(letter, printed);
  return printed;
};

/** Letter by letter, with what no printer has replaced. */
export const printableLetters = (text: string): string[] =>
  [...text.normalize('NFC')].flatMap((letter) => {
    if (letter === '\t') return ' ';
    if (letter < ' ') return [];
    return letter.charCodeAt(0) < 0x80
      ? letter
      : [printableLetter(letter)].filter((printed) => printed !== '');
  });
