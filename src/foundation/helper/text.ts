/** "" for a missing value. */
export const textOf = (value: unknown): string => String(value ?? '');

const PUNCTUATION = /[`~!@#$%^&*()_|+\-=?;:'",.<>{}[\]\\/]+/g;
const SPECIAL = /[ `~!@#$%^&*()_|+\-=?;:'",.<>{}[\]\\/]+/g;

export const withoutPunctuation = (value: unknown): string => textOf(value).replace(PUNCTUATION, '');

/** Removes spaces and punctuation. */
export const replaceSpecialChar = (value: unknown): string => textOf(value).replace(SPECIAL, '');

const patternOf = (pattern: string): RegExp => {
  try {
    return new RegExp(pattern, 'g');
  } catch {
    return new RegExp(pattern.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&'), 'g');
  }
};

/**
 * Replaces all matches of a regular expression. An invalid expression is searched for literally, and the
 * replacement is always inserted literally.
 */
export const replaceInfinite = (value: unknown, pattern: string, replacement: unknown): string =>
  textOf(value).replace(patternOf(pattern), () => textOf(replacement));

/** Replaces the curly double quotes of phone keyboards. */
export const withStraightQuotes = <T>(value: T): T | string =>
  typeof value === 'string' ? value.replace(/[\u201C\u201D]/g, '"') : value;

export const ucfirst = <T extends string | null | undefined>(text: T): T | string =>
  text ? text.charAt(0).toUpperCase() + text.slice(1) : text;

export const shortened = (text: string, longest: number): string =>
  text.length > longest ? `${text.slice(0, longest - 3)}...` : text;

export const inCapitals = (value: unknown): string => (value ? String(value).toUpperCase() : '');

/** Trims the text and removes one such character at its end. */
export const removeOurLastChar = (value: unknown, character = '.'): string => {
  const text = textOf(value).trim();
  return character !== '' && text.endsWith(character) ? text.slice(0, -character.length).trimEnd() : text;
};

/** Encloses a text in the two characters of `pair`. */
export const wrapped = (text: string, pair: string): string =>
  pair.trim().length === 2 ? `${pair.trim()[0]}${text}${pair.trim()[1]}` : text;

type Part = string | number | null | undefined;

/** Joins texts, for example to "1 . Sugar 1kg". Returns an empty list unchanged. */
export function joinedTexts(
  parts: readonly [Part, ...Part[]],
  separator?: string,
  wrap?: string,
  upper?: boolean,
): string;
export function joinedTexts<T>(parts: T, separator?: string, wrap?: string, upper?: boolean): T | string;
export function joinedTexts(parts: unknown, separator = '.', wrap = '', upper = false): unknown {
  if (!Array.isArray(parts) || parts.length === 0) return parts;
  const texts = parts.map((part) => textOf(part).trim()).filter((part) => part !== '');
  const joined = texts.map((text) => `${text} ${separator.trim()} `).join('');
  const merged = removeOurLastChar(wrapped(joined, wrap));
  return upper ? merged.toUpperCase() : merged;
}

/** Formats a product remark such as "Size:L|Colour:|", omitting names without a value. */
export const stripUnwantedString = (text: string | null | undefined): string => {
  const remark = text?.trim() ?? '';
  if (!remark.includes('|')) return remark;
  return remark
    .split('|')
    .map((piece) => {
      const colon = piece.indexOf(':');
      const value = colon < 0 ? '' : piece.slice(colon + 1);
      return value.trim() === '' ? '' : `${piece.slice(0, colon)} : ${value}`;
    })
    .join('')
    .replaceAll('<>', '');
};
