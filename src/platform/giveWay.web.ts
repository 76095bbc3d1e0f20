import { runNext } from './browserTasks/runNext';

/** Timers would wait longer, up to a second in a hidden page. */
export const giveWay = (): Promise<void> =>
  new Promise((resolve) => {
    if (typeof window === 'undefined') setTimeout(resolve);
    else runNext(resolve);
  });
