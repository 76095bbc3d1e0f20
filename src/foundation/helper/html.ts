/** Includes an incomplete tag at the end. */
export const withoutTags = (text: string): string => text.replace(/<[^>]*(>|$)/g, '');

export const stripHTML = (value: unknown): string => (value ? withoutTags(String(value)).trim() : '');

const TIDY: readonly (readonly [RegExp, string])[] = [
  [/\n(?:[^\S\n]*\n)+/g, '\n\n'],
  [/[^\S\n]+/g, ' '],
  [/&nbsp;/g, ' '],
  [/&amp;/g, '&'],
  [/&quot;/g, '"'],
  [/&lt;/g, '<'],
  [/&gt;/g, '>'],
];

const TAG = /<(\/?)([a-z]*)([^<>]*)>/gi;

/** Converts HTML to text and appends the address to each link. Runs in a single pass. */
export const convertHTMLtoTEXT = (html: string): string => {
  let text = '';
  let read = 0;
  let address: string | undefined;
  /** The element (script or style) whose content is being skipped. */
  let hidden = '';
  for (const { 0: tag, 1: slash, 2: name = '', 3: attributes = '', index } of html.matchAll(TAG)) {
    const kind = name.toLowerCase();
    if (!hidden) text += html.slice(read, index);
    read = index + tag.length;
    if (hidden) {
      if (slash && kind === hidden) hidden = '';
    } else if (slash) {
      if (kind === 'a' && address !== undefined) {
        text += ` (${address})`;
        address = undefined;
      }
    } else if (kind === 'script' || kind === 'style') hidden = kind;
    else if (kind === 'br' || kind === 'p') text += '\n';
    else if (kind === 'a') address = /\shref\s*=\s*["']?([^"'\s]*)/i.exec(attributes)?.[1];
  }
  if (!hidden) text += html.slice(read);
  return TIDY.reduce((tidied, [pattern, replacement]) => tidied.replace(pattern, replacement), text);
};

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

/** Escapes text for insertion into HTML. */
export const escapeHtml = (text: string | null | undefined): string =>
  (text ?? '').replace(/[&<>"']/g, (character) => REFERENCES.get(character) ?? character);

/** Restores text that was stored with HTML character references. */
export const unescapeHtml = (text: string | null | undefined): string =>
  (text ?? '').replace(/&(amp|lt|gt|quot|#39);/g, (reference) => CHARACTERS[reference] ?? reference);
