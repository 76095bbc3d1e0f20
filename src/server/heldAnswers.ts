/** Keeps the back office's answers from being stored while the app is reset or restarted. */

let hold: Promise<unknown> | undefined;

/** No request returns before the work is done, so the work itself must not send any. */
export const holdAnswers = <Result>(work: () => Promise<Result>): Promise<Result> => {
  // What has arrived by now is stored first.
  const turn = new Promise<void>((resolve) => setTimeout(resolve));
  const working = turn.then(work).finally(() => {
    hold = undefined;
  });
  hold = working.catch(() => {});
  return working;
};

export const answersReleased = async (): Promise<void> => {
  await hold;
};
