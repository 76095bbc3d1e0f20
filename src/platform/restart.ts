import { reloadAppAsync } from 'expo';

/** Starts the app anew, as if it had been closed and opened. Resolves only when it could not. */
export const restartApp = async (): Promise<void> => {
  await reloadAppAsync();
  // The system takes a moment, in which nothing should go on.
  await new Promise(() => {});
};
