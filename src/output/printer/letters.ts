import '@kayahr/text-encoding/encodings/gb18030';
import { TextEncoder } from '@kayahr/text-encoding/no-encodings';

/** The characters that receipt printers support: those of GB18030 with one or two bytes. */

const encoder = new TextEncoder('gb18030');

export const encodeText = (text: string): Uint8Array => encoder.encode(text);

/** A character's width on paper equals its number of bytes. */
export const letterWidth = (letter: string): number => (letter.charCodeAt(0) < 0x80 ? 1 : 2);

const withoutAccent = (letter: string): string => letter.normalize('NFD').replace(/\p{Mark}/gu, '');

const known = new Map<string, string>();

/** The nearest printable character: "n" for "ñ", "?" for an emoji. */
const printableLetter = (letter: string): string => {
  const found = known.get(letter);
  if (found !== undefined) return found;
  const nearest = [letter, withoutAccent(letter)].find((text) => text !== '' && encodeText(text).length <= 2);
  const printed = nearest ?? (/\p{Mark}|\p{Format}/u.test(letter) ? '' : '?');
  known.set(letter, printed);
  return printed;
};

/** The text's characters, with unsupported ones replaced. */
export const printableLetters = (text: string): string[] =>
  [...text.normalize('NFC')].flatMap((letter) => {
    if (letter === '\t') return ' ';
    if (letter < ' ') return [];
    return letter.charCodeAt(0) < 0x80
      ? letter
      : [printableLetter(letter)].filter((printed) => printed !== '');
  });
