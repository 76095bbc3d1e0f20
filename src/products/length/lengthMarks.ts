/** Marks used in lengths that numeric keyboards lack. */
export const VALID_EXPRESSIONS = ["'", '"', '/', 'mm', 'cm', 'm'] as const;

type Mark = (typeof VALID_EXPRESSIONS)[number];

/** A fraction continues directly; other marks are followed by a space. */
export const withMark = (text: string, mark: Mark): string => `${text}${mark}${mark === '/' ? '' : ' '}`;

const LAST_MARK = /(?:'|"|\/|mm|cm|m)$/;
const LAST_MARK_AND_BLANKS = /(?:'|"|\/|mm|cm|m) *$/;

/**
 * Deleting up to a mark, or the space after it, removes the whole mark, as half of "mm" would be a different
 * unit. A figure that a space separates from the mark is deleted alone.
 */
export const erased = (before: string, after: string): string => {
  if (after.length >= before.length || !before.startsWith(after)) return after;
  const isBlank = before.slice(after.length).trim() === '';
  return after.replace(isBlank ? LAST_MARK_AND_BLANKS : LAST_MARK, '');
};

/** iPhones turn typed quotes into curly ones. */
export const withPlainMarks = (text: string): string => text.replace(/[‘’]/g, "'").replace(/[“”]/g, '"');
