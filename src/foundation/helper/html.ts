import { textOf } from './text';

/** Removes every tag, also one that is cut off at the end. */
export const withoutTags = (text: string): string => text.replace(/<[^>]*(>|$)/g, '');

export const stripHTML = (value: unknown): string => (value ? withoutTags(String(value)).trim() : '');

export const htmlSafe = (value: unknown): string => stripHTML(value).replace(/[#\\]/g, ' ');

export const makeBreakline = (value: unknown): string => textOf(value).replaceAll('\n', '<br>');

/** What each step of `convertHTMLtoTEXT` replaces, in this order. */
const TO_TEXT: readonly (readonly [RegExp, string])[] = [
  [/<(script|style)\b[\s\S]*?<\/\1\s*>/gi, ''],
  [/<br\s*\/?>/gi, '\n'],
  [/<p(\s[^>]*)?>/gi, '\n'],
  [/<a\s[^>]*?href\s*=\s*["']?([^"'\s>]*)[^>]*>([\s\S]*?)<\/a\s*>/gi, '$2 ($1)'],
  [/<[^>]*>/g, ''],
  [/\n(?:[^\S\n]*\n)+/g, '\n\n'],
  [/[^\S\n]+/g, ' '],
  [/&nbsp;/g, ' '],
  [/&amp;/g, '&'],
  [/&quot;/g, '"'],
  [/&lt;/g, '<'],
  [/&gt;/g, '>'],
];

export const convertHTMLtoTEXT = (html: string): string =>
  TO_TEXT.reduce((text, [pattern, replacement]) => text.replace(pattern, replacement), html);

const CHARACTERS: Readonly<Record<string, string>> = {
  '&amp;': '&',
  '&lt;': '<',
  '&gt;': '>',
  '&quot;': '"',
  '&#39;': "'",
};

const REFERENCES = new Map(
  Object.entries(CHARACTERS).map(([reference, character]) => [character, reference]),
);

/** Safe to stand in a page of the back office. */
export const escapeHtml = (text: string | null | undefined): string =>
  (text ?? '').replace(/[&<>"']/g, (character) => REFERENCES.get(character) ?? character);

/** A text that was stored with HTML character references, as it was typed. */
export const unescapeHtml = (text: string | null | undefined): string =>
  (text ?? '').replace(/&(amp|lt|gt|quot|#39);/g, (reference) => CHARACTERS[reference] ?? reference);
