const underWay = new Set<string>();

/** Does the work unless the same one goes on already: people tap twice. */
export const once = async <Result>(key: string, work: () => Promise<Result>): Promise<Result | undefined> => {
  if (underWay.has(key)) return undefined;
  underWay.add(key);
  try {
    return await work();
  } finally {
    underWay.delete(key);
  }
};
