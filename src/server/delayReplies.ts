/** Delays server replies while the app is reset or restarted, so that nothing is stored in the meantime. */

let hold: Promise<unknown> | undefined;

/** All requests wait until the work is done, so it must not send any itself. */
export const delayReplies = <Result>(work: () => Promise<Result>): Promise<Result> => {
  // Lets replies that have already arrived be stored first.
  const turn = new Promise<void>((resolve) => setTimeout(resolve));
  const working = turn.then(work).finally(() => {
    hold = undefined;
  });
  hold = working.catch(() => {});
  return working;
};

export const repliesResumed = async (): Promise<void> => {
  await hold;
};
