const bare = (text: string): string => text.trim().toLowerCase();

/**
 * The index of a stored text, ignoring case and blanks; -1 when it is missing. Of several matches, the last
 * counts.
 */
export const placeOf = (stored: string, list: readonly string[]): number =>
  bare(stored) === '' ? -1 : list.findLastIndex((entry) => bare(entry) === bare(stored));
