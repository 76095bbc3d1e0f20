const bare = (text: string): string => text.trim().toLowerCase();

/** The place of a stored text in a list, whatever its case and blanks; the last of several, -1 for none. */
export const placeOf = (stored: string, list: readonly string[]): number =>
  bare(stored) === '' ? -1 : list.findLastIndex((entry) => bare(entry) === bare(stored));
