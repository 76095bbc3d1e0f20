/** Names that are mentioned in a remark after an "@". */

/** The word that is being typed at the end of the text, when it begins with "@". */
export const mentionIn = (text: string): string | undefined => /(?:^|\s)(@\S*)$/.exec(text)?.[1];

/** The text with the name in place of the word that is being typed. */
export const withMention = (text: string, name: string): string =>
  `${text.slice(0, text.length - (mentionIn(text)?.length ?? 0))}@${name} `;
