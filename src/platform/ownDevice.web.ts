/** A browser's data stay in it. */
export const claimDevice = async (_forget: () => void): Promise<void> => {};
