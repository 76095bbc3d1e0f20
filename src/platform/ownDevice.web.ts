/** Browser data isn't part of backups. */
export const claimDevice = async (_forget: () => void): Promise<void> => {};
