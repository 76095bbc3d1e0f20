/** Does the work once at a time: all who ask for it meanwhile share one more run, which follows. */
export const merged = (work: () => Promise<void>): (() => Promise<void>) => {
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
