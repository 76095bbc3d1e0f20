import { giveWay } from '@/platform/giveWay';

const LONGEST_WARNING = 5000;

/** Possible starts of JSON after other text. */
const BEGINNING = /[{[]\s*["{[\]}]/g;

/** Parses JSON, skipping any server warnings before it. */
export const parseWhole = (text: string): unknown => {
  try {
    return JSON.parse(text);
  } catch (error) {
    for (const { index } of [...text.slice(0, LONGEST_WARNING).matchAll(BEGINNING)]) {
      try {
        return JSON.parse(text.slice(index));
      } catch {
        // The match was part of the warning.
      }
    }
    throw error;
  }
};

/** Number of characters parsed at once. */
const PIECE = 200_000;

/** Marks the position of the records parsed before. */
const BEFORE = '@before';

const listWithMark = (value: unknown): unknown[] | undefined => {
  if (typeof value !== 'object' || value === null) return undefined;
  if (Array.isArray(value) && value[0] === BEFORE) return value;
  for (const member of Object.values(value)) {
    const list = listWithMark(member);
    if (list) return list;
  }
  return undefined;
};

/** `undefined` if the list can't be split. */
const parseInPieces = async (text: string): Promise<unknown> => {
  const start = text.indexOf('[{"') + 1;
  // Records of a list start with the same key. Inside a string, its quotes would be escaped.
  const beginning = text.slice(start, text.indexOf('"', start + 2) + 2);
  if (start === 0 || !beginning.endsWith('":')) return undefined;
  const pieces: unknown[][] = [];
  let from = start;
  for (;;) {
    const end = text.indexOf(`,${beginning}`, from + PIECE);
    if (end < 0) break;
    pieces.push(JSON.parse(`[${text.slice(from, end)}]`));
    from = end + 1;
    await giveWay();
  }
  const reply: unknown = JSON.parse(`${text.slice(0, start)}"${BEFORE}",${text.slice(from)}`);
  const list = listWithMark(reply);
  const last = list?.splice(0).slice(1) ?? [];
  for (const piece of [...pieces, last]) for (const record of piece) list?.push(record);
  return reply;
};

/** Parses JSON. Long lists are parsed in pieces to keep the screen responsive. */
export const parseReply = async (text: string): Promise<unknown> => {
  if (text.length < 2 * PIECE) return parseWhole(text);
  const reply = await parseInPieces(text).catch(() => undefined);
  return reply === undefined ? parseWhole(text) : reply;
};
