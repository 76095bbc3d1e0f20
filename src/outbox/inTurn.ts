const lastOf = new Map<string, Promise<unknown>>();

/** Runs calls with the same key one after the other. Different keys don't wait for each other. */
export const inTurn = <Result>(key: string, work: () => Promise<Result>): Promise<Result> => {
  const before = lastOf.get(key) ?? Promise.resolve();
  const result = before.then(work);
  const settled = result
    .catch(() => {})
    .then(() => {
      if (lastOf.get(key) === settled) lastOf.delete(key);
    });
  lastOf.set(key, settled);
  return result;
};
