const underWay = new Set<string>();

/** Does the work unless the same one goes on already: people tap twice. */
export const once = async (key: string, work: () => Promise<unknown>): Promise<void> => {
  if (underWay.has(key)) return;
  underWay.add(key);
  try {
    await work();
  } finally {
    underWay.delete(key);
  }
};
