import { type Answer, isReading } from '../request';

/** The office may not be there at all, though something takes the calls. */
const FIRST_ANSWER = 20_000;
/** An office that has answered before may take longer for a large page. */
const NEXT_ANSWER = 60_000;

const SILENT = { ok: false, error: 'The back office takes calls, but answers none' } as const;

/** Watches the requests of one run. When the office has gone silent, none of them waits any longer. */
export interface Watchdog {
  readonly watch: <R>(ask: () => Promise<Answer<R>>) => Promise<Answer<R>>;
  /** Ends all requests that wait, and all that follow. */
  readonly abort: () => void;
  readonly isAborted: () => boolean;
  /** Resolves then. */
  readonly aborted: Promise<unknown>;
}

export const startWatchdog = (): Watchdog => {
  let isAborted = false;
  let hasAnswered = false;
  let waiting = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let end = (): void => {};
  const aborted = new Promise<typeof SILENT>((resolve) => {
    end = () => resolve(SILENT);
  });

  const abort = (): void => {
    isAborted = true;
    clearTimeout(timer);
    end();
  };
  const restartTimer = (): void => {
    clearTimeout(timer);
    if (waiting === 0 || isAborted) return;
    timer = setTimeout(
      () => (isReading() ? restartTimer() : abort()),
      hasAnswered ? NEXT_ANSWER : FIRST_ANSWER,
    );
  };

  return {
    abort,
    isAborted: () => isAborted,
    aborted,
    watch: async (ask) => {
      if (isAborted) return SILENT;
      waiting += 1;
      if (waiting === 1) restartTimer();
      const answer = await Promise.race([ask(), aborted]);
      waiting -= 1;
      hasAnswered ||= answer.ok;
      restartTimer();
      return answer;
    },
  };
};
