const underWay = new Set<string>();

/** Ignores the call if the same work is still running, for example after a double tap. */
export const once = async <Result>(key: string, work: () => Promise<Result>): Promise<Result | undefined> => {
  if (underWay.has(key)) return undefined;
  underWay.add(key);
  try {
    return await work();
  } finally {
    underWay.delete(key);
  }
};
