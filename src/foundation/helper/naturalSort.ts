/** Sorts names and codes naturally: item2 before item10. */

const ONE_CHUNK = /^(-?\d+\.?\d*[df]?(e\d)?|0x[0-9a-f]+)$/i;
const HEXADECIMAL = /^0x[0-9a-f]+$/i;
/** Requires a full year or a time, as codes such as 1-10-2 aren't dates. */
const LIKE_A_DATE =
  /^([\w ,]+\d:\d\d|\d{4}[/-]\d{1,2}[/-]\d{1,2}\b|\d{1,2}[/-]\d{1,2}[/-]\d{4}\b|\w+, \w+ \d+, \d{4})/;

/** Sort key, computed once per text. */
interface NaturalKey {
  readonly text: string;
  readonly chunks: readonly (string | number)[];
  /** Value of a hexadecimal number or a date. */
  readonly value: number;
}

const chunkValue = (chunk: string): string | number =>
  (chunk.startsWith('0') ? 0 : Number.parseFloat(chunk)) || chunk;

const numericValue = (text: string, chunks: number): number => {
  if (HEXADECIMAL.test(text)) return Number(text);
  return chunks > 1 && LIKE_A_DATE.test(text) ? Date.parse(text) : Number.NaN;
};

export const naturalKey = (value: unknown, insensitive = true): NaturalKey => {
  const given = String(value ?? '').trim();
  const text = insensitive ? given.toLowerCase() : given;
  const chunks = ONE_CHUNK.test(text) ? [text] : (text.match(/\d+|\D+/g) ?? []);
  return { text, chunks: chunks.map(chunkValue), value: numericValue(text, chunks.length) };
};

const isText = (chunk: string | number): boolean => Number.isNaN(Number(chunk));

const compareChunks = (a: string | number, b: string | number): number => {
  if (a === b) return 0;
  if (isText(a) !== isText(b)) return isText(a) ? 1 : -1;
  if (typeof a === typeof b) return a < b ? -1 : 1;
  return String(a) < String(b) ? -1 : 1;
};

export const compareNatural = (a: NaturalKey, b: NaturalKey): number => {
  if (a.text === b.text) return 0;
  if (a.value < b.value) return -1;
  if (a.value > b.value) return 1;
  const longest = Math.max(a.chunks.length, b.chunks.length);
  for (let place = 0; place < longest; place += 1) {
    const order = compareChunks(a.chunks[place] ?? 0, b.chunks[place] ?? 0);
    if (order !== 0) return order;
  }
  return 0;
};

export const naturalSort = (a: unknown, b: unknown, { insensitive = true, desc = false } = {}): number => {
  const keys = [naturalKey(a, insensitive), naturalKey(b, insensitive)] as const;
  return desc ? compareNatural(keys[1], keys[0]) : compareNatural(keys[0], keys[1]);
};
