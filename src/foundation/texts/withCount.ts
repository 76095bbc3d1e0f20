/** Verbs that may follow a number and must keep their "s". */
const VERBS = '(?:is|was|has|does)\\b';

/** Inserts a number and, if it is 1, removes the plural "s" of the next word. */
export const withCount = (text: string, mark: string, count: number): string =>
  count === 1
    ? text.replace(new RegExp(`@${mark}(?: (?!${VERBS})([a-z]+)s\\b)?`, 'i'), (_, noun?: string) =>
        noun ? `1 ${noun}` : '1',
      )
    : text.replace(`@${mark}`, () => String(count));
