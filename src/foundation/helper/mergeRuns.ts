/** Prevents parallel runs of `work`. Calls during a run share a single run that follows it. */
export const mergeRuns = (work: () => Promise<void>): (() => Promise<void>) => {
  let running: Promise<void> | undefined;
  let following: Promise<void> | undefined;
  const run = (): Promise<void> => {
    if (!running) {
      running = work().finally(() => {
        running = undefined;
      });
      return running;
    }
    const next = () => {
      following = undefined;
      return run();
    };
    following ??= running.then(next, next);
    return following;
  };
  return run;
};
