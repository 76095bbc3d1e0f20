import { timeout } from '../reachability';
import { type Answer, isReading } from '../request';

/** The server may be down even if a proxy accepts requests. */
const FIRST_ANSWER = 20_000;
/** A server that has replied before may need more time for a large page. */
const NEXT_ANSWER = 60_000;

/** Before a request is repeated. */
const PAUSE = 1000;

const SILENT = { ok: false, error: 'The back office accepts requests but does not reply' } as const;

/** Watches the requests of one run and stops all of them if the server no longer replies. */
export interface Watchdog {
  readonly watch: <R>(ask: () => Promise<Answer<R>>) => Promise<Answer<R>>;
  /** Retries once. A download can have hundreds of pages, and a single lost page makes it fail. */
  readonly watchTwice: <R>(ask: () => Promise<Answer<R>>) => Promise<Answer<R>>;
  /** Ends all pending and future requests. */
  readonly abort: () => void;
  readonly isAborted: () => boolean;
  /** Pass it to requests with large replies, which would go on arriving. */
  readonly signal: AbortSignal;
  /** Resolves after `abort` or a timeout. */
  readonly aborted: Promise<unknown>;
}

export const startWatchdog = (): Watchdog => {
  const requests = new AbortController();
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
    requests.abort();
  };
  const restartTimer = (): void => {
    clearTimeout(timer);
    if (waiting === 0 || isAborted) return;
    timer = setTimeout(
      () => (isReading() ? restartTimer() : abort()),
      hasAnswered ? NEXT_ANSWER : FIRST_ANSWER,
    );
  };

  const watch: Watchdog['watch'] = async (ask) => {
    if (isAborted) return SILENT;
    waiting += 1;
    if (waiting === 1) restartTimer();
    const answer = await Promise.race([ask(), aborted]);
    waiting -= 1;
    hasAnswered ||= answer.ok;
    restartTimer();
    return answer;
  };

  return {
    abort,
    isAborted: () => isAborted,
    signal: requests.signal,
    aborted,
    watch,
    watchTwice: async (ask) => {
      const answer = await watch(ask);
      if (answer.ok || isAborted) return answer;
      await timeout(PAUSE);
      return watch(ask);
    },
  };
};
