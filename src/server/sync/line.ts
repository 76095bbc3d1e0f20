import { type Answer, isReading } from '../request';

/** The office may not be there at all, though something takes the calls. */
const FIRST_ANSWER = 20_000;
/** An office that has answered before may take longer for a large page. */
const NEXT_ANSWER = 60_000;

const SILENT = { ok: false, error: 'The back office takes calls, but answers none' } as const;

/** The connection of one run of downloads. When the office has gone silent, nobody waits any longer. */
export interface Line {
  readonly wait: <R>(ask: () => Promise<Answer<R>>) => Promise<Answer<R>>;
  /** Ends all that waits, and all that is asked from then on. */
  readonly hangUp: () => void;
  readonly isOver: () => boolean;
}

export const openLine = (): Line => {
  let isOver = false;
  let hasAnswered = false;
  let waiting = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let end = (): void => {};
  const over = new Promise<typeof SILENT>((resolve) => {
    end = () => resolve(SILENT);
  });

  const hangUp = (): void => {
    isOver = true;
    clearTimeout(timer);
    end();
  };
  const listen = (): void => {
    clearTimeout(timer);
    if (waiting === 0 || isOver) return;
    timer = setTimeout(() => (isReading() ? listen() : hangUp()), hasAnswered ? NEXT_ANSWER : FIRST_ANSWER);
  };

  return {
    hangUp,
    isOver: () => isOver,
    wait: async (ask) => {
      if (isOver) return SILENT;
      waiting += 1;
      if (waiting === 1) listen();
      const answer = await Promise.race([ask(), over]);
      waiting -= 1;
      hasAnswered ||= answer.ok;
      listen();
      return answer;
    },
  };
};
