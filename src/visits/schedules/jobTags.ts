import { parseJson } from '@/foundation/helper/parseJson';
import { asText } from '@/storage/access/toRow';

/** The tags of a job, or all that a company has, by their type. */
export type Tags = Readonly<Record<string, readonly string[]>>;

/** From a JSON text or what one said; what is no list counts as empty. */
export const readTags = (value: unknown): Tags => {
  const read = typeof value === 'string' ? parseJson(value) : value;
  if (typeof read !== 'object' || read === null || Array.isArray(read)) return {};
  return Object.fromEntries(
    Object.entries(read).map(([type, tags]) => [type, Array.isArray(tags) ? tags.map(asText) : []]),
  );
};

/** With the tag at the end, once. */
export const withTag = (tags: readonly string[] = [], tag: string): readonly string[] => [
  ...withoutTag(tags, tag),
  tag,
];

export const withoutTag = (tags: readonly string[], tag: string): readonly string[] =>
  tags.filter((other) => other !== tag);

/** Those that hold this very text, whatever signs it has. */
export const tagsWith = (tags: readonly string[], text: string): readonly string[] =>
  tags.filter((tag) => tag.toLowerCase().includes(text.toLowerCase()));
