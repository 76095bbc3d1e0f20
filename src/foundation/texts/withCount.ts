/** These follow a number, too, and are no nouns. */
const VERBS = '(?:is|was|has|does)\\b';

/** Puts a number in place of its mark. The noun after it, written for many, loses its "s" after 1. */
export const withCount = (text: string, mark: string, count: number): string =>
  count === 1
    ? text.replace(new RegExp(`@${mark}(?: (?!${VERBS})([a-z]+)s\\b)?`, 'i'), (_, noun?: string) =>
        noun ? `1 ${noun}` : '1',
      )
    : text.replace(`@${mark}`, () => String(count));
