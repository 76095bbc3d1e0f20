/*
 * Cleans, escapes, cuts and aligns short texts, and reads parameters from addresses. The functions
 * keep no shared state and can be called in any order. Several accept missing values and return
 * them unchanged or as an empty result instead of throwing.
 */
import { stripHTML } from '@/foundation/helper/html';
import { textOf } from '@/foundation/helper/text';

export const htmlSafe = (value: unknown): string => stripHTML(value).replace(/[#\\]/g, ' ');

export const makeBreakline = (value: unknown): string => textOf(value).replaceAll('\n', '<br>');

/**
 * Typographic double quotes become escaped straight ones. Characters without an entry pass
 * unchanged.
 */
const ESCAPED: Readonly<Record<string, string>> = {
  '\0': '\\0',
  '\b': '\\b',
  '\t': '\\t',
  '\u001A': '\\z',
  '\n': '\\n',
  '\r': '\\r',
  '"': '\\"',
  '\\': '\\\\',
  '%': '\\%',
  '\u201C': '\\"',
  '\u201D': '\\"',
};

/**
 * Replaces in a single pass, so the backslash added by one escape isn't escaped again. Values
 * other than strings are returned as they are.
 */
export const sanitize = <T>(value: T): T | string =>
  typeof value === 'string' ? Array.from(value, (letter) => ESCAPED[letter] ?? letter).join('') : value;

export const getFirst = <T extends string | null | undefined>(text: T): T | string =>
  text ? text.charAt(0) : text;

export const notFirst = <T extends string | null | undefined>(text: T): T | string =>
  text ? text.slice(1) : text;

/** Removes all occurrences of the character at the end. */
export const trim = (text: string, character: string): string => {
  // `character` must be a single character, as it is compared with one position at a time. A text
  // made up only of it becomes empty.
  let end = text.length;
  while (end > 0 && text[end - 1] === character) end -= 1;
  return text.slice(0, end);
};

/**
 * Letters give 0 to 25 and digits 26 to 35, so 'C' gives 2 and '0' gives 26. Other characters give
 * -1.
 */
export const getIndexOfAlphabet = (character: string): number =>
  'abcdefghijklmnopqrstuvwxyz0123456789'.indexOf(character.toLowerCase());

/** Returns the content of a template's definition block, or false if it has none. */
export const getDefinitionBlock = (text: string): string | false => {
  const mark = '#start_def{';
  const start = text.indexOf(mark);
  const end = text.indexOf('}#end_def', start);
  // The extra 1 skips the character after the opening brace. In 'x #start_def{ a{b} }#end_def y'
  // the mark starts at 2 and has 11 characters, so the content runs from 14 up to the closing
  // brace at 19. Inner braces don't end the block.
  return start < 0 || end < 0 ? false : text.slice(start + mark.length + 1, end);
};

/** Formats a number of bytes in "mb" or "kb" with one decimal. */
export const byteTo = (bytes: number, unit = 'mb'): string => {
  // Units are decimal: 1,500,000 bytes give "1.5" in "mb". An unknown unit divides by 1.
  const size = { mb: 1_000_000, kb: 1000 }[unit] ?? 1;
  return (bytes / size).toFixed(1);
};

export const downloadedSize = (value: unknown): string => `${JSON.stringify(value)?.length ?? 0} bytes`;

/** Returns a query parameter, or the whole address if it is missing. */
export const parseURL = (address = '', name = ''): string => {
  const [, query] = address.split('#')[0]?.split('?') ?? [];
  // An empty parameter counts as missing. `URLSearchParams` leaves a stray "%" as it is, where
  // `decodeURIComponent` would throw.
  return new URLSearchParams(query).get(name) || address;
};

export const atob = (text: string): string => {
  // Without padding, a remainder of 1 leaves a character with only 6 bits, too few for a byte.
  if (text.replace(/=+$/, '').length % 4 === 1) {
    throw new Error("'atob' failed: The string to be decoded is not correctly encoded.");
  }
  return globalThis.atob(text);
};

/** Aligns text for printers with a fixed-width font. */
export function printableText(texts: readonly [string, string], alignment: 'space', width: number): string;
export function printableText(text: string, alignment: 'left' | 'center' | 'right', width: number): string;
export function printableText(
  text: string | readonly [string, string],
  alignment: string,
  width: number,
): string {
  const texts = typeof text === 'string' ? [text] : text;
  // Never below 0, because `repeat` throws on a negative count. Text that is too long is returned
  // uncut.
  const blanks = Math.max(0, width - texts.join('').length);
  if (alignment === 'space') return texts.join(' '.repeat(blanks));
  if (alignment === 'right') return ' '.repeat(blanks) + text;
  const half = alignment === 'center' ? ' '.repeat(Math.floor(blanks / 2)) : '';
  return half + text + half;
}

interface PrintItem {
  readonly opts: { readonly alignment: string; readonly textSize: 'bold' | 'normal' };
  readonly text: string;
}

export const iOSPrintText = (text: string, alignment = 'left', bold = false): PrintItem => ({
  opts: { alignment, textSize: bold ? 'bold' : 'normal' },
  text,
});
