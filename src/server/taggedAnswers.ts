/** Texts that came with a tag (`ETag`): the server sends them again only once they have changed. */

interface Tagged {
  readonly tag: string;
  readonly text: string;
}

/** Characters that are kept in memory; the customers of a large company have five million. */
const ROOM = 16_000_000;

/** By what was asked, the latest last. */
const answers = new Map<string, Tagged>();

export const taggedAnswer = (asked: string): Tagged | undefined => answers.get(asked);

export const keepTagged = (asked: string, answer: Tagged): void => {
  answers.delete(asked);
  answers.set(asked, answer);
  let size = [...answers.values()].reduce((sum, { text }) => sum + text.length, 0);
  for (const [oldest, { text }] of answers) {
    if (size <= ROOM) break;
    answers.delete(oldest);
    size -= text.length;
  }
};
