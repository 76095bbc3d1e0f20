/** Names mentioned in a remark after an "@". */

/** Returns the word at the end of the text if it starts with "@". */
export const mentionIn = (text: string): string | undefined => /(?:^|\s)(@\S*)$/.exec(text)?.[1];

/** Replaces the word being typed by the name. */
export const withMention = (text: string, name: string): string =>
  `${text.slice(0, text.length - (mentionIn(text)?.length ?? 0))}@${name} `;
