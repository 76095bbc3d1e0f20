import { entriesOf } from '@/foundation/helper/entriesOf';
import { parseJson } from '@/foundation/helper/parseJson';
import { asText } from '@/storage/access/toRow';

/** Tags by type, of one job or of the whole company. */
export type Tags = Readonly<Record<string, readonly string[]>>;

/** Accepts JSON text or a parsed object. Values that aren't lists count as empty. */
export const readTags = (value: unknown): Tags => {
  const read = typeof value === 'string' ? parseJson(value) : value;
  if (typeof read !== 'object' || read === null || Array.isArray(read)) return {};
  return Object.fromEntries(
    Object.entries(read).map(([type, tags]) => [type, (entriesOf(tags) ?? []).map(asText)]),
  );
};

/** Moves the tag to the end, or adds it there. */
export const withTag = (tags: readonly string[] = [], tag: string): readonly string[] => [
  ...withoutTag(tags, tag),
  tag,
];

export const withoutTag = (tags: readonly string[], tag: string): readonly string[] =>
  tags.filter((other) => other !== tag);

/** Plain text search: special characters have no meaning. */
export const tagsWith = (tags: readonly string[], text: string): readonly string[] =>
  tags.filter((tag) => tag.toLowerCase().includes(text.toLowerCase()));
