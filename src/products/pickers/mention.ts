import { asText, recordsOf } from '@/storage/access/toRow';

/** Names mentioned in a remark after an "@". */

export interface Suggestion {
  readonly name: string;
  readonly title: string;
}

export const suggestionsIn = (setting: unknown): readonly Suggestion[] =>
  recordsOf(setting)
    .map(({ name, title }) => ({ name: asText(name), title: asText(title) }))
    .filter(({ name }) => name !== '');

/** Returns the word at the end of the text if it starts with "@". */
export const mentionIn = (text: string): string | undefined => /(?:^|\s)(@\S*)$/.exec(text)?.[1];

/** Replaces the word being typed by the name. */
export const withMention = (text: string, name: string): string =>
  `${text.slice(0, text.length - (mentionIn(text)?.length ?? 0))}@${name} `;
