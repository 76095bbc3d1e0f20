/** The marks of a length, which a phone's number keys lack. */
export const VALID_EXPRESSIONS = ["'", '"', '/', 'mm', 'cm', 'm'] as const;

type Mark = (typeof VALID_EXPRESSIONS)[number];

/** A fraction goes on at once, after any other mark the next figure stands apart. */
export const withMark = (text: string, mark: Mark): string => `${text}${mark}${mark === '/' ? '' : ' '}`;

const LAST_MARK = /(?:'|"|\/|mm|cm|m)$/;
const LAST_MARK_AND_BLANKS = /(?:'|"|\/|mm|cm|m) *$/;

/**
 * Who deletes up to a mark, or the blanks behind it, deletes the mark as well, and whole: half of "mm"
 * would be another unit. A figure that stands apart from the mark goes alone, to be typed anew.
 */
export const erased = (before: string, after: string): string => {
  if (after.length >= before.length || !before.startsWith(after)) return after;
  const isBlank = before.slice(after.length).trim() === '';
  return after.replace(isBlank ? LAST_MARK_AND_BLANKS : LAST_MARK, '');
};
