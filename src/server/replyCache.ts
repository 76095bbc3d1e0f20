/** Caches replies with an `ETag`. The server sends them again only if they have changed. */

interface Tagged {
  readonly tag: string;
  readonly text: string;
}

/** Maximum number of cached characters. The customers of a large company take five million. */
const ROOM = 16_000_000;

/** By request, most recent last. */
const answers = new Map<string, Tagged>();

export const cachedReply = (asked: string): Tagged | undefined => answers.get(asked);

export const cacheReply = (asked: string, answer: Tagged): void => {
  answers.delete(asked);
  answers.set(asked, answer);
  let size = [...answers.values()].reduce((sum, { text }) => sum + text.length, 0);
  for (const [oldest, { text }] of answers) {
    if (size <= ROOM) break;
    answers.delete(oldest);
    size -= text.length;
  }
};
